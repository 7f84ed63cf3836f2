/*
 * Adds the states for a guest who watches the child at the fridge and reacts to each food. Crane
 * loops while "WatchingFridge" is on, and "ReactingToSelection" leads from it or from None into a
 * nested group that picks one of three faces by the current affection level. A face returns to
 * None, from where Crane resumes if the guest still watches. The clips below are poses computed
 * from the time or share of the clip.
 */
using Saucepan.Content.Animators.Guests.Manners;
using Saucepan.Content.Models.Characters;
using Saucepan.Engine.Animation;
using static Saucepan.Content.Animators.Guests.Poses;
using static Saucepan.Content.Animators.Rhythm;

namespace Saucepan.Content.Animators.Guests;

/// <summary>The body layer while the child takes food out of the fridge. It is seen small, so everything is large.</summary>
internal static class FridgeStates
{
    public static void Add(AnimatorController guest, StateMachine body, State none, Manner manner)
    {
        var watches = guest.Bool("WatchingFridge");
        var reacts = guest.Bool("ReactingToSelection");
        // Looked up, not declared: EatingStates.Add must have run on this guest, or First throws.
        var affection = guest.Parameters.First(static p => p.Name == "CurrentAffectionLevel");
        var crane = body.State("WatchFridge", Crane(manner.Temper));
        var faces = body.Nested("ChooseIngredients").Told();
        var shrug = faces.State("Shrug", Shrug());
        var delight = faces.State("Delight", Delight(manner));
        var disgust = faces.State("Disgust", Disgust(manner));
        // Shrug has no condition and is left for a level of 0. The bounds are lower than at the
        // table, where a level of 1 is only Fine but here already brings Delight.
        faces.Begin(delight, affection.Above(0));
        faces.Begin(disgust, affection.Below(0));

        // Added before Crane, so that a guest with both flags on reacts first.
        none.To(faces, reacts.IsOn);
        none.To(crane, watches.IsOn).Blending(.4f);
        crane.To(faces, reacts.IsOn);
        crane.To(none, watches.IsOff).Blending(.3f);
        foreach (var face in new[] { shrug, delight, disgust })
        {
            // The next food doesn't wait for this face to end.
            face.To(none, reacts.IsOn).After(.1f);
            // Without new food the face plays to its end. The .1 above is a share of the clip, .18
            // seconds for one of 1.8, and the flag must be off by then or the face cuts itself
            // short.
            face.To(none);
        }
    }

    /// <summary>A long neck and wide eyes, this way and that: what is in there?</summary>
    private static Clip Crane(Temper temper) =>
        new Clip("Crane", 4 / temper.Tempo, loops: true).Pose(p =>
        {
            var side = Swing(p.Share);
            FaceChild(p, 1);
            p.Turn("Body", 5, 0, 6 * side);
            // The body stretches and the head shrinks against it: 1.1 * .92 = 1.012 and .97 * 1.03
            // = .999, so a head that inherits the body's scale keeps its size.
            p.Scale("Body", .97f, 1.1f, .97f);
            p.Scale("Head", 1.03f, .92f, 1.03f);
            p.Turn("Head", -8, -14 + 9 * side, -4 * side);
            p.Move("LeftEye", -.008f, .004f, 0);
            p.Move("RightEye", -.008f, .004f, 0);
            p.Brows(.8f);
            BothHands(p, -.12f, .12f, .14f, 1);
            Ears(p, back: -8, outwards: -8);
        });

    /// <summary>Arms up, eyes shut with joy.</summary>
    private static Clip Delight(Manner manner) =>
        new Clip("Delight", 1.8f)
            .Pose(p =>
            {
                var much = Hold(p.Share, 0, 1, .13f);
                // Fully turned from the start, not by "much": Crane faces the child in the same
                // way, so the guest doesn't turn away and back between the two.
                FaceChild(p, 1);
                p.Beam(much);
                p.Brows(much);
                p.OpenMouth(1.15f * much);
                p.Turn("Head", -7 * much, 0, 0);
                BothHands(p, .13f + .025f * Swing(p.Time, 3), .36f, .1f, much);
                // The sign carries the mood: Disgust passes the same amount negated.
                manner.Flourish(p, much);
            })
            .Says(.05f, "ooh");

    /// <summary>Head aslant, palms out, a straight mouth.</summary>
    private static Clip Shrug() =>
        new Clip("Shrug", 1.6f)
            .Pose(p =>
            {
                var much = Hold(p.Share, 0, 1, .16f);
                // Lies within the hold, so the hands are already out when they rise from .13 to
                // .19 and the head sinks.
                var lift = Bump(p.Share, .2f, .75f);
                FaceChild(p, 1);
                p.Turn("Head", 0, 0, 17 * much);
                p.Move("Head", 0, -.025f * lift, 0);
                p.Scale("Smile", 1, 1 - .8f * much, 1);
                p.Brows(much, worry: .6f * much);
                BothHands(p, .13f, .13f + .06f * lift, .1f, much);
            })
            .Says(.1f, "hmm");

    /// <summary>Tongue out, eyes pinched, hands pushing it away.</summary>
    private static Clip Disgust(Manner manner) =>
        new Clip("Disgust", 1.8f)
            .Pose(p =>
            {
                var much = Hold(p.Share, 0, 1, .13f);
                var no = Shake(p.Share, .1f, .95f, 3);
                FaceChild(p, 1);
                p.Blink(.6f * much);
                p.Brows(-.7f * much, worry: -much);
                Frown(p, much);
                p.StickOutTongue(much);
                p.Turn("Body", -8 * much, 0, 0);
                p.Turn("Head", 5 * much, 17 * no, 0);
                // The shake has opposite signs for the two hands: when "no" is 1, the left is at 0
                // and the right at -.06. One goes outwards as the other goes inwards, so both push
                // the same way.
                Reach(p, Left, -.03f + .03f * no, .19f, .22f, much);
                Reach(p, Right, -.03f - .03f * no, .19f, .22f, much);
                manner.Flourish(p, -much);
            })
            .Says(.05f, "ugh");
}
