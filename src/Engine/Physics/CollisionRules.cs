/*
 * Decides whether two solid colliders stop each other, from a symmetric table of layers and a set
 * of single pairs that are excepted. Triggers stop nobody, whatever the table says.
 */
namespace Saucepan.Engine.Physics;

/// <summary>Who bumps into whom.</summary>
internal sealed class CollisionRules
{
    /// <summary>
    /// One row of bits for each of 32 layers; bit b of row a must equal bit a of row b.
    /// </summary>
    private readonly uint[] table = Enumerable.Repeat(uint.MaxValue, 32).ToArray();
    private readonly HashSet<(Collider, Collider)> ignored = [];

    public bool LayersMeet(int a, int b) => (table[a] >> b & 1) != 0;

    /// <summary>True: that is new.</summary>
    public bool SetLayers(int a, int b, bool meet)
    {
        if (LayersMeet(a, b) == meet)
            return false;
        // The bit is known to differ, so flipping sets it. A layer paired with itself has one bit,
        // and a second flip would undo the first.
        table[a] ^= 1u << b;
        if (a != b)
            table[b] ^= 1u << a;
        return true;
    }

    public bool SetIgnored(Collider a, Collider b, bool ignore) =>
        ignore ? ignored.Add(Pair(a, b)) : ignored.Remove(Pair(a, b));

    public void Forget(Collider collider)
    {
        if (ignored.Count > 0)
            ignored.RemoveWhere(pair => pair.Item1 == collider || pair.Item2 == collider);
    }

    /// <summary>Whether two solid colliders stop each other.</summary>
    public bool Collide(Collider a, Collider b) =>
        !a.IsTrigger
        && !b.IsTrigger
        && LayersMeet(a.SceneObject.Layer, b.SceneObject.Layer)
        && (ignored.Count == 0 || !ignored.Contains(Pair(a, b)));

    /// <summary>
    /// Ordered by Id, so that both ways of naming a pair find the same entry.
    /// </summary>
    private static (Collider, Collider) Pair(Collider a, Collider b) =>
        a.Id < b.Id ? (a, b) : (b, a);
}
