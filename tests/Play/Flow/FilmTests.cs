/*
 * Checks the opening film: its pictures, its sound, the jump after a tap, and how it gives way to
 * the logo and the title. Begin must come first, as it waits for the player to run and returns it;
 * PlayTo then moves the game to a given film second. Wall and Logo look at the cover, which is
 * clear while the film plays. Seen boils the visible scene down to a number, so that two ways to
 * the same second can be compared.
 */
using Saucepan.Engine.Sounds;
using Saucepan.Engine.Ticks;
using Saucepan.Engine.Ui;
using Tav.Starter2;
using Tav.Starter2.Core;

namespace Saucepan.Play.Flow;

public sealed class FilmTests
{
    [Theory]
    [InlineData("en_US", "Films/English")]
    [InlineData("zh_CN", "Films/Chinese")]
    public void The_film_plays_to_its_end_and_the_title_follows(string locale, string clip)
    {
        using var play = new Playthrough(new() { Locale = locale });
        var film = Begin(play);
        var ears = TavStarter.Instance!.audioListener;
        Assert.Equal(clip, film.clip);
        // The logo belongs to the film's last part: it must be missing at 1 and 4 and there at 7
        // and 8.5.
        foreach (var second in (double[])[1, 4, 7, 8.5])
        {
            PlayTo(play, film, second);
            Assert.Equal(0, Wall(play).Color.A);
            Assert.Equal(second >= 7, play.Child.TryFind("FilmLogo") != null);
            play.Picture($"film-{locale}-{second:0.0}");
        }
        Assert.True(ears.Enabled);

        // From 8.5 this leads past the film's end, where the film and its listener must have gone.
        play.Child.Wait(0.7);
        Assert.False(ears.Enabled);
        Assert.Null(play.Child.TryFind("Film"));
        Assert.False(Logo(play).Enabled);
        play.Child.WaitUntil(() => play.CanTouch("TitleScreen/Start"), "the title", 10);
    }

    [Fact]
    [Figure("film-tick", "film", Measure.LongestTick, atMost: 16)]
    [Figure("film-triangles", "film", Measure.Triangles, atMost: 250_000)]
    [Figure("film-draw-calls", "film", Measure.DrawCalls, atMost: 200)]
    public void Frame_by_frame_the_film_ends_as_it_does_after_a_tap_at_three_seconds()
    {
        ulong watched;
        using (var play = new Playthrough())
        {
            var film = Begin(play);
            play.Stretch(
                "film",
                () =>
                {
                    // Forty steps of a fifth of a second, from 0.2 to 8.0, each with a picture.
                    // The last one is the second at which the tapped film is compared.
                    for (var fifths = 1; fifths <= 40; fifths++)
                    {
                        PlayTo(play, film, fifths / 5.0);
                        play.Picture($"frame-{fifths:00}");
                    }
                }
            );
            watched = Seen(play);
        }

        using var tapped = new Playthrough();
        var skipped = Begin(tapped);
        PlayTo(tapped, skipped, 3);
        tapped.Child.Tap(new Vector2(300, 300));
        // The tap at second 3 jumps to second 7; the small range leaves room for the ticks of the
        // tap itself.
        Assert.InRange(skipped.Time, 7, 7.1);
        PlayTo(tapped, skipped, 8);
        Assert.Equal(watched, Seen(tapped));
    }

    [Fact]
    public void After_a_jump_only_the_rest_of_the_sound_is_heard()
    {
        // Compares the last tick of sound from both runs. The check for loudness comes first,
        // because two silent buffers would be equal as well.
        var (watched, skipped) = (Listen(skips: false), Listen(skips: true));
        Assert.True(watched.Max() > 0.05f);
        Assert.Equal(watched, skipped, (a, b) => MathF.Abs(a - b) < 1e-3f);

        static float[] Listen(bool skips)
        {
            using var play = new Playthrough();
            var mixer = new Mixer(waits: true);
            play.World.Sounds.Connect(mixer);
            var film = Begin(play);
            var tick = new float[SoundClip.Rate / Clock.TicksPerSecond * 2];
            // Renders once for each tick and overwrites the same buffer, so what is returned is
            // the sound at the moment the film reaches 7.2.
            for (mixer.Render(tick); film.Time < 7.2; mixer.Render(tick))
            {
                play.Tick();
                // True again on the ticks after the jump, so Skip is also called while the last
                // part is already playing.
                if (skips && film.Time > 3)
                    TavStarter.Instance!.player.Skip();
            }
            return tick;
        }
    }

    [Fact]
    public void Parents_who_switched_the_sound_off_get_a_silent_film()
    {
        // The setting is written while the play is being prepared, so it is in place before the
        // film is looked for.
        using var play = new Playthrough(prepare: world =>
            world.Settings.Set("TavGameSettings_SFX", 0)
        );
        Assert.False(Begin(play).Get<AudioSource>()!.IsPlaying);
    }

    [Fact]
    public void Minimising_brings_the_logo()
    {
        using var play = new Playthrough();
        var film = Begin(play);
        PlayTo(play, film, 3);
        // Pausing and resuming in the middle does not take the film up again: its sound stays off,
        // and wall and logo stand fully opaque.
        play.World.Pause(true);
        play.World.Pause(false);
        play.Child.Wait(2);
        Assert.False(film.Get<AudioSource>()!.IsPlaying);
        Assert.Equal((1, true, 1), (Wall(play).Color.A, Logo(play).Enabled, Logo(play).Color.A));
        play.Picture("logo", WindowSize.Tall);
        // Shows that the game still gets from the logo through the title to the table.
        play.ComeIn();
    }

    [Fact]
    public void After_a_deep_link_no_film_stands_in_the_title_and_the_wall_fades()
    {
        using var play = new Playthrough(prepare: world =>
            world.Settings.Set("AccessPointKey", "anywhere")
        );
        play.Child.WaitUntil(
            () => TavStarter.Instance?.state == TavStarterState.Releasing,
            "the release"
        );
        // Meant to catch the wall about halfway through its fade, with an alpha between 0.4 and
        // 0.6.
        play.Child.Wait(0.8);
        Assert.Null(play.Child.TryFind("Film"));
        Assert.Equal(0.5, Wall(play).Color.A, 0.1);
    }

    [Fact]
    public void In_a_tall_window_the_film_is_a_band_and_a_tap_beside_it_counts()
    {
        using var play = new Playthrough();
        play.Resize(new(648, 1152));
        var film = Begin(play);
        // The band is centred: (1 - 0.8156) / 2 = 0.0922 stays free below and above it.
        Assert.Equal(0.8156, film.TargetCamera.Viewport.Height, 1e-3);
        Assert.Equal(0.0922, film.TargetCamera.Viewport.Y, 1e-3);
        PlayTo(play, film, 1);
        play.Picture("film-tall-1");
        PlayTo(play, film, 3.2);
        play.Picture("film-tall-3");
        play.Child.Tap(new Vector2(300, play.World.Screen.Window.Y + 20));
        play.Child.Wait(1.4);
        // The jump leads to second 7, and the wait of 1.4 seconds after it makes 8.4.
        Assert.InRange(film.Time, 8.4, 8.5);
        play.Picture("film-tall-8");

        play.Resize(WindowSize.Narrow);
        // The viewport must follow a change of the window while the film is running, and here
        // fills the full height again.
        Assert.Equal(1, film.TargetCamera.Viewport.Height);
        play.Picture("film-tall-narrowed");
    }

    /// <summary>
    /// Allows the film half a second to start, so a late start fails in whichever test calls this.
    /// </summary>
    private static VideoPlayer Begin(Playthrough play)
    {
        play.Child.WaitUntil(
            () => play.Child.TryFind("Video")?.Get<VideoPlayer>()!.IsPlaying == true,
            "the film",
            0.5
        );
        return play.Find("Video").Get<VideoPlayer>()!;
    }

    /// <summary>
    /// The tiny allowance accepts a time that misses the second only by rounding.
    /// </summary>
    private static void PlayTo(Playthrough play, VideoPlayer film, double second) =>
        play.Child.WaitUntil(() => film.Time >= second - 1e-6, $"second {second}", 9);

    /// <summary>Where everything visible stands, as one number.</summary>
    private static ulong Seen(Playthrough play) =>
        play.World.Picture.Renderers.Aggregate(
            0UL,
            (sum, shown) => sum + (uint)shown.Transform.LocalToWorld.GetHashCode()
        );

    private static Image Wall(Playthrough play) => play.Find("Cover/Background").Get<Image>()!;

    private static Image Logo(Playthrough play) => play.Find("Cover/Logo").Get<Image>()!;
}
