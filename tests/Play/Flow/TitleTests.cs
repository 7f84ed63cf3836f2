using Orrin;
using R3;
using Saucepan.Engine.Pointing;
using Saucepan.Engine.Ui;
using Saucepan.Game.Flow.Loading;
using Saucepan.Game.Flow.Streams;
using Saucepan.Game.Presentation.Viewpoints;
using Saucepan.Play.Parents;
using Tav.Base;
using static Saucepan.Game.Flow.Loading.SettingsDataChangedEvent;

namespace Saucepan.Play.Flow;

public sealed class TitleTests
{
    private const string StartButton = "TitleScreen/Start";

    [Fact]
    public void A_double_click_on_the_exit_only_asks()
    {
        using var play = new Playthrough();
        play.ComeIn();
        var place = play.Child.PlaceOf(play.Find("Exit"));
        play.Child.Tap(place);
        play.Child.Tap(place);
        play.Child.Wait(3);
        play.Picture("exit-asks");
        Assert.True(play.CanTouch("Exit"));
        Assert.InRange(play.Child.PlaceOf(play.Find("Exit")).X - place.X, 96, 120);
    }

    [Fact]
    public void From_the_first_picture_to_the_table_and_back_and_there_again()
    {
        using var play = new Playthrough();
        var child = play.Child;
        child.WaitFor("Logo");
        child.WaitFor(StartButton, 20);
        var intros = new List<bool>();
        Container
            .Current.Resolve<StreamSystem>()
            .IntroAudioStream.Subscribe(intro => intros.Add(intro.HasPlayedIntro));

        // First the intro ends, and parents find their things. A child would press whatever it sees.
        Assert.Equal(0, play.Find(StartButton).Transform.LocalScale.X);
        child.WaitUntil(() => IsTouchable(play, StartButton), "the start button", 20);
        Assert.Equal([false], intros);

        child.Tap(StartButton);
        Assert.Equal(FadeState.FadingOut, Cover);
        child.WaitUntil(() => Cover == FadeState.FadedIn, "the kitchen", 20);
        Assert.Null(child.TryFind(StartButton));
        Assert.NotNull(child.TryFind("Table"));

        // One tap is a mistake; it is forgotten after a while.
        child.Tap("Exit");
        child.Wait(6);
        child.Tap("Exit");
        Assert.Equal(FadeState.FadedIn, Cover);
        child.Tap("Exit");
        child.WaitFor(StartButton, 20);

        // The second visit has no intro, and the button works all the same.
        child.WaitUntil(() => IsTouchable(play, StartButton), "the start button", 5);
        Assert.Equal([false, true], intros);
        child.WaitUntil(() => Cover == FadeState.FadedIn, "the title", 20);
        child.Tap(StartButton);
        child.WaitFor("Exit", 20);
    }

    [Fact]
    public void Nothing_of_the_kitchen_is_seen_through_the_title_s_window()
    {
        using var play = new Playthrough();
        play.ComeIn();
        play.Order("Salad");
        play.WaitAt(CameraTargetTag.Recipe);
        play.Child.TapOnceThere("Back");
        play.WaitAt(CameraTargetTag.Table);
        play.Child.Tap("Exit");
        play.Child.Tap("Exit");
        play.Child.WaitFor(StartButton, 20);
        play.Child.WaitUntil(() => Cover == FadeState.FadedIn, "the title", 20);
        Assert.Equal(
            ["Debug", "Game", "Title"],
            play.World.Scenes.Loaded.Select(scene => scene.Path).Order()
        );
    }

    [Fact]
    public void Parents_change_a_setting_once_however_often_the_title_was_shown()
    {
        using var play = new Playthrough();
        var child = play.Child;
        child.WaitUntil(() => IsTouchable(play, StartButton), "the start button", 20);
        var changes = new List<SettingsDataChangedEvent>();
        Container
            .Current.Resolve<IEventSystem>()
            .OnEvent<SettingsDataChangedEvent>()
            .Subscribe(changes.Add);

        // The framework may report itself ready again while the title rests; the button must come back then, too.
        child.Find(StartButton).Get<Graphic>()!.RaycastTarget = false;
        TavBase.Instance.LaunchUtilitiesAndModules();
        child.WaitUntil(() => IsTouchable(play, StartButton), "the start button", 3);
        changes.Clear();
        play.OpenSettings();
        child.Tap("Rows/Music");
        child.Tap("Rows/Vegetarian");
        Assert.Equal([new(SettingsType.Music, false), new(SettingsType.Vegetarian, true)], changes);
        Assert.Equal(1, play.World.Settings.GetInt("veggiemode"));
    }

    [Fact]
    public void Escape_leaves_the_game_from_its_title_but_not_while_the_film_still_covers_it()
    {
        using var play = new Playthrough();
        play.Child.WaitFor(StartButton, 20);
        play.Child.Press(Key.Escape);
        Assert.False(play.World.IsQuitRequested);
        play.Child.Wait(5);
        play.Child.Press(Key.Escape);
        Assert.True(play.World.IsQuitRequested);
    }

    [Theory]
    [InlineData("en_US", "Let’s cook!")]
    [InlineData("de_DE", "Los geht’s!")]
    [InlineData("zh_CN", "开始做饭！")]
    public void The_title_speaks_the_computer_s_language(string locale, string text)
    {
        using var play = new Playthrough(new() { Locale = locale });
        play.Child.WaitFor(StartButton, 20);
        Assert.Equal(text, play.Child.Find(StartButton + "/Face/Text").Get<Text>()!.Content);
    }

    [Theory]
    [InlineData("en_US")]
    [InlineData("de_DE")]
    [InlineData("zh_CN")]
    public void Who_plays_without_being_saved_reads_so_once(string locale)
    {
        using var data = new TemporaryFolder();
        using var play = new Playthrough(new() { DataFolder = data.Path, Locale = locale });
        play.Child.WaitFor(StartButton, 20);
        // Rights don't stop root, but a folder in the new file's way does.
        Directory.CreateDirectory(Path.Combine(data.Path, "settings.json.new"));
        play.Child.WaitFor("Unsaved", 20);
        play.Child.Wait(2);
        play.Picture($"unsaved-{locale}", WindowSize.Usual, WindowSize.Narrow);

        play.OpenRestaurant();
        play.Child.Tap("Exit");
        play.Child.Tap("Exit");
        play.Child.WaitUntil(() => IsTouchable(play, StartButton), "the start button", 20);
        Assert.Null(play.Child.TryFind("Unsaved"));
    }

    private static FadeState Cover =>
        Container.Current.Resolve<SceneLoadingSystem>().FadingState.Value;

    private static bool IsTouchable(Playthrough play, string name) =>
        play.Child.TryFind(name)?.Get<Graphic>()?.RaycastTarget == true;
}
