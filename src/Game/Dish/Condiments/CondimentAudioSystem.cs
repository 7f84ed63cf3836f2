using Saucepan.Engine.Drawing;
using Saucepan.Game.Cutting.Bread;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Flow.Streams;
using Saucepan.Game.Fluids.Pouring;
using Saucepan.Game.Fluids.Stirring;
using Saucepan.Game.Interaction.Movables;
using Saucepan.Game.Interaction.Tools;
using Saucepan.Game.Presentation.Sound;
using Saucepan.Game.Presentation.Viewpoints;
using Saucepan.Game.Recipes.Pizza;
using Saucepan.Game.Recipes.Salad;

namespace Saucepan.Game.Dish.Condiments;

/// <summary>The sounds of the work at the island: condiments, boards, dough, lettuce, bread and pasta.</summary>
public sealed class CondimentAudioSystem : SystemBehaviour
{
    private const string DoughGrab = "preparationBoard/dough/grab",
        DoughRoll = "preparationBoard/dough/roll";

    private Group condiments = null!;
    private Group condimentBoards = null!;
    private Group lettuce = null!;
    private Group bread = null!;

    [Inject]
    public StreamSystem StreamSystem { get; set; } = null!;

    protected override void OnInitialize()
    {
        condiments = CreateGroup(typeof(CondimentComponent), typeof(DragComponent));
        condimentBoards = CreateGroup(typeof(CondimentBoardComponent), typeof(MovableComponent));
        lettuce = CreateGroup(typeof(LettuceComponent));
        bread = CreateGroup(typeof(BreadComponent));
    }

    protected override void OnEnable()
    {
        ForEach(condiments, HearRelease);
        ForEach(condimentBoards, HearSlide);
        ForEach(
            lettuce,
            entity =>
                HearPick(
                    entity.Require<LettuceComponent>(),
                    static head => head.IsSelected,
                    "Lettuce"
                )
        );
        ForEach(
            bread,
            entity =>
                HearPick(entity.Require<BreadComponent>(), static bun => bun.IsSelected, "Bread")
        );
        HearDough();
        EventSystem
            .OnEvent<StirrerDraggedEvent>()
            .WithLatestFrom(StreamSystem.ProgressionStream, static (_, stage) => stage)
            .Where(static stage =>
                stage is { RecipeName: RecipeType.Pasta, CameraTargetTag: CameraTargetTag.Recipe }
            )
            .Subscribe(_ => EventSystem.PlaySound("preparationBoard/move/pasta"))
            .AddTo(Disposer);
    }

    private void HearRelease(IEntity entity)
    {
        // A vessel's animation has its own sounds.
        if (entity.HasComponent<PourComponent>())
            return;
        var condiment = entity.Require<CondimentComponent>();
        var drag = entity.Require<DragComponent>();
        drag.Dragging.DistinctUntilChanged()
            .Skip(1)
            .Where(dragging => !dragging && drag.Release)
            .Subscribe(_ =>
                EventSystem.PlaySound($"preparationBoard/apply/{condiment.ContainerType}")
            )
            .AddTo(Disposer, condiment);
    }

    private void HearSlide(IEntity entity)
    {
        var board = entity.Require<MovableComponent>();
        if (
            board.SceneObject.GetInChildren<MeshRenderer>(includeInactive: true) is not { } renderer
        )
            return;
        board
            .MovableTarget.DistinctUntilChanged()
            .Where(static target => target != null)
            .Select(target => SoundOfSlide(target!, renderer))
            .Switch()
            .Subscribe(sound => EventSystem.PlaySound(sound))
            .AddTo(Disposer, board);
    }

    /// <summary>A board on its way in is heard once it comes into view; one on its way out only if it is seen now.</summary>
    private static Observable<string> SoundOfSlide(MovableTargetComponent target, Renderer board) =>
        target.Name.Contains("Origin", StringComparison.Ordinal)
            ? board
                .IsVisible.Take(1)
                .Where(static seen => seen)
                .Select(static _ => "preparationBoard/slideOut/PizzaSauce")
            : board
                .IsVisible.Where(static seen => seen)
                .Take(1)
                .Select(static _ => "preparationBoard/slideIn/PizzaSauce");

    private void HearPick<T>(T food, Func<T, Observable<bool>> isSelected, string name)
        where T : ComponentBehaviour =>
        isSelected(food)
            .DistinctUntilChanged()
            // The working copy of what was picked is selected from the start.
            .Skip(1)
            .Where(static selected => selected)
            .Subscribe(_ => EventSystem.PlaySound($"preparationBoard/pick/{name}"))
            .AddTo(Disposer, food);

    private void HearDough()
    {
        OnEvent<RollPizzaDoughStartedEvent>(_ => EventSystem.PlaySound(DoughGrab));
        var rolling = EventSystem.OnEvent<RollPizzaDoughInProgressEvent>();
        rolling
            .ThrottleFirst(TimeSpan.FromSeconds(.075))
            .Subscribe(_ => EventSystem.PlaySound(DoughRoll))
            .AddTo(Disposer);
        rolling
            .Debounce(TimeSpan.FromSeconds(.05))
            .Subscribe(_ =>
            {
                EventSystem.StopSound(DoughGrab);
                EventSystem.StopSound(DoughRoll);
            })
            .AddTo(Disposer);
    }
}
