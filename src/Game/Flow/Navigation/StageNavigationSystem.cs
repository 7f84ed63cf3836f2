using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Presentation.Viewpoints;

namespace Saucepan.Game.Flow.Navigation;

/// <summary>
/// Turns every recipe's position into what the child sees: the viewpoint, and what is switched there. It waits for the
/// stage panel and the camera; each recipe is led from then on.
/// </summary>
public sealed class StageNavigationSystem : SystemBehaviour
{
    private Group cameraTargets = null!;

    [Inject]
    public CameraEntities Cameras { get; set; } = null!;

    [Inject]
    public StageNavigationEntities StageNavigationEntities { get; set; } = null!;

    [Inject]
    public StageToggleEntities StageToggleEntities { get; set; } = null!;

    protected override void OnInitialize() => cameraTargets = CreateGroup(typeof(CameraTarget));

    protected override void OnEnable() =>
        StageToggleEntities
            .GetStageToggleAsync("StagePanel", firstOrDefault: true)
            .Subscribe(panel =>
                ForEach(
                        StageNavigationEntities,
                        recipe =>
                            ForEach(Cameras, camera => Lead(recipe, camera, panel))
                                .AddTo(recipe.Require<StageNavigationComponent>())
                                .AddTo(panel)
                    )
                    .AddTo(panel)
            )
            .AddTo(Disposer);

    private void Lead(IEntity recipe, IEntity camera, StageToggle panel)
    {
        var rig = camera.Require<CameraComponent>();
        var navigation = recipe.Require<StageNavigationComponent>();
        var guide = new RecipeGuide(
            navigation,
            recipe.Require<RecipeTagComponent>().RecipeName,
            rig,
            panel,
            cameraTargets,
            StageNavigationEntities,
            StageToggleEntities
        );
        guide.Begin();
        guide.AddTo(Disposer, navigation, rig, panel);
    }
}
