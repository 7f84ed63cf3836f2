using Orrin.Scene;
using R3;
using Saucepan.Content.Models.Cookware;
using Saucepan.Content.Models.Kit;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Physics;
using Saucepan.Game.Fluids.Sauces;
using static Saucepan.Content.Recipes.Wok.CurryTemplates;

namespace Saucepan.Content.Recipes.Wok;

/// <summary>
/// Reshapes the rules' flat sheet whenever it is rewritten or moved. In the wok it is a level pool, which rises from the
/// floor as the coverage grows. On the plate it has a round, wavy edge, also where a portion has left a gap.
/// </summary>
internal sealed class CurryPool : ComponentBehaviour, ILateUpdated
{
    /// <summary>The child on which food lies.</summary>
    public const string Bed = "Bed";

    /// <summary>The wok's inside: its floor, where that ends, and how steeply the wall rises.</summary>
    private const float Floor = .0115f,
        FloorRadius = .056f,
        Slope = .5f;

    /// <summary>Only what has left with a portion lies lower.</summary>
    private const float SunkBelow = -.03f;

    /// <summary>Of the chunks that swim in the curry. On the plate they lie level with it, or they would hide food.</summary>
    private const int Chunks = 10;
    private const float ChunkRadius = .02f,
        ChunkHeight = .0045f;

    /// <summary>Carrot and potato shine through.</summary>
    private static readonly Color[] ChunkColors = [Color.Hex("F0701E"), Color.Hex("FFE7A0")];

    private Mesh? flat;
    private SceneObject? parent;
    private bool isInWok;

    /// <summary>For each quarter, a vertex in its middle, and whether that has sunk.</summary>
    private (int Vertex, bool IsGap)[] quarters = [];

    /// <summary>What the rising pool brought to each vertex that no drop had reached.</summary>
    private Color[] flooded = [];

    /// <summary>What the nearest chunk does to each vertex.</summary>
    private Lump[] lumps = [];

    /// <summary>From 0 to 1, smoothly, unlike the rules' coverage.</summary>
    public float Fullness { get; private set; }

    public void OnLateUpdate()
    {
        if (flat == null)
            return;
        if (UpdateGaps())
            Reshape();
        if (parent == SceneObject.Parent)
            return;
        parent = SceneObject.Parent;
        isInWok = parent?.Get<WokAnchor>() != null;
        var isPlated = !isInWok && Fullness > 0;
        // A stream of curry falls on to the wok's floor, while seasoning stays on top.
        Get<BoxCollider>()!.IsTrigger = !isPlated;
        SceneObject.Find(Bed)!.SetActive(isPlated);
        Reshape();
    }

    protected override void OnStart()
    {
        Remember();
        quarters = [.. Enumerable.Range(0, 4).Select(quarter => (MiddleOf(quarter), false))];
        lumps = Array.ConvertAll(flat!.Vertices, LumpAt);
        EventSystem!
            .OnEvent<DeformableSauceUpdateEvent>()
            .Where(e => e.DeformableSauce.SceneObject == SceneObject)
            .Subscribe(_ =>
            {
                Remember();
                Reshape();
            })
            .AddTo(Disposer);
    }

    /// <summary>Chunks lie scattered evenly over the pool, and no two are alike.</summary>
    private static Lump LumpAt(Vector3 place)
    {
        for (var i = 0; i < Chunks; i++)
        {
            var (sin, cos) = MathF.SinCos(i * 2.4f + 1);
            var middle = new Vector3(sin, 0, cos) * (Radius * .8f * MathF.Sqrt((i + .5f) / Chunks));
            var way =
                (place - middle) with { Y = 0 } / ChunkRadius * (.9f + .4f * Shape.Scatter(i));
            var share = 1 - way.LengthSquared();
            if (share > 0)
                return new(
                    ChunkHeight * share * share,
                    way * share * 1.5f,
                    ChunkColors[i % ChunkColors.Length],
                    .45f * Shape.Soft(.2f, .8f, share)
                );
        }
        return default;
    }

    private int MiddleOf(int quarter) =>
        flat!
            .Vertices.Index()
            .MinBy(vertex => Vector3.Distance(vertex.Item, CurryBlob.Side(quarter) * Radius / 2))
            .Index;

    /// <returns>Whether a gap has opened or closed.</returns>
    private bool UpdateGaps()
    {
        var (vertices, hasChanged) = (Get<MeshRenderer>()!.SharedMesh!.Vertices, false);
        foreach (ref var quarter in quarters.AsSpan())
            if (quarter.IsGap != vertices[quarter.Vertex].Y < SunkBelow)
                (quarter.IsGap, hasChanged) = (!quarter.IsGap, true);
        return hasChanged;
    }

    private void Remember()
    {
        var mesh = Get<MeshRenderer>()!.Mesh!;
        var count = mesh.Vertices.Length;
        flat ??= new()
        {
            Vertices = new Vector3[count],
            Normals = new Vector3[count],
            Paint = new Color[count],
        };
        mesh.Vertices.CopyTo(flat.Vertices, 0);
        mesh.Normals.CopyTo(flat.Normals, 0);
        mesh.Paint.CopyTo(flat.Paint, 0);
        var sum = 0f;
        foreach (var vertex in flat.Vertices)
            sum += vertex.Y;
        Fullness = Shape.Share(sum / count / Thickness);
        if (Fullness == 0)
            flooded = new Color[count];
    }

    private void Reshape()
    {
        var mesh = Get<MeshRenderer>()!.Mesh!;
        var poured = Get<DeformableSauceComponent>()!.Color.Value;
        for (var v = 0; v < mesh.Vertices.Length; v++)
            if (isInWok)
                LayInWok(mesh, v, poured);
            else
                LayOnPlate(mesh, v);
        mesh.Changed();
        mesh.PaintChanged();
        // What is poured on to the wok's wall, beyond the sheet, runs down into the pool too.
        var (box, width) = (Get<BoxCollider>()!, 2 * (isInWok ? Pots.Wok.Hollow.Rim.X : Radius));
        if (box.Size.X != width)
            box.Size = new(width, box.Size.Y, width);
    }

    private void LayInWok(Mesh mesh, int v, Color poured)
    {
        var (vertex, outwards) = (flat!.Vertices[v], Outwards(v));
        var iron = Floor + MathF.Max(Shape.Radius(vertex) - FloorRadius, 0) * Slope - HeightInWok;
        // A bowl's level rises fast at first.
        var level = float.Lerp(Floor - HeightInWok, Thickness, MathF.Sqrt(Fullness));
        var covered = vertex.Y / Thickness;
        var shore = Shape.Soft(.013f, 0, level - iron) * (1 - covered);
        mesh.Vertices[v] = vertex with
        {
            Y = MathF.Max(iron, level) + lumps[v].Height * (1 - shore),
        };
        mesh.Normals[v] = Vector3.Normalize(
            Vector3.UnitY + Ripple(vertex) + outwards * shore + lumps[v].Downhill * (1 - shore)
        );
        var inPool = Shape.Share((level - iron + .003f) / .011f) * MathF.Min(Fullness * 30, 1);
        mesh.Uv[v].X = 1 - inPool;
        if (inPool > 0 && flooded[v].A == 0)
            flooded[v] = poured;
        mesh.Paint[v] =
            flat.Paint[v].A == 0 ? flooded[v]
            : flooded[v].A == 0 ? flat.Paint[v]
            : Color.Lerp(flooded[v], flat.Paint[v], Shape.Share(covered * 1.5f));
        mesh.Paint[v] = lumps[v].Tint(mesh.Paint[v]);
    }

    private void LayOnPlate(Mesh mesh, int v)
    {
        const float rounded = .86f,
            depth = .0125f;
        var (vertex, outwards) = (flat!.Vertices[v], Outwards(v));
        var share = Shape.Radius(vertex) / Radius;
        // Its length grows from 0 where the top begins to curve down to 1 at the edge.
        var downhill = outwards * Shape.Share((share - rounded) / (1 - rounded));
        downhill += TowardsGaps(vertex);
        var edge = MathF.Min(downhill.Length(), 1);
        var angle = Shape.Angle(vertex);
        var wave = .012f * MathF.Sin(angle * 2 + 1) + .025f * MathF.Sin(angle * 3);
        var isSunk = mesh.Vertices[v].Y < SunkBelow;
        if (!isSunk)
            mesh.Vertices[v] =
                vertex
                + outwards * (Radius * wave * share * share)
                - Vector3.UnitY * (depth * edge * edge * edge);
        mesh.Normals[v] = Vector3.Normalize(
            flat.Normals[v]
                + Ripple(vertex)
                + lumps[v].Downhill * (1 - edge)
                + downhill * (1.3f * edge)
        );
        mesh.Uv[v].X = isSunk ? 1 : MathF.Max(1 - vertex.Y / Thickness, .54f * downhill.Length());
        mesh.Paint[v] = lumps[v].Tint(flat.Paint[v]);
    }

    /// <summary>The rules cut a gap out as a box. The curry ends a little before that, in a wavy line of its own.</summary>
    private Vector3 TowardsGaps(Vector3 place)
    {
        const float reach = .03f,
            rounded = .015f;
        var wavy =
            place + .0045f * new Vector3(MathF.Sin(place.Z * 85), 0, MathF.Sin(place.X * 75 + 2));
        var (squares, way) = (0f, Vector3.Zero);
        for (var quarter = 0; quarter < quarters.Length; quarter++)
        {
            if (!quarters[quarter].IsGap)
                continue;
            var side = CurryBlob.Side(quarter);
            var toGap = Vector3.Max(-wavy * side, Vector3.Zero) * side;
            var nearness = MathF.Max(reach - toGap.Length(), 0) / rounded;
            squares += nearness * nearness;
            way += Vector3.Normalize(toGap + side * 1e-4f) * nearness;
        }
        return way / (way.Length() + 1e-6f) * MathF.Sqrt(squares);
    }

    /// <summary>Thick curry is never quite level, which shows in what it mirrors.</summary>
    private static Vector3 Ripple(Vector3 place)
    {
        var at = place * 75;
        return .17f
            * new Vector3(
                MathF.Sin(at.X + 1.7f * MathF.Sin(at.Z * .8f)),
                0,
                .25f + MathF.Sin(at.Z * 1.1f + 1.7f * MathF.Cos(at.X * .7f))
            );
    }

    private Vector3 Outwards(int v) =>
        (flat!.Vertices[v] with { Y = 0 }) / (Shape.Radius(flat.Vertices[v]) + 1e-6f);

    private readonly record struct Lump(float Height, Vector3 Downhill, Color Color, float Shows)
    {
        public Color Tint(Color curry) => Color.Lerp(curry, Color.WithAlpha(curry.A), Shows);
    }
}
