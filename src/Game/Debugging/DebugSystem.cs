/*
 * Lets developers drive the running game. A click on a button is matched by the button's object
 * name and becomes a published event or a scene reload, and two of the events are handled here by
 * writing the player's score or level. In a development build OnInitialize shows the build number
 * and OnEnable subscribes; in other builds the object is destroyed and nothing is subscribed. The
 * static methods need no panel: they publish through the current container or overwrite single
 * settings.
 */
using System.Text.Json;
using Saucepan.Engine.Diagnostics;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Ticks;
using Saucepan.Engine.Ui;
using Saucepan.Game.Dining.Eating;
using Saucepan.Game.Dining.Rewards;
using Saucepan.Game.Flow.Loading;
using Saucepan.Game.Flow.Saving;
using Saucepan.Game.Foundation.DeviceTiers;
using Saucepan.Game.Presentation.Ui.Buttons;

namespace Saucepan.Game.Debugging;

/// <summary>What a build service leaves in the builds that it makes.</summary>
public sealed record EngineCloudBuildManifestData(string buildNumber);

/// <summary>The developers' panel: its buttons act by their names. Players never get to see it.</summary>
public sealed class DebugSystem : SystemBehaviour
{
    /// <summary>A text resource; only a build service makes it.</summary>
    public const string Manifest = "BuildManifest";

    [Persistent]
    public Text? VersionText { get; set; }

    [Inject]
    public GameDataSystem GameDataSystem { get; set; } = null!;

    /// <summary>
    /// Resolved on each access, so the static methods work with the container that is current at
    /// the time of the call.
    /// </summary>
    private static IEventSystem Events => Container.Current.Resolve<IEventSystem>();

    protected override void OnInitialize()
    {
        if (!Log.IsDevelopmentBuild)
        {
            SceneObject.Destroy();
            return;
        }
        if (VersionText == null)
            return;
        // System.Text.Json matches names by exact case, so the property must stay spelled
        // buildNumber. A manifest of {"buildNumber":"42"} shows "#42".
        if (World.Resources.Load<string>(Manifest) is { } text)
            VersionText.Content =
                $"#{JsonSerializer.Deserialize<EngineCloudBuildManifestData>(text)!.buildNumber}";
        else
            VersionText.SceneObject.SetActive(false);
    }

    // For tools.

    public static void PublishFinishedEatingMealEvent() =>
        Events.Publish(new FinishedEatingMealEvent());

    public static void PublishCoinsCollectedEvent() =>
        Events.Publish(new CoinsCollectedEvent(5, 1, 0.2f));

    public static void PublishStarAwardBackToTableEvent() =>
        Events.Publish(new StarAwardEvent(AwardProgress.BackToTable));

    /// <summary>
    /// This setting is text, so it can't go through Clear, which writes the number 0.
    /// </summary>
    public static void ClearAwardData() => World.Current.Settings.Set(PlayerKeys.Awards, "");

    public static void ClearHasPlayedIntroData() => Clear(PlayerKeys.HasPlayedIntroAnySession);

    public static void ClearHasEnteredKitchenData() =>
        Clear(PlayerKeys.HasEnteredKitchenAnySession);

    public static void ClearHasFedCustomersOnce() => Clear(PlayerKeys.IsFirstMeal);

    protected override void OnEnable()
    {
        // Checked here as well, so that an object that OnInitialize has given up never listens to
        // clicks or cheats.
        if (!Log.IsDevelopmentBuild)
            return;
        OnEvent<PointerClickEvent>(click => Press(click.Sender));
        // The score is replaced, not added to: SetScore(1000) leaves 1000 whatever was there
        // before.
        OnEvent<SetScore>(set => GameDataSystem.Score.Value = set.Score);
        OnEvent<SetPlayerLevel>(set => GameDataSystem.PlayerLevel.Value = set.Level);
    }

    private static void Clear(string key) => World.Current.Settings.Set(key, 0);

    private void Press(SceneObject button)
    {
        // The names must equal those of the button objects, including case. A click on anything
        // else falls through and does nothing.
        switch (button.Name)
        {
            case "ResetAll":
                EventSystem.Publish(new ResetDataEvent());
                ReloadScene();
                break;
            case "ClearData":
                EventSystem.Publish(new ResetDataEvent());
                break;
            case "ReloadScene":
                ReloadScene();
                break;
            case "ToggleQualityLevel":
                // Quality 0 becomes 1, and 1 or more becomes 0. The label is read after
                // publishing, so it shows what the handlers have set by then.
                EventSystem.Publish(new QualityLevelEvent(World.Picture.Quality < 1 ? 1 : 0));
                if (button.GetInChildren<Text>(includeInactive: true) is { } text)
                    text.Content = $"quality\n{World.Picture.Quality}";
                break;
            case "ToggleLevel":
                // Below level 1 the score becomes 1000, otherwise 0. The level itself isn't
                // written here; the event comes back to the subscription made in OnEnable.
                EventSystem.Publish(new SetScore(GameDataSystem.PlayerLevel.Value < 1 ? 1000 : 0));
                break;
        }
    }

    /// <summary>A scene that is there is never loaded again, so it goes first.</summary>
    private void ReloadScene()
    {
        // Read before unloading starts, because the active scene may be another one by the time
        // the load is published.
        var path = World.Scenes.Active.Path;
        // Subscribed before the unload is published, or an unload that ends at once would be
        // missed. The filter ignores other scenes, and Take(1) gives one load per request.
        World
            .Scenes.OnUnloaded.Where(gone => gone.Path == path)
            .Take(1)
            .Subscribe(_ => EventSystem.Publish(new LoadSceneEvent(path, ShouldFade: true)))
            .AddTo(Disposer);
        EventSystem.Publish(new UnloadSceneEvent(path, ShouldFade: true));
    }
}
