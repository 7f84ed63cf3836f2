/*
 * Plays small scenes to check what makes a game fail at its end and what a measured stretch
 * counts. The failure tests dispose the game themselves and read the exception's message, because
 * the verdict falls only there. The last test collects figures on its own thread, where each
 * stretch reports as soon as it ends.
 */
using Saucepan.Engine.Objects;
using Saucepan.Engine.Physics;
using Saucepan.Engine.Sounds;

namespace Saucepan.Play.Harness;

public sealed class PlayedGameTests
{
    [Fact]
    public void An_unknown_sound_fails_the_play()
    {
        var game = new SingleScene("Samples/Light");
        game.World.Sounds.Post("sfx/unicorn", SoundAction.Play);
        Assert.Contains("sfx/unicorn", Assert.ThrowsAny<Exception>(game.Dispose).Message);
    }

    [Theory]
    [InlineData("gone")]
    [InlineData("only seen")]
    [InlineData("elsewhere")]
    public void What_blinks_for_a_tick_fails_the_play(string how)
    {
        var game = new SingleScene("Views/Overview");
        var isSeenAtRest = how != "only seen";
        // Both foods change in the same game, but only the one that returns after a single tick
        // may be named. Two ticks are already too long for a blink.
        Change("Kiwi", 2);
        Change("Lemon", 1);
        var found = Assert.ThrowsAny<Exception>(game.Dispose).Message;
        Assert.Contains("Lemon", found);
        Assert.Contains(how, found);
        Assert.DoesNotContain("Kiwi", found);

        void Change(string food, int ticks)
        {
            var thing = game.Make(
                $"Foods/{food}",
                game.World.Pointer.Eye!.ScreenToWorld(new(640, 400, 1))
            );
            thing.Get<Body>()?.IsKinematic = true;
            thing.SetActive(isSeenAtRest);
            game.Tick(5);
            var place = thing.Transform.Position;
            if (how == "elsewhere")
                thing.Transform.Position += Vector3.UnitY * .1f;
            else
                thing.SetActive(!isSeenAtRest);
            game.Tick(ticks);
            thing.Transform.Position = place;
            thing.SetActive(isSeenAtRest);
            game.Tick(5);
        }
    }

    [Fact]
    public void A_figure_is_the_worst_of_its_stretches_and_counts_only_ticks()
    {
        using var figures = new Figures([
            new("time", "wait", Measure.GameSeconds, 9),
            new("bytes", "wait", Measure.Bytes, 0),
        ]);
        using var game = new SingleScene("Samples/Light");
        game.Stretch("wait", () => game.Child.Wait(2));
        game.Stretch("other", () => game.Child.Wait(3));
        game.Stretch(
            "wait",
            () =>
            {
                // These 5 MB are allocated between ticks and must stay out. The posted megabyte is
                // allocated within a tick and must be counted, hence the range from 1e6 to 2e6.
                GC.KeepAlive(new byte[5_000_000]);
                game.World.Queue.Post(() => GC.KeepAlive(new byte[1_000_000]));
                game.Child.Wait(1);
            }
        );
        // The worst of 2 and 1 seconds. The 3 seconds of the other stretch belong to no wanted
        // figure.
        Assert.Equal(2, figures.ValueOf("time"));
        Assert.InRange(figures.ValueOf("bytes")!.Value, 1e6, 2e6);
    }
}
