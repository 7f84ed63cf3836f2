/*
 * Turns the contacts of the simulation into news of collisions that began, lasted or ended. Run
 * follows each step: it stamps the pairs it sees with the current turn, and a pair left with an
 * old stamp has ended. Tell then adds the pairs that last and hands out all the news gathered
 * since it was last called, so several runs may come before one Tell. Pairs at rest keep their
 * place without news.
 */
using Jitter2.Dynamics;
using Saucepan.Engine.Objects;

namespace Saucepan.Engine.Physics;

/// <summary>
/// Finds what watched bodies and colliders touch. It runs after every step, so that short bounces count.
/// </summary>
internal sealed class ContactPass(PhysicsWorld physics)
{
    private readonly List<Component> watched = [];
    /// <summary>
    /// Turn is the last run that saw the pair. Point is kept because an ended pair has no contact
    /// left to ask for one.
    /// </summary>
    private readonly Dictionary<
        (Collider Own, Collider Other),
        (int Turn, Vector3 Point)
    > touching = [];
    private readonly List<(Collider Own, Collider Other)> gone = [];
    private readonly List<(Collision Collision, Change Change)> news = [];
    private int turn;

    private enum Change
    {
        Entered,
        Stayed,
        Left,
    }

    public Reports<Collision> Watch(Component component)
    {
        watched.Add(component);
        return new();
    }

    public void Run()
    {
        if (watched.Count == 0)
            return;
        turn++;
        for (var i = 0; i < watched.Count; i++)
            if (FrameOf(watched[i]) is { IsRemoved: false } frame)
                Look(frame, watched[i] as Collider);
        gone.Clear();
        // Sleepers are spared: a missing stamp ends a pair only if at least one side is awake.
        foreach (var (pair, seen) in touching)
            if (seen.Turn != turn && !BothSleep(pair))
                gone.Add(pair);
        foreach (var pair in gone)
        {
            touching.Remove(pair, out var seen);
            news.Add((new(pair.Own, pair.Other, seen.Point), Change.Left));
        }
    }

    /// <summary>
    /// Lasting pairs are added here and not in Run, so they are told once however many steps went
    /// before. A pair that began in the latest run gets Entered first and then Stayed.
    /// </summary>
    public void Tell()
    {
        foreach (var (pair, seen) in touching)
            if (seen.Turn == turn && !BothSleep(pair))
                news.Add((new(pair.Own, pair.Other, seen.Point), Change.Stayed));
        for (var i = 0; i < news.Count; i++)
        {
            var (collision, change) = news[i];
            // Either side may have been switched off since the step; then even Left is not told.
            if (!collision.Own.IsActiveAndEnabled || !collision.Other.IsActiveAndEnabled)
                continue;
            Tell(collision.Own.WatchedContacts, collision, change);
            Tell(collision.Own.Body?.WatchedContacts, collision, change);
        }
        news.Clear();
        watched.RemoveAll(static component => component.IsGone);
    }

    /// <summary>
    /// Drops the pairs without telling Left. If they are seen touching later, they count as newly
    /// entered.
    /// </summary>
    public void Forget(Collider collider)
    {
        if (touching.Count == 0)
            return;
        gone.Clear();
        foreach (var pair in touching.Keys)
            if (pair.Own == collider || pair.Other == collider)
                gone.Add(pair);
        foreach (var pair in gone)
            touching.Remove(pair);
    }

    private void Look(BodyFrame frame, Collider? only)
    {
        foreach (var contact in frame.Rigid.Contacts)
        {
            ref var data = ref contact.Handle.Data;
            // The low bits are empty while a piece slides.
            if (data.UsageMask >> 4 == 0)
                continue;
            var first = physics.Colliders[data.Key.Key1];
            var second = physics.Colliders[data.Key.Key2];
            // Own is the side that belongs to the watched frame, whichever way round the
            // simulation stores the two.
            var (own, other) = first.Frame == frame ? (first, second) : (second, first);
            if (only != null && own != only)
                continue;
            Meet(own, other, Point(contact));
        }
    }

    private void Meet(Collider own, Collider other, Vector3 point)
    {
        var pair = (own, other);
        // A collider and its body may both be watched and bring the same pair twice in a run; only
        // the first time makes news.
        if (!touching.ContainsKey(pair))
            news.Add((new(own, other, point), Change.Entered));
        touching[pair] = (turn, point);
    }

    /// <summary>
    /// Takes the first of up to four contact points whose bit is set, after the same shift as in
    /// Look. The point is relative to the first body, so its position is added before going back to
    /// world units.
    /// </summary>
    private static Vector3 Point(Arbiter contact)
    {
        ref var data = ref contact.Handle.Data;
        var solved = data.UsageMask >> 4;
        var relative =
            (solved & ContactData.MaskContact0) != 0 ? data.Contact0.RelativePosition1
            : (solved & ContactData.MaskContact1) != 0 ? data.Contact1.RelativePosition1
            : (solved & ContactData.MaskContact2) != 0 ? data.Contact2.RelativePosition1
            : data.Contact3.RelativePosition1;
        return (Vector3)(contact.Body1.Position + relative) / PhysicsWorld.Scale;
    }

    private void Tell(Reports<Collision>? reports, in Collision collision, Change change)
    {
        if (reports != null)
            physics.Tell(
                change switch
                {
                    Change.Entered => reports.Entered,
                    Change.Stayed => reports.Stayed,
                    _ => reports.Left,
                },
                collision
            );
    }

    /// <summary>
    /// A collider without a frame counts as asleep.
    /// </summary>
    private static bool BothSleep((Collider Own, Collider Other) pair) =>
        pair.Own.Frame is not { IsAwake: true } && pair.Other.Frame is not { IsAwake: true };

    private static BodyFrame? FrameOf(Component component) =>
        component is Collider collider ? collider.Frame
        : component is Body { IsActiveAndEnabled: true } body ? body.Frame
        : null;
}
