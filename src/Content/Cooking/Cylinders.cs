using Saucepan.Engine.Objects;
using Saucepan.Engine.Physics;

namespace Saucepan.Content.Cooking;

/// <summary>Round colliders that stand upright on their object's origin.</summary>
internal static class Cylinders
{
    public static HullCollider Trigger(float radius, float bottom, float top) =>
        new()
        {
            IsTrigger = true,
            Points =
            [
                .. Enumerable
                    .Range(0, 32)
                    .Select(i =>
                        Vector3.Transform(
                            new(0, i % 2 == 0 ? bottom : top, radius),
                            Turn.Euler(0, i / 2 * 22.5f, 0)
                        )
                    ),
            ],
        };
}
