using Saucepan.Engine.Drawing;
using Saucepan.Game.Interaction.Tools;

namespace Saucepan.Game.Dish.Condiments;

/// <summary>All fruit loops come from one template; each gets the colour of the bowl that it is taken from.</summary>
public sealed class FruitLoopsSystem : SystemBehaviour
{
    private Group condimentEntities = null!;

    protected override void OnInitialize() =>
        condimentEntities = CreateGroup(
            typeof(CondimentComponent),
            typeof(MeshRenderer),
            typeof(DragComponent)
        );

    protected override void OnEnable() => ForEach(condimentEntities, ColorCopies);

    private void ColorCopies(IEntity entity)
    {
        if (entity.Require<CondimentComponent>().ContainerType != ContainerType.FruitLoops)
            return;
        var color = entity.Require<MeshRenderer>().SharedMaterial!.Color;
        var drag = entity.Require<DragComponent>();
        drag.Target.Subscribe(copy =>
                copy?.GetInChildren<MeshRenderer>(includeInactive: true)?.Material?.Color = color
            )
            .AddTo(Disposer, drag);
    }
}
