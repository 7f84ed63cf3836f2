using Orrin;
using Saucepan.Content.Models.Furniture;
using Saucepan.Content.Recipes;
using Saucepan.Content.Rooms;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Game.Cutting;
using Saucepan.Game.Cutting.Pieces;
using Saucepan.Game.Dining.Eating;
using Saucepan.Game.Dish;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Fluids.Sauces;
using Saucepan.Game.Interaction.Absorbing;
using Saucepan.Game.Kitchen.Blender.Processing;
using Saucepan.Game.Presentation.Enablers;
using Saucepan.Game.Recipes.Pizza;
using Saucepan.Game.Recipes.Salad;
using static Saucepan.Content.Hints.Gesture;
using static Saucepan.Game.Flow.Stages.RecipeType;
using static Saucepan.Game.Flow.Stages.Stage;
using static Saucepan.Game.Flow.Stages.Step;
using static Saucepan.Game.Presentation.Enablers.EnablableType;

namespace Saucepan.Content.Hints;

/// <summary>What the hand shows at the recipes' stages. It always takes a thing that needs no star.</summary>
internal static class RecipeHints
{
    public static readonly StageHint[] All =
    [
        Required(SaladStep1Stage1Hint, Chooses("Board/RoundLettuce"), new(Salad, Step1, Stage1)),
        Required(SaladStep1Stage2Hint, PullLeaf, new(Salad, Step1, Stage2)),
        Required(SandwichStep1Stage1Hint, Chooses("Board/SesameBun"), new(Sandwich, Step1, Stage1)),
        Required(SandwichStep1Stage2Hint, CutBread, new(Sandwich, Step1, Stage2)),
        Required(PizzaStep1Stage1Hint, Knead, new(Pizza, Step1, Stage1)),
        Required(PizzaStep1Stage2Hint, Spreads("Board/TomatoJar", 150), new(Pizza, Step1, Stage2)),
        Required(PizzaStep1Stage3Hint, Puts("Board/YellowCheese"), new(Pizza, Step1, Stage3)),
        Required(PizzaStep3Stage2Hint, KitchenHints.StartOven, new(Pizza, Step3, Stage2)),
        Required(PizzaStep3Stage4Hint, CutPizza, new(Pizza, Step3, Stage4)),
        Required(PastaStep1Stage1Hint, PourPasta, new(Pasta, Step1, Stage1)),
        Required(PastaStep1Stage2Hint, Drain, new(Pasta, Step1, Stage2)),
        Required(WokStep1Stage1Hint, PourCurry, new(Wok, Step1, Stage1)),
        Required(WokStep3Stage1Hint, Puts("Bowl/WhiteRice"), new(Wok, Step3, Stage1)),
        Required(SmoothieStep1Stage1Hint, Chooses("Board/TallGlass"), new(Smoothie, Step1, Stage1)),
        Required(JuicerHint, FillGlass, new(Smoothie, Step3, Stage1)),
        Required(FeedingHint, Feed, new(RecipeType.Any, Step4, Stage1)),
        Optional(
            TrayHint,
            KitchenHints.TakeFromTray,
            new(Salad, Step3, Stage1),
            new(Sandwich, Step3, Stage1),
            new(Pizza, Step3, Stage1),
            new(Pasta, Step3, Stage1),
            new(Wok, Step3, Stage2)
        ),
        Optional(
            CondimentHint,
            Spreads("FrontRow/Herbs"),
            new(Salad, Step3, Stage2),
            new(Sandwich, Step3, Stage2),
            new(Pizza, Step3, Stage3),
            new(Pasta, Step3, Stage3),
            new(Wok, Step3, Stage3)
        ),
        Optional(SpoonHint, Spreads("SaladSpoon/Tip/Grip"), [new(Salad, Step3, Stage3)]),
        Optional(SauceHint, Spreads("Board/TomatoSauce"), [new(Pasta, Step3, Stage2)]),
        Optional(
            SandwichStep3Stage3Hint,
            PutsStick(
                static view => view.PlaceOf("UpperHalf"),
                "OliveStick1",
                "OliveStick2",
                "OliveStick3"
            ),
            [new(Sandwich, Step3, Stage3)]
        ),
        Optional(CreamHint, Puts("CreamCan/WhippedCream", .14f), [new(Smoothie, Step3, Stage2)]),
        Optional(
            UmbrellaHint,
            PutsStick(
                static view => OnDish(view, new(0, .14f, 0)),
                "Umbrella1",
                "Umbrella2",
                "Umbrella3"
            ),
            [new(Smoothie, Step3, Stage3)]
        ),
    ];

    private static Vector3 Burner => FloorPlan.Stove + Stove.Burner;

    private static StageHint Required(EnablableType type, Aim aim, StageHint.Place place) =>
        new(type, aim, place);

    private static StageHint Optional(EnablableType type, Aim aim, params StageHint.Place[] at) =>
        new(type, aim, at) { IsOptional = true };

    /// <summary>Until something on its board is chosen, be it another.</summary>
    private static Aim Chooses(string thing) =>
        view =>
        {
            if (view.Find(thing) is not { Parent: { } board } choice)
                return null;
            for (var i = 0; i < board.Children.Count; i++)
                if (
                    board.Children[i] is { ActiveSelf: true } other
                    && other.Get<ChoiceLook>() is { IsChosen: true }
                )
                    return null;
            return Tap(view.PlaceOf(choice));
        };

    private static Aim Puts(string thing, float height = .03f) =>
        view => Drag(view.PlaceOf(thing), OnDish(view, new(0, height, 0)));

    /// <summary>The first that the dish doesn't hide.</summary>
    private static Aim PutsStick(Func<HintView, Vector2?> to, params string[] sticks) =>
        view =>
        {
            foreach (var name in sticks)
                if (
                    view.Find(name) is { } stick
                    && view.PlaceOf(stick) is { } place
                    && view.World.Pointer.Look(place).Object == stick
                )
                    return Drag(place, to(view));
            return null;
        };

    private static Aim Spreads(string thing, float radius = 60) =>
        view => Stir(view.PlaceOf(thing), OnDish(view, new(0, .03f, 0)), radius);

    private static Vector2? OnDish(HintView view, Vector3 offset) =>
        view.PlaceOf(FloorPlan.Island + Island.Board + offset);

    private static Vector2? OnPizza(HintView view, float degrees, float distance)
    {
        var (sin, cos) = float.SinCosPi(degrees / 180);
        return OnDish(view, new(cos * distance, .014f, -sin * distance));
    }

    private static Gesture? PullLeaf(HintView view) =>
        view.Find("WorkingLettuce")?.GetInChildren<LettuceComponent>() is { Leaves: [var leaf, ..] }
            ? Drag(view.PlaceOf(leaf.SceneObject), OnDish(view, new(0, .1f, 0)))
            : null;

    private static Gesture? CutBread(HintView view) =>
        view.Find("FullBread")?.Get<Renderer>()?.Bounds is { } bread
            ? Through(view.PlaceOf(bread.Center + Vector3.UnitZ * bread.Extents.Z), new(440, 0))
            : null;

    /// <summary>To the side that is farthest from flat.</summary>
    private static Gesture? Knead(HintView view)
    {
        if (view.The<DoughComponent>() is not { } dough)
            return null;
        var shortest = 0;
        for (var side = 1; side < dough.Weights.Length; side++)
            if (dough.Weights[side].Value < dough.Weights[shortest].Value)
                shortest = side;
        var degrees = -90 * shortest;
        return Drag(OnPizza(view, degrees, .03f), OnPizza(view, degrees, .17f));
    }

    /// <summary>Through the pizza's middle and the largest slice.</summary>
    private static Gesture? CutPizza(HintView view)
    {
        SliceComponent? largest = null;
        for (var i = 0; i < view.Slices.Entities.Count; i++)
        {
            var slice = view.Slices.Entities[i].Require<SliceComponent>();
            if (largest == null || slice.Volume.Value > largest.Volume.Value)
                largest = slice;
        }
        if (largest == null)
            return null;
        var way = largest.SceneObject.Middle() - FloorPlan.Island - Island.Board;
        var degrees =
            view.Slices.Entities.Count == 1
                ? 0
                : float.RadiansToDegrees(MathF.Atan2(-way.Z, way.X));
        return Drag(OnPizza(view, degrees + 180, .19f), OnPizza(view, degrees, .19f));
    }

    /// <summary>Then the knob, until the water boils hard: a small flame would keep the child waiting.</summary>
    private static Gesture? PourPasta(HintView view) =>
        PackageHint.IsWanted(view)
            ? Shake(view.PlaceOf("Board/Penne"), view.PlaceOf(Burner + new Vector3(0, .2f, 0)))
            : KitchenHints.LightStove(view, level: 3);

    private static Gesture? Drain(HintView view)
    {
        var pot = view.PlaceOf(view.Find("PotAbsorb")?.Transform.Position + new Vector3(0, .1f, 0));
        return Drag(pot, pot + new Vector2(280, 0));
    }

    private static Gesture? PourCurry(HintView view) =>
        view.Curries.Entities is [var entity]
        && entity.Require<DeformableSauceComponent>() is var curry
        && curry.CurrentPercentage.Value >= curry.CompletePercentage
            ? KitchenHints.LightStove(view)
            : Stir(
                view.PlaceOf("Board/YellowCurry"),
                view.PlaceOf(Burner + new Vector3(0, .05f, 0)),
                radius: 100
            );

    /// <summary>Without any fruit there is only the way back to the fridge.</summary>
    private static Gesture? FillGlass(HintView view) =>
        view.Find("JuicerStand/Juicer")?.Get<FoodProcessorComponent>() switch
        {
            null or { CurrentAmount.Value: > 0 } or { CurrentProcessingSpeed.Value: > 0 } => null,
            { Absorber.Count: > 0 } => Tap(view.PlaceOf("Juicer/Power1")),
            _ => KitchenHints.TakeFromTray(view) ?? Tap(view.PlaceOf("BackPanel/Back")),
        };

    private static Gesture? Feed(HintView view)
    {
        if (view.Dishes.Entities is not [var entity])
            return null;
        var dish = entity.Require<DishComponent>();
        var lips = dish.Customer?.GetComponent<EaterComponent>()?.Lips?.Position;
        for (var i = 0; i < dish.DishParts.Count; i++)
            if (
                dish.DishParts[i].OrNull() is { IsUsedUp: false, IsActiveAndEnabled: true } portion
                && view.GripOf(portion, MiddlePiece(portion)) is { } grip
            )
                return Drag(
                    grip,
                    view.PlaceOf(lips - portion.ConsumableBounds.Center with { Z = 0 })
                );
        return null;
    }

    /// <summary>The middle of a loose heap may be a place where nothing lies.</summary>
    private static Vector3 MiddlePiece(DishPartComponent portion)
    {
        var middle = portion.Transform.TransformPoint(portion.VisibleBounds.Center);
        var (place, distance) = (middle, float.MaxValue);
        for (var i = 0; i < portion.Pieces.Count; i++)
            if (
                portion.Pieces[i].OrNull()?.SceneObject.GetInChildren<Renderer>()?.Bounds.Center
                    is { } piece
                && Vector3.Distance(piece, middle) is var away
                && away < distance
            )
                (place, distance) = (piece, away);
        return place;
    }
}
