using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Particles;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Fluids.Pouring;
using Saucepan.Game.Foundation.DeviceTiers;

namespace Saucepan.Game.Fluids.Dots;

/// <summary>Turns the drops that land into dots, which stay as long as what they lie on.</summary>
public sealed class SauceParticleSystem : RecipePoolSystem, ILateUpdated
{
    /// <summary>Seconds; renewed before they run out.</summary>
    private const float LifeTime = 100;

    /// <summary>A box has about two thousand dots. Making them in one tick would hold up the game.</summary>
    private const int DotsPerTick = 30;

    private readonly Dictionary<SceneObject, DotSupply> supplies = [];
    private readonly Dictionary<SceneObject, int> orderInLayerTable = [];
    private readonly List<(ParticleSystem Dot, DotSupply Supply)> updateParticles = [];
    private Group sauceParticleEntities = null!;
    private int orderInLayer = 2;

    [Inject]
    public QualitySettingsSystem QualitySettingsSystem { get; set; } = null!;

    private float WarmUpScale =>
        QualitySettingsSystem.Performance.Value switch
        {
            DevicePerformance.Low => .5f,
            DevicePerformance.Medium => .75f,
            _ => 1,
        };

    public void OnLateUpdate()
    {
        for (var i = updateParticles.Count - 1; i >= 0; i--)
        {
            var (dot, supply) = updateParticles[i];
            if (dot.IsAlive())
                KeepAlive(dot);
            else
            {
                supply.Missing++;
                updateParticles.RemoveAt(i);
            }
        }
        var made = 0;
        foreach (var (template, supply) in supplies)
            for (; supply.Missing > 0 && made < DotsPerTick; supply.Missing--, made++)
                MakeDot(template);
    }

    protected override void OnInitialize()
    {
        base.OnInitialize();
        sauceParticleEntities = CreateGroup(typeof(SauceParticleComponent));
    }

    protected override void Begin() => ForEach(sauceParticleEntities, WatchReports);

    protected override void WarmUp(RecipeType recipe)
    {
        supplies.Clear();
        ForEachOfRecipe(
            sauceParticleEntities,
            recipe,
            entity => OrderDots(entity.Require<SauceParticleComponent>())
        );
    }

    protected override void CleanUp()
    {
        supplies.Clear();
        // The templates go with the kitchen; the numbers go on, so that none is given twice.
        orderInLayerTable.Clear();
        foreach (var entity in sauceParticleEntities.Entities)
        {
            var bottle = entity.Require<SauceParticleComponent>();
            bottle.ParticleDelegates.ForEach(static action => action.Dispose());
            bottle.Particles.Clear();
        }
    }

    private void OrderDots(SauceParticleComponent bottle)
    {
        if (bottle.Template is not { } template)
            return;
        bottle.ParticleDelegates.ForEach(static action => action.Dispose());
        supplies.TryAdd(template, new());
        var missing = (int)(WarmUpScale * bottle.WarmUpCount) - Pool.Count(template);
        supplies[template].Missing = Math.Max(supplies[template].Missing, missing);
    }

    private void MakeDot(SceneObject template)
    {
        var dot = TemplateFactory.Instantiate(template, SceneObject).Get<ParticleSystem>()!;
        // A free dot costs no time while it is inactive.
        dot.SceneObject.SetActive(false);
        if (!orderInLayerTable.TryGetValue(template, out var order))
            orderInLayerTable[template] = order = ++orderInLayer;
        dot.SortingOrder = order;
        dot.Alignment = ParticleAlignment.Local;
        dot.SimulationSpace = dot.Transform;
        dot.SizeOverLifetime = [];
        dot.ColorOverLifetime = null;
        dot.Duration = LifeTime;
        dot.StartLifetime = LifeTime;
        Pool.Add(template, dot.SceneObject);
    }

    private void WatchReports(IEntity entity)
    {
        var bottle = entity.Require<SauceParticleComponent>();
        if (bottle.Template != null)
            bottle
                .Particles.ObserveAdd()
                .Subscribe(added => LeaveDots(entity, bottle, added.Value))
                .AddTo(Disposer, bottle);
    }

    private void LeaveDots(IEntity entity, SauceParticleComponent bottle, SauceParticle report)
    {
        for (var i = 0; i < report.Collisions.Count; i++)
        {
            var share = (float)++report.CollisionCount / report.Origin.ParticleCount;
            // Without culling the last drop of a pour counts too, though it is all that is in the air.
            if (bottle.Culling > 0 && share >= 1 - bottle.Culling)
            {
                bottle.Particles.Remove(report);
                report.CollisionCount = 0;
                return;
            }
            LeaveDot(entity, bottle, report.Origin, report.Collisions[i]);
        }
    }

    private void LeaveDot(
        IEntity entity,
        SauceParticleComponent bottle,
        ParticleSystem stream,
        ParticleCollision hit
    )
    {
        if (
            !supplies.TryGetValue(bottle.Template!, out var supply)
            || Pool.Take(bottle.Template!)?.Get<ParticleSystem>() is not { } dot
        )
            return;
        ref var drop = ref stream.Particles[hit.Particle];
        // A template with collisions on asks for a dot like its drop.
        var like = dot.Collision.Enabled
            ? new EmitParams
            {
                StartSize = stream.CurrentSize(drop),
                StartColor = stream.CurrentColor(drop),
            }
            : default;
        drop.RemainingLifetime = 0;
        dot.Collision.Enabled = false;
        foreach (var action in bottle.ParticleDelegates)
            action.Execute(entity, dot, hit.Collider.SceneObject, hit, like);
        if (dot.SharedMaterial is { Shader: Shader.Poured })
            CoverGrains(dot);
        // Last, or it would be drawn on its way from the pool.
        dot.SceneObject.SetActive(true);
        updateParticles.Add((dot, supply));
        EventSystem.Publish(new SauceAdded(dot.SceneObject));
    }

    /// <summary>What was sprinkled there before lies below the sauce from now on.</summary>
    private void CoverGrains(ParticleSystem sauce)
    {
        var (place, size) = (sauce.Transform.Position, sauce.Particles[0].StartSize);
        var tail = (sauce.JoinedTo?.Transform.Position ?? place) - place;
        foreach (var (grains, _) in updateParticles)
        {
            if (
                !grains.IsAlive()
                || grains.SortingOrder < 0
                || grains.Particles is not [var particle]
            )
                continue;
            var away = grains.Transform.Position - place;
            var along = Vector3.Dot(away, tail) / MathF.Max(tail.LengthSquared(), 1e-9f);
            away -= tail * Math.Clamp(along, 0, 1);
            if (away.Length() < (size + particle.StartSize) / 2)
                grains.SortingOrder *= -1;
        }
    }

    private static void KeepAlive(ParticleSystem dot)
    {
        foreach (ref var particle in dot.Particles)
        {
            particle.Position = Vector3.Zero;
            particle.RemainingLifetime = LifeTime;
        }
        if (!dot.IsPlaying)
            dot.Play(withChildren: false);
    }

    /// <summary>How many free dots of a template are still to be made in this recipe.</summary>
    private sealed class DotSupply
    {
        public int Missing { get; set; }
    }
}
