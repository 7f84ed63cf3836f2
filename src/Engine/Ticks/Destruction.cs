using Saucepan.Engine.Objects;

namespace Saucepan.Engine.Ticks;

/// <summary>What was marked goes together, late in the tick, so that nobody loses a neighbour half-way through.</summary>
public sealed class Destruction
{
    private readonly List<(object Thing, long Frame)> marked = [];

    internal void Mark(SceneObject thing, double delaySeconds) =>
        marked.Add((thing, World.Current.Clock.Frame + Clock.FramesIn(delaySeconds)));

    internal void Mark(Component component) => marked.Add((component, World.Current.Clock.Frame));

    internal void Run()
    {
        if (marked.Count == 0)
            return;
        var frame = World.Current.Clock.Frame;
        for (var i = 0; i < marked.Count; i++)
        {
            if (marked[i].Frame > frame)
                continue;
            if (marked[i].Thing is SceneObject thing)
                thing.DestroyNow();
            else if (marked[i].Thing is Component { IsGone: false } component)
                component.SceneObject.Remove(component);
        }
        marked.RemoveAll(entry => entry.Frame <= frame);
    }
}
