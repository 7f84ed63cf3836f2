/*
 * Gives any object a row of three stars and the animator that shows as many as are awarded. Build
 * lets the caller make the stars, renames them to the names in Joints, and adds the shared
 * controller. The controller follows an integer, Stars: it has a resting state for each count and
 * a Gain state that plays the arrival of the newest star. Showing makes the clips for both.
 */
using Orrin.Scene;
using Saucepan.Engine.Animation;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Tweens;
using Saucepan.Game.Dining.Rewards;
using Saucepan.Game.Dining.Stars;

namespace Saucepan.Content.Dining.Rewards;

/// <summary>Three stars, of which the awarded ones show. A new one springs into its place.</summary>
internal static class StarDisplay
{
    private static readonly string[] Joints = ["Star1", "Star2", "Star3"];

    private static readonly AnimatorController Controller = MakeController();

    /// <param name="addStar">Makes the star with this index, from the left, below the display.</param>
    public static void Build(
        SceneObject display,
        AwardProgress trigger,
        Func<int, SceneObject> addStar
    )
    {
        // Whatever name the caller gave is replaced, since the clips find the stars by these
        // names.
        for (var i = 0; i < Joints.Length; i++)
            addStar(i).Name = Joints[i];
        display.Add(new Animator { Controller = Controller });
        display.Add(new AwardStarComponent { FXTrigger = trigger });
        display.Add<EntityBehaviour>();
    }

    private static AnimatorController MakeController()
    {
        var controller = new AnimatorController("Stars");
        var stars = controller.Int("Stars");
        var layer = controller.Layer("Base Layer");
        // The position of a name in AwardStars.Names is taken as its number of stars, so that list
        // must start with none and go up by one.
        var resting = AwardStars
            .Names.Select((name, count) => layer.State(name, Showing(count, 0)))
            .ToArray();
        for (var count = 0; count < resting.Length; count++)
        {
            // Each Gain state is entered from the resting states of other counts, then passes to
            // its own. Going from 1 to 2 plays Gain2 and rests at 2. Transitions start from
            // resting states, so a change that comes during a gain waits until that has ended.
            var gain = layer.State($"Gain{count}", Showing(count, .7f));
            gain.To(resting[count]).Blending(0);
            foreach (var other in resting.Where(state => state != resting[count]))
                other.To(gain, stars.Is(count)).Blending(0);
        }
        return controller;
    }

    /// <param name="seconds">In which the last star settles.</param>
    private static Clip Showing(int count, float seconds) =>
        new Clip($"{count} stars", seconds).Pose(p =>
        {
            for (var i = 0; i < Joints.Length; i++)
            {
                // Just the newest star moves: with two awarded, index 1 starts at 1.9 times its
                // size, turned by 40 degrees, and springs back to 1 and 0. Earlier stars stand
                // still, later ones have no size, and with a count of 0 no index matches.
                var swing = i == count - 1 ? 1 - Ease.OutElastic.At(p.Share) : 0;
                var size = i < count ? 1 + .9f * swing : 0;
                p.Scale(Joints[i], size, size, size);
                p.Turn(Joints[i], 0, 0, 40 * swing);
            }
        });
}
