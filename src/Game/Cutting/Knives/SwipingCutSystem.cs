using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Pointing;
using Saucepan.Engine.Ticks;
using Saucepan.Game.Foundation.Layering;
using Saucepan.Game.Interaction.Touch;

namespace Saucepan.Game.Cutting.Knives;

/// <summary>The chef's knife: while the finger moves over food, each of its steps is a stroke.</summary>
public sealed class SwipingCutSystem : KnifeSystem
{
    private const float MaxDistance = 5;

    /// <summary>A fast finger jumps over a carrot in one tick, so food is looked for this often along its step.</summary>
    private const float SearchPixels = 16;

    private readonly Dictionary<int, SwipePath> paths = [];

    /// <summary>Follows the finger, with the trails below it.</summary>
    [Persistent]
    public TrailRenderer? TrailRenderer { get; set; }

    protected override void Begin() => ForEachSurface(SetUpSurface);

    private void SetUpSurface(IEntity surface)
    {
        var isSelected = surface.Require<InteractableComponent>().IsSelected;
        OnPointer(
            surface,
            static pointer => pointer.BeginDrag,
            finger =>
            {
                if (Knife != KnifeType.ChefsKnife)
                    return;
                isSelected.Value = true;
                BeginSwipe(finger);
            }
        );
        OnPointer(surface, static pointer => pointer.Drag, Swipe);
        OnPointer(
            surface,
            static pointer => pointer.EndDrag,
            finger =>
            {
                if (paths.Remove(finger.Finger))
                    isSelected.Value = false;
            }
        );
    }

    private void BeginSwipe(PointerEvent finger)
    {
        paths[finger.Finger] = new(finger.PressPosition);
        MoveTrail(finger);
        foreach (var trail in TrailRenderer?.SceneObject.GetAllInChildren<TrailRenderer>() ?? [])
            trail.Clear();
    }

    private void Swipe(PointerEvent finger)
    {
        if (Knife != KnifeType.ChefsKnife || !paths.TryGetValue(finger.Finger, out var path))
            return;
        MoveTrail(finger);
        path.MoveTo(finger.Position);
        if (MeetsFood(finger))
            EventSystem.Publish(
                SliceData.Between(Camera, path.Behind, finger.Position, Knife, swipe: path.Swipe)
            );
    }

    private void MoveTrail(PointerEvent finger) =>
        TrailRenderer?.Transform.Position = Camera.ScreenToWorld(
            new(finger.Position, SliceData.DepthFor(Camera))
        );

    private bool MeetsFood(PointerEvent finger)
    {
        var length = finger.Delta.Length();
        for (var back = 0f; back < length; back += SearchPixels)
        {
            var ray = Camera.ScreenRay(finger.Position - finger.Delta * (back / length));
            if (World.Physics.Raycast(ray, MaxDistance, LayerMaskUtilities.FoodMask, out _))
                return true;
        }
        return false;
    }
}
