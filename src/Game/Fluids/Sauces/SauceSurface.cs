using Saucepan.Engine.Drawing;
using Saucepan.Engine.Physics;
using Saucepan.Game.Cutting.Pieces;
using Saucepan.Game.Foundation.Values;

namespace Saucepan.Game.Fluids.Sauces;

public enum DeformableSauceOption
{
    None = 0,
    OnlyUpdateMesh = 1,

    /// <summary>The colliders follow, too.</summary>
    UpdateAll = 2,
}

/// <summary>The heights and colours of one sauce surface, and what drops, fills and restores do to them.</summary>
internal sealed class SauceSurface
{
    private readonly Mesh mesh;
    private readonly float[] heightMap;
    private readonly float rangeFactor;
    private readonly SauceDrawing drawing;
    private readonly DeformableSauceUpdateEvent updated;

    public SauceSurface(DeformableSauceComponent sauce, Mesh mesh)
    {
        (Sauce, this.mesh, updated) = (sauce, mesh, new(sauce));
        heightMap = new float[mesh.Vertices.Length];
        rangeFactor = 1 / sauce.BumpRange;
        sauce.PreviewPercentage = sauce.CurrentPercentage.Value;
        if (mesh.Paint.Length != heightMap.Length)
        {
            mesh.Paint = [.. Enumerable.Repeat(sauce.Color.Value, heightMap.Length)];
            mesh.PaintChanged();
        }
        sauce.CurrentMesh = SimpleMesh.CopyOf(mesh);
        if (sauce.OriginMesh?.vertices is not { Length: > 0 })
            sauce.OriginMesh = SimpleMesh.CopyOf(mesh);
        if (sauce.PreviewMesh?.vertices is not { Length: > 0 })
            sauce.PreviewMesh = SimpleMesh.CopyOf(mesh);
        drawing = new(sauce.OriginMesh, mesh);
    }

    public DeformableSauceComponent Sauce { get; }

    /// <summary>A drop has changed it since it was last written.</summary>
    public bool IsChanged { get; private set; }

    private SimpleMesh Current => Sauce.CurrentMesh!;

    /// <summary>Lifts and tints the vertices that a drop's disc has reached.</summary>
    public void Spread(Vector2 middle, float range)
    {
        var (vertices, normals, colors) = (Current.vertices!, Current.normals!, Current.colors!);
        var (full, color) = (Sauce.BumpHeight, Sauce.Color.Value);
        for (var v = 0; v < vertices.Length; v++)
        {
            if (normals[v].Y < 0)
            {
                heightMap[v] = full;
                continue;
            }
            var square = Vector2.DistanceSquared(new(vertices[v].X, vertices[v].Z), middle);
            if (square >= range * range)
                continue;
            var nearness = Math.Clamp(1 - MathF.Sqrt(square) * rangeFactor, 0, 1);
            var isBare = colors[v] == Color.Clear;
            if (heightMap[v] < full * nearness)
            {
                var lift = MathF.Min(full * MathF.Sqrt(nearness), full - heightMap[v]);
                vertices[v].Y += lift;
                heightMap[v] += lift;
                colors[v] = isBare ? color : colors[v].Blend(color);
            }
            else if (!isBare)
                colors[v] = colors[v].Blend(color, 1 - nearness * nearness * nearness * nearness);
        }
        IsChanged = true;
    }

    /// <summary>Setting the coverage may complete or restore the surface before this returns.</summary>
    public void FinishDrop()
    {
        Sauce.PreviewMesh!.CopyFrom(Current);
        Sauce.PreviewPercentage = Sauce.CurrentPercentage.Value;
        var sum = 0d;
        foreach (var height in heightMap)
            sum += height;
        Sauce.CurrentPercentage.Value = (float)(sum / Sauce.BumpHeight / heightMap.Length);
        Sauce.State.Value = SauceState.Idle;
    }

    /// <summary>Raises whatever is lower to this share of full sauce.</summary>
    public void Fill(float share, bool levels)
    {
        var (origin, height) = (Sauce.OriginMesh!, share * Sauce.BumpHeight);
        for (var v = 0; v < heightMap.Length; v++)
        {
            var isUp = origin.normals![v].Y >= 0;
            if (!isUp || levels || heightMap[v] < height)
            {
                heightMap[v] = isUp ? height : 0;
                Current.vertices![v] = origin.vertices![v] + Vector3.UnitY * heightMap[v];
            }
            if (Current.colors![v] == Color.Clear)
                Current.colors[v] = Sauce.Color.Value;
        }
    }

    public void RestorePreview()
    {
        Current.CopyFrom(Sauce.PreviewMesh!);
        Sauce.CurrentPercentage.Value = Sauce.PreviewPercentage;
    }

    public void RestoreOrigin()
    {
        Sauce.PreviewMesh!.CopyFrom(Current);
        Current.CopyFrom(Sauce.OriginMesh!);
        Array.Clear(heightMap);
        Sauce.CurrentPercentage.Value = Sauce.PreviewPercentage = 0;
    }

    /// <summary>Rewrites the renderer's mesh.</summary>
    public void Write(DeformableSauceOption option)
    {
        IsChanged = false;
        drawing.Draw(Current, Sauce.BumpHeight);
        if (option == DeformableSauceOption.UpdateAll)
        {
            Sauce.Get<BoxCollider>()?.Enclose(mesh.Bounds);
            Sauce.Get<MeshCollider>()?.Mesh = mesh;
        }
        Sauce.EventSystem?.Publish(updated);
    }
}
