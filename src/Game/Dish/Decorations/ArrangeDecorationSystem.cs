using Saucepan.Engine.Ticks;

namespace Saucepan.Game.Dish.Decorations;

/// <summary>Sorts the tray: the dearest decoration first, to wish for, and then the others from the cheapest up.</summary>
public sealed class ArrangeDecorationSystem : SystemBehaviour
{
    private Group items = null!;

    protected override void OnInitialize() =>
        items = CreateGroup(typeof(DecorationItemComponent), typeof(ViewComponent));

    protected override void OnEnable() =>
        items.OnAdd().DebounceTicks(1).Subscribe(_ => Arrange()).AddTo(Disposer);

    private void Arrange()
    {
        var afterArrange = items
            .Entities.Select(static item => item.Require<DecorationItemComponent>())
            .Where(static item => item.SceneObject.Parent!.ActiveSelf)
            .OrderBy(static item => item.Price)
            .ThenBy(static item => item.ItemLevel)
            .Select(static item => item.SceneObject)
            .ToArray();
        var beforeArrange = afterArrange
            .Select(static item => item.Parent!)
            .OrderBy(static slot => slot.SiblingIndex)
            .ToArray();
        for (var i = 0; i < afterArrange.Length; i++)
            afterArrange[i]
                .SetParent(beforeArrange[(i + 1) % beforeArrange.Length], keepWorldPose: false);
    }
}
