using Saucepan.Game.Cutting.Knives;
using Saucepan.Game.Flow.Navigation;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Flow.Streams;
using Saucepan.Game.Foundation;
using Saucepan.Game.Interaction.Absorbing;
using Saucepan.Game.Presentation.Sound;
using Saucepan.Game.Presentation.Viewpoints;
using Saucepan.Game.Recipes.Salad;

namespace Saucepan.Game.Cutting;

/// <summary>The sounds of knives, and of food that comes onto the board or leaves it.</summary>
public sealed class CutFoodAudioSystem : SystemBehaviour
{
    private Group knives = null!;
    private Group absorbers = null!;
    private StageNavigationEvent? position;
    private KnifeType knife;

    /// <summary>Pieces that fall apart after a cut are not heard dropping.</summary>
    private bool suppressesDrops;

    [Inject]
    public StreamSystem StreamSystem { get; set; } = null!;

    protected override void OnInitialize()
    {
        knives = CreateGroup(typeof(KnifeComponent));
        absorbers = CreateGroup(typeof(AbsorberComponent));
    }

    protected override void OnEnable()
    {
        (position, knife, suppressesDrops) = (null, KnifeType.None, false);
        StreamSystem.ProgressionStream.Subscribe(e => position = e).AddTo(Disposer);
        ForEach(knives, entity => HearPicks(entity.Require<KnifeComponent>()));
        EventSystem
            .OnEvent<IngredientSliced>()
            .ThrottleFirst(StaticVariables.TS_0_5)
            .Subscribe(_ => PlayCut())
            .AddTo(Disposer);
        ForEach(absorbers, entity => HearDrops(entity.Require<AbsorberComponent>()));
        OnEvent<BreadSlicedEvent>(_ => EventSystem.PlaySound("preparationBoard/cut/Bread"));
        OnEvent<PulledLettuceLeafEvent>(_ => EventSystem.PlaySound("preparationBoard/cut/Lettuce"));
    }

    private void HearPicks(KnifeComponent held) =>
        held
            .Type.DistinctUntilChanged()
            .DelayFrame(1)
            .Where(_ => position?.CameraTargetTag == CameraTargetTag.Slice)
            .Subscribe(type =>
            {
                knife = type;
                EventSystem.PlaySound("cuttingBoard/pickTool");
            })
            .AddTo(Disposer, held);

    private void PlayCut()
    {
        var isPizza =
            position is
            {
                RecipeName: RecipeType.Pizza,
                CameraTargetTag: CameraTargetTag.Recipe,
                State: { Step: Step.Step3, Stage: Stage.Stage4 },
            };
        EventSystem.PlaySound(
            isPizza ? "preparationBoard/cut/Pizza" : $"cuttingBoard/{knife.AsString()}"
        );
        suppressesDrops = true;
        After(1, () => suppressesDrops = false);
    }

    private void HearDrops(AbsorberComponent board)
    {
        if (board.Type != AbsorbType.CuttingBoard)
            return;
        board
            .Items.ObserveAdd()
            .Where(_ => !suppressesDrops)
            .ThrottleFirst(StaticVariables.TS_0_25)
            .Subscribe(_ => EventSystem.PlaySound("cuttingBoard/ingredients/dropIn"))
            .AddTo(Disposer, board);
        board
            .Items.ObserveRemove()
            .Where(_ => !suppressesDrops)
            .Subscribe(_ => EventSystem.PlaySound("cuttingBoard/ingredients/dropOut"))
            .AddTo(Disposer, board);
    }
}
