using Saucepan.Engine.Objects;
using Saucepan.Engine.Pointing;
using Saucepan.Game.Flow.Navigation;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Interaction.Touch;

namespace Saucepan.Game.Presentation.Viewpoints;

/// <summary>
/// Makes viewpoints hotspots: a tap on a station leads there. From the overview all of them react; from a station only
/// those that lead back, or to the cleaning; on the way none. The table can't be reached while a recipe is cooked,
/// because the dining room is unloaded then.
/// </summary>
public sealed class CameraInteractableSystem : SystemBehaviour
{
    private Group cameraTargets = null!;

    [Inject]
    public CameraEntities Cameras { get; set; } = null!;

    [Inject]
    public StageNavigationEntities Recipes { get; set; } = null!;

    private bool IsCooking => Recipes.CurrentStepStage.Value.Step != Step.None;

    protected override void OnInitialize() =>
        cameraTargets = CreateGroup(typeof(InteractableComponent), typeof(CameraTarget));

    protected override void OnEnable() =>
        Cameras
            .OnAdd()
            .Take(1)
            .Select(static rig => rig.Require<CameraComponent>())
            .Subscribe(camera =>
            {
                camera.State.Subscribe(state => Gate(camera, state)).AddTo(Disposer, camera);
                GateWhenCookingChanges(camera);
                ForEach(cameraTargets, hotspot => Wire(camera, hotspot)).AddTo(camera);
            })
            .AddTo(Disposer);

    /// <summary>A reset may leave the camera where it is.</summary>
    private void GateWhenCookingChanges(CameraComponent camera) =>
        Recipes
            .CurrentStepStage.Select(_ => IsCooking)
            .DistinctUntilChanged()
            .Skip(1)
            .Subscribe(_ => Gate(camera, camera.State.Value))
            .AddTo(Disposer, camera);

    private void Gate(CameraComponent camera, CameraState state)
    {
        if (state == CameraState.None)
            return;
        var isFree = camera.CameraTarget.Value?.Type == CameraTargetTag.Overview;
        foreach (var hotspot in cameraTargets.Entities)
        {
            var leadsTo = hotspot.Require<CameraTarget>().Type;
            hotspot.Require<InteractableComponent>().IsInteractable.Value =
                state == CameraState.Idle
                && (isFree || leadsTo is CameraTargetTag.Overview or CameraTargetTag.Cleaning)
                && !(leadsTo == CameraTargetTag.Table && IsCooking);
        }
    }

    private void Wire(CameraComponent camera, IEntity hotspot)
    {
        var target = hotspot.Require<CameraTarget>();
        var interactable = hotspot.Require<InteractableComponent>();
        if (hotspot.GetComponent<StageToggle>() is { } toggle)
        {
            var rung = toggle.isOn.Where(static isOn => isOn);
            rung.Subscribe(_ => Go()).AddTo(Disposer, toggle);
            // The toggle is a bell: it springs back, whether anybody came or not.
            rung.DelayFrame(1).Subscribe(_ => toggle.IsOn = false).AddTo(Disposer, toggle);
        }
        foreach (var area in interactable.TouchAreas)
            if (area.IsAlive())
                area.SceneObject.Pointer().Click.Subscribe(_ => Go()).AddTo(Disposer, interactable);

        void Go()
        {
            if (interactable.IsInteractable.Value)
                camera.CameraTarget.Value = target;
        }
    }
}
