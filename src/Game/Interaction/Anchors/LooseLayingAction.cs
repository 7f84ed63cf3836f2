using Saucepan.Engine.Objects;
using Saucepan.Engine.Physics;
using Saucepan.Game.Interaction.Absorbing;

namespace Saucepan.Game.Interaction.Anchors;

/// <summary>Lays food on what it is cooked on: on its flat floor, and loose, so that it can be tossed and turned over.</summary>
/// <param name="slope">Metres that the wall leans outwards. What was laid on it would slide down.</param>
public sealed class LooseLayingAction(Vector2 slope) : LayingAction
{
    /// <summary>What lies on other food slides off it by itself.</summary>
    protected override int PlacesTried => 1;

    protected override Vector3 Spread(AbsorberComponent dish, int index, Collider piece) =>
        KeepOn(dish, base.Spread(dish, index, piece), piece);

    protected override Vector3 KeepOn(AbsorberComponent dish, Vector3 place, Collider piece)
    {
        var size = piece.Bounds.Extents;
        return OpeningOf(dish).KeepInside(place, slope + new Vector2(size.X, size.Z));
    }

    protected override void LeaveOn(AbsorberComponent dish, SceneObject food, Settling settling) { }
}
