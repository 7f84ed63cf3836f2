using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Physics;
using Saucepan.Game.Dish.Condiments;
using Saucepan.Game.Fluids.Liquids;
using Saucepan.Game.Interaction.Tools;
using Saucepan.Game.Presentation.Animation;

namespace Saucepan.Game.Recipes.Sticks;

/// <summary>A stick that is carried over the glass snaps to the point of its kind, and sends the one that was there back to its bottle.</summary>
public sealed class SmoothieDecorationsSystem : SystemBehaviour
{
    private Group sticksEntities = null!;
    private Group stickPointEntities = null!;
    private Group stickGroupEntities = null!;
    private Group creamEntities = null!;
    private float creamLevel;

    protected override void OnInitialize()
    {
        sticksEntities = CreateGroup(
            typeof(DragComponent),
            typeof(StickDecorationComponent),
            typeof(CondimentComponent),
            typeof(ViewComponent),
            typeof(BoxCollider),
            typeof(MeshRenderer)
        );
        stickPointEntities = CreateGroup(typeof(StickPointComponent), typeof(ViewComponent));
        stickGroupEntities = CreateGroup(typeof(StickGroupComponent));
        creamEntities = CreateGroup(typeof(CreamComponent));
    }

    protected override void OnEnable()
    {
        creamLevel = 0;
        ForEach(creamEntities, WatchCream);
        ForEach(sticksEntities, WatchStick);
    }

    private void WatchCream(IEntity entity)
    {
        var cream = entity.Require<CreamComponent>();
        cream.Percent.Subscribe(level => creamLevel = level).AddTo(Disposer, cream);
    }

    private void WatchStick(IEntity stick)
    {
        var drag = stick.Require<DragComponent>();
        drag.Target.WhereNotNull()
            .Do(copy =>
            {
                copy.Transform.Rotation = Quaternion.Identity;
                copy.GetInChildren<MeshRenderer>()?.SharedMaterial = stick
                    .Require<MeshRenderer>()
                    .SharedMaterial;
            })
            .Select(copy =>
                Observable
                    .EveryUpdate()
                    .TakeWhile(_ => drag.Target.Value == copy)
                    .Where(_ => drag.Release)
                    .Take(1)
                    .Select(_ => copy)
            )
            .Switch()
            .Subscribe(copy => Snap(stick, copy))
            .AddTo(Disposer, drag);
    }

    private void Snap(IEntity stick, SceneObject copy)
    {
        var kind = stick.Require<CondimentComponent>().ContainerType;
        var point = stickPointEntities
            .Entities.Select(static entity => entity.Require<StickPointComponent>())
            .FirstOrDefault(point => point.Type == kind && IsUsable(point));
        if (point == null)
            return;
        foreach (var group in stickGroupEntities.Entities)
            if (group.Require<StickGroupComponent>().Points is var points && points.Contains(point))
                Array.ForEach(points, Vacate);
        copy.SetParent(point.SceneObject);
        copy.Transform.LocalRotation = Quaternion.Identity;
        copy.Transform.LocalPosition = Vector3.Zero;
        (point.Target, point.Entity) = (copy.Transform, stick);
        // StickDecorationSystem lets the copy drop from here.
        stick.Require<DragComponent>().Dragging.Value = false;
    }

    private bool IsUsable(StickPointComponent point) =>
        point.SceneObject.ActiveInHierarchy
        && point.Get<CondimentComponent>()?.ContainerType switch
        {
            null => creamLevel <= 0,
            ContainerType.WhipCreamCan => creamLevel != 0,
            _ => true,
        };

    private static void Vacate(StickPointComponent point)
    {
        // After going back, the copy is gone and its stick is in the bottle already.
        if (point.Target.OrNull() is { } copy)
        {
            StickDecorationSystem.MakeAvailable(point.Entity!.Require<DragComponent>());
            copy.SceneObject.Destroy();
        }
        (point.Target, point.Entity) = (null, null);
    }
}
