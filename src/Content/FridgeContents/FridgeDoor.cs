using Saucepan.Content.Models.Furniture;
using Saucepan.Engine.Animation;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Particles;
using Saucepan.Game.Presentation.Sound;

namespace Saucepan.Content.FridgeContents;

/// <summary>The door's swing, and what its clips switch: the lamp and a breath of mist.</summary>
internal sealed class FridgeDoor : Component, IClipListener
{
    /// <summary>Until it is shut. Quick, because the camera leaves meanwhile.</summary>
    public const float ClosingSeconds = .2f;

    private const string LampOn = nameof(LampOn),
        LampOff = nameof(LampOff);
    private const float Wide = -120;

    private static readonly Color Unlit = Color.Hex("4F6C86");
    private static readonly AnimatorController Movements = MakeMovements();

    private Renderer lining = null!;
    private ParticleSystem mist = null!;

    public static void AddTo(SceneObject fridge)
    {
        var door = fridge.Add<FridgeDoor>();
        door.lining = fridge.Find("Lining")!.Get<Renderer>()!;
        door.mist = AddMist(fridge);
        fridge.Add(new AudioBehaviour { AudioPrefix = "fridge/door/" });
        fridge.Add(new Animator { Controller = Movements });
    }

    void IClipListener.OnClipEvent(ClipEvent called)
    {
        if (called.Function == LampOff)
            lining.Values.Set(ShaderValue.Color, Unlit);
        if (called.Function != LampOn)
            return;
        lining.Values.Clear(ShaderValue.Color);
        mist.Play();
    }

    private static AnimatorController MakeMovements()
    {
        const string sound = nameof(AudioBehaviour.PlayAudio);
        var door = new AnimatorController("Fridge");
        var isOn = door.Bool("IsOn");
        var layer = door.Layer("Base Layer");
        var closed = layer.State("Closed", Swing("Closed", (0, 0)).Event(0, LampOff));
        var open = layer.State(
            "Open",
            Swing("Open", (0, 0), (.1f, .03f), (.3f, .6f), (.5f, 1.04f), (.66f, .97f), (.8f, 1))
                .Event(0, LampOn)
                .Event(0, sound, "open")
        );
        // Darkness before it is shut would flash.
        var closing = layer.State(
            "Closing",
            Swing("Closing", (0, 1), (.1f, .5f), (ClosingSeconds, 0), (.28f, .04f), (.38f, 0))
                .Event(.15f, sound, "close")
                .Event(ClosingSeconds, LampOff)
        );
        closed.To(open, isOn.IsOn).Blending(0);
        open.To(closing, isOn.IsOff).Blending(0);
        closing.To(closed).Blending(0);
        return door;

        static Clip Swing(string name, params (float Time, float Share)[] keys) =>
            new Clip(name, MathF.Max(keys[^1].Time, .1f)).Turn(
                "Door",
                [.. keys.Select(static key => (key.Time, 0f, Wide * key.Share, 0f))]
            );
    }

    /// <summary>Cold air rolls out and sinks.</summary>
    private static ParticleSystem AddMist(SceneObject fridge)
    {
        var mist = new SceneObject("Mist", fridge);
        mist.Transform.LocalPosition = new(0, 1.05f, Fridge.Body);
        return mist.Add(
            new ParticleSystem
            {
                Loops = false,
                PlaysOnEnable = false,
                Duration = .6f,
                EmissionRate = 0,
                Bursts = [new(.25f, 10), new(.45f, 8)],
                EmissionShape = { Kind = EmissionKind.Box, Size = new(.7f, .7f, .05f) },
                StartLifetime = (1, 1.4f),
                StartSpeed = (.08f, .2f),
                StartSize = (.22f, .34f),
                SizeOverLifetime = [.4f, 1, 1.3f, 1.5f],
                Gravity = .4f,
                StartColor = Color.White.WithAlpha(.55f),
                ColorOverLifetime = Gradient.FadeOut(Color.White),
            }
        );
    }
}
