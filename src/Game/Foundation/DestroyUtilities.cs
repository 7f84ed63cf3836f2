/*
 * Iterators that wait for the delay and then empty the caller's own lists from the front. Nothing
 * happens until something steps them, and a null list ends them at once.
 */
using System.Collections;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Ticks;

namespace Saucepan.Game.Foundation;

/// <summary>Destroys many things one by one, a tick each, so that nobody notices. The lists are empty at the end.</summary>
public static class DestroyUtilities
{
    public static IEnumerator Destroy(IList<SceneObject>? things, float delay)
    {
        if (things == null)
            yield break;
        yield return Wait.ForSeconds(delay);
        while (things.Count > 0)
        {
            // Entries that are already gone are removed without costing a tick.
            if (things[0].IsAlive())
            {
                things[0].Destroy();
                yield return null;
            }
            things.RemoveAt(0);
        }
    }

    public static IEnumerator Destroy(IList<IList<SceneObject>>? lists, float delay)
    {
        if (lists == null)
            yield break;
        yield return Wait.ForSeconds(delay);
        while (lists.Count > 0)
        {
            // Inner lists are dropped once they are empty, also without a tick.
            if (lists[0].Count == 0)
            {
                lists.RemoveAt(0);
                continue;
            }
            // Here an object that is already gone still takes its tick.
            lists[0][0].OrNull()?.Destroy();
            yield return null;
            lists[0].RemoveAt(0);
        }
    }
}
