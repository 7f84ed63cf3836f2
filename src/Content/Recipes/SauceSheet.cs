using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Physics;
using Saucepan.Game.Cutting.Pieces;
using Saucepan.Game.Foundation.Layering;

namespace Saucepan.Content.Recipes;

/// <summary>The flat mesh that a poured sauce swells out of, on a pizza or on a plate.</summary>
internal static class SauceSheet
{
    /// <summary>The caller adds the <c>DeformableSauceComponent</c> that says how it spreads.</summary>
    public static SceneObject Make(string name, Mesh sheet, Material material)
    {
        var sauce = new SceneObject(name) { Layer = LayerUtilities.DeformableSauceLayer };
        sauce.Add(
            new MeshRenderer
            {
                SharedMesh = sheet,
                SharedMaterial = material,
                CastsShadow = false,
            }
        );
        sauce.Add(new BoxCollider { IsTrigger = true }).Enclose(sheet.Bounds);
        return sauce;
    }
}
