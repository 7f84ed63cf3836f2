/*
 * Checks that touching things which have no task at the moment still gives an answer: one sound
 * per tap and a wobble that ends in the old shape. The tests play the game up to a certain step,
 * go from viewpoint to viewpoint and hand a screen place and the name of the expected object to a
 * shared assertion. That assertion resets the sound counter which the constructor's listener
 * raises.
 */
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Game.Flow.Stages;
using Saucepan.Play.Inventory;
using Saucepan.Play.Kitchen;
using Saucepan.Play.Recipes;
using Saucepan.Play.Wandering;
using static Saucepan.Game.Presentation.Viewpoints.CameraTargetTag;

namespace Saucepan.Play.Interaction;

public sealed class TouchAnswerTests : IDisposable
{
    private readonly Playthrough play = new();
    private int answers;

    public TouchAnswerTests() =>
        play.World.Sounds.Posted += (name, _, _) => answers += name.StartsWith("touch/") ? 1 : 0;

    public void Dispose() => play.Dispose();

    [Fact]
    public void What_no_rule_listens_to_sounds_once_wobbles_and_gets_its_shape_back()
    {
        play.ComeIn();
        play.Order("Salad");
        play.Child.WaitUntil(() => play.Position().Step == Step.Step1, "the recipe");
        play.FinishStage();
        play.FinishStage();
        play.WaitAtRest();

        play.Fetch("Tomato");
        AssertAnswers(PlaceOf("MokuPad"), "MokuPad");
        AssertAnswers(PlaceOf("Tray2"), "Tray2");
        play.GoTo(Oven);
        AssertAnswers((PlaceOf("Case/Button") + PlaceOf("Case/Lamp")) / 2, "Oven/Case");
        play.GoTo(Barbecue);
        AssertAnswers(PlaceOf("LeverMount/Lever") + new Vector2(200, 0), "Barbecue/Embers");
        play.GoTo(Sink);
        AssertAnswers(new(290, 650), "Sink/Soap");
        AssertAnswers(new(640, 240), "Strainer");
        play.GoTo(Overview);
        play.GoOn();
        play.WaitAt(Recipe);
        AssertAnswers(PlaceOf("Bowl/Container/Food"), "Food/LeafPiece");

        // The last assertion left the counter at 2, so it has to be cleared before silence can be
        // checked.
        answers = 0;
        play.TapTray(1);
        Assert.Equal(0, answers);
    }

    [Fact]
    public void The_tap_at_the_sink_answers()
    {
        play.ComeIn();
        play.Order("Pasta");
        play.Child.WaitUntil(() => play.Position().Step == Step.Step1, "the recipe");
        play.FinishStage();
        play.WaitAt(Sink);
        AssertAnswers(PlaceOf("Tap/Touch"), "Sink/Tap");
    }

    /// <summary>
    /// A wobble may show in the scale or in the renderer's distortion, so both are compared.
    /// Without a renderer the second part is null and the scale alone decides.
    /// </summary>
    private static (Vector3, Matrix4x4?) ShapeOf(SceneObject thing) =>
        (thing.Transform.LocalScale, thing.Get<Renderer>()?.Distortion);

    private Vector2 PlaceOf(string name)
    {
        play.Child.Wait(1);
        return play.Child.PlaceOf(name, mustBeOnTop: false);
    }

    private void AssertAnswers(Vector2 place, string wobbling)
    {
        var thing = play.Find(wobbling);
        // The shape is taken before the first tap. Comparing with it at the end shows that the
        // second tap, made in mid-wobble, did not turn a distorted shape into the new resting one.
        var rest = ShapeOf(thing);
        answers = 0;
        play.Child.Tap(place);
        play.Picture(wobbling.Replace('/', '-'));
        Assert.NotEqual(rest, ShapeOf(thing));
        // In the middle of the wobble.
        play.Child.Tap(place);
        play.Child.Wait(.5);
        // Two taps must give exactly two sounds. The name stands on both sides merely so that a
        // failure says which object it was.
        Assert.Equal((wobbling, 2, rest), (wobbling, answers, ShapeOf(thing)));
    }
}
