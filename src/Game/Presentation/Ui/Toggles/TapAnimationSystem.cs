using Saucepan.Engine.Animation;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Pointing;
using Saucepan.Game.Interaction.Touch;

namespace Saucepan.Game.Presentation.Ui.Toggles;

/// <summary>The object moves when it is tapped.</summary>
public sealed class TapAnimationComponent : ComponentBehaviour
{
    /// <summary>The parameter that a tap switches on; the animator switches it off again. Empty: none.</summary>
    [Persistent]
    public string Trigger = "";
}

public sealed class TapAnimationSystem : SystemBehaviour
{
    private Group tappables = null!;

    protected override void OnInitialize() =>
        tappables = CreateGroup(
            typeof(TapAnimationComponent),
            typeof(InteractableComponent),
            typeof(Animator),
            typeof(ViewComponent)
        );

    protected override void OnEnable() => ForEach(tappables, Listen);

    private void Listen(IEntity entity)
    {
        var trigger = entity.Require<TapAnimationComponent>().Trigger;
        if (trigger == "")
            return;
        var parameter = Animator.Hash(trigger);
        var interactable = entity.Require<InteractableComponent>();
        var animator = entity.Require<Animator>();
        foreach (var area in interactable.TouchAreas)
            area?.SceneObject.Pointer()
                .Click.Where(_ => interactable.IsInteractable.Value)
                .Subscribe(_ => animator.SetBool(parameter, true))
                .AddTo(Disposer, entity.Require<ViewComponent>());
    }
}
