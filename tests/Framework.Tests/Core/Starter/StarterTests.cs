/*
 * Checks the start scene from the intro, a logo or a film, to the loading of the game scene and
 * the release of the cover. Start prepares settings, film and scene before it opens TavStarter,
 * and Build puts the scene's components together. The tests then run the clock and look at the
 * logo's image, the loaded scenes and the starter's events. FrameworkGame has to exist first,
 * since the registrations go into its world.
 */
using Saucepan.Engine.Objects;
using Saucepan.Engine.Scenes;
using Saucepan.Engine.Ui;
using Tav.Base;
using Tav.Starter2;
using Tav.Starter2.Core;

namespace Saucepan.Framework.Tests.Core.Starter;

public sealed class StarterTests
{
    private const string WithFilm = "{\"tavStarterData\": { \"showIntroVideo\": true } }";

    /// <summary>
    /// Lasts nine seconds and draws nothing. A variant whose Prepare throws stands for a film that
    /// is broken.
    /// </summary>
    private static readonly VideoClip Film = new(9, () => null, (_, _) => _ => { });

    [Fact]
    public void The_logo_comes_and_goes_then_the_game_loads_under_the_cover()
    {
        using var game = Start("{}", new VideoPlayer());
        var starter = TavStarter.Instance!;
        Assert.Equal(0, Logo(game).Color.A, 0.1f);
        game.RunFor(1.6);
        Assert.Equal(1, Logo(game).Color.A, 0.1f);
        // The intro ends between 1.6 + 3.5 = 5.1 and 5.4 seconds after the start.
        game.RunFor(3.5);
        Assert.Null(game.World.Scenes.Find("Kitchen"));
        game.RunFor(0.3);
        Assert.NotNull(game.World.Scenes.Find("Kitchen"));
        Assert.False(Logo(game).Enabled);
        Assert.Equal(TavStarterState.Idle, starter.state);

        var told = new List<string>();
        starter.OnReleaseStart += () => told.Add("fading");
        TavStarter.OnReleaseComplete += Gone;
        // The handler is added twice and Release is called twice, yet one "fading" and one "gone"
        // are expected. The fade takes between 1.5 and 1.8 seconds, and the starter counts as
        // present until it is over.
        TavStarter.OnReleaseComplete += Gone;
        starter.Release();
        starter.Release();
        Assert.Equal(["fading"], told);
        game.RunFor(1.5);
        Assert.True(TavStarter.IsPresent);
        game.RunFor(0.3);
        Assert.Equal(["fading", "gone"], told);
        Assert.False(TavStarter.IsPresent);

        void Gone() => told.Add("gone");
    }

    /// <summary>
    /// The link is stored before the scene opens. Three ticks are then enough to reach the game
    /// scene, far less than the five seconds of the logo.
    /// </summary>
    [Fact]
    public void A_link_that_waits_skips_the_intro()
    {
        using var game = Start("{}", new VideoPlayer(), link: "Kitchen");
        game.Tick(3);
        Assert.NotNull(game.World.Scenes.Find("Kitchen"));
        Assert.False(Logo(game).Enabled);
    }

    /// <summary>
    /// Without a clip nothing is registered under "Film"; with the broken one, preparing throws.
    /// Both end in the same error line and in the logo.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_film_that_can_t_be_played_gives_way_to_the_logo(bool isThere)
    {
        var broken = Film with { Prepare = () => throw new IOException() };
        using var game = Start(WithFilm, new VideoPlayer(), clip: isThere ? broken : null);
        game.Tick();
        var complete = 0;
        TavStarter.Instance!.OnIntroComplete += () => complete++;
        Assert.Contains(game.Lines, line => line.Contains("VideoPlayer has reported an error: "));
        game.RunFor(0.5);
        Assert.True(Logo(game).Enabled);
        Assert.False(TavStarter.Instance.IsStarterVideoPlaying);
        // Long enough for the logo to finish, to show that film and logo together report the end
        // of the intro once and not twice.
        game.RunFor(10);
        Assert.Equal(1, complete);
    }

    /// <summary>
    /// A skip at the very start does nothing, one at 3 jumps to 7, and one at 8 changes nothing
    /// since the film is already past that point.
    /// </summary>
    [Theory]
    [InlineData(0, 0)]
    [InlineData(3, 7)]
    [InlineData(8, 8)]
    public void A_film_can_be_skipped_up_to_its_seventh_second(double from, double to)
    {
        var film = new VideoPlayer();
        using var game = Start(WithFilm, film, clip: Film);
        game.Tick(2);
        Assert.True(TavStarter.Instance!.IsStarterVideoPlaying);
        film.Time = from;
        TavStarter.Instance.player.Skip();
        Assert.Equal(to, film.Time);

        // Runs what is left of the nine seconds and a little more: after a jump to 7 that is 2.2
        // seconds.
        game.RunFor(9.2 - to);
        Assert.NotNull(game.World.Scenes.Find("Kitchen"));
        Assert.False(Logo(game).Enabled);
    }

    /// <summary>
    /// A pause ends the film for good: after the return the logo is shown instead of the rest.
    /// </summary>
    [Fact]
    public void Who_leaves_during_the_film_finds_the_logo()
    {
        using var game = Start(WithFilm, new VideoPlayer(), clip: Film);
        game.Tick(2);
        game.World.Pause(true);
        game.World.Pause(false);
        game.Tick(2);
        Assert.True(Logo(game).Enabled);
    }

    private static Image Logo(FrameworkGame game) =>
        game.World.Scenes.FindObject("Starter/Logo")!.Get<Image>()!;

    /// <summary>
    /// A null link or clip leaves the setting or resource out. The scene is opened last because the
    /// starter looks for both as it starts. The caller disposes the game.
    /// </summary>
    private static FrameworkGame Start(
        string configuration,
        VideoPlayer film,
        string? link = null,
        VideoClip? clip = null
    )
    {
        var game = new FrameworkGame(configuration, FrameworkGame.PlayableOffline);
        if (link != null)
            game.World.Settings.Set("AccessPointKey", link);
        if (clip != null)
            game.World.Resources.Register("Film", () => clip);
        game.World.Scenes.Register(new("TavStarter", scene => Build(scene, film)));
        TavBase.ComeUpWithFirstScene();
        game.Open("TavStarter");
        return game;
    }

    private static void Build(Scene scene, VideoPlayer film)
    {
        var root = scene.Add("Starter");
        var logo = Fader(new SceneObject("Logo", root));
        root.Add(film);
        // Arguments are evaluated from the inside out, so the parts are attached before those that
        // refer to them, and TavStarter comes last with its fields filled.
        root.Add(
            new TavStarter
            {
                audioListener = root.Add<Saucepan.Engine.Sounds.AudioListener>(),
                backgroundFader = Fader(new SceneObject("Cover", root)),
                player = root.Add(
                    new TavStarterPlayer
                    {
                        logo = root.Add(
                            new TavStarterLogo { faderChinese = logo, faderEnglish = logo }
                        ),
                        video = root.Add(
                            new TavStarterVideo
                            {
                                videoCamera = root.Add(new Saucepan.Engine.Drawing.Camera()),
                                videoPlayer = film,
                                videoClipEnglish = "Film",
                            }
                        ),
                    }
                ),
            }
        );
    }

    private static TavStarterFader Fader(SceneObject home) =>
        home.Add(new TavStarterFader { image = home.Add(new Image()) });
}
