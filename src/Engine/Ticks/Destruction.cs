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
        if (marked.Count > 0)
            DestroyDue();
    }

    // Apart from the check above, which must not pay for the closure below in every tick.
    private void DestroyDue()
    {
        var frame = World.Current.Clock.Frame;
        var kept = 0;
        // What goes may take others with it: they join the line behind.
        for (var i = 0; i < marked.Count; i++)
        {
            if (marked[i].Frame > frame)
            {
                // It may have gone with its scene before its time.
                if (marked[i].Thing is SceneObject { IsGone: false })
                    marked[kept++] = marked[i];
            }
            else if (marked[i].Thing is SceneObject thing)
                thing.DestroyNow();
            else if (marked[i].Thing is Component { IsGone: false } component)
                component.SceneObject.Remove(component);
        }
        marked.RemoveRange(kept, marked.Count - kept);
    }
}
