using Saucepan.Engine.Drawing;
using Saucepan.Game.Dish.Condiments;

namespace Saucepan.Game.Fluids.Sauces;

/// <summary>Moves the sauce surfaces from place to place as a recipe goes on.</summary>
public sealed class DeformableSauceTransitionSystem : SauceTransitionSystem<DeformableSauceTarget>
{
    private Group surfaces = null!;

    protected override void OnInitialize()
    {
        base.OnInitialize();
        surfaces = CreateGroup(
            typeof(DeformableSauceComponent),
            typeof(ViewComponent),
            typeof(MeshRenderer)
        );
    }

    protected override void Arrive(DeformableSauceTarget target)
    {
        foreach (var surface in surfaces.Entities.ToArray())
            if (!surface.HasComponent<CondimentComponent>())
                Move(surface, target);
    }

    private void Move(IEntity surface, DeformableSauceTarget target)
    {
        var sauce = surface.Require<DeformableSauceComponent>();
        var (sheet, values) = (surface.ViewTransform(), surface.Require<MeshRenderer>().Values);
        target.Place(sheet);
        sauce.State.Value = target.State;
        values.Set(ShaderValue.Clip2, 0);
        if (target.Clip)
            Observable
                .EveryValueChanged(sheet, static moved => moved.Position)
                .Subscribe(PlaceBall)
                .AddTo(Disposer, target, sauce);

        void PlaceBall(Vector3 place)
        {
            var middle = place + target.Offset + Vector3.UnitY * target.Radius;
            values.Set(ShaderValue.Clip2, 1);
            values.Set(ShaderValue.Radius2, target.Radius);
            values.Set(ShaderValue.Position2, new Vector4(middle, 0));
        }
    }
}
