using Saucepan.Engine.Animation;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Pointing;
using Saucepan.Game.Foundation;
using Saucepan.Game.Interaction.Touch;
using Saucepan.Game.Presentation.Viewpoints;

namespace Saucepan.Game.Heat.Stove;

/// <summary>The knob: each turn is one level more, and after the third comes off. Leaving the stove puts it out.</summary>
public sealed class StoveSystem : SystemBehaviour
{
    /// <summary>A finger that slips farther, in pixels, turns the knob instead of tapping it.</summary>
    private const float TapSlip = 30;

    private static readonly TimeSpan TurnPause = TimeSpan.FromSeconds(0.1);
    private static readonly int State = Animator.Hash("State");

    private Group stoves = null!;
    private float strength;

    [Inject]
    public CameraEntities CameraGroup { get; set; } = null!;

    protected override void OnInitialize() =>
        stoves = CreateGroup(
            typeof(InteractableComponent),
            typeof(StoveComponent),
            typeof(ViewComponent),
            typeof(Animator)
        );

    protected override void OnEnable() =>
        BeginWithFirst(CameraGroup, camera => ForEach(stoves, stove => SetUpStove(stove, camera)));

    private void SetUpStove(IEntity entity, IEntity camera)
    {
        var (stove, animator) = (entity.Require<StoveComponent>(), entity.Require<Animator>());
        var rig = camera.Require<CameraComponent>();
        animator.SetInt(State, 0);
        rig.State.DistinctUntilChanged()
            .Where(state => state == CameraState.Idle && !rig.RestsAt(CameraTargetTag.Stove))
            .Subscribe(_ => stove.stoveHeat.Value = 0)
            .AddTo(Disposer, stove);
        var knob = entity
            .Require<InteractableComponent>()
            .TouchAreas.First(static area => area != null)!
            .SceneObject.Pointer();
        knob.Click.Where(static click =>
                Vector2.Distance(click.PressPosition, click.Position) < TapSlip
            )
            .Merge(knob.Up.Where(up => TurnsKnob(up, stove, camera.Require<Camera>())))
            .Where(_ => rig.RestsAt(CameraTargetTag.Stove))
            .Debounce(TurnPause)
            .Subscribe(_ => StepHeat(stove))
            .AddTo(Disposer, stove);
        stove
            .stoveHeat.DistinctUntilChanged()
            .Where(_ => entity.ViewTransform().SceneObject.ActiveSelf)
            .Subscribe(_ => ShowLevel(stove, animator))
            .AddTo(Disposer, stove);
    }

    /// <summary>Counter-clockwise round the knob, and far enough.</summary>
    private static bool TurnsKnob(PointerEvent drag, StoveComponent stove, Camera camera)
    {
        var middle = camera.WorldToScreen(stove.Button!.Position).AsVector2();
        var (from, to) = (drag.PressPosition - middle, drag.Position - middle);
        var angle = MathF.Atan2(from.X * to.Y - from.Y * to.X, Vector2.Dot(from, to));
        return float.RadiansToDegrees(angle) > stove.TuningAngle;
    }

    private static void StepHeat(StoveComponent stove)
    {
        var heat = stove.stoveHeat.Value;
        var isAtTop = MathF.Abs(heat - stove.maxHeat) < 1e-6f * MathF.Max(heat, stove.maxHeat);
        stove.stoveHeat.Value = isAtTop ? 0 : heat + stove.maxHeat / 3;
    }

    private void ShowLevel(StoveComponent stove, Animator animator)
    {
        var level = stove.Level;
        stove.Button!.LocalEulerAngles = new(0, stove.TuningAngle * level, 0);
        EventSystem.Publish(new StoveButtonClickedEvent(stove.stoveHeat.Value));
        animator.SetInt(State, level);
        stove.Light!.Get<MeshRenderer>()!.SharedMaterial = stove.LightMaterials[level >= 1 ? 0 : 1];
        if (level is >= 0 and <= 3)
            strength = StaticVariables.HeatAudioIntensities[level];
        EventSystem.Publish(new StoveHeatChangedEvent(strength));
    }
}
