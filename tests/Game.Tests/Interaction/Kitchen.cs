/*
 * Builds a running game with a small test scene and plays the fingers on it. The constructor
 * starts the game, registers the scene and enters it; tests then use Press, Move, Release and
 * Drag, which turn points in metres into screen positions and tick the host, so that a step has
 * been handled when the call returns. The static Add methods make objects for the scene, mostly
 * from the furnish callback. Enter must have run before Scene, Find or Camera are used, and again
 * after Leave.
 */
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Hosting;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Physics;
using Saucepan.Engine.Pointing;
using Saucepan.Engine.Scenes;
using Saucepan.Engine.Ticks;
using Saucepan.Game.Dish;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Foundation.Layering;
using Saucepan.Game.Interaction.Fingers;
using Saucepan.Game.Interaction.Touch;
using Saucepan.Game.Presentation.Viewpoints;

namespace Saucepan.Game.Tests.Interaction;

/// <summary>
/// The game's systems around a bare counter at height 0, seen from straight above: a point at (x, y, z) shows at the
/// middle of the screen plus 400 px for each metre to the right (x) and down (z).
/// </summary>
public sealed class Kitchen : IDisposable
{
    private const float PixelsPerMetre = 400;

    /// <summary>
    /// The furnish callback is part of the registered scene, so it runs again whenever the kitchen
    /// is entered and must create fresh objects each time.
    /// </summary>
    public Kitchen(Action<Scene>? furnish = null)
    {
        Host = new GameHost();
        Container = GameStart.Run(World);
        World.Scenes.Register(
            new(
                "Kitchen",
                scene =>
                {
                    AddCamera(scene);
                    // The box is 0.04 high with its centre at -0.02, which puts its upper face at
                    // exactly 0.
                    var top = Add("Counter", new(0, -0.02f, 0), scene);
                    top.Layer = Layers.Find("Kitchenware");
                    top.Add(new BoxCollider { Size = new(4, 0.04f, 4) });
                    furnish?.Invoke(scene);
                }
            )
        );
        Enter();
    }

    public GameHost Host { get; }

    public World World => Host.World;

    public Container Container { get; }

    public Scene Scene { get; private set; } = null!;

    public IEventSystem Events => Container.Resolve<IEventSystem>();

    public CameraComponent Camera => Find<CameraComponent>("Camera");

    public void Enter()
    {
        World.Scenes.Load("Kitchen");
        // Loading may take some ticks, so the scene is awaited before it is stored. The three
        // ticks after that let the new objects start up.
        Host.RunUntil(() => World.Scenes.Find("Kitchen") != null, "the kitchen");
        Scene = World.Scenes.Find("Kitchen")!;
        Host.Tick(3);
    }

    /// <summary>
    /// Scene keeps pointing at the unloaded kitchen until Enter replaces it.
    /// </summary>
    public void Leave()
    {
        World.Scenes.Unload("Kitchen");
        Host.RunUntil(() => World.Scenes.Find("Kitchen") == null, "the way out");
    }

    /// <summary>
    /// Throws both when nothing is at the path and when the object lacks the component, so a wrong
    /// name fails here and not later as a null.
    /// </summary>
    public T Find<T>(string path)
        where T : class =>
        Scene.Find(path)?.Get<T>()
        ?? throw new InvalidOperationException($"No {typeof(T).Name} at {path}");

    /// <summary>An object that is an entity from the moment it starts up.</summary>
    public static SceneObject Add(
        string name,
        Vector3 at,
        Scene scene,
        params ReadOnlySpan<Component> components
    )
    {
        var thing = new SceneObject(name);
        thing.Transform.Position = at;
        thing.Add<EntityBehaviour>();
        // The components go in before the object joins the scene. Those a caller adds to the
        // returned object come after that point.
        foreach (var component in components)
            thing.Add(component);
        return scene.Add(thing);
    }

    public static SceneObject AddFood(string name, Vector3 at, Scene scene, float size = 0.06f)
    {
        var food = Add(
            name,
            at,
            scene,
            new Body { Mass = 0.05f },
            new BoxCollider { Size = new(size) },
            new MeshRenderer { Mesh = Cube(size) },
            new DraggableComponent(),
            new FoodTypeComponent { Type = FoodType.Carrot }
        );
        food.Layer = LayerUtilities.FoodLayer;
        return food;
    }

    public static DragItemComponent AddBoard(Scene scene)
    {
        var board = Add("Board", Vector3.Zero, scene);
        board.Add(new StageToggle { IsOn = true });
        board.Add<TouchItemComponent>();
        return board.Add(new DragItemComponent { LayerMask = LayerUtilities.CombinedFoodLayer });
    }

    /// <summary>
    /// Two opposite corners are enough to span the cube's extent; there are no faces.
    /// </summary>
    public static Mesh Cube(float size) => new() { Vertices = [new(-size / 2), new(size / 2)] };

    /// <summary>
    /// The height of the point is ignored. (0.3, 0, 0.1) lands 120 px to the right of the middle
    /// and 40 px below it; z is negated because screen y grows upwards.
    /// </summary>
    public Vector2 OnScreen(Vector3 point) =>
        World.Screen.Size.Value / 2 + new Vector2(point.X, -point.Z) * PixelsPerMetre;

    public void Press(Vector3 at, int finger = 0)
    {
        World.Pointer.Press(finger, OnScreen(at));
        Host.Tick();
    }

    /// <summary>
    /// Walks in equal parts from the finger's present screen position and ticks after each, so
    /// `ticks` also sets the speed: 0.2 m in 10 ticks is 0.02 m a tick. The finger must be down, or
    /// First throws; with 0 ticks nothing moves.
    /// </summary>
    public void Move(Vector3 to, int finger = 0, int ticks = 1)
    {
        var from = World.Pointer.Fingers.First(f => f.Finger == finger).Position;
        for (var tick = 1; tick <= ticks; tick++)
        {
            World.Pointer.Move(finger, Vector2.Lerp(from, OnScreen(to), (float)tick / ticks));
            Host.Tick();
        }
    }

    public void Release(int finger = 0)
    {
        // Lifts the finger where it is, so the release itself adds no movement.
        World.Pointer.Release(
            finger,
            World.Pointer.Fingers.First(f => f.Finger == finger).Position
        );
        Host.Tick();
    }

    public void Drag(Vector3 from, Vector3 to, int ticks = 10)
    {
        Press(from);
        Move(to, ticks: ticks);
        Release();
    }

    public void Dispose() => Host.Dispose();

    private static void AddCamera(Scene scene)
    {
        var camera = Add("Camera", new(0, 5, 0), scene);
        // Looks straight down with -z as up, which makes larger z appear lower on the screen.
        camera.Transform.Rotation = Turn.LookCamera(-Vector3.UnitY, -Vector3.UnitZ);
        // The view is as many metres high as the screen has pixels divided by 400. OnScreen relies
        // on this scale.
        camera.Add(new Camera { ParallelHeight = Screen.Height / PixelsPerMetre });
        camera.Add<PointerRaycaster>();
        camera.Add<CameraComponent>();
    }
}
