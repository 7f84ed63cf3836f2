using Orrin.Scene;
using Saucepan.Content.Cooking;
using Saucepan.Content.Models;
using Saucepan.Content.Models.Kit;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Fluids.Sauces;
using Saucepan.Game.Foundation.Layering;
using Saucepan.Game.Heat;
using Saucepan.Game.Presentation.Ui.Toggles;

namespace Saucepan.Content.Recipes.Wok;

/// <summary>The curry, and the targets that take it from the wok to the plate.</summary>
internal static class CurryTemplates
{
    public const float Radius = .128f;
    public const float Thickness = .008f;

    /// <summary>How long it is seen spreading on the plate.</summary>
    public const float SpreadSeconds = .5f;

    /// <summary>Of the bare sheet above the wok's foot. The full pool meets the wall a little inside the sheet's edge.</summary>
    public const float HeightInWok = .034f;

    /// <summary>Of the bare sheet, from the plate's foot: beside the rice, and a centimetre deep.</summary>
    public static readonly Vector3 OnPlate = new(.006f, .017f, .006f);

    /// <summary>The positions at which the curry is on the plate, as masks.</summary>
    public static readonly StepStage Plated = new(Step.Step3.AsMask(), ~Stage.Stage1.AsMask());

    private const int Bubbles = 7;

    /// <summary>So large that its top is all but level.</summary>
    private const float BallRadius = 4;

    private static readonly Material Sauce = new("Curry", Shader.Sauce);
    private static readonly Lazy<Mesh> Sheet = new(static () =>
        RoundSheet.Make("Curry", Radius, 28)
    );
    private static readonly Prop Bubble = new(
        "Bubble",
        static () => Part.Egg(1, .8f, 1, 14).Painted(new Paint("FFF2E0", .75f))
    )
    {
        Shade = 0,
        CastsShadow = false,
    };

    public static void Prepare() => _ = (Sheet.Value, Bubble.Mesh);

    public static SceneObject MakeCurry()
    {
        var curry = SauceSheet.Make("Curry", Sheet.Value, Sauce);
        curry.Add(
            new DeformableSauceComponent
            {
                BumpRange = .058f,
                SpreadSpeed = .07f,
                BumpHeight = Thickness,
                Duration = .1f,
                CompletePercentage = .72f,
                // The ball lies below the plate's floor, and cuts away the curry that has sunk through it.
                Radius = BallRadius,
                Offset = new(0, -2 * BallRadius - .007f, 0),
            }
        );
        curry.Add<HeatableComponent>();
        curry.Add<CurryPool>();
        curry.Add<Simmering>();
        curry.Add(new GrowsAndShrinks { GrowSeconds = SpreadSeconds });
        // So high that even a thin slice is only half sunk.
        var bed = new SceneObject(CurryPool.Bed, curry) { Layer = LayerUtilities.KitchenLayer };
        bed.Transform.LocalPosition = new(0, -.005f, 0);
        bed.Add(Cylinders.Trigger(Radius * .97f, 0, Thickness + .0015f)).IsTrigger = false;
        bed.SetActive(false);
        var steam = Steams.MakeWisps(.07f);
        steam.SetParent(curry, keepWorldPose: false);
        steam.Transform.LocalPosition = new(0, Thickness, 0);
        var bubbles = new SceneObject(Simmering.Bubbles, curry);
        for (var i = 0; i < Bubbles; i++)
            Bubble.Make().SetParent(bubbles, keepWorldPose: false);
        curry.Add<TransformDataComponent>();
        curry.Add<EntityBehaviour>();
        return curry;
    }

    /// <summary>Make it after the curry: its targets act the moment they are there.</summary>
    public static SceneObject MakePlaceInWok(Vector3 burner)
    {
        var place = new SceneObject("CurryInWok");
        place.Add(new TransformDataComponent { DefaultPosition = burner });
        var anchor = new SceneObject("Anchor", place);
        anchor.Add<WokAnchor>();
        anchor.Add(new GrowsAndShrinks { GrowSeconds = 0 });
        anchor.Add<EntityBehaviour>();
        Add(Step.Step1, SauceState.Origin);
        // For going back: it waits in the wok, which is put away.
        Add(Step.Step2, SauceState.Idle);
        Add(Step.Step3, SauceState.Idle);

        // Where pouches tip.
        var area = new SceneObject("WokDropArea", anchor) { Layer = Layers.Find("DropSurface") };
        area.Add(Cylinders.Trigger(.165f, 0, .05f));
        return place;

        void Add(Step step, SauceState state) =>
            AddTarget(
                place,
                new(step.AsMask(), Stage.Stage1.AsMask()),
                new DeformableSauceTarget
                {
                    Target = anchor.Transform,
                    State = state,
                    LocalPosition = new(0, HeightInWok, 0),
                    LocalScale = Vector3.One,
                }
            );
    }

    public static void AddPlaceOnPlate(SceneObject owner, SceneObject container) =>
        AddTarget(
            owner,
            Plated,
            new DeformableSauceTarget
            {
                Target = container.Transform,
                LocalPosition = OnPlate,
                LocalScale = new(.91f, 1, .91f),
            }
        );

    public static void AddTarget(SceneObject owner, StepStage masks, SauceTarget target)
    {
        var thing = new SceneObject("Target", owner);
        thing.Add(target);
        thing.Add(new StageTagComponent { State = masks });
        thing.Add(new RecipeTagComponent { RecipeName = RecipeType.Wok });
        thing.Add<EntityBehaviour>();
    }
}
