using Saucepan.Content.Animators;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Ticks;

namespace Saucepan.Content.Recipes;

/// <summary>A board leaves while the camera draws back, and would be seen flying through the kitchen.</summary>
internal sealed class ShrinksWhenLeaving : Behaviour, IUpdated
{
    /// <summary>Not 0, which no collider can be scaled to.</summary>
    private const float Smallest = .001f;

    private bool hasCome;

    /// <summary>Metres from its place to where it waits.</summary>
    [Persistent]
    public float Way { get; set; }

    public void OnUpdate()
    {
        var share = Transform.LocalPosition.Length() / Way;
        hasCome |= share < .25f;
        var size = hasCome ? MathF.Max(1 - Rhythm.Rise(share, .25f, .8f), Smallest) : 1;
        if (size != Transform.LocalScale.X)
            Transform.LocalScale = new(size);
    }

    protected override void OnDisable() => (hasCome, Transform.LocalScale) = (false, Vector3.One);
}
