/*
 * Plays the pasta recipe from the closed package to the fed guest, and checks physics, sounds,
 * hints and drawing costs on the way. The first test goes slowly through each stage with Penne,
 * the second hurries the other kinds through, and the third provokes mishaps and then uses the
 * same pot for a potato. The touches come mostly from PastaSteps, and the tests measure the world
 * between them. A last test needs no game and checks the meshes of the pieces alone.
 */
using Orrin;
using R3;
using Saucepan.Content.Models.Foods;
using Saucepan.Content.Models.Kit;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Particles;
using Saucepan.Engine.Physics;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Heat;
using Saucepan.Game.Interaction.Absorbing;
using Saucepan.Game.Interaction.Food;
using Saucepan.Game.Presentation.Viewpoints;
using Saucepan.Game.Recipes.Pasta;
using Saucepan.Play.Condiments;
using Saucepan.Play.Dining;
using Saucepan.Play.Heat;
using Saucepan.Play.Inventory;
using Saucepan.Play.Kitchen;
using Saucepan.Play.Serving;

namespace Saucepan.Play.Recipes;

public sealed class PastaTests : IDisposable
{
    /// <summary>
    /// xUnit makes a new instance for each test, so each test has a game of its own and Dispose
    /// ends it.
    /// </summary>
    private readonly Playthrough play = new();

    public void Dispose() => play.Dispose();

    /// <summary>
    /// The second argument of a figure is the name of a Stretch in the test. Renaming one without
    /// the other would part the limit from what it measures.
    /// </summary>
    [Fact]
    [Figure("boil-tick", "boiling", Measure.MedianTick, atMost: 4)]
    [Figure("drain-tick", "draining", Measure.MedianTick, atMost: 8)]
    [Figure("pasta-triangles", "stove", Measure.Triangles, atMost: 150_000)]
    [Figure("pasta-draw-calls", "stove", Measure.DrawCalls, atMost: 200)]
    public void Penne_are_poured_boiled_stirred_drained_and_served_with_sauce()
    {
        // Listens before the child comes in and collects names for the whole play. It is a set, so
        // repeated sounds count once.
        HashSet<string> heard = [];
        play.World.Sounds.Posted += (name, _, _) => heard.Add(name);
        play.ComeIn();
        play.Order("Pasta");
        play.WaitAt(CameraTargetTag.Stove);
        play.Child.Wait(3.4);
        Assert.True(Shows("PastaStep1Stage1Hint"));
        play.Picture("01-cold");

        play.HoldPackage("Penne");
        // Taken once the package has had time to open, so that only the shaking is timed. The 48
        // pieces have to take between 6 and 14 seconds of the game's clock.
        var start = play.World.Clock.Seconds;
        play.ShakeUntil(30);
        play.Picture("02-pouring");
        play.ShakeUntil(48);
        Assert.InRange(play.World.Clock.Seconds - start, 6, 14);
        // The package is still held here, and the camera therefore still at the pouring view.
        // Letting go is what sends it back to "Stove".
        play.Stretch("stove", () => play.Child.Wait(2.2));
        Assert.Equal("PastaStep1Stage1", View);
        play.Child.LetGo();
        play.Child.Wait(2);
        Assert.Equal("Stove", View);
        // All 48 pieces of the package are in the pot, so it doesn't return to the board.
        Assert.Null(play.Child.TryFind("Board/Penne"));
        var noodles = play.Noodles();
        Assert.Equal(48, noodles.Length);
        Assert.InRange(Depth(), .04f, .08f);
        play.Picture("03-raw");
        Assert.False(Shows("PastaStep1Stage1Hint"));

        // On the lowest setting used here the pasta must not be done after 10 seconds, but within
        // about 10 more. The knob goes to 3 only afterwards, for the look of the boiling.
        play.TurnKnobTo(1);
        play.Child.Wait(10);
        play.Picture("04-simmering");
        Assert.False(play.CanTouch("NextButton"));
        play.Child.WaitUntil(() => play.CanTouch("NextButton"), "the pasta to be done", 10);
        play.TurnKnobTo(3);
        play.Child.Wait(3);
        play.Stretch("boiling", () => play.Child.Wait(2));
        play.Picture("05-boiling");
        // Raw pieces lay 4 to 8 centimetres below the surface on average. Now at most 3.5 are
        // allowed, so they must have risen.
        Assert.InRange(Depth(), 0, .035f);

        Assert.True(Stir(turns: 2) > .05f);
        Assert.True(Stir(turns: -2) < -.05f);
        play.Picture("06-stirred");

        play.Stretch(
            "draining",
            () =>
            {
                play.Press("NextButton");
                var pot = play.OverPot();
                play.Picture("07-sink");
                play.Child.Hold(pot);
                // Four short pulls of 62 instead of one long one, so that a picture can be taken
                // at each angle. Together they reach 248 to the right.
                for (var step = 1; step <= 4; step++)
                {
                    play.Child.Carry(pot + new Vector2(62 * step, 0), .35);
                    play.Picture($"08-tipping-{step}");
                }
                play.Child.WaitUntil(() => play.Position().Step == Step.Step2, "the empty pot", 5);
                play.Child.LetGo();
            }
        );
        play.WaitAtRest();
        play.Child.Wait(1);
        // Up to three of the 48 pieces may get lost in draining, and the same margin holds for the
        // served dish.
        Assert.InRange(play.Vessel(AbsorbType.Strainer).Count, 45, 48);

        play.Press(OpenKitchenSteps.WaitingDish);
        play.Child.Wait(.8);
        play.Picture("09-plating");
        play.Child.Wait(2);
        play.Picture("10-plate");
        // Copies the positions before the spoon moves. Zip pairs them by index, which works
        // because noodles is a fixed array. At least 10 pieces must then have moved more than 1.5
        // centimetres.
        var before = noodles.Select(piece => piece.Transform.Position).ToArray();
        play.Child.Hold("PastaSpoon/Tip/Grip");
        play.Child.Carry(play.OnDish(4), .3);
        play.Child.CarryRound(play.OnDish(), 1);
        play.Picture("11-mixing");
        play.Child.LetGo();
        Assert.InRange(
            noodles
                .Zip(before)
                .Count(pair =>
                    Vector3.Distance(pair.First.Transform.Position, pair.Second) > .015f
                ),
            10,
            48
        );

        play.Press("NextButton");
        play.PourSauce("TomatoSauce", "12-sauce");
        play.Picture("13-coated");
        Assert.InRange(
            noodles.Count(piece => piece.GetInChildren<ParticleSystem>()?.Name == "TomatoSauceDot"),
            15,
            48
        );
        play.Press("NextButton");
        play.Child.Wait(1);
        play.Season("Basil", play.OnDish());
        // Stands beside the dish only for the comparing picture and is destroyed before serving.
        var menus = play.Make(
            "Meals/Pasta",
            play.Dishware().Transform.Position + new Vector3(.31f, 0, 0)
        );
        play.Child.Wait(.1);
        play.Picture("14-beside-the-menus");
        menus.Destroy();
        play.Press("Serving");
        play.Picture("15-served");
        // Intersecting with the poured pieces leaves the basil out of the count.
        Assert.InRange(play.Served().Intersect(noodles).Count(), 45, 48);
        Assert.Equal(4, play.Portions().Length);
        // The first set is the required one: each of these must have been heard, and other sounds
        // may be in heard as well.
        Assert.Superset(
            new HashSet<string>
            {
                "stove/pasta/pickPaper",
                "stove/pasta/rattle",
                "stove/pasta/drop",
                "sink/gush",
                "stove/pasta/drain",
                "preparationBoard/move/pasta",
                "preparationBoard/pour/TomatoSauce",
            },
            heard
        );
        play.FeedDish();
        play.WaitAt(CameraTargetTag.Table);
        play.Child.Wait(3);
        Assert.Empty(play.Noodles());

        // Positive when the pieces lie under the surface: a level of .10 and an average height of
        // .04 give .06. It needs noodles to be filled, as an average over nothing throws.
        float Depth() =>
            play.Water().LevelHeight - noodles.Average(piece => piece.Transform.Position.Y);
    }

    [Fact]
    [Figure("pasta-triangles-any-kind", "stove", Measure.Triangles, atMost: 150_000)]
    [Figure("pasta-draw-calls-any-kind", "stove", Measure.DrawCalls, atMost: 200)]
    public void Every_other_kind_reaches_the_guest_however_quickly_the_child_goes_on()
    {
        play.OpenRestaurant(stars: 3);
        foreach (
            var (kind, sauce) in new[]
            {
                ("Bows", "CheeseSauce"),
                ("Spirals", "Pesto"),
                ("Nests", "TomatoSauce"),
                ("Stars", null),
            }
        )
        {
            play.Order("Pasta");
            play.WaitAt(CameraTargetTag.Stove);
            // Only the first kind is poured after a pause. The others start as soon as the camera
            // is there, as a hasty child would.
            play.Child.Wait(kind == "Bows" ? 3.5 : 0);
            play.HoldPackage(kind);
            play.ShakeUntil(20);
            play.Picture($"{kind}-1-pouring");
            play.ShakeUntil(48);
            play.Stretch("stove", () => play.Child.Wait(2.2));
            play.Child.LetGo();
            play.BoilPasta();
            play.Picture($"{kind}-2-boiling");
            play.Press("NextButton");
            play.DrainPasta();
            play.WaitAtRest();
            play.Press(OpenKitchenSteps.WaitingDish);
            play.Press("NextButton");
            // Stars go without sauce, so the button is pressed twice in a row with no waiting
            // between.
            if (sauce != null)
            {
                play.Child.Wait(2);
                play.PourSauce(sauce, $"{kind}-3-sauce");
            }
            play.Press("NextButton");
            play.Press("Serving");
            play.Picture($"{kind}-4-served");
            Assert.InRange(play.Served().Count(piece => piece.Name == $"{kind}Piece"), 45, 48);
            play.FinishDish();
            play.WaitAt(CameraTargetTag.Table);
        }
    }

    [Fact]
    public void The_recipe_goes_on_after_every_mishap_and_leaves_a_full_pot_for_a_potato()
    {
        play.ComeIn();
        play.Order("Pasta");

        // Beside the pot the package stays shut. What falls past the rim goes back into it.
        play.HoldPackage("Penne", right: .25f);
        // Single also checks that just one such system runs. Its Count is used below as the number
        // of pieces left in the package.
        var spawner = play.World.Scenes.All<SpawnPastaSystem>().Single();
        play.Child.Shake(new(12, 40), 4);
        Assert.Empty(play.Noodles());
        play.Child.Carry(play.OverPot(.06f) + new Vector2(0, 50), .2);
        play.Child.Wait(.5);
        // Whether shaking throws one past the rim is chance, so the first is helped.
        using var helping = Observable
            .EveryUpdate()
            .Where(_ => play.Noodles().Length > 0)
            .Take(1)
            .Subscribe(_ => play.Noodles()[0].Transform.Position += new Vector3(0, 0, .3f));
        // Counts each piece reported as added. As at least one must go back, the pot has to end
        // with fewer: with 20 poured, 19 at most.
        var poured = 0;
        using var counting = play.Resolve<IEventSystem>()
            .OnEvent<PastaAddRecord>()
            .Subscribe(_ => poured++);
        play.Child.Shake(new(130, 0), 5);
        play.Child.LetGo();
        play.Child.Wait(2.6);
        Assert.InRange(play.Pot().Count, 1, poured - 1);
        Assert.Equal(play.Pot().Count, play.Noodles().Length);
        // Pieces are neither lost nor doubled: with 19 in the pot, 29 are left of the 48.
        Assert.Equal(48 - play.Pot().Count, spawner.Count.Value);

        // The number is the total in the pot and not what is added, hence the count of the Penne
        // plus five. The pot then holds two kinds.
        play.PourPasta("Bows", play.Pot().Count + 5);
        play.BoilPasta();
        Assert.Equal(
            ["BowsPiece", "PennePiece"],
            play.Noodles().Select(piece => piece.Name).Distinct().Order()
        );
        play.Press("NextButton");
        play.Child.Wait(2.7);
        Assert.True(Shows("PastaStep1Stage2Hint"));
        play.Picture("hint", WindowSize.Narrow);

        // Let go half-way, the pot swings back with its pasta and less water.
        var (full, pieces, pot) = (play.Water().Volume.Value, play.Pot().Count, play.OverPot());
        // A pull of 90 is well short of the 280 with which DrainPasta empties the pot.
        play.Child.Drag(pot, pot + new Vector2(90, 0));
        play.Child.Wait(1);
        Assert.Equal((0, pieces), (MathF.Round(play.Water().DipAngle.Value), play.Pot().Count));
        Assert.InRange(play.Water().Volume.Value, .1f * full, .9f * full);

        // Going back must undo the whole stage, with no pieces about, the water refilled and both
        // the count and the pool at 48 again.
        play.Press("Back");
        play.Child.Wait(1);
        Assert.Empty(play.Noodles());
        AssertPotIsFullOnBurner();
        Assert.Equal(48, spawner.Count.Value);
        Assert.Equal(
            48,
            spawner.Pool.Count(
                play.Find("Board/Penne")
                    .GetInChildren<PastaSelectorComponent>()!
                    .CurrentPackage.Value!.Pasta!
            )
        );
        play.Picture("again", WindowSize.Narrow, WindowSize.Wide);

        play.PourPasta("Penne", 1);
        play.Child.Wait(1);
        // One shake may drop several pieces, so the extras are destroyed. This one piece must then
        // last through boiling, draining and the potato's cooking to the final check.
        var single = play.Pot().Items[0];
        foreach (var extra in play.Noodles().Where(piece => piece != single))
            extra.Destroy();
        play.BoilPasta();
        play.Press("NextButton");
        play.DrainPasta();

        play.GoTo(CameraTargetTag.Stove);
        play.ChooseCookware(HeatType.Boil);
        AssertPotIsFullOnBurner();
        var potato = play.FillTray(1, "Potato")[0];
        play.TapTray(1);
        // The height just after the potato enters the pot. Once boiled it must float at least a
        // centimetre higher.
        var sunk = potato.Transform.Position.Y;
        play.TurnKnobTo(3);
        play.Child.WaitUntil(() => potato.Heat().BoiledPercent.Value == 1, "the potato", 10);
        play.Child.Wait(1);
        play.Picture("potato");
        Assert.True(potato.Transform.Position.Y > sunk + .01f);
        play.ChooseCookware(HeatType.Steam);
        play.TurnKnobTo(2);
        play.Child.Wait(2);
        play.Picture("steamer");
        play.GoTo(CameraTargetTag.Overview);

        // Leaves the dish and returns to it before the potato is added, so the drained piece has
        // to survive that too.
        foreach (var button in (string[])["WaitingDish", "Back", "WaitingDish"])
            play.Press(button);
        play.TapTray(1);
        potato = play.OutOfTray(1)[0];
        // A potato that has floated in the pot must have its full weight on the plate.
        Assert.Equal(1, potato.Get<GravityScaleComponent>()!.Scale.Value);
        foreach (var button in (string[])["NextButton", "NextButton", "Serving"])
            play.Press(button);
        Assert.Equal([single, potato], play.Served());

        // Compares with full, the volume read before the half-way tipping, so it can be called
        // only after that. The surface must also stand .122 above the burner, within 3
        // millimetres.
        void AssertPotIsFullOnBurner()
        {
            var (water, burner) = (play.Water(), play.Find("Burner").Transform.Position);
            Assert.Equal(full, water.Volume.Value, .0001f);
            Assert.Equal(burner.Y + .122f, water.Get<MeshRenderer>()!.Bounds.Max.Y, .003f);
            Assert.Equal(burner.X, water.Transform.Position.X, .001f);
        }
    }

    [Fact]
    public void Every_piece_is_a_closed_shape_of_at_most_a_thousand_triangles() =>
        Assert.All(
            [
                Noodles.Penne(),
                Noodles.Bow(),
                Noodles.Spiral(),
                Noodles.Nest(),
                Noodles.Star("FFFFFF"),
            ],
            shape =>
            {
                // Triangles holds three indices for each triangle, hence the division. At the
                // limit of 1000, a package of 48 pieces makes 48,000 triangles, well within the
                // 150,000 allowed at the stove.
                Assert.InRange(
                    new MeshBuilder("Piece").Add(shape).Build().Triangles.Length / 3,
                    1,
                    1000
                );
                // Inside out, it would be negative.
                Assert.InRange(shape.Volume * 1e6f, 2, 20);
            }
        );

    /// <summary>
    /// Judged by the size of the finger in the world, because the hint can be found even while it
    /// isn't showing.
    /// </summary>
    private bool Shows(string hint) => play.Find($"{hint}/Finger").Transform.LossyScale.X > .5f;

    private string View => play.Resolve<CameraEntities>().Rig!.CameraTarget.Value!.Name;

    /// <returns>How fast the pasta then goes round, in metres a second; counter-clockwise is positive.</returns>
    private float Stir(float turns)
    {
        // The fingers touch 7 centimetres to either side of the pot's middle, and the first then
        // circles it.
        play.Child.Hold(play.OverPot(.07f));
        play.Child.SecondFinger.Tap(play.OverPot(-.07f));
        play.Child.CarryRound(play.OverPot(), turns);
        var middle = play.Pot().Transform.Position;
        // Crosses the level direction from the middle to the piece with its velocity. A piece at
        // +X that moves at .1 towards -Z gives +.1. Movement straight in or out adds nothing. It
        // is read before the finger lets go, while the stirring still drives the pasta.
        var speed = play.Noodles()
            .Average(piece =>
                Vector3
                    .Cross(
                        Vector3.Normalize((piece.Transform.Position - middle) with { Y = 0 }),
                        piece.Get<Body>()!.Velocity
                    )
                    .Y
            );
        play.Child.LetGo();
        return speed;
    }
}
