using Saucepan.Engine.Objects;
using Saucepan.Engine.Tweens;
using Saucepan.Game.Flow.Navigation;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Interaction.Absorbing;
using Saucepan.Game.Presentation.Viewpoints;

namespace Saucepan.Game.Recipes.Sandwich;

/// <summary>
/// Lets the camera stand back from a tall sandwich, so that the child sees its top and can put sticks into it. The
/// plate's front stays where it is in the picture.
/// </summary>
public sealed class SandwichViewSystem : SystemBehaviour
{
    private static readonly StepStage Closing = new(Step.Step3, Stage.Stage3);

    /// <summary>Above the filling: the upper half, and the sticks in it.</summary>
    private const float TopHeight = .15f;

    /// <summary>How far the top may be above the middle of the picture, as a share of its distance. The edge is at 0.315.</summary>
    private const float HighestSlope = .29f;

    private const double GlideSeconds = .5;

    private Group cameraTargets = null!;

    [Inject]
    public StageToggleEntities StageToggleEntities { get; set; } = null!;

    [Inject]
    public CameraEntities Cameras { get; set; } = null!;

    /// <summary>Where the camera stands for a usual sandwich.</summary>
    [Persistent]
    public Vector3 Eye { get; set; }

    [Persistent]
    public Vector3 PlateFront { get; set; }

    protected override void OnInitialize() =>
        cameraTargets = CreateGroup(
            typeof(CameraTarget),
            typeof(RecipeTagComponent),
            typeof(StageTagComponent)
        );

    // The recipe's progression would come too late: the camera is on its way by then.
    protected override void OnEnable()
    {
        var closing = new SerialDisposable().AddTo(Disposer);
        OnEvent<StepStageChangedEvent>(changed =>
            closing.Disposable =
                changed is { Name: RecipeType.Sandwich, State: var state } && state == Closing
                    ? KeepWholeInView()
                    : null
        );
    }

    private CompositeDisposable KeepWholeInView()
    {
        var plate = StageToggleEntities
            .GetStageToggle("SandwichPlate/Container/Absorb")!
            .Get<AbsorberComponent>()!;
        var target = cameraTargets
            .Entities.First(target =>
                target.Serves(RecipeType.Sandwich)
                && target.Require<StageTagComponent>().State.Contains(Closing)
            )
            .Require<CameraTarget>();
        var (rig, glide) = (Cameras.Rig!, new SerialDisposable());
        StandBack(plate, target.TargetTransform!);
        // Food that fell beside the plate is brought back late, and may make it taller.
        var growth = Observable
            .Merge(plate.Laid.AsUnitObservable(), rig.State.AsUnitObservable())
            .Where(_ => rig.State.Value == CameraState.Idle && rig.CameraTarget.Value == target)
            .Subscribe(_ =>
            {
                StandBack(plate, target.TargetTransform!);
                glide.Disposable = rig.Get<NestedCamera>()!
                    .TranslationTransform!.MoveTo(target.TargetTransform!.Position, GlideSeconds)
                    .Eased(Ease.InOutCubic);
            });
        return [growth, glide];
    }

    private void StandBack(AbsorberComponent plate, Transform view)
    {
        var top = plate.Transform.Position with { Y = plate.StackTop() + TopHeight };
        // Whatever is on this side of the plane through the eye is above the limit. A camera looks backwards.
        var limit = view.Up + view.Forward * HighestSlope;
        var times = Vector3.Dot(limit, top - PlateFront) / Vector3.Dot(limit, Eye - PlateFront);
        view.Position = PlateFront + (Eye - PlateFront) * MathF.Max(times, 1);
    }
}
