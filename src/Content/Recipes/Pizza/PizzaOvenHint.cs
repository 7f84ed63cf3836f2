/*
 * Puts a tapping hand over the oven's button during one stage of the pizza, and fades it by what
 * camera and oven are doing. Register ties the hint to its stage, Build makes the canvas with the
 * hand, and OnUpdate then sets the opacity of the group that holds it.
 */
using Orrin;
using Saucepan.Content.Models.Furniture;
using Saucepan.Content.Rooms;
using Saucepan.Content.StoveTop;
using Saucepan.Content.Ui;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Scenes;
using Saucepan.Engine.Ticks;
using Saucepan.Engine.Ui;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Heat.Oven;
using Saucepan.Game.Presentation.Enablers;
using Saucepan.Game.Presentation.Viewpoints;

namespace Saucepan.Content.Recipes.Pizza;

/// <summary>A hand that taps the oven's button. Once the bake has begun it stays away: every further press makes it hotter.</summary>
internal sealed class PizzaOvenHint : Behaviour, IUpdated
{
    private const EnablableType Type = EnablableType.PizzaStep3Stage2Hint;

    [Inject]
    public OvenEntities Ovens { get; set; } = null!;

    [Inject]
    public CameraEntities Cameras { get; set; } = null!;

    public static void Register(World world) =>
        new StageHint(Type, default, 0).Register(world, RecipeType.Pizza, Step.Step3, Stage.Stage2);

    public static void Build(Scene scene)
    {
        var button = scene.Add("PizzaOvenButtonPlace").Transform;
        button.Position = FloorPlan.Oven + Oven.ButtonAt;
        var canvas = Controls.Screen($"{Type}Canvas");
        var holder = Controls.Element(canvas, "Holder", RectTransform.Filling());
        // Lets presses pass through the hand to what lies behind it.
        holder.Add(new CanvasGroup { BlocksRaycasts = false });
        holder.Add<PizzaOvenHint>();
        KnobHint.AddHand(holder, $"{Type}", button, Type);
        // The first child is the hand, so this has to follow AddHand.
        holder
            .Children[0]
            .Get<EnablableComponent>()!
            .Preference!.Types.Add(new(0, EnablableType.RequiredHint));
        scene.Add(canvas);
    }

    public void OnUpdate()
    {
        // Away from the oven, or without a rig, the hand is reset to visible. At the oven it is
        // hidden once the toggle is on; if that goes off again, nothing changes until the camera
        // leaves.
        if (Cameras.Rig?.RestsAt(CameraTargetTag.Oven) != true)
            Get<CanvasGroup>()!.Alpha = 1;
        else if (Ovens.GetOven()?.Get<StageToggle>()!.IsOn == true)
            Get<CanvasGroup>()!.Alpha = 0;
    }
}
