using Orrin.Scene;
using Saucepan.Content.Recipes;
using Saucepan.Content.Rooms;
using Saucepan.Content.Stations;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Physics;
using Saucepan.Engine.Scenes;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Foundation.Layering;
using Saucepan.Game.Interaction.Touch;
using Saucepan.Game.Presentation.Animation;
using Saucepan.Game.Presentation.Viewpoints;

namespace Saucepan.Content.Cameras;

/// <summary>
/// Makes viewpoints places to go to: how the camera gets there, what it sees, and what the child taps for it. Within a
/// room the camera glides; from room to room it jumps behind a cover, so that the rooms can change unseen.
/// </summary>
internal static class CameraTargets
{
    /// <summary>How long a jump from room to room takes.</summary>
    public const float FadeSeconds = 1.8f;

    /// <summary>The camera stays with the guest this long after the last bite: a dish of one portion has only that face.</summary>
    private const float VerdictSeconds = 2.8f;

    private static readonly CameraSequence Glide = new TweenCameraSequence { Name = "Glide" };
    private static readonly CameraSequence Fade = new FadeWithPauseCameraSequence { Name = "Fade" };

    /// <summary>Hints that belong to the whole kitchen would stand in the way close up.</summary>
    private static readonly int CloseUp = ~Layers.Mask("OpenKitchenHint");

    /// <summary>All targets, by name below one object.</summary>
    public static SceneObject Build(Scene scene)
    {
        var targets = scene.Add("Viewpoints");
        var kitchen = Viewpoints.Kitchen.Select(view => Add(targets, view)).ToArray();
        var dining = Viewpoints.Dining.Select(view => Add(targets, view)).ToArray();
        Connect([.. kitchen, .. AddStageViews(targets)]);
        Connect(dining);
        return targets;
    }

    /// <summary>For each seat, over the open menu towards the guest; nobody but the menu sends the camera there.</summary>
    public static CameraTarget[] AddOrderingViews(SceneObject targets)
    {
        var views = Viewpoints.Ordering.Select(view => Add(targets, view)).ToArray();
        Connect([.. views, targets.Find(nameof(CameraTargetTag.Table))!.Get<CameraTarget>()!]);
        Connect([.. views, targets.Find(nameof(CameraTargetTag.Feeding))!.Get<CameraTarget>()!]);
        return views;
    }

    /// <summary>What else leads there when it is tapped, like a button.</summary>
    public static void AddTouchArea(SceneObject place, Transform area)
    {
        var touch = place.Get<InteractableComponent>()!;
        touch.TouchAreas = [.. touch.TouchAreas, area];
    }

    /// <summary>The first of them is needed when the order is given, before the kitchen is loaded.</summary>
    private static IEnumerable<CameraTarget> AddStageViews(SceneObject targets)
    {
        foreach (var recipe in RecipeCatalog.All)
        foreach (var ((step, stage), entry) in recipe.Entries)
        {
            if (entry.View is not { } view)
                continue;
            var target = Add(
                targets,
                view with
                {
                    Name = $"{recipe.Type}{step}{stage}",
                },
                hasTouchArea: false
            );
            target.SceneObject.Add(new RecipeTagComponent { RecipeName = recipe.Type });
            target.SceneObject.Add(
                new StageTagComponent { State = new(step.AsMask(), stage.AsMask()) }
            );
            yield return target;
        }
    }

    private static CameraTarget Add(SceneObject parent, Viewpoint view, bool hasTouchArea = true)
    {
        var place = new SceneObject(view.Name, parent);
        var eye = new SceneObject("Eye", place);
        eye.Transform.Position = view.Eye;
        eye.Transform.Rotation = view.Rotation;
        place.Add<InteractableComponent>();
        place.Add<StageToggle>();
        var target = place.Add(
            new CameraTarget
            {
                Type = view.Tag,
                TargetTransform = eye.Transform,
                layerMask = view.Tag == CameraTargetTag.Overview ? -1 : CloseUp,
                SequenceDelegate = Fade,
                SequenceOptions = new() { Duration = FadeSeconds },
            }
        );
        // Where the game begins, the camera is there at once.
        target.Overrides.Add(new() { Delegate = Glide });
        place.Add<EntityBehaviour>();
        if (hasTouchArea && TouchBoxOf(view.Tag) is { } box)
            AddTouchArea(place, Box(place, box));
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
                        Options = new()
                        {
                            Duration = .9f,
                            Delay =
                                from.Type == CameraTargetTag.Feeding
                                && target.Type == CameraTargetTag.Table
                                    ? VerdictSeconds
                                    : 0,
                        },
                    }
                );
    }

    private static Bounds? TouchBoxOf(CameraTargetTag tag) =>
        tag == CameraTargetTag.Table
            ? IslandStation.BellTouchBox
            : StationCatalog.All.FirstOrDefault(station => station.Tag == tag)?.TouchBox;

    /// <summary>Nothing bumps into it; it is only there for fingers.</summary>
    private static Transform Box(SceneObject place, Bounds bounds)
    {
        var area = new SceneObject("TouchArea", place) { Layer = Layers.Find("Hotspot") };
        area.Transform.Position = bounds.Center;
        // A little larger than the furniture, whose own surfaces would catch the finger.
        area.Add(new BoxCollider { Size = bounds.Size + new Vector3(.04f), IsTrigger = true });
        return area.Transform;
    }
}
