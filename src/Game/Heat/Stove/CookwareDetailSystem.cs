using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Game.Cutting;
using Saucepan.Game.Cutting.Pieces;
using Saucepan.Game.Interaction.Absorbing;

namespace Saucepan.Game.Heat.Stove;

/// <summary>Cut pieces lie in cookware by the dozen and hide each other, so they keep their coarse twins longer.</summary>
public sealed class CookwareDetailSystem : SystemBehaviour
{
    /// <summary>Pixels.</summary>
    private const float CoarseBelow = 240;

    [Inject]
    public StoveAbsorbers StoveAbsorbers { get; set; } = null!;

    protected override void OnEnable() => ForEach(StoveAbsorbers, SetUpVessel);

    private void SetUpVessel(IEntity vessel)
    {
        var absorber = vessel.Require<AbsorberComponent>();
        absorber
            .Items.ObserveAdd()
            .Subscribe(static added => SetDetail(added.Value, CoarseBelow))
            .AddTo(Disposer, absorber);
        absorber
            .Items.ObserveRemove()
            .Subscribe(static removed => SetDetail(removed.Value, Mesh.UsuallyCoarseBelow))
            .AddTo(Disposer, absorber);
    }

    private static void SetDetail(SceneObject item, float coarseBelow)
    {
        // A whole food may share its mesh with all others of its kind.
        if (item.OrNull()?.Get<SliceComponent>() is { IsWhole: false })
            item.ShapeOrNull()?.CoarseBelow = coarseBelow;
    }
}
