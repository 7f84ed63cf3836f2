using System.Runtime.CompilerServices;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Ticks;
using Saucepan.Game.Interaction.Absorbing;

namespace Saucepan.Game.Presentation.Particles;

/// <summary>Finds the mesh and the container that belong to what drops hit, and remembers them: drops are many.</summary>
internal sealed class HitShapes
{
    private static readonly ConditionalWeakTable<World, HitShapes> Known = [];

    private readonly Dictionary<SceneObject, MeshRenderer?> meshFilterIndex = [];
    private readonly Dictionary<SceneObject, SkinnedMeshRenderer?> skinnedMeshRendererIndex = [];
    private readonly Dictionary<SceneObject, AbsorberComponent?> absorbIndex = [];

    public static HitShapes Of(World world) => Known.GetOrCreateValue(world);

    public void Clear()
    {
        meshFilterIndex.Clear();
        skinnedMeshRendererIndex.Clear();
        absorbIndex.Clear();
    }

    public AbsorberComponent? AbsorberOf(SceneObject hit)
    {
        if (!absorbIndex.TryGetValue(hit, out var absorber))
            absorbIndex[hit] = absorber = hit.GetInChildren<AbsorberComponent>();
        return absorber;
    }

    /// <summary>
    /// The object's own mesh, or its children's, or its parent's. Soft shapes count as they are bent now.
    /// </summary>
    public (Mesh Mesh, Transform Pose)? Find(SceneObject hit)
    {
        if (meshFilterIndex.GetValueOrDefault(hit).OrNull() is { } known)
            return Shape(known);
        if (
            hit.Parent is { } above
            && meshFilterIndex.GetValueOrDefault(above).OrNull() is { } shared
        )
            return Shape(shared);
        if ((meshFilterIndex[hit] = hit.GetInChildren<MeshRenderer>()) is { } found)
            return Shape(found);
        if (skinnedMeshRendererIndex.GetValueOrDefault(hit).OrNull() is { } soft)
            return Shape(soft);
        if (
            (skinnedMeshRendererIndex[hit] = hit.GetInChildren<SkinnedMeshRenderer>()) is
            { } softFound
        )
            return Shape(softFound);
        if (hit.Parent?.Get<MeshRenderer>() is not { } parents)
            return null;
        meshFilterIndex[hit.Parent] = parents;
        return Shape(parents);
    }

    private static (Mesh, Transform)? Shape(Renderer renderer) =>
        renderer.Shape is { } mesh ? (mesh, renderer.Transform) : null;
}
