/*
 * Puts guests into a running game and checks what their animator controllers make of the
 * parameters that rules set. Each test gets an animator from Invite, sets parameters, lets the
 * host's time run and then reads states through Posture or transforms of joints. A parameter shows
 * its effect only once the host has ticked, so the waits between setting and asserting are part of
 * each test. All guests live in the one host that the test instance owns.
 */
using Saucepan.Content.Models.Characters;
using Saucepan.Engine.Animation;
using Saucepan.Engine.Hosting;
using Saucepan.Game;
using Saucepan.Game.Presentation.Animation;

namespace Saucepan.Content.Tests.Animators;

public sealed class GuestAnimatorTests : IDisposable
{
    /// <summary>
    /// xUnit builds a new instance for each test and each row of a theory, so no guest or parameter
    /// carries over from one to the next.
    /// </summary>
    private readonly GameHost host = new(start: world =>
    {
        GameStart.Run(world, AllContent.Register);
    });

    public void Dispose() => host.Dispose();

    [Fact]
    public void A_guest_goes_through_a_whole_visit_with_one_controller()
    {
        var guest = Invite("Pim", "Main");
        Assert.Equal("Idle None None", Posture(guest));

        guest.SetBool(AnimatorParameters.Walking, true);
        host.RunFor(0.5);
        Assert.Equal("Idle Walk None", Posture(guest));

        // The wait has to outlast the sitting down: a state that Posture doesn't know, such as
        // Sit, would read as "?".
        guest.SetBool(AnimatorParameters.Walking, false);
        guest.SetBool(AnimatorParameters.Sitting, true);
        host.RunFor(1.2);
        Assert.Equal("SitIdle None None", Posture(guest));

        // Spin plays in the Body layer while the base layer stays in SitIdle. Two ticks catch it
        // while it runs, and the two seconds after the check give it time to end before eating
        // needs the same layer.
        guest.SetInt(AnimatorParameters.RandomReaction, 0);
        host.Tick(2);
        Assert.Equal("SitIdle None Spin", Posture(guest));
        host.RunFor(2);

        guest.SetBool(AnimatorParameters.FollowFood, true);
        guest.SetBool(AnimatorParameters.CatchFood, true);
        host.RunFor(1);
        Assert.Equal("Follow None Chew", Posture(guest));

        // Both are set before time runs on, so the level of -2 is already there when swallowing
        // leads to a reaction, here Dislike.
        guest.SetInt(AnimatorParameters.CurrentAffectionLevel, -2);
        guest.SetBool(AnimatorParameters.Swallow, true);
        host.RunFor(0.9);
        Assert.Equal("Follow None Dislike", Posture(guest));

        // Only the three flags are cleared. The three seconds must suffice to leave the food,
        // stand up and come back to Idle by the controller's own transitions.
        guest.SetBool(AnimatorParameters.CatchFood, false);
        guest.SetBool(AnimatorParameters.FollowFood, false);
        guest.SetBool(AnimatorParameters.Sitting, false);
        host.RunFor(3);
        Assert.Equal("Idle None None", Posture(guest));
    }

    [Fact]
    public void Eyes_and_head_follow_the_spoon()
    {
        var guest = Invite("Lulo", "Main");
        guest.SetBool(AnimatorParameters.FollowFood, true);
        var eye = guest.SceneObject.FindDeep("LeftEye")!.Transform;
        var head = guest.SceneObject.FindDeep("Head")!.Transform;

        (float Eye, float Head) Look(float x)
        {
            // A second gives the joints time to arrive. The eye is read as a shift within its
            // parent, the head as the direction it faces.
            guest.SetFloat(AnimatorParameters.NeckX, x);
            host.RunFor(1);
            return (eye.LocalPosition.X, head.Forward.X);
        }

        // The calls run from left to right on the same guest, so the second look starts from the
        // first one's pose. A positive NeckX has to give the smaller x for both joints.
        var (right, left) = (Look(1), Look(-1));
        Assert.True(right.Eye < left.Eye - 0.01f, $"{right} {left}");
        Assert.True(right.Head < left.Head - 0.5f, $"{right} {left}");
    }

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void Sitting_down_brings_a_guest_onto_the_chair_and_standing_up_back(int seat)
    {
        var guest = Invite("Quessa", "Main");
        // The asserts read the guest's own position, so the clips' movement has to arrive there
        // and not just in the joints.
        guest.Travels = true;
        guest.SetInt(AnimatorParameters.SeatPosition, seat);

        guest.SetBool(AnimatorParameters.Sitting, true);
        host.RunFor(1.2);
        // Both seats are expected at the same x. After standing up the whole distance from the
        // origin is checked, so no drift may remain on any axis.
        Assert.Equal(0.42f, guest.Transform.Position.X, 1e-3);
        guest.SetBool(AnimatorParameters.Sitting, false);
        host.RunFor(1.2);

        Assert.Equal(0, guest.Transform.Position.Length(), 1e-3);
    }

    [Fact]
    public void Everybody_has_the_states_that_the_game_plays_and_waits_for()
    {
        // Full paths, from the layer through any groups down to the state. Play gets just their
        // hashes, so a renamed state shows up here.
        string[] states =
        [
            "Base Layer.Follow",
            "Base Layer.Sit",
            "Base Layer.SitIdle",
            "Base Layer.Stand",
            "Movement.Walk",
            "Neck.Follow.Food",
            "Neck.Follow.Drink",
            "Body.None",
            "Body.Eat.EmptyEntry",
            "Body.Eat.Catch.Eat",
            "Body.Eat.Catch.Drink",
            "Body.Eat.Consume.Chew",
            "Body.Eat.Consume.Drink",
            "Body.Eat.Swallow",
            "Body.Eat.EatBlendTree",
            "Body.AfterMeal.Pay",
            "Body.Knock",
            "Body.ChooseIngredients.Shrug",
        ];
        foreach (var character in Cast.Everyone.Where(c => c.Name != "Moku"))
        {
            var guest = Invite(character.Name, "Main");
            foreach (var state in states)
            {
                // One tick makes the state current; with more time a transition could leave it
                // again. Any layer may hold it, so all of them are asked.
                guest.Play(Animator.Hash(state));
                host.Tick();
                Assert.True(
                    Enumerable.Range(0, guest.LayerCount).Any(i => guest.CurrentState(i).Is(state)),
                    $"{character.Name} has no {state}"
                );
            }
        }
    }

    /// <summary>
    /// The name and kind together pick the controller: "Pim" and "Main" load
    /// RuntimeControllers/PimMainAnimator. The tick at the end lets the animator enter its first
    /// states before a test sets parameters.
    /// </summary>
    private Animator Invite(string name, string kind)
    {
        var guest = host.World.Scenes.Active.Add(Cast.Everyone.First(c => c.Name == name).Make());
        var animator = guest.Add(
            new Animator
            {
                Controller = host.World.Resources.Load<AnimatorController>(
                    $"RuntimeControllers/{name}{kind}Animator"
                ),
            }
        );
        host.Tick();
        return animator;
    }

    /// <summary>
    /// Gives one word each for the base layer, Movement and Body, in this order, as in "SitIdle
    /// None Spin". A layer in a state outside the known names gives "?".
    /// </summary>
    private static string Posture(Animator guest)
    {
        string[] known = ["None", "Idle", "Walk", "SitIdle", "Follow", "Spin", "Chew", "Dislike"];
        return string.Join(
            ' ',
            new[] { "Base Layer", "Movement", "Body" }.Select(layer =>
                known.FirstOrDefault(guest.GetCurrentAnimatorStateInfo(layer).Is, "?")
            )
        );
    }
}
