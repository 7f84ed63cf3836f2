/*
 * Plays the sample scenes of the parents' center and of the game settings on their own, and checks
 * cards, rows, popups and the gate by tapping as a parent would. A test creates its SingleScene
 * first and only then reaches for the static instances and the event aggregator. The way in mostly
 * runs through ParentsSteps: OpenCenter taps the parents' button and enters 1985 at the gate, and
 * OpenSettings goes on to the settings card. Whatever a test can't do with a finger, it publishes
 * as an event or calls on the module itself.
 */
using Saucepan.Engine.Pointing;
using Saucepan.Engine.Ui;
using Tav.Base;
using Tav.Base.EventAggregator;
using Tav.Base.GameSettings;
using Tav.GameSettings;
using Tav.GameSettings.Core.UI;
using Tav.MyCenter;

namespace Saucepan.Play.Parents;

public sealed class ParentsSampleTests
{
    [Fact]
    public void Five_cards_fit_the_center_and_more_scroll()
    {
        using var play = new SingleScene("Samples/ParentsCenter");
        Tap(play, "Add small", 2);
        play.OpenCenter();
        play.Picture("center-five");
        var cards = play.Find("Secondary").Children;
        Assert.Contains(cards, card => card.Name == "TavGameSettings");
        Assert.All(cards, card => Assert.NotNull(play.Child.TryPlaceOf(card)));
        var view = play.Find("Center/Body").Get<ScrollView>()!;
        // Equal widths mean that there is nothing to scroll yet. The wheel further down can only
        // move the view because more cards have made the content wider.
        Assert.Equal(view.Get<RectTransform>()!.Size.X, view.Content!.Size.X);

        play.Child.Tap("Small Placeholder 2");
        Assert.Equal("Small Placeholder 2", play.Find("Example/Sign/Heading").Get<Text>()!.Content);
        // Escape leaves only the placeholder's own screen. The center stays up behind it and is
        // closed separately, before the sample's buttons are tapped again.
        play.Child.Press(Key.Escape);
        play.Child.Tap("Center/Close");
        Tap(play, "Add big", 2);
        // Two big cards less one leave Big Placeholder 1 alone in Primary; the small ones come to
        // 2 + 6 = 8.
        Tap(play, "Remove big", 1);
        Tap(play, "Add small", 6);
        play.OpenCenter();
        play.Picture("center-many");
        Assert.Single(play.Find("Primary").Children);
        // The position runs from 0 to 1, so a turn this long has to stop at exactly 1. The pointer
        // is over the big card, which shows that the view scrolls from there too.
        play.World.Pointer.TurnWheel(play.Child.PlaceOf("Big Placeholder 1"), -50);
        play.Tick();
        Assert.Equal(1, view.HorizontalNormalizedPosition, 0.001f);
        play.Child.Tap("Center/Close");
        play.OpenCenter();
        // This is still the view found at the first opening, so the center has to keep its objects
        // while closed and go back to the start when it opens.
        Assert.Equal(0, view.HorizontalNormalizedPosition, 0.001f);

        play.Child.Tap("Center/Close");
        play.Child.Tap("Next sample");
        play.Child.WaitFor("Hint");
        play.OpenCenter();
        // The placeholders belong to the sample just left, so their cards must not outlive it.
        Assert.DoesNotContain(
            play.Find("Secondary").Children,
            card => card.Name.Contains("Placeholder")
        );
    }

    [Fact]
    public void Cards_stand_by_their_order_which_the_resource_overrides_for_standard_cards()
    {
        using var play = new SingleScene("Samples/ParentsCenter");
        foreach (
            var (id, order) in new[]
            {
                ("Late", 70),
                ("Early", 5),
                ("Equal", 20),
                ("Early", 99),
                ("TavDiagnostics", 1),
            }
        )
            TavBaseEventAggregator
                .GetEvent<OnSecondaryServiceInitialized>()
                .Publish(
                    id,
                    order,
                    new Engine.Objects.SceneObject().Add<RectTransform>(),
                    () => { }
                );
        play.OpenCenter();
        // Early is published with 5 and again with 99; the first one counts, and a second card of
        // that name would show up here, as the filter keeps duplicates. TavDiagnostics asks for 1
        // but comes after Late with its 70, because a standard card's order is taken from the
        // resource. Other cards are filtered out and may stand anywhere.
        string[] expected = ["Early", "TavGameSettings", "Equal", "Late", "TavDiagnostics"];
        Assert.Equal(
            expected,
            play.Find("Secondary").Children.Select(card => card.Name).Where(expected.Contains)
        );
    }

    [Fact]
    public void The_game_hears_of_each_kind_of_button_but_not_of_its_own_changes()
    {
        using var play = new SingleScene("Samples/GameSettings", new() { Locale = "de_DE" });
        var settings = TavGameSettings.Instance;
        var heard = new List<string>();
        settings.OnCustomButtonTapped += heard.Add;
        settings.OnCustomSettingToggled += (id, state) => heard.Add($"{id} {state}");
        settings.OnCustomMultiOptionToggleToggled += (id, index) => heard.Add($"{id} {index}");
        // The scene already has a toggle with this id, so the button is not added and the count
        // below stays at 5.
        settings.AddCustomSettingButton("Vegetarian", "A second one", "");
        play.OpenSettings();
        play.Picture("settings-all-kinds");
        Assert.Equal(5, play.Find("Rows").Children.Count);

        settings.SetCustomToggleButtonState("Vegetarian", true);
        // Index 3 is out of range and is ignored: the row stays at 1. Neither this call nor the
        // one before it may reach the handlers.
        settings.SetCustomMultiOptionToggleState("Eye Protection", 3);
        Assert.Equal(
            1,
            play.Find("Eye Protection").Get<TavGameSettingsMultiOptionButton>()!.CurrentButtonIndex
        );
        play.Child.Tap("ResetProgress/Arrow");
        play.World.Pointer.TurnWheel(play.Child.PlaceOf("Rows/Music"), -50);
        play.Tick();
        play.Picture("settings-scrolled");
        play.Child.Tap("Rows/Vegetarian");
        play.Child.Tap("Option2");
        // The toggle was set to true by code, so the tap turns it to False. Had the two setters
        // raised events, "Vegetarian True" or "Eye Protection 3" would be in the list as well.
        Assert.Equal(["ResetProgress", "Vegetarian False", "Eye Protection 2"], heard);

        play.Child.Tap("Settings/Close");
        play.Child.Tap("TavGameSettings");
        // Vertically 1 is the top. The list was scrolled down before it was closed, so this shows
        // that opening it resets the position.
        Assert.Equal(1, play.Find("List").Get<ScrollView>()!.VerticalNormalizedPosition, 0.001f);
    }

    /// <summary>
    /// 1 is stored for on and 2 for off. Disabling reports false in both cases; enabling reports
    /// the stored choice, so 1 gives false, true and 2 gives false, false. The stored number itself
    /// must stay untouched.
    /// </summary>
    [Theory]
    [InlineData(1, true)]
    [InlineData(2, false)]
    public void Music_that_was_silenced_for_a_while_comes_back_as_it_is_stored(
        int stored,
        bool isOn
    )
    {
        using var play = new SingleScene(
            "Samples/GameSettings",
            prepare: world => world.Settings.Set("TavGameSettings_Music", stored)
        );
        var states = new List<bool>();
        TavGameSettingsProxyManager.Instance.OnSettingChanged += (_, state) => states.Add(state);
        TavBaseEventAggregator
            .GetEvent<OnGameSettingShouldDisable>()
            .Publish(TavGameSettingsProxySetting.Music);
        TavBaseEventAggregator
            .GetEvent<OnGameSettingShouldEnable>()
            .Publish(TavGameSettingsProxySetting.Music);
        Assert.Equal([false, isOn], states);
        Assert.Equal(stored, play.World.Settings.GetInt("TavGameSettings_Music"));
    }

    [Fact]
    public void A_marketing_popup_opens_with_the_center_and_takes_the_first_Escape()
    {
        using var play = new SingleScene("Samples/ParentsCenter");
        TavMyCenter.Instance.UnloadMyCenter();
        // The popup's type and the flag are both set before the new center initializes, and the
        // center of the scene is unloaded before that, so only the new one is at work.
        TavBaseReflectionHelper.Register<Promotion>();
        TavBase.Instance.RuntimeCoreData.myCenterInformationData.marketingPopupEnabled = true;
        var center = new TavMyCenter();
        center.Initialize();
        center.Launch();
        center.ShowMyCenterInstantly();
        play.OpenCenter();
        play.Child.Press(Key.Escape);
        // The first Escape went to the popup, so the center is still there; the second one closes
        // it.
        Assert.NotNull(play.Child.TryFind("Center"));
        play.Child.Press(Key.Escape);
        Assert.False(center.IsModuleOnScreen());
    }

    [Fact]
    public void The_center_survives_bad_blocks_and_being_unloaded_behind_its_gate()
    {
        using var play = new SingleScene("Samples/ParentsCenter");
        foreach (
            var block in new[]
            {
                """{ "cmsDataVersion": "3", "aboutData": null }""",
                "{ broken",
                "",
            }
        )
            TavBaseEventAggregator.GetEvent<OnMyCenterDataReceivedEvent>().Publish(block);
        // The first block is read in spite of its null part. The broken and the empty one after it
        // must leave the version at 3.
        Assert.Equal("3", TavBase.Instance.RuntimeCoreData.myCenterInformationData.cmsDataVersion);

        play.OpenGate();
        // The center goes while the gate is up. Passing the gate must then open nothing, and
        // multi-touch has to be back on.
        TavMyCenter.Instance.UnloadMyCenter();
        play.PassGate();
        Assert.False(TavBase.IsOnScreen);
        Assert.True(play.World.Pointer.MultiTouchEnabled);
    }

    private static void Tap(PlayedGame play, string button, int times)
    {
        for (var i = 0; i < times; i++)
            play.Child.Tap(button);
    }

    /// <summary>
    /// Has no picture of its own: it reports that it opened, and hiding it does nothing but raise
    /// OnPopupHidden.
    /// </summary>
    private sealed class Promotion : TavMyCenterMarketingPopup
    {
        public override event Action? OnPopupHidden;

        public override void HidePopup() => OnPopupHidden?.Invoke();

        protected override void HandleInitialize() { }

        protected override bool TryOpenPopup() => true;
    }
}
