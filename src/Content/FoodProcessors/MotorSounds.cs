/*
 * Gives every motor found at the start a Voice, inactive machines included, and updates them all
 * on each tick. A voice compares its motor's Power with what it is playing: power after rest
 * brings the click and the wind-up, the steady sound follows after WindUpSeconds, and zero power
 * brings the run-down.
 */
using Orrin.Scene;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Ticks;
using Saucepan.Game.Kitchen.Blender.Juicer;
using Saucepan.Game.Kitchen.Blender.Processing;
using Saucepan.Game.Presentation.Animation;
using Saucepan.Game.Presentation.Sound;

namespace Saucepan.Content.FoodProcessors;

/// <summary>Lets each machine's motor wind up, run and run down.</summary>
internal sealed class MotorSounds : ComponentBehaviour, IUpdated
{
    private Voice[] voices = [];

    public void OnUpdate()
    {
        foreach (var voice in voices)
            voice.Update();
    }

    protected override void OnStart() =>
        voices = [
            .. World
                .Scenes.All<MotorComponent>(includeInactive: true)
                .Select(motor => new Voice(motor)),
        ];

    protected override void OnDisable()
    {
        if (!EcsApplication.IsQuitting)
            Array.ForEach(voices, static voice => voice.Stop());
    }

    private sealed class Voice(MotorComponent motor)
    {
        /// <summary>
        /// Null while the motor rests. It is chosen once per run, so a change between two powers
        /// above zero keeps the first sound.
        /// </summary>
        private string? sound;
        private int ticks;

        public void Update()
        {
            // The count equals the wind-up's length on a single tick, so the steady sound is
            // started once per run.
            if (motor.Power.Value == 0)
                Stop();
            else if (sound == null)
                Start();
            else if (++ticks == Clock.FramesIn(BlenderSounds.WindUpSeconds))
                motor.EventSystem!.PlaySound(sound);
        }

        public void Stop()
        {
            // Update calls this on every tick without power, and without this check the run-down
            // would play each time.
            if (sound == null)
                return;
            motor.EventSystem!.StopSound(sound);
            motor.EventSystem!.PlaySound($"{sound}/down");
            sound = null;
        }

        private void Start()
        {
            (sound, ticks) = (
                BlenderSounds.MotorName(motor is JuicerComponent, (int)motor.Power.Value),
                0
            );
            motor.EventSystem!.PlaySound("blender/button");
            motor.EventSystem!.PlaySound($"{sound}/up");
        }
    }
}
