/*
 * Ties a mesh to a column of evenly spaced bones, so that moving the bones stretches or bends it.
 * MakeMesh stores only bone numbers and weights, and AddTo creates the bones in that same
 * numbering, so mesh and bones must come from the same layout. The drink then poses its bones by
 * name in a clip, while the straw sets their transforms directly.
 */
using Saucepan.Content.Models.Kit;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Game.Presentation.Animation;

namespace Saucepan.Content.Recipes.Smoothie;

/// <summary>Bones one above the other, each of which holds a ring of a mesh. Between two of them the mesh follows both.</summary>
internal sealed class RingBones(float bottom, float top, int count)
{
    /// <summary>From the lowest up.</summary>
    public string[] Names { get; } = [.. Enumerable.Range(0, count).Select(static i => $"Ring{i}")];

    /// <summary>
    /// Needs at least two bones, since a single one would divide zero by zero.
    /// </summary>
    public float HeightOf(int bone) => float.Lerp(bottom, top, bone / (count - 1f));

    public Mesh MakeMesh(string name, Part part)
    {
        var mesh = new MeshBuilder(name).Add(part).Build(depth: 0);
        mesh.Bones = Array.ConvertAll(
            mesh.Vertices,
            vertex =>
            {
                var place = Shape.Share((vertex.Y - bottom) / (top - bottom)) * (count - 1);
                // The cap keeps lower + 1 a real bone: with 27 bones the topmost vertex has place
                // 26, so it gets bones 25 and 26 with weights 0 and 1.
                var lower = Math.Min((int)place, count - 2);
                return new BoneWeights(
                    (byte)lower,
                    (byte)(lower + 1),
                    0,
                    0,
                    new(lower + 1 - place, place - lower, 0, 0)
                );
            }
        );
        return mesh;
    }

    public SkinnedMeshRenderer AddTo(SceneObject thing, Mesh mesh, Material material)
    {
        var bones = Array.ConvertAll(Names, name => new SceneObject(name, thing).Transform);
        for (var i = 0; i < count; i++)
            bones[i].LocalPosition = new(0, HeightOf(i), 0);
        var renderer = thing.Add(
            new SkinnedMeshRenderer { SharedMesh = mesh, SharedMaterial = material }
        );
        renderer.Bind(bones);
        return renderer;
    }
}
