/*
 * Holds four sauce bottles still over a dish, or over its cheese, and checks how wide their
 * puddles get. CookUpToCondiments brings the recipe to the condiments' stage first; then three
 * rounds use the four bottles at changing places, and WidthOf turns the dots of each into a width.
 * The widths are judged together at the end, when the pictures of all rounds are taken.
 */
using Saucepan.Engine.Objects;
using Saucepan.Engine.Particles;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Fluids.Dots;
using Saucepan.Play.Inventory;
using Saucepan.Play.Kitchen;
using Saucepan.Play.Recipes;
using Saucepan.Play.Serving;

namespace Saucepan.Play.Condiments;

public sealed class PuddleTests : IDisposable
{
    private readonly Playthrough play = new();

    public PuddleTests() => play.ComeIn();

    public void Dispose() => play.Dispose();

    [Theory]
    [InlineData("Pasta")]
    [InlineData("Pizza")]
    [InlineData("Pizza", true)]
    [InlineData("Wok")]
    [InlineData("Salad")]
    [InlineData("Sandwich")]
    public void Each_bottle_that_is_held_still_leaves_a_puddle(string recipe, bool onCheese = false)
    {
        CookUpToCondiments(recipe);
        var cheese = play.World.Scenes.All<DropCover>().ToArray();
        List<(string Bottle, double Width)> puddles = [];
        for (var round = 0; round < 3; round++)
        {
            foreach (
                var (i, bottle) in (
                    (string[])["Ketchup", "Mustard", "Mayonnaise", "Dressing"]
                ).Index()
            )
            {
                // The bottles stand a quarter turn apart, and each round moves them on by half a
                // radian and 1 cm inwards. In round 0 the first bottle gets the angle 0.5, thus
                // about 4.4 cm to the right and 2.4 cm towards the child.
                var (sin, cos) = MathF.SinCos((i * MathF.PI + round + 1) / 2);
                var at = onCheese
                    ? play.Child.PlaceOf(cheese[round * 4 + i].Transform.Position)
                    : play.OnDish(cos * (5 - round), sin * (5 - round));
                play.Season(bottle, at, 3);
                puddles.Add((bottle, WidthOf(play.Dots(bottle))));
            }
            play.Picture($"{recipe}{(onCheese ? "-cheese" : "")}-{round}");
            // Otherwise the next round would measure the old dots of the same bottle too.
            Array.ForEach(play.Dots(), static dot => dot.SceneObject.Destroy());
            play.Child.Wait(1);
        }
        Assert.All(puddles, puddle => Assert.InRange(puddle.Width, 2.8, 4.5));
    }

    /// <summary>In centimetres: that of a round puddle which covers as much, seen from above.</summary>
    private static double WidthOf(ParticleSystem[] dots)
    {
        HashSet<(int, int)> covered = [];
        foreach (var dot in dots)
        {
            var (middle, radius) = (
                dot.Transform.Position * 1000,
                dot.Particles[0].StartSize * 500
            );
            for (var x = (int)(middle.X - radius); x <= middle.X + radius; x++)
            for (var z = (int)(middle.Z - radius); z <= middle.Z + radius; z++)
                if (new Vector2(x - middle.X, z - middle.Z).Length() < radius)
                    covered.Add((x, z));
        }
        // An entry is a square millimetre, so the root is the radius in millimetres and a fifth of
        // it the diameter in centimetres: 962 entries give 17.5 and thus 3.5.
        return Math.Sqrt(covered.Count / Math.PI) / 5;
    }

    private void CookUpToCondiments(string recipe)
    {
        if (recipe == "Pasta")
        {
            play.Order(recipe);
            play.PourPasta("Penne", 40);
            play.BoilPasta();
            play.Press("NextButton");
            play.DrainPasta();
            play.WaitAtRest();
        }
        else
            play.OrderAndBegin(recipe);
        play.Press(OpenKitchenSteps.WaitingDish);
        if (recipe == "Wok")
            play.PlaceRice("WhiteRice");
        // The cheese must melt.
        while (recipe == "Pizza" && play.Position().Stage != Stage.Stage3)
            play.GoOn();
        play.SkipToCondiments();
    }
}
