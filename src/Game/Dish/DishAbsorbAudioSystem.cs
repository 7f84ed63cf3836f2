using Saucepan.Engine.Ticks;
using Saucepan.Game.Flow.Navigation;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Flow.Streams;
using Saucepan.Game.Interaction.Absorbing;
using Saucepan.Game.Inventory;
using Saucepan.Game.Presentation.Sound;
using Saucepan.Game.Presentation.Viewpoints;

namespace Saucepan.Game.Dish;

/// <summary>The sounds of food that lands on dishware, comes out of a tray at the island, or goes back into one.</summary>
public sealed class DishAbsorbAudioSystem : SystemBehaviour
{
    private Group dishes = null!;
    private Group outsideFood = null!;
    private StageNavigationEvent? stage;

    // For a second after the camera was sent to the island the game moves food there, not the child.
    private bool isHeld;
    private long landedFrame;

    [Inject]
    public StreamSystem StreamSystem { get; set; } = null!;

    private bool IsAtIsland => stage?.CameraTargetTag == CameraTargetTag.Recipe && !isHeld;

    private bool IsLandingHeard =>
        stage?.RecipeName == RecipeType.Pizza
            ? stage.State != new StepStage(Step.Step3, Stage.Stage4)
            : IsAtIsland;

    protected override void OnInitialize()
    {
        dishes = CreateGroup(typeof(AbsorberComponent));
        outsideFood = CreateGroup(typeof(OutsideFoodComponent));
    }

    protected override void OnEnable()
    {
        (stage, isHeld, landedFrame) = (null, false, -1);
        StreamSystem.ProgressionStream.Subscribe(NoteStage).AddTo(Disposer);
        ForEach(dishes, HearLandings);
        ForEach(outsideFood, HearTray);
    }

    private void NoteStage(StageNavigationEvent told)
    {
        stage = told;
        if (told.CameraTargetTag != CameraTargetTag.Recipe)
            return;
        isHeld = true;
        After(1, () => isHeld = false);
    }

    private void HearLandings(IEntity entity)
    {
        var absorber = entity.Require<AbsorberComponent>();
        if (
            absorber.Type
            is not (
                AbsorbType.Bowl
                or AbsorbType.Plate
                or AbsorbType.SandwichPlate
                or AbsorbType.PizzaStone
            )
        )
            return;
        absorber
            .Items.ObserveAdd()
            .Where(_ => IsLandingHeard && landedFrame != World.Clock.Frame)
            .Subscribe(_ =>
            {
                landedFrame = World.Clock.Frame;
                EventSystem.PlaySound("preparationBoard/apply/Inventory");
            })
            .AddTo(Disposer, absorber);
    }

    private void HearTray(IEntity entity)
    {
        var outside = entity.Require<OutsideFoodComponent>();
        Observable
            .Merge(
                outside.Pieces.ObserveAdd().Select(static _ => "preparationBoard/pick/Inventory"),
                outside
                    .Pieces.ObserveRemove()
                    .Select(static _ => "cuttingBoard/ingredients/dropOut")
            )
            .Where(_ => IsAtIsland)
            .Subscribe(sound => EventSystem.PlaySound(sound))
            .AddTo(Disposer, outside);
    }
}
