using Orrin;
using Orrin.Scene;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Physics;
using Saucepan.Game.Dish;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Fluids.Liquids;
using Saucepan.Game.Fluids.Sauces;
using Saucepan.Game.Foundation.Layering;
using Saucepan.Game.Interaction.Absorbing;
using Saucepan.Game.Interaction.Touch;
using Saucepan.Game.Inventory;
using Saucepan.Game.Presentation.Effects;
using Saucepan.Game.Presentation.Viewpoints;
using Saucepan.Play.Dining;
using Saucepan.Play.Inventory;
using Saucepan.Play.Kitchen;
using Saucepan.Play.Recipes;

namespace Saucepan.Play.Serving;

/// <summary>How a dish is divided, and how its portions behave under a finger.</summary>
public sealed class PortionTests : IDisposable
{
    private readonly Playthrough play = new();

    public PortionTests() => play.ComeIn();

    public void Dispose() => play.Dispose();

    [Fact]
    public void Two_fingers_hold_two_portions_and_each_flies_back_by_itself()
    {
        play.OrderAndSkipToTrays("Pasta");
        play.LayOnDishware(["Tomato", "Mushroom"], 1);
        play.Serve();
        var (first, second) = (play.Portions()[0], play.Portions()[1]);
        var rests = (first.Transform.Position, second.Transform.Position);
        // Out of the guests' reach.
        play.HoldOut(first, new(380, 500));
        play.HoldOut(second, new(900, 500), play.Child.SecondFinger);
        // Longer than a dish that is left alone stays.
        play.Child.Wait(5);
        AssertAt(new(380, 500), first);
        AssertAt(new(900, 500), second);

        play.Child.LetGo();
        play.Child.Wait(0.3);
        Assert.InRange(Vector3.Distance(rests.Item1, first.Transform.Position), 0, .001f);
        AssertAt(new(900, 500), second);
        play.Child.Tap(new Vector2(900, 500));
        play.Child.Wait(.3);
        AssertAt(new(900, 500), second);

        // A guest takes it away from the finger. It flies back at 3 m a second.
        var way = Vector3.Distance(rests.Item2, second.Transform.Position);
        var touch = second.Get<InteractableComponent>()!;
        touch.IsInteractable.Value = false;
        play.Tick(3);
        Assert.False(touch.IsSelected.Value);
        Assert.InRange(way - Vector3.Distance(rests.Item2, second.Transform.Position), .19f, .31f);
    }

    [Theory]
    [InlineData("Salad")]
    [InlineData("Pasta")]
    public void A_crumb_is_taken_anywhere_within_80_px_and_never_sinks_in(string recipe)
    {
        play.Resize(WindowSize.Narrow);
        play.OrderAndSkipToTrays(recipe);
        var crumb = play.LayOnDishware(["Strawberry"], 1)[0].Get<Renderer>()!;
        play.Serve();
        var portion = Assert.Single(play.Portions());
        var middle = play.Child.PlaceOf(crumb.Bounds.Center);
        foreach (
            var corner in new Vector2[] { new(-40, -40), new(40, -40), new(-40, 40), new(40, 40) }
        )
        {
            play.Child.Hold(middle + corner);
            Assert.True(
                portion.Get<InteractableComponent>()!.IsSelected.Value,
                $"Missed at {corner}"
            );
            play.Child.LetGo();
        }

        var (onDishware, cloth) = (crumb.Bounds.Min.Y, play.Dishware().Transform.Position.Y);
        // Past the guest, who would take a bite.
        play.HoldOut(portion, middle + new Vector2(80, -150));
        play.Tick(5);
        Assert.InRange(crumb.Bounds.Min.Y, onDishware - .005f, onDishware + .09f);
        play.Child.Carry(new Vector2(play.World.Screen.Size.Value.X / 2 + 60, 60));
        play.Tick(8);
        Assert.InRange(crumb.Bounds.Min.Y, cloth - .002f, cloth + .002f);
    }

    [Theory]
    [InlineData("Salad")]
    [InlineData("Pasta")]
    [InlineData("Wok")]
    [InlineData("Pizza")]
    [InlineData("Sandwich")]
    public void The_last_portion_is_taken_anywhere_on_the_dish(string recipe)
    {
        play.Order(recipe);
        play.Child.WaitUntil(() => play.Position().Step == Step.Step1, "the recipe");
        while (play.Position().Step == Step.Step1)
            play.GoOn();
        play.SkipTo(Step.Step3, recipe == "Wok" ? Stage.Stage2 : Stage.Stage1);
        play.Child.Wait(1);
        play.LayOnDishware(["Tomato", "Carrot"]);
        play.Child.Wait(1);
        play.Serve();
        while (play.Portions().Length > 1)
            play.Feed(play.NextPortion(), play.Diner());
        var isHeld = play.Portions()[0].Get<InteractableComponent>()!.IsSelected;
        foreach (var size in new[] { WindowSize.Narrow, WindowSize.Wide })
        {
            play.Resize(size);
            play.Child.Wait(.5);
            play.Picture($"{recipe}-last");
            foreach (var place in PlacesOnDish())
            {
                play.Child.Hold(place);
                Assert.True(isHeld.Value, $"Missed at {place} of {size}");
                play.Child.LetGo();
            }
        }

        // Its middle, and all round just inside the rim, as they are seen.
        IEnumerable<Vector2> PlacesOnDish()
        {
            var dish = play.Find($"{play.Dishware().SceneObject.Name}/Model").Get<Renderer>()!;
            var (middle, reach) = (dish.Bounds.Center, dish.Bounds.Extents * .95f);
            yield return play.Child.PlaceOf(middle);
            for (var turn = 0f; turn < MathF.Tau; turn += MathF.Tau / 8)
                yield return play.Child.PlaceOf(
                    middle + reach * new Vector3(MathF.Cos(turn), 1, MathF.Sin(turn))
                );
        }
    }

    [Fact]
    public void A_press_beside_the_food_takes_the_nearest_portion()
    {
        play.OrderAndSkipToTrays("Pasta");
        var pieces = play.LayOnDishware(["Tomato", "Mushroom"], 1);
        play.Child.Wait(1);
        play.Serve();
        var places = Array.ConvertAll(
            pieces,
            piece => play.Child.PlaceOf(piece.Get<Renderer>()!.Bounds.Center)
        );
        foreach (var (i, place) in places.Index())
        {
            play.Child.Hold(place + Vector2.Normalize(place - places[1 - i]) * 45);
            var held = play.Portions()
                .Where(portion => portion.Get<InteractableComponent>()!.IsSelected.Value);
            Assert.Equal(pieces[i].Transform, Assert.Single(Assert.Single(held).Pieces));
            play.Child.LetGo();
        }
    }

    [Fact]
    public void What_lay_on_an_eaten_portion_comes_down_and_has_its_place_there()
    {
        play.OrderAndSkipToTrays("Pasta");
        var tofu = play.LayOnDishware(["Tofu"], 1)[0].Get<Renderer>()!;
        play.Child.Wait(1);
        var mushroom = play.FillTray(2, "Mushroom")[0].Transform;
        play.CarryFromTray(2, play.Child.PlaceOf(tofu.Bounds.Center));
        play.Serve();
        play.Picture("stacked");
        var (stacked, height) = (mushroom.Position, tofu.Bounds.Size.Y);
        play.Feed(PortionOf(tofu), play.Diner());
        play.Child.Wait(.5);
        play.Picture("come-down");
        var rest = mushroom.Position;
        Assert.InRange(stacked.Y - rest.Y, .8f * height, height);

        play.HoldOut(PortionOf(mushroom), new(640, 480));
        play.Child.LetGo();
        play.Child.Wait(.5);
        Assert.InRange(Vector3.Distance(rest, mushroom.Position), 0, .001f);

        static DishPartComponent PortionOf(Component piece) =>
            piece.SceneObject.GetInParents<DishPartComponent>()!;
    }

    [Fact]
    public void Whatever_is_left_after_a_bite_lies_in_the_bowl_and_not_in_the_air()
    {
        play.OrderAndSkipToTrays("Salad");
        play.LayOnDishware(["Tomato", "Carrot", "Broccoli", "Strawberry"]);
        play.Serve();
        var bottom = play.Dishware().Transform.Position.Y;
        while (play.Portions().Length > 1)
        {
            var portion = play.NextPortion();
            var share = portion.PercentageRemaining.Value;
            play.Offer(portion, play.Diner());
            play.Child.WaitUntil(() => portion.PercentageRemaining.Value < share, "a bite", 5);
            play.Child.LetGo();
            play.Child.Wait(1);
            Assert.All(
                play.Served().Select(piece => piece.Get<Collider>()!),
                piece =>
                {
                    Assert.True(piece.Bounds.Min.Y > bottom, $"{piece.SceneObject.Name} fell out");
                    var gap = play.World.Physics.FreeWay(
                        piece,
                        -Vector3.UnitY,
                        1,
                        LayerMaskUtilities.FoodGroundMask
                    );
                    Assert.InRange(gap, 0, .002f);
                }
            );
        }
    }

    [Fact]
    public void Many_pieces_go_by_their_quarter_and_what_is_hidden_gives_no_portion()
    {
        // Degrees from the right towards the child.
        int[] angles = [10, 80, 100, 170, 260, 350];
        var foods = Arrange("Tomato", angles);
        foods[5].SetActive(false);
        Trigger("AddDish", "DivideDish");
        SceneObject[][] expected = [foods[0..2], foods[2..4], foods[4..5]];
        Assert.Equal(
            expected,
            play.Portions().Select(part => part.Pieces.Select(piece => piece.SceneObject).ToArray())
        );

        Trigger("DivideDish");
        Assert.Equal(
            foods[..5],
            play.Portions().SelectMany(part => part.Pieces).Select(piece => piece.SceneObject)
        );
    }

    [Fact]
    public void A_portion_has_its_sauces_colour_or_else_its_foods_and_its_drink_sinks_with_it()
    {
        var foods = Arrange("Tomato", [10, 20, 100, 110, 200]);
        foods[0].Get<ColorComponent>()!.BlenderColor.Value = new(1, 0, 0);
        foods[1].Get<ColorComponent>()!.BlenderColor.Value = new(0, 0, 1);
        foods[2].Add<SauceMushComponent>();
        foods[2].Get<ColorComponent>()!.BaseColor.Value = new(1, 1, 0);
        var drink = foods[4].Add(new LiquidComponent { Percent = { Value = .8f } }).Percent;
        var cream = foods[4].Add(new CreamComponent { Percent = { Value = .4f } }).Percent;
        Trigger("AddDish", "DivideDish");
        var portions = play.Portions();
        Assert.Equal(new(.5f, 0, .5f), portions[0].Color);
        Assert.Equal(new(1, 1, 0), portions[1].Color);

        portions[2].PercentageRemaining.Value = .5f;
        Assert.Equal((.4f, .2f), (drink.Value, cream.Value));
        portions[2].PercentageRemaining.Value = 0;
        portions[2].PercentageRemaining.Value = -.1f;
        Assert.Equal((0, 0), (drink.Value, cream.Value));
    }

    [Fact]
    public void A_stray_ingredient_comes_back_and_an_undone_one_leaves_the_dish()
    {
        var foods = Arrange("Tomato", [0, 180]);
        Trigger("AddDish");
        play.Vessel(AbsorbType.Bowl).AllItems.Clear();
        foods[0].SetParent(play.Find("Island"));
        foods[0].Transform.Position += Vector3.UnitX;
        play.Resolve<IEventSystem>()
            .Publish(new UndoIngredientEvent { Entity = foods[1].Get<EntityBehaviour>()!.Entity });
        Assert.Equal([foods[0].Transform], play.Dish().Ingredients);
        Trigger("AddDish");
        Assert.Equal("Food", foods[0].Parent!.Name);
        Assert.InRange(
            Vector3.Distance(foods[0].Transform.Position, play.Dishware().Transform.Position),
            0,
            .2f
        );
    }

    [Fact]
    [Figure("serve-tick", "serve", Measure.LongestTick, atMost: 8)]
    public void Sixty_pieces_are_served_in_one_tick()
    {
        play.OrderAndSkipToTrays("Salad");
        play.LayOnDishware(["Tomato", "Cucumber", "Potato"], 20);
        play.SkipTo(Step.Step3, Stage.Stage3);
        play.Child.Wait(4);
        play.Stretch("serve", () => play.Child.Tap("Serving"));
        play.WaitAt(CameraTargetTag.Feeding);
        Assert.Equal(60, play.Portions().Sum(part => part.Pieces.Count));
    }

    /// <summary>Fixes whole foods in the salad's bowl, at these angles round its middle.</summary>
    private SceneObject[] Arrange(string food, int[] angles)
    {
        play.OrderAndSkipToTrays("Salad");
        var container = play.Find("Bowl/Container/Food");
        return Array.ConvertAll(
            angles,
            degrees =>
            {
                var (sin, cos) = MathF.SinCos(float.DegreesToRadians(degrees));
                var made = play.Make(
                    $"Foods/{food}",
                    container.Transform.Position + new Vector3(cos * .12f, .05f, sin * .12f)
                );
                made.Get<Body>()!.IsKinematic = true;
                made.SetParent(container);
                return made;
            }
        );
    }

    private void Trigger(params string[] oneShots)
    {
        var toggles = Array.ConvertAll(
            oneShots,
            name => play.Find($"Bowl/Container/{name}").Get<StageToggle>()!
        );
        foreach (var toggle in toggles)
            toggle.IsOn = true;
        play.Tick(2);
        Assert.DoesNotContain(toggles, toggle => toggle.IsOn);
    }

    private void AssertAt(Vector2 finger, DishPartComponent portion) =>
        Assert.InRange(
            Vector2.Distance(finger, play.Child.PlaceOf(portion.Transform.Position)),
            0,
            2
        );
}
