using Saucepan.Engine.Objects;
using Saucepan.Engine.Ticks;

namespace Saucepan.Engine.Navigation;

/// <summary>A circle on the floor that agents keep out of.</summary>
public abstract class NavigationBody : Component
{
    private protected static readonly PerWorld<List<NavigationBody>> All = new(static () => []);

    [Persistent]
    public float Radius { get; set; } = .25f;

    protected override void OnEnable() => All.Value.Add(this);

    protected override void OnDisable() => All.Value.Remove(this);
}

/// <summary>Stands on the floor without being cut out of it, so it may come, go and move. Agents walk round it.</summary>
public sealed class NavigationObstacle : NavigationBody;
