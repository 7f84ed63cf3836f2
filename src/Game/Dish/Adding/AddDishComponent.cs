using Saucepan.Engine.Objects;
using Saucepan.Engine.Values;
using Saucepan.Game.Interaction.Anchors;

namespace Saucepan.Game.Dish.Adding;

/// <summary>Its toggle makes what lies on a dishware the dish's ingredients, and springs back.</summary>
public sealed class AddDishComponent : ComponentBehaviour
{
    /// <summary>Where the dish's own object is put. It must lie outside <see cref="Container"/>.</summary>
    [Persistent]
    public readonly ReactiveValue<Transform?> Target = new();

    /// <summary>Each of its children is an ingredient.</summary>
    [Persistent]
    public readonly ReactiveValue<Transform?> Container = new();

    /// <summary>Where ingredients are put that are somewhere else.</summary>
    [Persistent]
    public InputAnchorComponent? InputAnchor;

    [Persistent]
    public Vector3 Offset;
}
