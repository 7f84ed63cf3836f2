/*
 * Taps the buttons of the animators sample and checks both sides of each: the parameter that the
 * animator holds, and what can be seen of it in the pinwheel's transforms. The presses build on
 * each other, so the speed set early is still expected after the hiding.
 */
using Saucepan.Engine.Animation;
using Saucepan.Engine.Particles;
using Saucepan.Engine.Ui;

namespace Saucepan.Play.Toolbox;

public sealed class AnimatorsSampleTests
{
    [Fact]
    public void The_buttons_steer_the_pinwheel_and_its_tricks_take_turns()
    {
        using var play = new SingleScene("Samples/Animators");
        var (toy, stem) = (play.Find("Pinwheel"), play.Find("Stem").Transform);
        var status = play.Find("Status").Get<Text>()!;
        (string Button, string Parameter, float Value)[] presses =
        [
            ("Stop", "Turning", 0),
            ("Start", "Turning", 1),
            ("Lean", "Lean", 1),
            ("Upright", "Lean", 0),
            ("Fast", "Speed", 3),
            ("Lean", "Lean", 1),
            ("Lean", "Lean", -1),
        ];
        // Lean changes sides when it is pressed again: after Upright it gives 1, and the next
        // press -1.
        foreach (var (button, parameter, value) in presses)
        {
            play.Child.Tap(button);
            Assert.Equal(value, Read(parameter));
        }
        play.Child.Wait(.3);
        play.Picture("leaning");
        // Below .95 the stem leans by more than 18 degrees, while the tag on it must stay upright.
        Assert.True(stem.Up.Y < .95f);
        Assert.Equal(1, play.Find("Tag").Transform.Up.Y, .001);

        // The second Hide brings the pinwheel back. Slow was tapped while it was hidden and has no
        // effect, so the 3 from Fast remains.
        foreach (var button in (string[])["Hide", "Slow", "Hide"])
            play.Child.Tap(button);
        Assert.Equal(3, Read("Speed"));

        for (var trick = 1; trick <= 2; trick++)
        {
            play.Child.Tap("Trick");
            play.Child.Wait(.8);
            play.Picture($"trick-{trick}");
            // The tricks alternate, and only the first stretches the stem.
            Assert.Equal(trick == 1, stem.LocalScale.Y > 1);
            Assert.True(play.Find("Confetti").Get<ParticleSystem>()!.ParticleCount > 0);
            play.Child.WaitUntil(
                () => status.Content == $"Tricks with confetti: {trick}",
                "the trick's end"
            );
            play.Child.Wait(.3);
        }

        play.Child.Tap("Move");
        play.Child.WaitUntil(() => play.Find("Stand").Transform.Forward.X < -.6f, "the turn");
        play.Picture("moved");

        float Read(string parameter) => toy.Get<Animator>()!.GetFloat(Animator.Hash(parameter));
    }
}
