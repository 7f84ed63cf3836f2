/*
 * Plays the camera's trips between the overview and its stations, in a scene that is driven by
 * taps and waits. Each test gets a fresh scene from the constructor, which returns only when
 * loading has ended, and Dispose ends it. The trips are followed through At, which is null while
 * the camera is under way, so a tap must be followed by a wait before a station can be expected.
 */
using Orrin;
using Saucepan.Engine.Objects;
using Saucepan.Game.Foundation.DeviceTiers;
using Saucepan.Game.Presentation.Viewpoints;

namespace Saucepan.Play.Cameras;

public sealed class LookingAroundTests : IDisposable
{
    private readonly SingleScene game = new("Samples/Tour");

    public LookingAroundTests() =>
        game.Child.WaitUntil(() => !game.World.Scenes.IsLoading, "all rooms");

    private CameraComponent Camera => game.Find("MainCamera").Get<CameraComponent>()!;

    private CameraTargetTag? At =>
        Camera.State.Value == CameraState.Idle ? Camera.CameraTarget.Value!.Type : null;

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_station_is_reached_by_a_tap_and_left_by_the_way_back_alone()
    {
        Assert.Equal(CameraTargetTag.Overview, At);
        // Both places are worked out while the camera is still in the overview. The later taps
        // reuse these points of the screen, wherever the camera looks by then.
        var stove = game.Child.PlaceOf(game.Find("Viewpoints/Stove/TouchArea"));
        var grill = game.Child.PlaceOf(game.Find("Viewpoints/Barbecue/TouchArea"));

        game.Child.Tap(stove);
        Assert.Null(At);
        // On the way nothing else counts.
        game.Child.Tap(grill);
        game.Child.Wait(1);
        Assert.Equal(CameraTargetTag.Stove, At);
        Assert.Equal(
            0,
            Vector3.Distance(
                game.Find("Viewpoints/Stove/Eye").Transform.Position,
                Camera.Transform.Position
            ),
            1e-3
        );

        game.Child.Tap(grill);
        game.Child.Wait(1);
        Assert.Equal(CameraTargetTag.Stove, At);

        game.Child.Tap("BackToOverview");
        game.Child.Wait(1);
        Assert.Equal(CameraTargetTag.Overview, At);
    }

    [Fact]
    public void The_bell_leads_to_the_table_behind_a_cover()
    {
        game.Child.Tap("Viewpoints/Table/TouchArea");
        // This moment falls inside the trip, when the mask must be wholly opaque; the arrival is
        // checked only a second later.
        game.Child.Wait(0.9);
        Assert.Equal(1, game.Find("CameraCanvas/Mask").Get<Engine.Ui.Image>()!.Color.A);
        game.Child.Wait(1);
        Assert.Equal(CameraTargetTag.Table, At);
    }

    [Fact]
    public void The_fridge_opens_and_the_sun_moves_while_somebody_looks_in()
    {
        var (door, sun) = (game.Find("Fridge/Door").Transform, game.Find("Sun").Transform);
        var (closed, noon) = (door.Rotation, sun.Rotation);

        game.Child.Tap(new Vector2(150, 560));
        game.Child.Wait(2);
        Assert.Equal(CameraTargetTag.Fridge, At);
        Assert.InRange(Turn.AngleBetween(closed, door.Rotation), 110, 125);
        Assert.InRange(Turn.AngleBetween(noon, sun.Rotation), 3, 40);

        game.Child.Tap("BackToOverview");
        game.Child.Wait(2);
        Assert.Equal(0, Turn.AngleBetween(closed, door.Rotation), 1);
    }

    [Fact]
    public void Weak_devices_do_without_what_only_decorates()
    {
        // Without this check, the null below would also hold for a scene that never had the
        // object.
        Assert.NotNull(game.Child.TryFind("LeftSide"));

        game.Container.Resolve<IEventSystem>().Publish(new QualityLevelEvent(0));
        game.Tick();

        Assert.Null(game.Child.TryFind("LeftSide"));
    }
}
