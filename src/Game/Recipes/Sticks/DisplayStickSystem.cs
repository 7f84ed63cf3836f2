using Saucepan.Engine.Objects;

namespace Saucepan.Game.Recipes.Sticks;

/// <summary>A bottle goes with its last stick, and comes back with any.</summary>
public sealed class DisplayStickSystem : SystemBehaviour
{
    private Group stickGroupEntities = null!;

    protected override void OnInitialize() =>
        stickGroupEntities = CreateGroup(typeof(StickDecorationGroup));

    protected override void OnEnable() => ForEach(stickGroupEntities, WatchSticks);

    private void WatchSticks(IEntity entity)
    {
        var group = entity.Require<StickDecorationGroup>();
        foreach (var stick in group.Stick)
        {
            var activity = stick.SceneObject.Activity();
            activity
                .Activated.Merge(activity.Deactivated)
                .Subscribe(_ =>
                    group
                        .Bottle.OrNull()
                        ?.SetActive(group.Stick.Any(static other => other.SceneObject.ActiveSelf))
                )
                .AddTo(Disposer, stick);
        }
    }
}
