using Saucepan.Engine.Objects;

namespace Saucepan.Game.Heat.Oven;

public sealed record OvenHeatingStarted;

/// <summary>The oven went off with these items inside.</summary>
public sealed class OvenHeatingCompleted(SceneObject[] items, float percent)
{
    public SceneObject[] Items { get; } = items;

    /// <summary>How much of the baking time had passed, from 0 to 1.</summary>
    public float Precent { get; } = Math.Clamp(percent, 0, 1);
}

public sealed record OvenOpenedEvent;

public sealed record OvenClosedEvent;

/// <param name="Intensity">The new level, from 0 to 3.</param>
public sealed record OvenButtonClickedEvent(int Intensity);
