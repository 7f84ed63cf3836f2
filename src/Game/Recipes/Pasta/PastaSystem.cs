using Saucepan.Engine.Objects;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Flow.Streams;
using Saucepan.Game.Fluids.Pouring;
using Saucepan.Game.Heat;
using Saucepan.Game.Heat.Stove;

namespace Saucepan.Game.Recipes.Pasta;

/// <summary>Keeps the object whose state follows the pasta recipe, and puts the pot on the burner when that begins.</summary>
public sealed class PastaSystem : SystemBehaviour
{
    private Group pastaEntities = null!;
    private Group stoveUserGroup = null!;
    private Group heaterGroup = null!;

    [Inject]
    public StreamSystem StreamSystem { get; set; } = null!;

    public SceneObject PastaTemplate { get; init; } = null!;

    private PastaComponent? Pasta =>
        pastaEntities.Entities.FirstOrDefault()?.Require<PastaComponent>();

    protected override void OnInitialize()
    {
        pastaEntities = CreateGroup(typeof(PastaComponent));
        stoveUserGroup = CreateGroup(typeof(StoveUserComponent));
        heaterGroup = CreateGroup(typeof(HeaterComponent));
    }

    protected override void OnEnable()
    {
        ForEach(pastaEntities, DestroyOnceServed);
        StreamSystem
            .RecipeStartedAndFaded.Where(static recipe => recipe?.Serves(RecipeType.Pasta) == false)
            .Subscribe(_ => Pasta?.SceneObject.Destroy())
            .AddTo(Disposer);
        StreamSystem
            .ProgressionStream.Where(static e => e.RecipeName == RecipeType.Pasta)
            .Subscribe(e => EnterStage(e.State))
            .AddTo(Disposer);
    }

    private static PastaState? StateAt(StepStage position) =>
        position switch
        {
            (Step.Step1, Stage.Stage1) => PastaState.Raw,
            (Step.Step1, Stage.Stage2) => PastaState.AddedPastas,
            (Step.Step1, Stage.Stage3) => PastaState.GoToDrainer,
            (Step.Step3, Stage.Stage1) => PastaState.MoveToPlate,
            (Step.Step3, Stage.Stage2) => PastaState.WaitForSauces,
            (Step.Step3, Stage.Stage3) => PastaState.AddedSauces,
            (Step.Step4, _) => PastaState.AddedCondiments,
            _ => null,
        };

    private void EnterStage(StepStage position)
    {
        if (StateAt(position) is not { } state)
            return;
        if (state == PastaState.Raw)
        {
            if (Pasta == null)
                TemplateFactory.Instantiate(PastaTemplate, SceneObject);
            ChoosePot();
        }
        Pasta?.State.Value = state;
    }

    private void ChoosePot() =>
        stoveUserGroup
            .OnAdd()
            .CombineLatest(
                heaterGroup
                    .OnAdd()
                    .Select(static entity => entity.Require<HeaterComponent>())
                    .Where(static heater => heater.HeatType.Value == HeatType.Boil),
                static (user, heater) => (user, heater)
            )
            .Take(1)
            .Subscribe(static pair =>
                pair.user.Require<StoveUserComponent>().CurrentHeater.Value = pair.heater
            )
            .AddTo(Disposer);

    private void DestroyOnceServed(IEntity entity)
    {
        var pasta = entity.Require<PastaComponent>();
        pasta
            .SceneObject.Activity()
            .Deactivated.DelayFrame(1)
            .Where(_ => pasta.State.Value == PastaState.AddedCondiments)
            .Subscribe(_ => pasta.SceneObject.Destroy())
            .AddTo(Disposer, pasta);
    }
}
