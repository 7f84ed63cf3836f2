using Saucepan.Game.Flow.Stages;

namespace Saucepan.Game.Presentation.Ui.Toggles;

/// <summary>Of the toggles in one group, at most one is on.</summary>
public sealed class ToggleGroupSystem : SystemBehaviour
{
    [Inject]
    public StageToggleEntities StageToggleEntities { get; set; } = null!;

    protected override void OnEnable() =>
        ForEach(StageToggleEntities, entity => Join(entity.Require<StageToggle>()));

    private void Join(StageToggle toggle)
    {
        if (toggle.group is not { IsGone: false } group)
            return;
        toggle
            .isOn.DistinctUntilChanged()
            .Where(static isOn => isOn)
            .Subscribe(_ =>
            {
                foreach (var other in group.collection)
                    if (other != toggle)
                        other.IsOn = false;
            })
            .AddTo(Disposer, group, toggle);
        if (!group.collection.Contains(toggle))
            group.collection.Add(toggle);
    }
}
