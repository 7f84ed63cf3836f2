using Saucepan.Engine.Objects;

namespace Saucepan.Engine.Ticks;

/// <summary>
/// The components that run every tick, in the order in which they were enabled: updates from the next tick on, late
/// updates after the component's start.
/// </summary>
public sealed class Updates
{
    private readonly List<Component> starting = [];
    private readonly UpdateList<IUpdated> updated = new();
    private readonly UpdateList<ILateUpdated> late = new();

    internal void Add(Component component, bool needsStart)
    {
        if (needsStart)
            starting.Add(component);
        if (component is IUpdated each)
            updated.Add(each);
        if (component is ILateUpdated last)
            late.Add(last);
    }

    internal void Remove(Component component)
    {
        if (component is IUpdated each)
            updated.Remove(each);
        if (component is ILateUpdated last)
            late.Remove(last);
    }

    internal void Run() =>
        updated.Run(static item =>
        {
            if (((Component)item).IsDueForUpdates)
                item.OnUpdate();
        });

    internal void RunLate() => late.Run(static item => item.OnLateUpdate());

    internal void RunStarts()
    {
        // A start may enable more components, whose late updates would otherwise come before their own start.
        for (var i = 0; i < starting.Count; i++)
            starting[i].Start();
        starting.Clear();
    }
}
