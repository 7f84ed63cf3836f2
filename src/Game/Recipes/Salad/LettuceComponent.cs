using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Values;

namespace Saucepan.Game.Recipes.Salad;

/// <summary>A head of lettuce whose leaves can be pulled off.</summary>
public sealed class LettuceComponent : ComponentBehaviour
{
    [Persistent]
    public ReactiveValue<bool> IsSelected { get; } = new();

    /// <summary>Authored. No rule reads it.</summary>
    [Persistent]
    public Color HighlightColor = Color.White;

    /// <summary>Those still on the head.</summary>
    [Persistent]
    public List<Transform> Leaves = [];

    /// <summary>How hard a leaf must be pulled.</summary>
    [Persistent]
    public float PickForce = 100;

    /// <summary>How far the head turns when a leaf has gone.</summary>
    [Persistent]
    public float RotateDegree = 72;
}
