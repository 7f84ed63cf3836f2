using Saucepan.Engine.Objects;
using Saucepan.Engine.Values;
using Saucepan.Game.Interaction.Touch;

namespace Saucepan.Game.Heat.Stove;

public sealed class LidComponent : ComponentBehaviour
{
    [Persistent]
    public readonly ReactiveValue<bool> IsOpen = new();
}

/// <summary>A tap opens a lid, the next one closes it.</summary>
public sealed class LidInteractionSystem : SystemBehaviour
{
    private Group lids = null!;

    protected override void OnInitialize() =>
        lids = CreateGroup(typeof(LidComponent), typeof(InteractableComponent));

    protected override void OnEnable() => ForEach(lids, SetUpLid);

    private void SetUpLid(IEntity entity)
    {
        var (lid, touch) = (
            entity.Require<LidComponent>(),
            entity.Require<InteractableComponent>()
        );
        touch.Clicks().Subscribe(_ => lid.IsOpen.Value = !lid.IsOpen.Value).AddTo(Disposer, touch);
    }
}
