/*
 * Runs the waypoint sample for three rounds, in which the balloon must go and come back. Pops are
 * counted from the sound events, and the colour is read from the mesh while the balloon is up.
 */
using Orrin;
using Saucepan.Engine.Drawing;
using Saucepan.Game.Presentation.Sound;

namespace Saucepan.Play.Dining;

public sealed class WaypointSampleTests
{
    [Fact]
    public void Every_wait_ends_and_each_round_brings_a_balloon_in_a_new_colour()
    {
        using var game = new SingleScene("Samples/Waypoints");
        var balloon = game.Find("Balloon");
        var pops = 0;
        game.Resolve<IEventSystem>()
            .OnEvent<AudioEvent>()
            .Subscribe(sound => pops += sound.EventName == "menu/pick" ? 1 : 0);
        var colors = new HashSet<Color>();
        for (var round = 1; round <= 3; round++)
        {
            game.Child.Wait(.3);
            game.Picture($"balloon-{round}");
            colors.Add(balloon.Get<MeshRenderer>()!.Mesh!.Colors[0]);
            game.Child.WaitUntil(() => !balloon.ActiveSelf, "the balloon to go");
            game.Picture($"gone-{round}");
            game.Child.WaitUntil(() => balloon.ActiveSelf, "a new balloon", 30);
        }
        // The set swallows repeated colours, so three entries mean that no round reused one.
        Assert.Equal((3, 3), (pops, colors.Count));
    }
}
