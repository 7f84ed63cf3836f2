using Saucepan.Engine.Objects;
using Saucepan.Engine.Physics;
using Saucepan.Game.Inventory;

namespace Saucepan.Game.Interaction.Anchors;

/// <summary>Food on its way to where it stands now, on a dish that may be on its way to the oven.</summary>
/// <param name="from">Where it is seen to come from.</param>
internal sealed class FoodFlight(Transform dish, Collider food, Pose from)
{
    private readonly Vector3 start = dish.InverseTransformPoint(from.Position),
        end = dish.InverseTransformPoint(food.Transform.Position);
    private readonly Quaternion endRotation = food.Transform.Rotation;
    private readonly Body? body = food.Get<Body>();
    private bool isOver;

    public Collider Food => food;

    /// <summary>
    /// A finger or its tray may have taken it, or the pizza with which it is baked. Wherever that leaves it, it doesn't fly on
    /// from here.
    /// </summary>
    public bool IsOver =>
        isOver |=
            !body.IsAlive()
            || food.World.Pointer.Carries(food.SceneObject)
            || InventoryComponent.FliesHome(food.SceneObject);

    public void MoveTo(float share)
    {
        // At the start, food in another finger's hold goes back to it, if it has made way.
        if (!body.IsAlive() || share > 0 && IsOver)
            return;
        food.Transform.Rotation = Quaternion.Slerp(from.Rotation, endRotation, share);
        // Loose food on the way must not be knocked off the dish.
        body.Place(dish.TransformPoint(Vector3.Lerp(start, end, share)));
    }
}
