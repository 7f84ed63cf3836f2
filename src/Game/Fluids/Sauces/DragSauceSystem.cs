using Saucepan.Engine.Animation;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Physics;
using Saucepan.Engine.Ticks;
using Saucepan.Game.Dish;
using Saucepan.Game.Interaction.Touch;
using Saucepan.Game.Presentation.Animation;

namespace Saucepan.Game.Fluids.Sauces;

/// <summary>Where a portion with a blob is lifted, a full surface sinks out of sight, as if the sauce left with it.</summary>
public sealed class DragSauceSystem : SystemBehaviour
{
    /// <summary>In the surface's own space.</summary>
    private static readonly Vector3 Sunk = new(0, -.05f, 0);

    private Group dishParts = null!;
    private Group blobs = null!;
    private Group surfaces = null!;

    protected override void OnInitialize()
    {
        dishParts = CreateGroup(
            typeof(DishPartComponent),
            typeof(InteractableComponent),
            typeof(ViewComponent)
        );
        blobs = CreateGroup(
            typeof(SauceMushComponent),
            typeof(ViewComponent),
            typeof(BoxCollider),
            typeof(Animator)
        );
        surfaces = CreateGroup(
            typeof(DeformableSauceComponent),
            typeof(ViewComponent),
            typeof(MeshRenderer)
        );
    }

    protected override void OnEnable()
    {
        ForEach(dishParts, SetUpPortion);
        ForEach(surfaces, SetUpSurface);
    }

    private void SetUpPortion(IEntity entity)
    {
        var part = entity.Require<DishPartComponent>();
        part.IsReady.Where(static isReady => isReady)
            .Subscribe(_ => SelectBlobsWith(part, entity.Require<InteractableComponent>()))
            .AddTo(Disposer, part);
    }

    private void SelectBlobsWith(DishPartComponent part, InteractableComponent touch)
    {
        foreach (var entity in blobs.Entities)
        {
            var blob = entity.Require<SauceMushComponent>();
            if (
                blob.SceneObject == part.SceneObject
                || blob.SceneObject.LiesUnder(part.SceneObject)
            )
                touch
                    .IsSelected.Subscribe(isSelected => blob.IsSelected.Value = isSelected)
                    .AddTo(Disposer, part, blob);
        }
    }

    private void SetUpSurface(IEntity surface)
    {
        var sauce = surface.Require<DeformableSauceComponent>();
        sauce
            .CurrentPercentage.AsUnitObservable()
            .Merge(blobs.OnAdd().AsUnitObservable().DebounceTicks(1))
            .Where(_ => sauce.CurrentPercentage.Value >= 1)
            .Subscribe(_ => Arm(sauce, surface.Require<MeshRenderer>()))
            .AddTo(Disposer, sauce);
    }

    private void Arm(DeformableSauceComponent sauce, MeshRenderer sheet)
    {
        Vector3[] full = [.. sheet.Mesh!.Vertices];
        foreach (var blob in blobs.Entities)
            FollowBlob(blob, sauce, sheet, full);
    }

    private void FollowBlob(
        IEntity entity,
        DeformableSauceComponent sauce,
        MeshRenderer sheet,
        Vector3[] full
    )
    {
        var (blob, animator) = (entity.Require<SauceMushComponent>(), entity.Require<Animator>());
        // Of the first lift. Later the portion may be bitten smaller, or caught on its way back.
        Bounds? gap = null;
        blob.IsSelected.TakeUntil(blob.SceneObject.Activity().Deactivated.Do(_ => Leave()))
            .Subscribe(Select)
            .AddTo(Disposer, sauce, blob);

        void Select(bool isSelected)
        {
            if (isSelected)
            {
                gap ??= entity.Require<BoxCollider>().Bounds;
                PlaceBall(sauce, sheet);
            }
            MoveGap(isSelected ? Sunk : default);
            animator.SetBool(AnimatorParameters.IsSelected, isSelected);
        }

        // The finger may have let go while the guest chewed the last bite.
        void Leave()
        {
            MoveGap(Sunk);
            animator.SetBool(AnimatorParameters.IsSelected, false);
        }

        void MoveGap(Vector3 way)
        {
            if (gap is not { } box || !sheet.IsAlive())
                return;
            var mesh = sheet.Mesh!;
            for (var v = 0; v < full.Length; v++)
                if (box.Contains(sheet.Transform.TransformPoint(full[v])))
                    mesh.Vertices[v] = full[v] + way;
            mesh.Changed();
        }
    }

    private static void PlaceBall(DeformableSauceComponent sauce, MeshRenderer sheet)
    {
        var middle = sheet.Transform.Position + sauce.Offset + Vector3.UnitY * sauce.Radius;
        sheet.Values.Set(ShaderValue.Clip, sauce.Clip ? 1 : 0);
        sheet.Values.Set(ShaderValue.Radius, sauce.Radius);
        sheet.Values.Set(ShaderValue.Position, new Vector4(middle, 0));
    }
}
