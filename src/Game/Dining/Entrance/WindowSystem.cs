/*
 * Flips a window's IsOpen at each tap and passes the value on to its animator and its stage
 * toggle. The tap handler touches neither of them itself, so a change of IsOpen from anywhere else
 * has the same effect as a tap. Both subscriptions last as long as the system and the window do.
 */
using Saucepan.Engine.Animation;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Values;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Interaction.Touch;
using Saucepan.Game.Presentation.Animation;

namespace Saucepan.Game.Dining.Entrance;

public sealed class WindowComponent : ComponentBehaviour
{
    [Persistent]
    public readonly ReactiveValue<bool> IsOpen = new();
}

/// <summary>A tap opens or closes the window; its stage toggle tells others which it is.</summary>
public sealed class WindowSystem : SystemBehaviour
{
    private Group windows = null!;

    /// <summary>
    /// SetUpWindow requires all four of these, so a window that lacks one is left out here and does
    /// not react.
    /// </summary>
    protected override void OnInitialize() =>
        windows = CreateGroup(
            typeof(WindowComponent),
            typeof(InteractableComponent),
            typeof(Animator),
            typeof(StageToggle)
        );

    protected override void OnEnable() => ForEach(windows, SetUpWindow);

    private void SetUpWindow(IEntity entity)
    {
        var window = entity.Require<WindowComponent>();
        entity
            .Require<InteractableComponent>()
            .Clicks()
            .Subscribe(_ => window.IsOpen.Value = !window.IsOpen.Value)
            .AddTo(Disposer, window);
        window
            .IsOpen.DistinctUntilChanged()
            .Subscribe(isOpen =>
            {
                entity.Require<Animator>().SetBool(AnimatorParameters.IsOpen, isOpen);
                entity.Require<StageToggle>().IsOn = isOpen;
            })
            .AddTo(Disposer, window);
    }
}
