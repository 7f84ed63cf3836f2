using Saucepan.Engine.Objects;
using Saucepan.Engine.Physics;
using Saucepan.Game.Foundation.Values;
using Saucepan.Game.Heat;
using Saucepan.Game.Interaction.Food;

namespace Saucepan.Game.Fluids.Water;

/// <summary>In a pot's water raw food sinks, cooked food rises, and both drift about.</summary>
public sealed class BuoyancySystem : SystemBehaviour
{
    private const float EnteringScale = 0.75f;
    private static readonly TimeSpan PushPause = TimeSpan.FromSeconds(2);

    private Group buoyantObjects = null!;
    private Group waters = null!;

    /// <summary>The most that a push adds to a piece's speed along each axis, in metres a second.</summary>
    [Persistent]
    public float BouyancyForce { get; set; } = 0.06f;

    protected override void OnInitialize()
    {
        buoyantObjects = CreateGroup(
            typeof(ViewComponent),
            typeof(BuoyancyComponent),
            typeof(Body),
            typeof(GravityScaleComponent),
            typeof(HeatableComponent)
        );
        waters = CreateGroup(typeof(PotWaterComponent));
    }

    protected override void OnEnable()
    {
        ForEach(waters, SetUpWater);
        ForEach(
            buoyantObjects,
            item => NextTick(() => SetUpItem(item)).AddTo(item.Require<BuoyancyComponent>())
        );
    }

    private void SetUpWater(IEntity entity)
    {
        var water = entity.Require<PotWaterComponent>();
        if (water.Get<Collider>()?.Visitors is not { } visitors)
            return;
        visitors
            .Entered.Where(visitor =>
                water.SceneObject.ActiveInHierarchy && visitor.SceneObject.ActiveInHierarchy
            )
            .Subscribe(visitor => SetWater(visitor, water.Transform))
            .AddTo(Disposer, water);
        visitors.Left.Subscribe(static visitor => SetWater(visitor, null)).AddTo(Disposer, water);
        // A trigger that is switched off reports nobody as leaving, and what it held would stay weightless.
        water
            .SceneObject.Activity()
            .Deactivated.Subscribe(_ => ReleaseAll(water.Transform))
            .AddTo(Disposer, water);
    }

    private static void SetWater(Collider visitor, Transform? water) =>
        visitor.Body?.Get<BuoyancyComponent>()?.Water.Value = water;

    private void ReleaseAll(Transform water)
    {
        foreach (var item in buoyantObjects.Entities)
            if (item.Require<BuoyancyComponent>().Water is var inWater && inWater.Value == water)
                inWater.Value = null;
    }

    private void SetUpItem(IEntity item)
    {
        if (!item.MatchesGroup(buoyantObjects) || ColliderOf(item) == null)
            return;
        var (buoyancy, gravity) = (
            item.Require<BuoyancyComponent>(),
            item.Require<GravityScaleComponent>()
        );
        // One timer at a time: a bobbing piece enters again and again.
        var pushes = new SerialDisposable();
        Disposable
            .Combine(
                pushes,
                buoyancy
                    .SceneObject.Activity()
                    .Deactivated.Subscribe(_ => buoyancy.Water.Value = null),
                buoyancy
                    .Water.DistinctUntilChanged()
                    .Subscribe(water => pushes.Disposable = FollowWater(item, water)),
                item.Require<HeatableComponent>()
                    .CookedPercent.Where(_ => buoyancy.Water.Value != null)
                    .Subscribe(cooked => gravity.Scale.Value = 0.015f - 0.06f * cooked)
            )
            .AddTo(Disposer, buoyancy);
    }

    private static Collider? ColliderOf(IEntity item) =>
        item.OwnObject()?.GetInChildren<Collider>(includeInactive: true);

    /// <returns>The pushes, if any.</returns>
    private IDisposable? FollowWater(IEntity item, Transform? water)
    {
        var (body, scale) = (item.Require<Body>(), item.Require<GravityScaleComponent>().Scale);
        scale.Value = water == null ? 1 : EnteringScale;
        if (water == null)
            return null;
        ColliderOf(item)?.IsTrigger = false;
        return Observable
            .Interval(PushPause)
            .Prepend(Unit.Default)
            .TakeWhile(_ => scale.Value < 1)
            .Subscribe(_ => Push(body));
    }

    private void Push(Body body)
    {
        RangedFloat side = new(-1, 1);
        body.AddImpulse(
            new Vector3(side.Draw(World.Chance), 0, side.Draw(World.Chance))
                * BouyancyForce
                * body.Mass
        );
    }
}
