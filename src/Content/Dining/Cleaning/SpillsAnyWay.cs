using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;

namespace Saucepan.Content.Dining.Cleaning;

/// <summary>Lies flat, turned and sized at random, so that hardly two spots on the cloth look alike.</summary>
internal sealed class SpillsAnyWay : Behaviour
{
    private const float Smallest = .075f;
    private const float Largest = .12f;

    protected override void OnEnable()
    {
        Transform.LocalEulerAngles = new(-90, World.Looks.Next(360), 0);
        Get<SpriteRenderer>()!.Size = new(float.Lerp(Smallest, Largest, World.Looks.NextSingle()));
    }
}
