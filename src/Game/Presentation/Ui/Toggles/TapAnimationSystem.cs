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

    public override void Initialize(
        IEventSystem eventSystem,
        IPoolManager poolManager,
        GroupFactory groupFactory
    )
    {
        base.Initialize(eventSystem, poolManager, groupFactory);
        tappables = CreateGroup(
            typeof(TapAnimationComponent),
            typeof(InteractableComponent),
            typeof(Animator),
            typeof(ViewComponent)
        );
    }

    protected override void OnEnable() => tappables.OnAdd().Subscribe(Listen).AddTo(Disposer);

    private void Listen(IEntity entity)
    {
        var trigger = entity.GetComponent<TapAnimationComponent>()!.Trigger;
        if (trigger == "")
            return;
        var parameter = Animator.Hash(trigger);
        var interactable = entity.GetComponent<InteractableComponent>()!;
        var animator = entity.GetComponent<Animator>()!;
        foreach (var area in interactable.TouchAreas)
            area?.SceneObject.Pointer()
                .Click.Where(_ => interactable.IsInteractable.Value)
                .Subscribe(_ => animator.SetBool(parameter, true))
                .AddTo(Disposer)
                .AddTo(entity.GetComponent<ViewComponent>()!);
    }
}
