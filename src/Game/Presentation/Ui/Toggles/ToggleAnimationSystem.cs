using Saucepan.Engine.Animation;
using Saucepan.Engine.Objects;
using Saucepan.Game.Flow.Stages;

namespace Saucepan.Game.Presentation.Ui.Toggles;

/// <summary>The animator beside it follows a toggle somewhere else.</summary>
public sealed class ToggleAnimationComponent : ComponentBehaviour
{
    /// <summary>The end of the toggle's object path.</summary>
    [Persistent]
    public string ToggleName = "";

    [Persistent]
    public bool IsOn;

    /// <summary>The parameter that is on while the toggle is.</summary>
    [Persistent]
    public string Trigger = "";
}

public sealed class ToggleAnimationSystem : SystemBehaviour
{
    private Group followers = null!;

    [Inject]
    public StageToggleEntities StageToggleEntities { get; set; } = null!;

    protected override void OnInitialize() =>
        followers = CreateGroup(typeof(ToggleAnimationComponent), typeof(Animator));

    protected override void OnEnable() =>
        ForEach(
            followers,
            entity =>
                FollowToggle(entity.Require<ToggleAnimationComponent>(), entity.Require<Animator>())
        );

    private void FollowToggle(ToggleAnimationComponent follower, Animator animator)
    {
        var parameter = Animator.Hash(follower.Trigger);
        StageToggleEntities
            .GetStageToggleAsync(follower.ToggleName, firstOrDefault: false)
            .Subscribe(toggle =>
                toggle
                    .isOn.DistinctUntilChanged()
                    .Subscribe(isOn => animator.SetBool(parameter, isOn))
                    .AddTo(Disposer, follower, toggle)
            )
            .AddTo(Disposer, follower);
    }
}
