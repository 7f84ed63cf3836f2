using Saucepan.Engine.Objects;

namespace Saucepan.Game.Flow.Stages;

/// <summary>All toggles, found by the path of their objects.</summary>
public sealed class StageToggleEntities : Group
{
    public override void Initialize(IEventSystem eventSystem, IPoolManager poolManager)
    {
        Components = [typeof(StageToggle)];
        base.Initialize(eventSystem, poolManager);
    }

    /// <summary>The first toggle there is now whose object path ends with the name.</summary>
    public StageToggle? GetStageToggle(string? name)
    {
        if (string.IsNullOrEmpty(name))
            return null;
        var path = ObjectPath.Of(name);
        foreach (var entity in Entities)
            if (entity.GetComponent<StageToggle>().OrNull() is { } toggle && path.Matches(toggle))
                return toggle;
        return null;
    }

    /// <summary>
    /// Every toggle that matches, those of scenes still to come included; or just the first one, and then the end.
    /// </summary>
    public Observable<StageToggle> GetStageToggleAsync(string? name, bool firstOrDefault)
    {
        if (string.IsNullOrEmpty(name))
            return Observable.Empty<StageToggle>();
        var path = ObjectPath.Of(name);
        var matches = this.OnAdd()
            .Select(static entity => entity.GetComponent<StageToggle>())
            .Where(toggle => toggle.IsAlive() && path.Matches(toggle, path.NamesParent))
            .Select(static toggle => toggle!);
        return firstOrDefault ? matches.Take(1) : matches;
    }
}
