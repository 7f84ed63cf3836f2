/*
 * Lets Pim and Tumbo cross a sample scene by themselves, while subscriptions and a callback at
 * each picture gather the counts and the smallest distance that are checked at the end.
 */
using Saucepan.Game.Dining.Walking;

namespace Saucepan.Play.Dining;

public sealed class GivingWayTests
{
    [Fact]
    public void Two_guests_cross_the_room_where_one_waits_and_the_other_steps_aside()
    {
        using var game = new SingleScene("Samples/GivingWay");
        var (pim, tumbo) = (game.Find("Pim"), game.Find("Tumbo"));
        var (sideSteps, waits, arrivals, nearest) = (0, 0, 0, float.MaxValue);
        // Only a change to true adds 1, so a side step counts once however long it lasts.
        pim.Get<WalkerAvoidanceComponent>()!.IsAvoiding.Subscribe(now => sideSteps += now ? 1 : 0);
        tumbo.Get<WalkerAvoidanceComponent>()!.IsStopping.Subscribe(now => waits += now ? 1 : 0);
        tumbo.Get<WalkerComponent>()!.HasArrived.Subscribe(now => arrivals += now ? 1 : 0);
        game.World.On(
            Engine.Ticks.Phase.Picture,
            () =>
                nearest = MathF.Min(
                    nearest,
                    Vector3.Distance(pim.Transform.Position, tumbo.Transform.Position)
                ),
            "Test"
        );

        game.Child.WaitUntil(() => sideSteps > 0, "the two to meet");
        for (var i = 1; i <= 5; i++)
        {
            game.Picture($"giving-way-{i}", WindowSize.Narrow, WindowSize.Wide);
            game.Child.Wait(.4);
        }
        game.Child.WaitUntil(() => arrivals == 4, "four crossings", 80);

        // Closer than .52 is too close, but a nearest distance above 1 fails too: then they never
        // really met.
        Assert.InRange(nearest, .52f, 1);
        Assert.InRange(sideSteps, 4, 32);
        Assert.InRange(waits, 4, 32);
    }
}
