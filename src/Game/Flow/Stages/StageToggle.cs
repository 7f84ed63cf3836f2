using Saucepan.Engine.Objects;
using Saucepan.Engine.Values;

namespace Saucepan.Game.Flow.Stages;

/// <summary>The switch of a panel, button or tool that belongs to some stages only; found by its object's path.</summary>
public sealed class StageToggle : ComponentBehaviour
{
    [Persistent]
    public readonly ReactiveValue<bool> isOn = new();

    /// <summary>Toggles of one group go off when another of them goes on.</summary>
    [Persistent]
    public StageToggleGroup? group;

    public bool IsOn
    {
        get => isOn.Value;
        set => isOn.Value = value;
    }

    /// <summary>Makes it a one-shot: whenever it is switched on the action runs, and a tick later it is off again.</summary>
    public IDisposable OnTriggered(Action action) =>
        isOn.Where(static on => on).Do(_ => action()).DelayFrame(1).Subscribe(_ => IsOn = false);

    /// <summary>The transform that many levels up; 0 is the toggle's own.</summary>
    public Transform? GetParent(int count)
    {
        var at = Transform;
        for (; count > 0 && at != null; count--)
            at = at.Parent;
        return at;
    }
}

public sealed class StageToggleGroup : ComponentBehaviour
{
    public readonly ReactiveCollection<StageToggle> collection = [];
}
