/*
 * Shows the exit panel according to the camera's target and, once the exit is confirmed, clears
 * the recipe streams and asks SceneLoadingSystem to swap the restaurant for the intro. The scenes
 * to remove are worked out in OnEnable from the three setups.
 */
using Saucepan.Engine.Objects;
using Saucepan.Game.Flow.Loading;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Flow.Streams;
using Saucepan.Game.Presentation.Ui.Buttons;
using Saucepan.Game.Presentation.Viewpoints;

namespace Saucepan.Game.Flow.Leaving;

/// <summary>Offers the way out while the camera rests at the table. It takes two taps.</summary>
public sealed class ExitRestaurantSystem : SystemBehaviour
{
    private List<string> scenesToUnload = [];

    [Persistent]
    public StageToggle ExitButtonPanelToggle { get; set; } = null!;

    [Persistent]
    public ConfirmableButtonComponent ExitButton { get; set; } = null!;

    [Persistent]
    public MultiSceneSetup IntroSetup { get; set; } = new();

    [Persistent]
    public MultiSceneSetup OpenKitchenSetup { get; set; } = new();

    [Persistent]
    public MultiSceneSetup RecipeSetup { get; set; } = new();

    [Inject]
    public StreamSystem StreamSystem { get; set; } = null!;

    [Inject]
    public CameraEntities Cameras { get; set; } = null!;

    protected override void OnEnable()
    {
        base.OnEnable();
        // Kitchen and recipe scenes are both listed, whether loaded or not: the loader passes over
        // requests for scenes that aren't there, and for names it already awaits.
        scenesToUnload =
        [
            .. SceneUtilities.GetScenesToUnload(OpenKitchenSetup, IntroSetup),
            .. SceneUtilities.GetScenesToUnload(RecipeSetup, IntroSetup),
        ];
        // Follows the target of each camera that is added, one frame late; no target counts as not
        // at the table.
        Cameras
            .OnAdd()
            .SelectMany(static camera => camera.Require<CameraComponent>().CameraTarget)
            .DelayFrame(1)
            .Subscribe(target => ExitButtonPanelToggle.IsOn = target?.Type == CameraTargetTag.Table)
            .AddTo(Disposer);
        ExitButton.OnConfirmed(Leave).AddTo(Disposer);
        // The panel starts shown, until a camera's target says otherwise.
        ExitButtonPanelToggle.IsOn = true;
    }

    private void Leave()
    {
        // The next visit must not begin with an old recipe.
        StreamSystem.RecipeStartedAndFaded.Value = null;
        StreamSystem.RecipeRestartedAndFaded.Value = null;
        StreamSystem.RecipeCompletedAndFaded.Value = null;
        foreach (var path in scenesToUnload)
            EventSystem.Publish(new UnloadSceneEvent(path, ShouldFade: true));
        EventSystem.Publish(new LoadSceneEvent(IntroSetup.Main.path, ShouldFade: true));
    }
}
