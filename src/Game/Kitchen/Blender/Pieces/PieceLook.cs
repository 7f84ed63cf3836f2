using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Game.Heat;
using Saucepan.Game.Presentation.Effects;

namespace Saucepan.Game.Kitchen.Blender.Pieces;

/// <summary>How a chopped or blended piece comes to look like the food that it was made of.</summary>
internal static class PieceLook
{
    public static void TakeLookOf(this SceneObject piece, SceneObject food)
    {
        piece.Get<MeshRenderer>()!.SharedMaterial = food.Get<MeshRenderer>()!.SharedMaterial;
        piece.Get<ColorComponent>()!.BlenderColor.Value =
            food.Get<ColorComponent>()!.BlenderColor.Value;
        piece.ShowBlenderColor();
        CopyHeat(food.Get<HeatableComponent>()!, piece.Get<HeatableComponent>()!);
    }

    /// <summary>A food's colour lies in its vertices, and those of a piece are white.</summary>
    public static void ShowBlenderColor(this SceneObject piece) =>
        piece.Get<MeshRenderer>()!.Material!.Color = piece
            .Get<ColorComponent>()!
            .BlenderColor.Value;

    /// <summary>Silently, or it would count as more cooking; only the last share is told, which shows them all.</summary>
    private static void CopyHeat(HeatableComponent from, HeatableComponent to)
    {
        to.Heater.SetSilently(from.Heater.Value);
        to.HeatPlane = from.HeatPlane;
        (to.BoilSpeed, to.SteamSpeed, to.FrySpeed) = (
            from.BoilSpeed,
            from.SteamSpeed,
            from.FrySpeed
        );
        (to.GrillSpeed, to.BurnSpeed) = (from.GrillSpeed, from.BurnSpeed);
        to.BoiledPercent.SetSilently(from.BoiledPercent.Value);
        to.SteamedPercent.SetSilently(from.SteamedPercent.Value);
        to.FriedPercent.SetSilently(from.FriedPercent.Value);
        to.GrilledPercent.SetSilently(from.GrilledPercent.Value);
        to.BurntPercent.SetSilently(from.BurntPercent.Value);
        to.CookedPercent.SetAndNotify(from.CookedPercent.Value);
    }
}
