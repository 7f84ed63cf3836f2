using Saucepan.Engine.Animation;
using Saucepan.Engine.Objects;
using Saucepan.Game.Flow.Stages;

namespace Saucepan.Game.Presentation.Animation;

/// <summary>Animators that follow stage toggles.</summary>
public sealed class AnimatorToggleComponent : ComponentBehaviour
{
    [Persistent]
    public AnimatorToggleOption[] Options { get; set; } = [];

    [Persistent]
    public Animator[] Animators { get; set; } = [];
}

[Persistent]
public sealed class AnimatorToggleOption
{
    [Persistent]
    public StageToggle? Toggle { get; set; }

    /// <summary>The animators are on while the toggle is off.</summary>
    [Persistent]
    public bool Opposite { get; set; }
}

/// <summary>Passes on whichever toggle changed last.</summary>
public sealed class PlayAnimationSystem : SystemBehaviour
{
    private Group followers = null!;

    protected override void OnInitialize() =>
        followers = CreateGroup(typeof(AnimatorToggleComponent));

    protected override void OnEnable() =>
        ForEach(followers, entity => FollowToggles(entity.Require<AnimatorToggleComponent>()));

    private void FollowToggles(AnimatorToggleComponent component)
    {
        foreach (var option in component.Options)
            if (option.Toggle.IsAlive())
                option
                    .Toggle.isOn.Select(isOn => isOn != option.Opposite)
                    .DelayFrame(1)
                    .Subscribe(isOn => Set(component, isOn))
                    .AddTo(Disposer, component, option.Toggle);
        component
            .SceneObject.Activity()
            .Activated.Subscribe(_ => Set(component, AreAllOn(component)))
            .AddTo(Disposer, component);
    }

    private static bool AreAllOn(AnimatorToggleComponent component) =>
        Array.TrueForAll(
            component.Options,
            static option => option.Toggle is null or { IsOn: true }
        );

    private static void Set(AnimatorToggleComponent component, bool isOn)
    {
        foreach (var animator in component.Animators)
        {
            if (!animator.IsAlive() || !animator.IsActiveAndEnabled)
                continue;
            animator.SetBool(AnimatorParameters.IsNotified, true);
            animator.SetBool(AnimatorParameters.IsOn, isOn);
        }
    }
}
