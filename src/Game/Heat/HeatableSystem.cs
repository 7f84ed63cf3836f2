using Saucepan.Engine.Drawing;

namespace Saucepan.Game.Heat;

/// <summary>Runs the heat steps that heaters ask for, and tells each piece's shader how far it is cooked.</summary>
public sealed class HeatableSystem : SystemBehaviour
{
    public Group HeatableEntities { get; private set; } = null!;

    protected override void OnInitialize() =>
        HeatableEntities = CreateGroup(typeof(HeatableComponent), typeof(MeshRenderer));

    protected override void OnEnable()
    {
        ForEach(HeatableEntities, SetUpFood);
        EventSystem.OnPieceRestored().Subscribe(ShowCooking).AddTo(Disposer);
    }

    private void SetUpFood(IEntity entity)
    {
        var food = entity.Require<HeatableComponent>();
        var renderer = entity.Require<MeshRenderer>();
        // A copy brings its plane along, and its heater may have been put away since.
        food.Heater.Skip(1).Subscribe(heater => SetHeatPlane(food, heater)).AddTo(Disposer, food);
        food.Heating.Where(static isAsked => isAsked)
            .Subscribe(_ => HeatStep.Run(food, renderer))
            .AddTo(Disposer, food);
        food.CookedPercent.Subscribe(_ => ShowCooking(entity)).AddTo(Disposer, food);
    }

    private static void SetHeatPlane(HeatableComponent food, HeaterComponent? heater)
    {
        if (heater?.HeatOrigin is not { } origin)
            return;
        var normal = Vector3.Normalize(origin.Up);
        food.HeatPlane = new(normal, -Vector3.Dot(normal, origin.Position));
    }

    private static void ShowCooking(IEntity piece)
    {
        if (
            piece.GetComponent<HeatableComponent>() is not { } food
            || piece.GetComponent<MeshRenderer>() is not { } renderer
            || renderer.SharedMaterial?.Has(ShaderValue.Curing) != true
        )
            return;
        renderer.Values.Set(ShaderValue.Curing, Math.Clamp(2 * food.CookedPercent.Value, 0, 1));
        var browned = MathF.Max(food.FriedPercent.Value, food.GrilledPercent.Value);
        renderer.Values.Set(
            ShaderValue.Browning,
            new Vector4(browned, food.BurntPercent.Value, 0, 0)
        );
    }
}
