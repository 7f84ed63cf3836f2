using Saucepan.Engine.Drawing;
using Saucepan.Engine.Values;
using Saucepan.Game.Fluids.Water;

namespace Saucepan.Game.Heat;

/// <summary>What one interval of its heater does to a piece of food.</summary>
internal static class HeatStep
{
    /// <summary>Water must be hotter than this to boil anything.</summary>
    private const float BoilingTemperature = 0.3f;

    public static void Run(HeatableComponent food, MeshRenderer renderer)
    {
        if (food.Heater.Value is not { } heater)
            return;
        var type = heater.HeatType.Value;
        var heat = heater.HeatIntensity.Value * heater.HeatInterval;
        var (browned, burnt) =
            heater.HeatDepth > 0
            && type is HeatType.Fry or HeatType.Deepfry or HeatType.DeepfryPot or HeatType.Grill
                ? CookVertices(food, renderer, heater.HeatDepth, type == HeatType.Grill, heat)
                : (0, 0);
        var boils = type == HeatType.Boil && IsWaterBoiling(heater);

        var furthest = Raise(food.GrilledPercent, type == HeatType.Grill ? browned : 0);
        furthest = MathF.Max(
            furthest,
            Raise(food.FriedPercent, type == HeatType.Grill ? 0 : browned)
        );
        furthest = MathF.Max(
            furthest,
            Raise(food.BoiledPercent, boils ? heat * food.BoilSpeed : 0)
        );
        furthest = MathF.Max(
            furthest,
            Raise(food.SteamedPercent, type == HeatType.Steam ? heat * food.SteamSpeed : 0)
        );
        food.CookedPercent.Value = 0.5f * furthest + 0.5f * Raise(food.BurntPercent, burnt);
        food.Heating.Value = false;
    }

    private static float Raise(ReactiveValue<float> share, float by) =>
        share.Value = Math.Clamp(share.Value + by, 0, 1);

    private static bool IsWaterBoiling(HeaterComponent heater) =>
        heater.SceneObject.GetInChildren<PotWaterComponent>()?.Temperature?.Temperature.Value
        > BoilingTemperature;

    /// <summary>Paints the vertices near the heat plane: red is grilled, green fried, blue burnt.</summary>
    /// <returns>By how much the piece's shares grow.</returns>
    private static (float Browned, float Burnt) CookVertices(
        HeatableComponent food,
        MeshRenderer renderer,
        float depth,
        bool grills,
        float heat
    )
    {
        if (renderer.Mesh is not { Vertices.Length: > 0 } mesh)
            return default;
        if (mesh.Paint.Length == 0)
            mesh.Paint = new Color[mesh.Vertices.Length];
        var browning = heat * (grills ? food.GrillSpeed : food.FrySpeed);
        var burning = heat * food.BurnSpeed;
        // The plane goes into the mesh's space once, instead of every vertex into the world.
        var plane = Vector4.Transform(
            new Vector4(food.HeatPlane.Normal, food.HeatPlane.D),
            Matrix4x4.Transpose(renderer.Transform.LocalToWorld)
        );
        var (paint, vertices) = (mesh.Paint, mesh.Vertices);
        float browned = 0,
            burnt = 0;
        for (var i = 0; i < paint.Length; i++)
        {
            var weight = 1 - MathF.Abs(Vector4.Dot(plane, new(vertices[i], 1))) / depth;
            if (weight < 0)
                continue;
            var (red, green, blue, alpha) = paint[i];
            browned += Advance(ref grills ? ref red : ref green, browning * weight);
            if (red == 1 || green == 1)
                burnt += Advance(ref blue, burning * weight);
            paint[i] = new(red, green, blue, alpha);
        }
        mesh.PaintChanged();
        return (browned / paint.Length, burnt / paint.Length);
    }

    private static float Advance(ref float channel, float step)
    {
        var before = channel;
        channel = float.MinNative(before + step, 1);
        return channel - before;
    }
}
