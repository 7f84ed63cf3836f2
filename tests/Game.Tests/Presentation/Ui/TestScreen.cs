/*
 * Starts the game on a GameHost and offers the UI tests a canvas, a camera and a single finger.
 * Elements are built asleep with Element, may be nested and completed, and are then injected and
 * woken together by Show. Pointer calls each run one tick, so that the game has seen the touch
 * when they return; events and other services come from the container that GameStart.Run hands
 * back.
 */
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Hosting;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Pointing;
using Saucepan.Engine.Ticks;
using Saucepan.Engine.Ui;
using Saucepan.Game.Presentation.Viewpoints;

namespace Saucepan.Game.Tests.Presentation.Ui;

/// <summary>The running game with an empty screen, a finger, and elements that are entities.</summary>
public sealed class TestScreen : IDisposable
{
    private readonly GameHost host = new();
    private readonly Container container;
    private readonly SceneObject canvas = new("Canvas");

    public TestScreen()
    {
        container = GameStart.Run(host.World);
        canvas.Add(new RectTransform());
        canvas.Add(new Canvas());
        host.World.Scenes.Persistent.Add(canvas);
    }

    public IEventSystem Events => container.Resolve<IEventSystem>();

    private Pointer Pointer => host.World.Pointer;

    public World World => host.World;

    public T Resolve<T>()
        where T : notnull => container.Resolve<T>();

    /// <summary>A camera rig as the kitchen has it.</summary>
    public CameraComponent AddCamera()
    {
        var rig = new SceneObject("Camera");
        rig.Add<EntityBehaviour>();
        rig.Add<Camera>();
        rig.Add<PointerRaycaster>();
        var camera = rig.Add<CameraComponent>();
        // Injection comes before the rig enters the scene, so its components have their services
        // when they wake.
        container.Inject(rig);
        host.World.Scenes.Persistent.Add(rig);
        return camera;
    }

    /// <summary>An element around a point of the screen that an image fills.</summary>
    public SceneObject Element(
        string name,
        Vector2 at,
        Vector2 size,
        SceneObject? parent = null,
        params Component[] components
    )
    {
        var element = new SceneObject(name);
        // Asleep until Show, so that components added later, children and injected services are
        // all there when the element wakes.
        element.SetActive(false);
        element.Add<EntityBehaviour>();
        element.Add(new RectTransform(new(0.5f), at, size));
        element.Add(new Image());
        foreach (var component in components)
            element.Add(component);
        // Without the old world pose, the given place counts from the parent's middle, or from the
        // canvas when no parent is named.
        element.SetParent(parent ?? canvas, keepWorldPose: false);
        return element;
    }

    /// <summary>Wakes an element and what lies below it.</summary>
    public SceneObject Show(SceneObject element)
    {
        // Reaches the whole branch, so an element shown through its parent needs no call of its
        // own.
        container.Inject(element);
        // The element itself comes last, so that all wake together.
        foreach (var rect in element.GetAllInChildren<RectTransform>(true).AsEnumerable().Reverse())
            rect.SceneObject.SetActive(true);
        return element;
    }

    public void Tick(int times = 1) => host.Tick(times);

    public void RunFor(double seconds) => host.RunFor(seconds);

    public void Press(Vector2 at)
    {
        Pointer.Press(0, at);
        host.Tick();
    }

    public void Move(Vector2 to)
    {
        Pointer.Move(0, to);
        host.Tick();
    }

    public void Release(Vector2 at)
    {
        Pointer.Release(0, at);
        host.Tick();
    }

    /// <summary>
    /// Aims at the element's position and takes two ticks, one for the press and one for the
    /// release. The position is that of the pivot, so a moved pivot moves the tap.
    /// </summary>
    public void Tap(SceneObject element)
    {
        var at = new Vector2(element.Transform.Position.X, element.Transform.Position.Y);
        Press(at);
        Release(at);
    }

    public void Dispose() => host.Dispose();
}
