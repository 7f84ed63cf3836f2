/*
 * Builds a small scene for the camera systems and holds the steps that the viewpoint tests share.
 * Objects are put together while inactive, injected from the current container and activated last,
 * so that components find everything in place when they start. That needs a running host, so the
 * host comes before the rig. After that a test adds targets and calls GoTo, and the systems do the
 * rest.
 */
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Pointing;
using Saucepan.Engine.Ticks;
using Saucepan.Engine.Ui;
using Saucepan.Game.Presentation.Viewpoints;

namespace Saucepan.Game.Tests.Presentation.Viewpoints;

/// <summary>A camera rig in the active scene, and the means to give it somewhere to go.</summary>
internal sealed class Rig
{
    private readonly World world;

    public Rig(World world)
    {
        this.world = world;
        var root = world.Scenes.Active.Add("Rig");
        var head = new SceneObject("Head", root);
        var zoom = new SceneObject("Zoom", head);
        var lens = new SceneObject("Lens", zoom) { Tag = "MainCamera" };
        // The lens stays inactive until the nested camera and the mask are in place. Start leaves
        // an inactive object inactive, hence the explicit activation at the end.
        lens.SetActive(false);
        Camera = lens.Add<Camera>();
        lens.Add<PointerRaycaster>();
        Component = lens.Add<CameraComponent>();
        // Moving, turning and zooming each have an object of their own. The lens's local position
        // is therefore left free for the shake and is zero at rest.
        lens.Add(
            new NestedCamera
            {
                TranslationTransform = root.Transform,
                RotationTransform = head.Transform,
                ZoomTransform = zoom.Transform,
            }
        );
        Mask = world
            .Scenes.Active.Add("Mask")
            .Add(new Image { RaycastTarget = false, Color = Color.Clear });
        Effects = lens.Add(new CameraVFXComponent { CameraMask = Mask });
        Start(lens);
        lens.SetActive(true);
    }

    public Camera Camera { get; }

    public CameraComponent Component { get; }

    public CameraVFXComponent Effects { get; }

    public Image Mask { get; }

    public CameraState State => Component.State.Value;

    /// <summary>
    /// The target is returned so that a test can still change it before calling GoTo. It glides
    /// unless another way is given.
    /// </summary>
    public CameraTarget Add(CameraTargetTag tag, float x, float seconds, CameraSequence? way = null)
    {
        var place = world.Scenes.Active.Add(tag.AsString());
        place.Transform.Position = new(x, 0, 0);
        var target = new CameraTarget
        {
            Type = tag,
            TargetTransform = place.Transform,
            SequenceDelegate = way ?? new TweenCameraSequence(),
            SequenceOptions = new() { Duration = seconds },
        };
        place.Add(target);
        Start(place);
        return target;
    }

    public void GoTo(CameraTarget target) => Component.CameraTarget.Value = target;

    /// <summary>Makes an object an entity with all its components.</summary>
    public static void Start(SceneObject thing)
    {
        // The object goes back to the state it was found in, so callers can start one that should
        // remain inactive.
        var wasActive = thing.ActiveSelf;
        thing.SetActive(false);
        thing.Add<EntityBehaviour>();
        Container.Current.Inject(thing);
        thing.SetActive(wasActive);
    }

    /// <summary>
    /// The system is already active when it is returned, so what a caller sets on it afterwards
    /// comes after its start.
    /// </summary>
    public static T AddSystem<T>(World world)
        where T : SystemBehaviour, new()
    {
        var thing = world.Scenes.Active.Add(typeof(T).Name);
        thing.SetActive(false);
        var system = thing.Add<T>();
        Container.Current.Inject(thing);
        thing.SetActive(true);
        return system;
    }
}
