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
                GC.KeepAlive(new byte[5_000_000]);
                game.World.Queue.Post(() => GC.KeepAlive(new byte[1_000_000]));
                game.Child.Wait(1);
            }
        );
        Assert.Equal(2, figures.ValueOf("time"));
        Assert.InRange(figures.ValueOf("bytes")!.Value, 1e6, 2e6);
    }
}
