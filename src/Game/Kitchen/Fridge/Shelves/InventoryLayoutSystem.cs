using Saucepan.Engine.Drawing;

namespace Saucepan.Game.Kitchen.Fridge.Shelves;

/// <summary>Arranges the slots of every layout. What happens to one layout is told in <see cref="SlotGrid"/>.</summary>
public sealed class InventoryLayoutSystem : SystemBehaviour
{
    private Group layouts = null!;

    /// <summary>The first set seen since enabling; its arrival makes every layout arrange itself once more.</summary>
    public GlobalInventoryReactiveProperty InventoryUpdater { get; private set; } = new();

    /// <summary>A child's box reaches half a cell to each side, and a whole cell upwards.</summary>
    public static void UpdateBounds(InventoryLayoutComponent layout)
    {
        var half = layout.Spacing.Value / 2;
        var up = new Vector3(0, MathF.Abs(half.Y), 0);
        var points = layout
            .SceneObject.Children.Where(static child => child.ActiveSelf)
            .Select(child => child.Transform.Position + up)
            .SelectMany(middle => new[] { middle + half, middle - half })
            .ToArray();
        if (points.Length == 0)
            return;
        var box = Bounds.Around(points);
        layout.ContentBounds = box with
        {
            Center = layout.Transform.InverseTransformPoint(box.Center),
        };
    }

    protected override void OnInitialize() =>
        layouts = CreateGroup(typeof(InventoryLayoutComponent));

    protected override void OnEnable()
    {
        InventoryUpdater = new();
        ForEach(
            layouts,
            entity => new SlotGrid(this, entity.Require<InventoryLayoutComponent>()).SetUp()
        );
    }
}
