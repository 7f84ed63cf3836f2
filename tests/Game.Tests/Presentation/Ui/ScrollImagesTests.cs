/*
 * Runs ScrollImages on a bare GameHost with three pictures and two pivots 100 apart. StartScroll
 * lines the pictures up and returns the one in the frame, which MoveImageOutOfFrame needs to set
 * the endless round going.
 */
using Saucepan.Engine.Hosting;
using Saucepan.Engine.Objects;
using Saucepan.Game.Presentation.Ui.Scrolling;

namespace Saucepan.Game.Tests.Presentation.Ui;

public sealed class ScrollImagesTests : IDisposable
{
    private readonly GameHost host = new();

    [Fact]
    public void Each_picture_rests_in_the_frame_while_the_others_wait_their_turn()
    {
        var strip = new ScrollImages { _startPivot = At(0), _lastPivot = At(-100) };
        for (var i = 0; i < 3; i++)
            strip.Targets.Add(At(0));
        host.World.Scenes.Persistent.Add("Strip").Add(strip);

        var shown = strip.StartScroll();
        Assert.Equal([0, 100, 100], strip.Targets.Select(t => t.Position.X).Order());
        strip.MoveImageOutOfFrame(shown);

        // 3 s of rest, 1 s of sliding, over and over; everybody's turn comes once in three.
        var turns = new List<int>();
        for (var i = 0; i < 6; i++)
        {
            // The extra 0.05 s puts each look just after a slide. It adds up to only 0.3 s over
            // six turns, well inside the 3 s of rest.
            host.RunFor(4.05);
            Assert.Single(strip.Targets, t => t.Position.X == 0);
            turns.Add(strip.Targets.IndexOf(strip.Targets.First(t => t.Position.X == 0)));
        }
        Assert.Equal(turns[..3], turns[3..]);
        Assert.Equal([0, 1, 2], turns[..3].Order());

        // Five seconds are longer than one whole turn, so a round that survived its strip would
        // have moved a picture.
        strip.SceneObject.DestroyNow();
        var places = strip.Targets.Select(t => t.Position).ToArray();
        host.RunFor(5);
        Assert.Equal(places, strip.Targets.Select(t => t.Position));
    }

    public void Dispose() => host.Dispose();

    private Transform At(float x)
    {
        var thing = host.World.Scenes.Persistent.Add("Picture");
        thing.Transform.Position = new(x, 0, 0);
        return thing.Transform;
    }
}
