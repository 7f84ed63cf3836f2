using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Tweens;
using Saucepan.Game.Cutting.Pieces;
using Saucepan.Game.Dish;
using Saucepan.Game.Foundation.Values;

namespace Saucepan.Game.Interaction.Anchors;

/// <summary>How a food lies that is dropped alone: its angles in degrees.</summary>
public sealed class InputAnchorConfig : SerializableDictionary<FoodType, Vector3>;

/// <summary>Lets the pieces of a carried group fall apart into a heap around the anchor.</summary>
public class InputAnchorAction
{
    public InputAnchorConfig config = [];

    public virtual void Execute(
        InputAnchorComponent inputAnchorComponent,
        Transform target,
        float duration
    )
    {
        var pieces = target.SceneObject.Children.ToArray();
        if (target.SceneObject.GetInChildren<FoodTypeComponent>(includeInactive: true) == null)
            return;
        var angles = OwnAngles(target) ?? Vector3.Zero;
        foreach (var piece in pieces)
        {
            // A cut piece keeps the pivot of the whole food, which may lie far from it.
            var middle = piece.Get<Renderer>()?.LocalBounds.Center ?? Vector3.Zero;
            var offset = Vector3.Transform(middle * piece.Transform.LossyScale, Turn.Euler(angles));
            piece
                .Transform.MoveTo(inputAnchorComponent.DrawPlace() - offset, duration)
                .Eased(Ease.OutQuad);
            piece.Transform.Rotation = Quaternion.Identity;
            piece.Transform.TurnTo(Turn.Euler(angles), duration).Eased(Ease.OutQuad);
        }
    }

    /// <summary>Only a food that comes alone is laid down in its own way; a slice lies flat.</summary>
    protected Vector3? OwnAngles(Transform target) =>
        target.SceneObject.Children is [var only]
        && only.Get<FixedSliceableComponent>() is not { IsSlice: true }
        && only.GetInChildren<FoodTypeComponent>(includeInactive: true) is { } food
        && config.TryGetValue(food.Type, out var angles)
            ? angles
            : null;
}
