using Orrin.Scene;
using Saucepan.Content.Models.Furniture;
using Saucepan.Content.Rooms;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Physics;
using Saucepan.Engine.Scenes;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Foundation.Layering;
using Saucepan.Game.Interaction.Touch;
using Saucepan.Game.Presentation.Viewpoints;

namespace Saucepan.Content.Cameras;

/// <summary>
/// Makes viewpoints places to go to: how the camera gets there, what it sees, and what the child taps for it. Within a
/// room the camera glides; from room to room it jumps behind a cover, so that the rooms can change unseen.
/// </summary>
internal static class CameraTargets
{
    private static readonly CameraSequence Glide = new TweenCameraSequence { Name = "Glide" };
    private static readonly CameraSequence Fade = new FadeWithPauseCameraSequence { Name = "Fade" };

    /// <summary>Hints that belong to the whole kitchen would stand in the way close up.</summary>
    private static readonly int CloseUp = ~Layers.Mask("OpenKitchenHint");

    /// <summary>All stops, by name below one object.</summary>
    public static SceneObject Build(Scene scene)
    {
        var stops = scene.Add("Viewpoints");
        var kitchen = Viewpoints.Kitchen.Select(view => Add(stops, view)).ToArray();
        var dining = Viewpoints.Dining.Select(view => Add(stops, view)).ToArray();
        Connect(kitchen);
        Connect(dining);
        return stops;
    }

    /// <summary>Over the open menu towards the guest who orders; nobody but the menu sends the camera there.</summary>
    public static CameraTarget AddOrderingView(SceneObject stops)
    {
        var eye = FloorPlan.Table + new Vector3(-.05f, 1.04f, 1.42f);
        var view = new Viewpoint(CameraTargetTag.None, eye, eye + new Vector3(0, -.24f, -1))
        {
            Name = "Ordering",
        };
        var ordering = Add(stops, view);
        var table = stops.Find(nameof(CameraTargetTag.Table))!.Get<CameraTarget>()!;
        Connect([ordering, table]);
        return ordering;
    }

    /// <summary>What else leads there when it is tapped, like a button.</summary>
    public static void AddTouchArea(SceneObject stop, Transform area)
    {
        var touch = stop.Get<InteractableComponent>()!;
        touch.TouchAreas = [.. touch.TouchAreas, area];
    }

    private static CameraTarget Add(SceneObject parent, Viewpoint view)
    {
        var stop = new SceneObject(view.Name, parent);
        var eye = new SceneObject("Eye", stop);
        eye.Transform.Position = view.Eye;
        eye.Transform.Rotation = view.Rotation;
        stop.Add<InteractableComponent>();
        stop.Add<StageToggle>();
        var target = stop.Add(
            new CameraTarget
            {
                Type = view.Tag,
                TargetTransform = eye.Transform,
                layerMask = view.Tag == CameraTargetTag.Overview ? -1 : CloseUp,
                SequenceDelegate = Fade,
                SequenceOptions = new() { Duration = 1.8f },
            }
        );
        // Where the game begins, the camera is there at once.
        target.Overrides.Add(new() { Delegate = Glide });
        stop.Add<EntityBehaviour>();
        if (StationAt(view.Tag) is { } station)
            AddTouchArea(stop, Box(stop, station));
        return target;
    }

    private static void Connect(CameraTarget[] room)
    {
        foreach (var target in room)
        foreach (var from in room)
            if (from != target)
                target.Overrides.Add(
                    new()
                    {
                        Target = from,
                        Delegate = Glide,
                        Options = new() { Duration = .9f },
                    }
                );
    }

    /// <summary>What the child sees as the station from the overview.</summary>
    private static Bounds? StationAt(CameraTargetTag tag) =>
        tag switch
        {
            CameraTargetTag.Fridge => Standing(
                FloorPlan.Fridge,
                Fridge.Width,
                Fridge.Height,
                Cabinet.Depth
            ),
            CameraTargetTag.Sink => Standing(FloorPlan.Sink, Sink.Width, 1.2f, Cabinet.Depth),
            CameraTargetTag.Slice => Standing(FloorPlan.CuttingBoard, .98f, 1.2f, Cabinet.Depth),
            CameraTargetTag.Stove => Standing(FloorPlan.Stove, Stove.Width, 1.3f, Cabinet.Depth),
            CameraTargetTag.Oven => Standing(
                FloorPlan.Oven,
                Oven.Width,
                Oven.Height,
                Cabinet.Depth
            ),
            CameraTargetTag.Barbecue => Standing(FloorPlan.Barbecue, .8f, 1.2f, Cabinet.Depth),
            CameraTargetTag.Blender => Standing(FloorPlan.JuiceBar, .8f, 1f, .3f),
            CameraTargetTag.Recipe => Standing(
                FloorPlan.Island,
                Island.Width,
                Island.Height,
                Island.Depth
            ),
            CameraTargetTag.TrashBin => Standing(FloorPlan.Bin, .4f, .6f, .4f),
            // Its bell calls to the table.
            CameraTargetTag.Table => Standing(
                FloorPlan.Island + Island.BellAt - new Vector3(0, 0, .1f),
                .2f,
                .16f,
                .2f
            ),
            _ => null,
        };

    private static Bounds Standing(Vector3 place, float width, float height, float depth) =>
        new(place + new Vector3(0, height / 2, depth / 2), new(width / 2, height / 2, depth / 2));

    /// <summary>Nothing bumps into it; it is only there for fingers.</summary>
    private static Transform Box(SceneObject stop, Bounds bounds)
    {
        var area = new SceneObject("TouchArea", stop);
        area.Transform.Position = bounds.Center;
        // A little larger than the furniture, whose own surfaces would catch the finger.
        area.Add(new BoxCollider { Size = bounds.Size + new Vector3(.04f), IsTrigger = true });
        return area.Transform;
    }
}
