using Orrin;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Game.Cutting;
using Saucepan.Game.Cutting.Knives;
using Saucepan.Game.Cutting.Pieces;
using Saucepan.Game.Cutting.Slicing;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Foundation;
using Saucepan.Game.Heat;
using Saucepan.Game.Heat.Barbecue;
using Saucepan.Game.Heat.Stove;
using Saucepan.Game.Interaction.Absorbing;
using Saucepan.Game.Inventory;
using Saucepan.Game.Kitchen.Blender.Processing;
using Saucepan.Game.Kitchen.OpenKitchen;
using Saucepan.Game.Presentation.Enablers;
using Saucepan.Game.Presentation.Viewpoints;
using static Saucepan.Content.Hints.Gesture;
using static Saucepan.Game.Presentation.Enablers.EnablableType;

namespace Saucepan.Content.Hints;

/// <summary>What the hand shows in the open kitchen: food out of a tray, then what sets the station to work.</summary>
internal static class KitchenHints
{
    public static readonly StageHint[] All =
    [
        At(CameraTargetTag.Fridge, FridgeStationHint, Fetch),
        At(CameraTargetTag.Slice, CuttingBoardStationHint, Either(CutNext, WithFood(TakeKnife))),
        At(
            CameraTargetTag.Stove,
            StoveStationHint,
            Either(LowerBasket, WithFood(static view => LightStove(view)))
        ),
        At(CameraTargetTag.Oven, OvenStationHint, WithFood(StartOven)),
        At(CameraTargetTag.Barbecue, BarbecueStationHint, WithFood(LightBarbecue)),
        At(CameraTargetTag.Blender, BlenderStationHint, Blend),
    ];

    /// <summary>At the first tray whose food can come out here, or at the strip's handle while that is closed.</summary>
    public static Gesture? TakeFromTray(HintView view)
    {
        if (view.FindTray(CanGive) is not { } tray)
            return null;
        return OpenTrays(view) ?? Tap(view.PlaceOf(tray.SceneObject));

        static bool CanGive(InventoryComponent tray, HintView view) =>
            tray.SerializedItems.Count > 0
            && !tray.IsFinishedAt(view.Cameras.Rig!.CameraTarget.Value?.Type);
    }

    public static bool HoldsFood(InventoryComponent tray, HintView _) =>
        tray.ItemTemplate.Value != null;

    public static Gesture? LightStove(HintView view, int level = 1) =>
        view.The<StoveComponent>() is { } stove && stove.Level < level
            ? Tap(view.PlaceOf(stove.Button!.Position))
            : null;

    /// <summary>Not while it bakes: every further press makes it hotter.</summary>
    public static Gesture? StartOven(HintView view) =>
        view.IsOvenOn ? null : Tap(view.PlaceOf(view.Ovens.GetOven()?.OvenButton));

    /// <summary>Some food is on the board, and none that the slicer or grater in the child's hand would leave alone.</summary>
    public static bool CanCut(HintView view) =>
        HasFood(view)
        && !view.AnyPiece(
            static (piece, view) =>
                view.The<KnifeComponent>()?.Type.Value
                    is { } knife
                        and (KnifeType.Slicer or KnifeType.Grater)
                && piece.GetComponent<FixedSliceableComponent>() is var food
                && food is not { IsSlice: true }
                && food?.MeshFor(knife) == null
        );

    /// <summary>Not after an accept, when the food is back in its tray and the camera about to leave.</summary>
    private static StageHint At(CameraTargetTag station, EnablableType type, Aim aim) =>
        new(
            type,
            view => view.The<OpenKitchenSystem>()!.IsReady ? aim(view) : null,
            new StageHint.Place(RecipeType.Any, Step.Step2, Stage.Any, station)
        );

    private static Gesture? OpenTrays(HintView view) =>
        view.IsOn($"TrayCanvas/{StaticVariables.InventoryPanelContainerName}")
            ? null
            : Tap(view.PlaceOf("Container/Handle"));

    private static Aim Either(Aim first, Aim second) => view => first(view) ?? second(view);

    /// <summary>Until there is something to accept.</summary>
    private static Aim WithFood(Aim work) =>
        view =>
            view.OffersAccept ? null
            : HasFood(view) ? work(view)
            : TakeFromTray(view);

    private static bool HasFood(HintView view) => view.AnyPiece(static (_, _) => true);

    /// <summary>The food nearest to the middle of the picture, wherever the shelves stand.</summary>
    private static Gesture? Fetch(HintView view)
    {
        if (view.FindTray(HoldsFood) != null || view.Find("FoodLayout") is not { } shelves)
            return null;
        var middle = view.World.Screen.Size.Value / 2;
        var nearest = Vector2.Zero;
        for (var i = 0; i < shelves.Children.Count; i++)
            if (
                shelves.Children[i]
                    is { ActiveSelf: true, Children: [{ ActiveSelf: true } cell, ..] }
                && view.PlaceOf(cell) is { } place
                && Vector2.Distance(place, middle) < Vector2.Distance(nearest, middle) - 1
            )
                nearest = place;
        return OpenTrays(view) ?? Drag(nearest, view.PlaceOf("Tray3"));
    }

    /// <summary>A knife that is taken has a hand of its own, if it suits the food.</summary>
    private static Gesture? TakeKnife(HintView view) =>
        view.The<KnifeComponent>()?.Type.Value == KnifeType.None || !CanCut(view)
            ? Tap(view.PlaceOf("ChefsKnifeHolder"))
            : null;

    /// <summary>A first cut offers the way on already, but there may be food that nobody has touched.</summary>
    private static Gesture? CutNext(HintView view)
    {
        if (!view.OffersAccept || !CanCut(view) || view.FindPiece(IsWhole) is not { } food)
            return null;
        var middle = view.PlaceOf(food.Require<SliceComponent>().SceneObject.Middle());
        return view.The<KnifeComponent>()!.Type.Value == KnifeType.Cleaver
            ? Tap(middle)
            : Through(middle, new(0, -280));

        static bool IsWhole(IEntity piece, HintView view) =>
            piece.GetComponent<SliceComponent>() is { IsWhole: true }
            && piece.GetComponent<Sliceable>() is { IsWithinReach: true };
    }

    /// <summary>Over a lit fryer food can be accepted at once, although it fries only in the oil.</summary>
    private static Gesture? LowerBasket(HintView view) =>
        view.Find("Cookware")?.GetInChildren<DeepFryerComponent>() is { } fryer
        && fryer.Get<HeaterComponent>() is { HeatDepth: 0, HeatIntensity.Value: > 0 }
        && fryer.Basket!.Get<AbsorberComponent>()!.Items is [var food, ..]
        && food.OrNull()?.Get<HeatableComponent>()?.FriedPercent.Value == 0
            ? Tap(view.PlaceOf(fryer.Grip!.SceneObject))
            : null;

    private static Gesture? LightBarbecue(HintView view) =>
        view.The<BarbecueComponent>() is { Intensity.Value: 0 } barbecue
            ? Tap(
                view.PlaceOf(
                    barbecue.BBQHandle!.SceneObject.GetInChildren<Renderer>()!.Bounds.Center
                )
            )
            : null;

    private static Gesture? Blend(HintView view) =>
        view.Find("JuiceBar/Blender")?.Get<FoodProcessorComponent>() switch
        {
            null or { CurrentProcessingSpeed.Value: > 0 } => null,
            _ when view.OffersAccept => null,
            { Absorber.Count: > 0 } => Tap(view.PlaceOf("Blender/Power2")),
            _ => TakeFromTray(view),
        };
}
