/*
 * Tests CameraMoveSystem, which carries a camera along a CameraMovePath in a given time and
 * reports start and end. The constructor adds the system to a running game, hands it a camera and
 * the paths In and Out, and writes each event into the diary with its frame number. At 30 frames a
 * second, those numbers show when a ride began and ended.
 */
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Hosting;
using Saucepan.Engine.Objects;
using Saucepan.Game.Foundation.Movement;
using Saucepan.Game.Presentation.Viewpoints;

namespace Saucepan.Game.Tests.Presentation.Viewpoints;

public sealed class CameraMoveTests : IDisposable
{
    private readonly GameHost host = new(start: world => GameStart.Run(world));
    private readonly List<string> diary = [];
    private readonly CameraMoveSystem ride;
    private readonly Camera camera;

    public CameraMoveTests()
    {
        ride = Rig.AddSystem<CameraMoveSystem>(host.World);
        camera = host.World.Scenes.Active.Add("Camera").Add<Camera>();
        ride.target = camera.Transform;
        ride.cameras.Add(camera);
        ride.paths = [Path("In", 20), Path("Out", 60)];
        var events = Container.Current.Resolve<IEventSystem>();
        events.OnEvent<CameraMoveStartEvent>().Subscribe(e => Note("start " + e.Path.name));
        events.OnEvent<CameraMoveCompletedEvent>().Subscribe(e => Note("end " + e.Path.name));
    }

    public void Dispose() => host.Dispose();

    [Fact]
    public void The_camera_rides_along_the_chosen_path_either_way()
    {
        // The unknown name is refused and leaves the choice alone: the rides below still report
        // Out.
        Assert.Equal((true, false), (ride.SetPathByName("Out"), ride.SetPathByName("Away")));

        ride.MoveByPath(1, positive: true);
        host.RunFor(0.5);
        // The curve runs from X 1 to X 4, so half the time gives the middle, 2.5.
        Assert.Equal(2.5f, camera.Transform.Position.X, 1e-3);
        host.RunFor(0.5);
        Assert.Equal((4, 60), (camera.Transform.Position.X, camera.FieldOfView));
        Assert.Equal(0, Turn.AngleBetween(Turn.Euler(0, 90, 0), camera.Transform.Rotation), 0.1);

        ride.MoveByPath(1, positive: false);
        host.RunFor(1);
        Assert.Equal(1, camera.Transform.Position.X, 1e-4);
        Assert.Equal(["0 start Out", "30 end Out", "30 start Out", "60 end Out"], diary);
    }

    [Fact]
    public void A_new_ride_takes_the_place_of_the_news_of_the_last_one()
    {
        ride.MoveByPath(1, positive: true);
        host.RunFor(0.5);
        // Paths count from zero, so 1 is Out. The ride on In is broken off at frame 15 and never
        // reports its end; Out takes its full second and ends at 45.
        ride.SetPath(1);
        ride.MoveByPath(1, positive: true);
        host.RunFor(2);

        Assert.Equal(["0 start In", "15 start Out", "45 end Out"], diary);
    }

    private CameraMovePath Path(string name, int fieldOfView)
    {
        var curve = host.World.Scenes.Active.Add(name).Add<BezierPath>();
        curve.Reset();
        var end = host.World.Scenes.Active.Add("End").Transform;
        // The end point is turned but stays where it was created. The camera still arrives at X 4,
        // so its place comes from the curve and its final rotation from this point.
        end.Rotation = Turn.Euler(0, 90, 0);
        return new()
        {
            name = name,
            fieldOfView = fieldOfView,
            curve = curve,
            startPoint = curve.Transform,
            endPoint = end,
        };
    }

    private void Note(string what) => diary.Add($"{host.World.Clock.Frame} {what}");
}
