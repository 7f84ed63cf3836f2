using Saucepan.Engine.Objects;
using Saucepan.Engine.Pointing;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Flow.Streams;
using Saucepan.Game.Interaction.Touch;
using Saucepan.Game.Presentation.Viewpoints;

namespace Saucepan.Game.Kitchen.OpenKitchen;

/// <summary>What the child taps at the overview when it has all it needs. With a recipe's tag, only in that recipe.</summary>
public sealed class FinishOpenKitchenComponent : ComponentBehaviour;

/// <summary>The child has ended the open kitchen; the recipe moves on right afterwards.</summary>
public sealed record OpenKitchenFinished;

/// <summary>A tap on the finishing object presses the stage panel's next button, which is not shown then.</summary>
public sealed class FinishOpenKitchenSystem : SystemBehaviour
{
    private Group finishOpenKitchenEntities = null!;
    private StageToggle? next;

    [Inject]
    public StageToggleEntities StageToggleEntities { get; set; } = null!;

    [Inject]
    public StreamSystem StreamSystem { get; set; } = null!;

    protected override void OnInitialize() =>
        finishOpenKitchenEntities = CreateGroup(
            typeof(FinishOpenKitchenComponent),
            typeof(InteractableComponent)
        );

    protected override void OnEnable()
    {
        StageToggleEntities
            .GetStageToggleAsync("StagePanel/NextButton", firstOrDefault: true)
            .Subscribe(button => next = button)
            .AddTo(Disposer);
        ForEach(finishOpenKitchenEntities, SetUp);
    }

    private void SetUp(IEntity entity)
    {
        var touch = entity.Require<InteractableComponent>();
        touch.IsInteractable.Value = false;
        var isEnabled = true;
        if (entity.GetComponent<RecipeTagComponent>() is { } own)
            Observable
                .Merge(StreamSystem.RecipeRestartedAndFaded, StreamSystem.RecipeStartedAndFaded)
                .WhereNotNull()
                .Subscribe(recipe =>
                    isEnabled =
                        recipe.GetComponent<RecipeTagComponent>()?.RecipeName == own.RecipeName
                )
                .AddTo(Disposer, touch);
        StreamSystem
            .ProgressionStream.Subscribe(e =>
                touch.IsInteractable.Value =
                    isEnabled && e.State.Step == Step.Step2 && e.RestsAt(CameraTargetTag.Overview)
            )
            .AddTo(Disposer, touch);
        foreach (var area in touch.TouchAreas.OfType<Transform>())
            area.SceneObject.Pointer()
                .Click.Where(_ => touch.IsInteractable.Value)
                .Subscribe(_ => Finish())
                .AddTo(Disposer, touch);
    }

    private void Finish()
    {
        EventSystem.Publish(new OpenKitchenFinished());
        next?.IsOn = true;
    }
}
