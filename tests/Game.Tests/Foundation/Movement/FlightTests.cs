/*
 * Checks the flights that carry entities to a target as the main camera sees it, and the promises
 * made from tweens. The constructor sets up the camera and the purse that most flights aim at;
 * Coin makes the things that fly. Time passes only when a test ticks the host, at 30 ticks a
 * second. Flights are tied to the disposer, which ends them when it is disposed.
 */
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Hosting;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Tweens;
using Saucepan.Engine.Ui;
using Saucepan.Game.Foundation.Movement;

namespace Saucepan.Game.Tests.Foundation.Movement;

public sealed class FlightTests : IDisposable
{
    private readonly GameHost host = new(start: world => GameStart.Install(world));
    private readonly CompositeDisposable disposer = [];
    private readonly Transform purse;

    public FlightTests()
    {
        // The camera is 5 away from the coins' plane at z = 0 and 3 away from the purse. A coin
        // keeps its own distance, so it covers the purse at x = 1 * 5 / 3, not at x = 1.
        var camera = Add("Camera", new(0, 1, 5));
        camera.SceneObject.Tag = "MainCamera";
        camera.SceneObject.Add<Camera>();
        purse = Add("Purse", new(1, 1, 2));
    }

    public void Dispose() => host.Dispose();

    [Fact]
    public void Coins_fly_one_after_another_to_the_target_on_the_screen()
    {
        var coins = Enumerable.Range(0, 3).Select(_ => Coin()).ToArray();
        var started = new double[3];

        coins
            .Select(c => (IEntity?)c.Entity)
            .DOMove(purse, 0.5f, 0.3f, null, disposer, delay: 0.2f, isDestroy: true);
        for (var tick = 1; tick <= 60; tick++)
        {
            host.Tick();
            // A coin gets a parent when its flight starts. The check for 0 keeps the first such
            // tick, which is why ticks are counted from 1.
            for (var i = 0; i < 3; i++)
                if (started[i] == 0 && coins[i].SceneObject.Parent != null)
                    started[i] = tick / 30.0;
            // Tick 16 is 0.53 s, just after the first flight of 0.5 s has ended.
            if (tick == 16)
                // The coins' distance from the camera, at the purse's place on the screen.
                Assert.Equal(
                    0,
                    Vector3.Distance(new(5 / 3f, 1, 0), coins[0].Transform.Position),
                    0.15
                );
        }

        Assert.Equal([1 / 30.0, 0.3, 0.6], started);
        Assert.All(coins, coin => Assert.True(coin.IsGone));
        Assert.Equal(Vector3.One, purse.LocalScale);
    }

    [Fact]
    public void The_punches_of_overlapping_flights_do_not_add_up()
    {
        // The starts are 0.1 s apart, so the last coin lands at about 1.7 + 0.4 = 2.1 s, within
        // the 75 ticks (2.5 s).
        Enumerable
            .Range(0, 18)
            .Select(_ => (IEntity?)Coin().Entity)
            .DOMove(purse, 0.4f, 0.1f, null, disposer, delay: 1, isDestroy: true);

        for (var tick = 0; tick < 75; tick++)
        {
            host.Tick();
            Assert.InRange(purse.LocalScale.X, 0.8f, 1.2f);
        }
    }

    [Fact]
    public void Flights_that_have_not_begun_end_with_their_owner()
    {
        var coin = Coin();
        coin.Entity.DOMove(purse, 0.5f, new SceneObject("Sparkle"), disposer, 0, isDestroy: true);
        var sparkle = host.World.Scenes.Active.Find("Sparkle")!;

        // No tick has passed yet. The coin must survive although isDestroy is set, but the
        // sparkle, which the flight had put into the scene, must go.
        disposer.Dispose();
        host.RunFor(1);

        Assert.False(coin.IsGone);
        Assert.Null(coin.SceneObject.Parent);
        Assert.True(sparkle.IsGone);
    }

    [Fact]
    public void A_flight_to_a_screen_element_ends_behind_it()
    {
        var canvas = new SceneObject("Canvas");
        canvas.Add(new RectTransform());
        canvas.Add(new Canvas());
        var tray = new SceneObject("Tray", canvas);
        tray.Add(new RectTransform(default, new(65, 500), new(100), pivot: new(0.5f)));
        host.World.Scenes.Active.Add(canvas);
        var coin = Coin();

        // The coin is not destroyed, so that its last position can be projected back onto the
        // screen.
        coin.Entity.DOMove(tray.Transform, 0.5f, null, disposer, 0, isDestroy: false);
        host.RunFor(1);

        var end = EntityTweenExtensions.MainCamera!.WorldToScreen(coin.Transform.Position);
        Assert.Equal(0, Vector2.Distance(new(65, 500), new(end.X, end.Y)), 0.5);
    }

    [Fact]
    public void A_promise_is_kept_when_the_tween_completes()
    {
        var kept = purse.MoveTo(default, 0.2).Promise();
        var broken = purse.MoveTo(default, 0.2);
        var never = broken.Promise();
        // A killed tween does not complete its promise, so whoever awaits it is not resumed.
        broken.Kill();

        host.RunFor(0.3);

        Assert.Equal((true, false), (kept.IsCompleted, never.IsCompleted));
    }

    private EntityBehaviour Coin()
    {
        var coin = Add("Coin", new(0, 1, 0)).SceneObject.Add<EntityBehaviour>();
        // The coin is added to the scene by hand, so its dependencies are injected here.
        Container.Current.Inject(coin);
        return coin;
    }

    private Transform Add(string name, Vector3 position)
    {
        var thing = host.World.Scenes.Active.Add(name);
        thing.Transform.Position = position;
        return thing.Transform;
    }
}
