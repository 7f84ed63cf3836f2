using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;

namespace Saucepan.Game.Dish.Portions;

internal static class VisibleBox
{
    /// <summary>The box in the world round the meshes that show on and below these objects. Null: there are none.</summary>
    public static Bounds? Around(IEnumerable<Transform> things)
    {
        Bounds? whole = null;
        foreach (var thing in things)
        foreach (var renderer in thing.SceneObject.GetAllInChildren<Renderer>())
            if (renderer is MeshRenderer or SkinnedMeshRenderer)
                whole = whole?.Enclose(renderer.Bounds) ?? renderer.Bounds;
        return whole;
    }
}
