/*
 * Checks how areas and colliders act on food: calming it, fetching it back when it has fallen,
 * letting it through one way, kicking it, and changing its gravity or surface. Every test starts
 * from the same kitchen, with a board, a calming area and two pieces of food, and adds what else
 * it needs. AddRetriever sets up the floor and the drop point for the tests about fallen food.
 * Results show only after the host has run, so the tests tick or wait before most checks.
 */
using Saucepan.Engine.Physics;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Foundation.Layering;
using Saucepan.Game.Interaction.Anchors;
using Saucepan.Game.Interaction.Areas;
using Saucepan.Game.Interaction.Edges;
using Saucepan.Game.Interaction.Food;
using Saucepan.Game.Interaction.Retrieval;
using Saucepan.Game.Interaction.Touch;
using Saucepan.Game.Presentation.Viewpoints;

namespace Saucepan.Game.Tests.Interaction;

public sealed class AreaTests : IDisposable
{
    private readonly Kitchen kitchen = new(scene =>
    {
        var board = Kitchen.AddBoard(scene).SceneObject;
        board.Add<InteractableComponent>();
        var calm = Kitchen.Add("Calm", default, scene);
        calm.Add(new BoxCollider { Size = new(1), IsTrigger = true });
        // The area works only while this toggle is on; the tests switch it off to end its effect.
        calm.Add(new StageToggle { IsOn = true });
        calm.Add(
            new AreaEffectorComponent
            {
                Drag = 5,
                AngularDrag = 6,
                Layers = LayerUtilities.CombinedFoodLayer,
                TriggerArea = calm.Get<Collider>(),
                InteractableArea = board.Get<InteractableComponent>(),
            }
        );
        Kitchen.AddFood("Carrot", new(0, 0.03f, 0), scene);
        Kitchen.AddFood("Leek", new(0.2f, 0.03f, 0), scene);
    });

    private Body Carrot => kitchen.Find<Body>("Carrot");

    private Body Leek => kitchen.Find<Body>("Leek");

    public void Dispose() => kitchen.Dispose();

    [Fact]
    public void Untouched_food_is_held_still_and_a_finger_frees_all_but_what_it_holds()
    {
        Assert.Equal((5, 6), (Carrot.Drag, Carrot.AngularDrag));
        // Drag works from the start, but food is made kinematic only after it has been left alone
        // for a while.
        kitchen.Host.RunFor(1);
        Assert.True(Carrot.IsKinematic && Leek.IsKinematic);

        // The press lands at the origin, where the carrot lies; the leek, 0.2 away, is the one to
        // be freed.
        kitchen.Press(default);
        kitchen.Move(new(0, 0, 0.1f), ticks: 5);
        Assert.Equal((true, false), (Carrot.IsKinematic, Leek.IsKinematic));
        Assert.Equal(0, Leek.Drag);
        kitchen.Release();
        kitchen.Host.Tick(2);
        Assert.Equal(5, Leek.Drag);
        // The drag returns within two ticks of the release, while the wait for holding still
        // begins anew.
        Assert.False(Leek.IsKinematic);
        kitchen.Host.RunFor(1);
        Assert.True(Leek.IsKinematic);

        kitchen.Find<StageToggle>("Calm").IsOn = false;
        // Switching off takes the drag away at once, with no tick between.
        Assert.Equal(0, Leek.Drag);
    }

    [Fact]
    public void An_area_switched_off_holds_nothing_still_any_more()
    {
        kitchen.Find<StageToggle>("Calm").IsOn = false;
        // Longer than the one second after which the area, when on, has made the food kinematic.
        kitchen.Host.RunFor(1.2);
        Assert.False(Leek.IsKinematic);
    }

    /// <summary>
    /// Food is fetched only while the camera looks at the target whose tag the floor carries.
    /// Unseen, it stays at x = 0.06; seen, it ends at the anchor's 0.8, full size and free to move
    /// again.
    /// </summary>
    [Theory]
    [InlineData(true, 0.8f)]
    [InlineData(false, 0.06f)]
    public void Fallen_food_comes_back_to_the_drop_point(bool isSeen, float x)
    {
        AddRetriever();
        if (isSeen)
            kitchen.Camera.CameraTarget.Value = kitchen.Find<CameraTarget>("Slice");
        var started = 0;
        kitchen.Events.OnEvent<ObjectRetrievalStarted>().Subscribe(_ => started++);
        var fallen = Kitchen.AddFood("Fallen", new(0.06f, -0.7f, 0), kitchen.Scene);
        // Without gravity the unseen food stays inside the floor's trigger instead of falling out
        // of it.
        fallen.Get<Body>()!.UseGravity = false;
        kitchen.Host.RunFor(1);
        Assert.Equal(isSeen ? 1 : 0, started);
        Assert.Equal(x, fallen.Transform.Position.X, 0.01f);
        Assert.Equal(1, fallen.Transform.LocalScale.X, 1e-4f);
        Assert.False(fallen.Get<Body>()!.IsKinematic);
    }

    [Fact]
    public void Fallen_food_is_laid_on_what_is_at_the_drop_point_already()
    {
        AddRetriever();
        kitchen.Camera.CameraTarget.Value = kitchen.Find<CameraTarget>("Slice");
        var dough = Kitchen.AddFood("Dough", new(0.8f, 0.05f, 0), kitchen.Scene);
        dough.Get<Body>()!.IsKinematic = true;
        var fallen = Kitchen.AddFood("Fallen", new(0, -0.7f, 0), kitchen.Scene).Get<Body>()!;
        // The body is kinematic only on its way. The start must be awaited first, since the wait
        // for the end would otherwise be over at once.
        kitchen.Host.RunUntil(() => fallen.IsKinematic, "the start", 1);
        kitchen.Host.RunUntil(() => !fallen.IsKinematic, "the end", 1);
        // The dough's top is at 0.05 + 0.03 = 0.08, and the middle of the fallen food lies half
        // its height, 0.03, above that.
        Assert.Equal(0.08f + 0.03f, fallen.Transform.Position.Y, 2e-3f);
    }

    [Fact]
    public void Food_parked_while_it_shrinks_keeps_its_size()
    {
        AddRetriever();
        kitchen.Camera.CameraTarget.Value = kitchen.Find<CameraTarget>("Slice");
        var fallen = Kitchen.AddFood("Fallen", new(0, -0.7f, 0), kitchen.Scene);
        fallen.Get<Body>()!.UseGravity = false;
        // Parked halfway, the food must get its full size back although its journey is cut short.
        kitchen.Host.RunUntil(() => fallen.Transform.LocalScale.X < 0.5f, "the shrinking", 1);
        fallen.SetActive(false);
        kitchen.Host.RunFor(1);
        Assert.Equal(1, fallen.Transform.LocalScale.X, 1e-4f);
    }

    [Fact]
    public void A_one_way_wall_lets_food_in_and_not_out_again()
    {
        // In the world the entry trigger spans x = 1.8 to 2 and the exit trigger 2 to 2.2, with
        // the thin wall where they meet. Food coming from the left meets the entry first, food
        // coming back meets the exit first.
        var wall = new BoxCollider { Size = new(0.02f, 1, 1) };
        var entry = new BoxCollider
        {
            Center = new(-0.1f, 0, 0),
            Size = new(0.2f, 1, 1),
            IsTrigger = true,
        };
        var exit = new BoxCollider
        {
            Center = new(0.1f, 0, 0),
            Size = new(0.2f, 1, 1),
            IsTrigger = true,
        };
        var side = new SingleSidedCollider
        {
            MainCollider = wall,
            EntryTrigger = entry,
            ExitTrigger = exit,
        };
        Kitchen.Add("Wall", new(2, 1, 0), kitchen.Scene, wall, entry, exit, side);
        var food = Kitchen.AddFood("Food", new(1.6f, 1, 0), kitchen.Scene).Get<Body>()!;
        food.UseGravity = false;
        food.Velocity = new(2, 0, 0);
        // At 2.3 the middle of the food is past the exit trigger, so the way back is a fresh
        // approach.
        kitchen.Host.RunUntil(() => food.Transform.Position.X > 2.3f, "the way in", 1);
        food.Velocity = new(-2, 0, 0);
        kitchen.Host.RunFor(1);
        // With nothing in its way, a second at -2 would have brought it to about 0.3.
        Assert.True(food.Transform.Position.X > 2);
    }

    [Fact]
    public void Boiling_fat_kicks_what_touches_it_once_a_tick()
    {
        // Equal ends of the range make the force exactly 3.
        var kick = new AddCollisionForce { YForce = new(3, 3) };
        // The two boxes meet under the middle of the food, so it touches both in the same tick but
        // must be kicked only once.
        var (left, right) = (new BoxCollider(), new BoxCollider());
        (left.Size, right.Size) = (new(0.1f, 0.02f, 0.2f), new(0.1f, 0.02f, 0.2f));
        (left.Center, right.Center) = (new(-0.05f, 0, 0), new(0.05f, 0, 0));
        Kitchen.Add("Fat", new(2, 1, 0), kitchen.Scene, left, right, kick);
        var food = Kitchen.AddFood("Food", new(2, 1.045f, 0), kitchen.Scene).Get<Body>()!;
        kitchen.Host.RunUntil(() => kick.AffectedBodies.Count > 0, "the first touch", 1);
        Assert.Equal([food], kick.AffectedBodies);
        var speed = food.Velocity.Y;
        kitchen.Host.Tick();
        // 3 N on 50 g, less its weight, for a thirtieth of a second. A second kick would more than double it.
        Assert.Equal((3 / 0.05f - 9.81f) / 30, food.Velocity.Y - speed, 0.4f);
    }

    /// <summary>
    /// The step is a whole number of degrees: 360 / 7 is 51.4 and becomes 51, so the seventh box
    /// stands at 306. With no subdivisions there is still one box, at 0.
    /// </summary>
    [Theory]
    [InlineData(24, 24, 15, 0)]
    [InlineData(7, 7, 51, 0)]
    [InlineData(0, 1, 0, 0)]
    [InlineData(24, 24, 15, 0.05f)]
    public void A_rim_is_built_of_boxes_and_follows_its_shape(
        int subdivisions,
        int boxes,
        float step,
        float lean
    )
    {
        var edge = new EdgeColliderComponent();
        edge.BottomPoint.Value = new(0.1f, 0, 0);
        edge.TopPoint.Value = new(0.1f + lean, 0.05f, 0);
        edge.Subdivisions.Value = subdivisions;
        var rim = Kitchen.Add("Rim", new(0, 1, 0), kitchen.Scene, edge);
        Assert.Equal(boxes, rim.Children.Count);
        var last = rim.Children[^1].Transform;
        var away = last.Position - rim.Transform.Position;
        var angle = float.RadiansToDegrees(MathF.Atan2(away.X, away.Z));
        // Atan2 gives negative angles past 180, so they are turned into 0 to 360: -15 becomes 345,
        // the last of 24 boxes. The small margin keeps a rounding error at 0 from becoming 360.
        Assert.Equal(step * (boxes - 1), angle < -0.01f ? angle + 360 : angle, 0.01f);
        // The box sits 0.0025 outside the middle of the edge; with a lean of 0.05 that is 0.1 +
        // 0.025 + 0.0025 = 0.1275.
        Assert.Equal(0.1f + lean / 2 + 0.0025f, new Vector2(away.X, away.Z).Length(), 1e-4f);
        // A leaning edge opens upwards.
        Assert.Equal(lean > 0, Vector3.Dot(last.Up, away with { Y = 0 }) > 0.01f);
        // A change rebuilds the rim in place, and the old boxes must not stay beside the new ones.
        edge.Overlap.Value = 0.01f;
        Assert.Equal(boxes, rim.Children.Count);
    }

    [Fact]
    public void Food_falls_by_its_own_gravity_while_the_system_runs()
    {
        var body = new Body();
        var gravity = new GravityScaleComponent();
        gravity.Scale.Value = 0.4f;
        var ball = new SphereCollider { Radius = 0.03f };
        Kitchen.Add("Light", new(0, 3, 0), kitchen.Scene, body, gravity, ball);
        kitchen.Host.Tick(15);
        // 15 ticks are half a second, so the speed is 0.4 * 9.81 * 0.5 = 1.96 downwards. Starting
        // at a height of 3 leaves it room to fall through both runs.
        Assert.Equal(-0.4f * 9.81f / 2, body.Velocity.Y, 0.05f);
        gravity.Scale.Value = 0;
        var speed = body.Velocity.Y;
        kitchen.Host.Tick(10);
        // A scale of 0 stops the pull, not the movement: the speed stays as it was.
        Assert.Equal(speed, body.Velocity.Y, 0.03f);
    }

    [Fact]
    public void Ice_lends_its_surface_to_whoever_is_on_it()
    {
        var ice = new SurfaceMaterial(0.01f);
        var lake = new BoxCollider { Size = new(0.3f), IsTrigger = true };
        var effector = new PhysicsMaterialEffectorComponent
        {
            PhysicMaterial = ice,
            Layers = 1 << LayerUtilities.FoodLayer,
            TriggerArea = lake,
        };
        Kitchen.Add("Lake", new(1, 0, 0), kitchen.Scene, lake, effector);
        // Kinematic, the leek stays just where the test puts it, first inside the lake and then
        // out of it.
        Leek.IsKinematic = true;
        Leek.Transform.Position = new(1, 0.03f, 0);
        kitchen.Host.Tick(2);
        Assert.Same(ice, Leek.Get<Collider>()!.Material);
        Leek.Transform.Position = new(0.2f, 0.03f, 0);
        kitchen.Host.Tick(2);
        // The leek had no material of its own, so null is what it gets back on leaving.
        Assert.Null(Leek.Get<Collider>()!.Material);
    }

    /// <summary>
    /// Puts a trigger floor from y = -0.8 to -0.6 below the board and a drop point at (0.8, 0.3,
    /// 0). It leaves the camera alone: a test that wants food fetched must set CameraTarget to
    /// Slice itself.
    /// </summary>
    private void AddRetriever()
    {
        var scene = kitchen.Scene;
        Kitchen.Add("Slice", default, scene, new CameraTarget { Type = CameraTargetTag.Slice });
        var anchor = new InputAnchorComponent();
        // The component points at its own object, which must therefore be made first.
        anchor.InputAnchor = Kitchen.Add("Anchor", new(0.8f, 0.3f, 0), scene, anchor).Transform;
        var floor = new BoxCollider { Size = new(4, 0.2f, 4), IsTrigger = true };
        Kitchen.Add(
            "Floor",
            new(0, -0.7f, 0),
            scene,
            floor,
            new CameraTagComponent { Tag = CameraTargetTag.Slice },
            new ObjectRetrieverComponent { TriggerArea = floor }
        );
    }
}
