using System.Collections;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Particles;
using Saucepan.Engine.Tweens;

namespace Saucepan.Game.Recipes.Pizza;

/// <summary>
/// On a full pizza, a cut topping may lie on those of the next slice only. It would hang in the air once that is eaten.
/// </summary>
internal static class SliceToppings
{
    /// <summary>Metres. In each square of this size, the highest point holds up what comes down there.</summary>
    private const float Square = .01f;

    /// <summary>Metres. Less is no gap that anybody sees, or only the dent below something round.</summary>
    private const float SmallestFall = .01f;

    /// <summary>The share of a topping that must lie on something: with a mere corner there, it would still hang.</summary>
    private const float Resting = .25f;

    /// <summary>In metres and seconds; gentler than in the kitchen.</summary>
    private const float Gravity = 5;

    /// <summary>
    /// Lets each topping fall onto what its own slice has below it. One slice a tick: all at once would make it late.
    /// </summary>
    public static IEnumerator ComeDown(SceneObject[] slices)
    {
        foreach (var slice in slices)
        {
            yield return null;
            if (slice.IsAlive())
                ComeDown(slice);
        }
    }

    private static void ComeDown(SceneObject slice)
    {
        // The whole dough is bent by bones, and holds all its toppings.
        if (slice.Get<MeshRenderer>() is not { } dough)
            return;
        var crust = PointsOf(dough);
        var stone = crust.Min(static point => point.Y);
        var tops = new Dictionary<(int, int), (float Height, float Fall)>();
        PileUp(crust, 0);
        foreach (
            var (topping, points) in slice
                .Children.Select(static child => child.Get<MeshRenderer>())
                .OfType<MeshRenderer>()
                .Where(static part => part.SharedMesh is { Vertices.Length: > 0 })
                .Select(static part => (part, PointsOf(part)))
                .OrderBy(static part => part.Item2.Min(static point => point.Y))
        )
        {
            float[] gaps =
            [
                .. points
                    .GroupBy(SquareOf)
                    .Select(square => square.Min(point => point.Y - TopBelow(point).Height))
                    .Order(),
            ];
            var fall = MathF.Max(gaps[(int)(gaps.Length * Resting)], 0);
            if (fall < SmallestFall)
                fall = 0;
            Lower(topping.Transform, fall);
            PileUp(points, fall);
        }
        // Sauces and spices stay on what they lie on.
        foreach (var child in slice.Children)
            if (child.Get<ParticleSystem>() != null)
                Lower(child.Transform, TopBelow(child.Transform.Position).Fall);

        (float Height, float Fall) TopBelow(Vector3 point) =>
            tops.GetValueOrDefault(SquareOf(point), (stone, 0));

        void PileUp(Vector3[] points, float fall)
        {
            foreach (var point in points)
                if (point.Y - fall > TopBelow(point).Height)
                    tops[SquareOf(point)] = (point.Y - fall, fall);
        }
    }

    private static void Lower(Transform topping, float fall)
    {
        if (fall > 0)
            topping
                .MoveLocalTo(
                    topping.Parent!.InverseTransformPoint(topping.Position - Vector3.UnitY * fall),
                    MathF.Sqrt(2 * fall / Gravity)
                )
                .Eased(Ease.InQuad);
    }

    private static Vector3[] PointsOf(MeshRenderer part) =>
        Array.ConvertAll(part.SharedMesh!.Vertices, part.Transform.TransformPoint);

    private static (int, int) SquareOf(Vector3 point) =>
        ((int)MathF.Floor(point.X / Square), (int)MathF.Floor(point.Z / Square));
}
