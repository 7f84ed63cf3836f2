/*
 * Lays food on a full dish at chosen screen offsets and checks where it lies after one more piece
 * has been added and undone. LayOut opens the trays, sets the dish's middle and fills the list of
 * laid pieces; LayOneMore and the drags reckon from that middle, so LayOut has to run first.
 * Positions are compared by index with an earlier copy from Places. Distances are in world units,
 * offsets in screen units.
 */
using Saucepan.Engine.Objects;
using Saucepan.Play.Inventory;
using Saucepan.Play.Recipes;
using Saucepan.Play.Serving;
using static Saucepan.Play.Serving.ServingSteps;

namespace Saucepan.Play.Undo;

/// <summary>A full dish, on which food makes way for one more piece, which is then undone.</summary>
public sealed class UndoDishTests : IDisposable
{
    private readonly Playthrough play = new();
    private readonly List<SceneObject> laid = [];
    private Vector2 middle;

    public void Dispose() => play.Dispose();

    /// <param name="height">Of what the food lies on, from the foot of the dish.</param>
    [Theory]
    [InlineData("Pizza", .045f)]
    [InlineData("Pasta", .03f)]
    [InlineData("Wok", .03f)]
    [InlineData("Salad", .12f)]
    [InlineData("Sandwich", .05f)]
    public void What_made_way_glides_aside_and_back_to_where_it_lay(string recipe, float height)
    {
        LayOut(recipe, height, ("Fish", 0, -30), ("Eggplant", -40, 40), ("Corn", 30, 10));
        play.Picture($"{recipe}-1-laid");
        // Both lists start out equal, so the first tick is measured from the resting places.
        var (before, last, longestStep) = (Places(), Places(), 0f);
        // Hooked up before the extra piece is laid, so that the whole glide is seen tick by tick;
        // a jump would show as one long step.
        play.Ticked += () =>
        {
            var now = Places();
            longestStep = MathF.Max(longestStep, now.Zip(last, Vector3.Distance).Max());
            last = now;
        };
        LayOneMore("Potato", -90);
        play.Picture($"{recipe}-2-made-way");
        // The lower bound proves that something did make way; without it the return below could
        // pass with nothing moved.
        Assert.InRange(before.Zip(last, Vector3.Distance).Max(), .02f, .1f);
        Assert.InRange(longestStep, 0, .035f);
        play.Undo();
        play.Picture($"{recipe}-3-undone");
        Assert.All(before.Zip(last, Vector3.Distance), left => Assert.InRange(left, 0, .001f));
    }

    [Fact]
    public void What_goes_back_onto_a_high_heap_is_baked_with_the_pizza()
    {
        LayOut(
            "Pizza",
            .045f,
            ("Tomato", 20, 29),
            ("Carrot", 14, 7),
            ("Fish", 0, 8),
            ("Lettuce", 2, -39),
            ("Beef", -17, -20)
        );
        play.Undo();
        play.Picture("heap");
        play.Press("NextButton");
        play.Picture("oven");
        // Index 2 is the Fish, third in the list above; the undo takes back the Beef, which was
        // laid last.
        Assert.True(laid[2].ActiveInHierarchy);
    }

    [Fact]
    public void What_a_finger_has_moved_since_stays_there()
    {
        LayOut("Sandwich", .05f, ("Beef", 0, 0), ("Tomato", 0, 20), ("Carrot", 0, -50));
        var before = Places();
        LayOneMore("Egg", -100);
        play.Child.Drag(play.Child.PlaceOf(MiddleOf(laid[1])), middle + new Vector2(80, 60));
        play.Child.Wait(1);
        var moved = MiddleOf(laid[1]);
        play.Undo();
        play.Picture("moved");
        // The Tomato was dragged after the Egg came, so the undo leaves it, while the untouched
        // Carrot returns to its old place.
        Assert.InRange(Vector3.Distance(MiddleOf(laid[1]), moved), 0, .001f);
        Assert.InRange(Vector3.Distance(MiddleOf(laid[2]), before[2]), 0, .001f);
    }

    [Fact]
    public void What_finds_its_place_taken_goes_back_when_that_is_undone_too()
    {
        LayOut("Sandwich", .05f, ("Beef", 0, 0), ("Carrot", 0, -50), ("Potato", 40, 60));
        var before = Places();
        LayOneMore("Egg", -100);
        // The Potato is put 5 units from where the Carrot first lay, at -50, so the Carrot can't
        // return while the Potato is there.
        play.Child.Drag(play.Child.PlaceOf(MiddleOf(laid[2])), middle + new Vector2(0, -55));
        play.Child.Wait(1);
        play.Undo();
        play.Picture("taken-1");
        Assert.InRange(Vector3.Distance(MiddleOf(laid[1]), before[1]), .02f, .1f);
        // This takes the Potato away as well, which frees the place, and the Carrot goes home one
        // undo late.
        play.Undo();
        play.Picture("taken-2");
        Assert.InRange(Vector3.Distance(MiddleOf(laid[1]), before[1]), 0, .001f);
    }

    private void LayOut(string recipe, float height, params (string Food, float X, float Y)[] foods)
    {
        play.GoToTrays(recipe);
        middle = play.Child.PlaceOf(play.Dishware().Transform.Position + Vector3.UnitY * height);
        // Index counts from 0 and trays from 1, so the first food goes into tray 1. Tray 5 is used
        // by LayOneMore, so a test that calls it lays at most four foods here.
        foreach (var (i, (food, x, y)) in foods.Index())
        {
            laid.Add(play.FillTray(i + 1, food)[0]);
            play.CarryFromTray(i + 1, middle + new Vector2(x, y));
        }
    }

    private void LayOneMore(string food, float y)
    {
        play.FillTray(5, food);
        play.CarryFromTray(5, middle + new Vector2(0, y));
    }

    private List<Vector3> Places() => laid.ConvertAll(MiddleOf);
}
