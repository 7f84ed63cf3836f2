using Saucepan.Engine.Drawing;
using Saucepan.Engine.Particles;
using Camera = Saucepan.Engine.Drawing.Camera;

namespace Saucepan.Desktop.Drawing;

/// <summary>What one camera has to do with, in the order in which it is drawn. The lists are reused for every picture.</summary>
internal sealed class Sorted
{
    private static readonly Comparison<(float Key, Renderer Renderer)> ByKey = static (a, b) =>
        a.Key.CompareTo(b.Key);

    /// <summary>
    /// From front to back, so that what is hidden costs little. Their far ends count: a wall or floor that begins beside the
    /// camera is behind everything else.
    /// </summary>
    public List<(float Key, Renderer Renderer)> Solid { get; } = [];

    /// <summary>What one can see through, from back to front; a higher sorting order goes before distance.</summary>
    public List<(float Key, Renderer Renderer)> Clear { get; } = [];

    /// <summary>Layers of sauce that cover a thing, with soft edges. Drops may lie on them.</summary>
    public List<Renderer> Sheets { get; } = [];

    /// <summary>
    /// Solid things with a sorting order, like a leaf of basil or a sandwich's upper half: they lie on the sauce, unless some
    /// was poured over them.
    /// </summary>
    public List<Renderer> Toppings { get; } = [];

    /// <summary>Drops of thick sauce that lie somewhere.</summary>
    public List<ParticleSystem> Drops { get; } = [];

    /// <summary>How far away the last thing stands that takes light and shadow.</summary>
    public float Depth { get; private set; }

    /// <param name="only">Leaves out what no finger carries.</param>
    public void Gather(Picture picture, Camera camera, in CameraSight sight, Carrying? only)
    {
        Solid.Clear();
        Clear.Clear();
        Sheets.Clear();
        Drops.Clear();
        Toppings.Clear();
        Depth = 0.5f;
        for (var i = 0; i < picture.Renderers.Count; i++)
        {
            var renderer = picture.Renderers[i];
            if (!camera.Sees(renderer.SceneObject.Layer) || only?.Carries(renderer) == false)
                continue;
            var bounds = renderer.Bounds;
            if (bounds.Extents == Vector3.Zero || !sight.Frustum.Touches(bounds))
                continue;
            var distance = Vector3.Distance(bounds.Center, sight.Position);
            if (renderer.SharedMaterial is { Shader: Shader.Sauce })
                Sheets.Add(renderer);
            else if (
                renderer is ParticleSystem { Alignment: ParticleAlignment.Local } drop
                && drop.SharedMaterial is { Shader: Shader.Poured }
            )
                Drops.Add(drop);
            else if (IsClear(renderer))
                Clear.Add((renderer.SortingOrder * 1000f - distance, renderer));
            else if (renderer.SortingOrder > 0)
                Toppings.Add(renderer);
            else
                Solid.Add((distance + bounds.Extents.Length(), renderer));
            if (renderer.SharedMaterial is not { Shader: Shader.Flat })
                Depth = MathF.Max(Depth, sight.DepthOf(bounds.ClosestPoint(sight.Position)));
        }
        for (var i = Toppings.Count - 1; i >= 0; i--)
            if (HasSauce(Toppings[i]))
            {
                Solid.Add((0, Toppings[i]));
                Toppings.RemoveAt(i);
            }
        Solid.Sort(ByKey);
        Clear.Sort(ByKey);
    }

    /// <summary>Whether grains stand at this place of <see cref="Clear"/> that sauce was poured over.</summary>
    public bool IsBelowSauce(int place) =>
        place < Clear.Count
        && Clear[place].Renderer
            is ParticleSystem { Alignment: ParticleAlignment.Local, SortingOrder: < 0 };

    /// <summary>How many particle systems that lie flat can be drawn in one call from this place of <see cref="Clear"/> on.</summary>
    public int CountMarksLike(int first)
    {
        var end = first;
        while (
            end < Clear.Count
            && Clear[end].Renderer is ParticleSystem { Alignment: ParticleAlignment.Local } mark
            && mark.SortingOrder == Clear[first].Renderer.SortingOrder
            && mark.SharedMaterial == Clear[first].Renderer.SharedMaterial
        )
            end++;
        return end - first;
    }

    /// <summary>
    /// How many sprites or sprays with the same picture follow one another from this place on. A joined stream is none of
    /// them, or it would fall apart into discs.
    /// </summary>
    public int CountFacingLike(int first)
    {
        var like = Clear[first].Renderer;
        var end = first + 1;
        while (
            end < Clear.Count
            && Clear[end].Renderer
                is IFacing next
                    and not ParticleSystem { Alignment: ParticleAlignment.Local }
                    and not ParticleSystem { IsJoined: true }
            && next.Picture == ((IFacing)like).Picture
            && Clear[end].Renderer.SharedMaterial == like.SharedMaterial
        )
            end++;
        return end - first;
    }

    private bool HasSauce(Renderer renderer)
    {
        foreach (var drop in Drops)
            if (drop.SceneObject.Parent == renderer.SceneObject)
                return true;
        return false;
    }

    public static bool IsClear(Renderer renderer) =>
        renderer is IFacing
        || renderer.SharedMaterial is { IsTransparent: true } or { Shader: Shader.Sauce }
        || renderer.ValueOf(ShaderValue.Color, Vector4.One).W < 1;
}
