using Saucepan.Engine.Objects;
using Saucepan.Engine.Particles;
using Saucepan.Engine.Ticks;
using Saucepan.Game.Dish.Condiments;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Fluids.Dots;
using Saucepan.Game.Foundation.Layering;

namespace Saucepan.Game.Fluids.Pouring;

/// <summary>Lends a bottle a stream while it has a target, and reports what the stream hits.</summary>
public sealed class PourSauceSystem : RecipePoolSystem, ILateUpdated
{
    private readonly Dictionary<ParticleSystem, Transform> sauceTargetTable = [];

    // Kept after a stream is given back: its last drops are still falling.
    private readonly Dictionary<ParticleSystem, PourableParticlesComponent> lastBottles = [];
    private Group pourSauceEntities = null!;

    /// <summary>After the animators, which move the opening.</summary>
    public void OnLateUpdate()
    {
        foreach (var (stream, target) in sauceTargetTable)
            if (target.IsAlive())
                stream.Transform.Position = target.Position;
    }

    protected override void OnInitialize()
    {
        base.OnInitialize();
        pourSauceEntities = CreateGroup(typeof(PourableParticlesComponent));
    }

    protected override void Begin()
    {
        ForEach(pourSauceEntities, SetUpBottle);
        World.Particles.Collided.Subscribe(Report).AddTo(Disposer);
    }

    protected override void WarmUp(RecipeType recipe) =>
        ForEachOfRecipe(
            pourSauceEntities,
            recipe,
            entity => MakeStream(entity.Require<PourableParticlesComponent>())
        );

    protected override void CleanUp()
    {
        sauceTargetTable.Clear();
        lastBottles.Clear();
    }

    private void MakeStream(PourableParticlesComponent bottle)
    {
        if (!bottle.WarmUp || bottle.DripdownParticle is not { } template || Pool.Knows(template))
            return;
        var stream = TemplateFactory.Instantiate(template, SceneObject).Get<ParticleSystem>()!;
        stream.Loops = true;
        stream.Collision.SendsMessages = true;
        if (stream.Collision.LayerMask.Contains(LayerUtilities.FoodLayer))
            stream.Collision.LayerMask |=
                LayerMaskUtilities.FoodMask | LayerMaskUtilities.DeformableSauceMask;
        if (bottle.ForceCustomSimulationSpace)
            stream.SimulationSpace = SimulationSpace;
        stream.Clear();
        stream.Stop();
        Pool.Add(template, stream.SceneObject);
    }

    private void SetUpBottle(IEntity entity)
    {
        var bottle = entity.Require<PourableParticlesComponent>();
        var isPinch = entity.HasComponent<DragCondimentComponent>();
        bottle.LayerMask |= LayerMaskUtilities.DeformableSauceMask;
        bottle
            .Target.Subscribe(target =>
            {
                GiveBack(bottle, isPinch);
                if (target != null)
                    TakeStream(bottle, target);
            })
            .AddTo(Disposer, bottle);
        Disposable.Create(() => GiveBack(bottle, isPinch)).AddTo(Disposer, bottle);
        if (entity.GetComponent<PourComponent>() is { } vessel)
            vessel
                .Target.Subscribe(holder => FollowVessel(bottle, vessel, holder != null))
                .AddTo(Disposer, bottle);
    }

    private static void FollowVessel(
        PourableParticlesComponent bottle,
        PourComponent vessel,
        bool isCarried
    )
    {
        bottle.Target.Value = isCarried ? vessel.PourItem!.PourPoint : null;
        if (bottle.Particle.Value is not { } stream)
            return;
        vessel
            .State.Subscribe(state =>
            {
                if (state == PourState.None)
                    stream.Stop();
                else if (state == PourState.Start)
                    stream.Play();
            })
            .AddTo(bottle.PourDisposer);
    }

    private void TakeStream(PourableParticlesComponent bottle, Transform target)
    {
        if (
            bottle.DripdownParticle is not { } template
            || Pool.Take(template)?.Get<ParticleSystem>() is not { } stream
        )
            return;
        sauceTargetTable[stream] = target;
        lastBottles[stream] = bottle;
        stream.Transform.Position = target.Position;
        stream.Play();
        bottle.Particle.Value = stream;
    }

    private void GiveBack(PourableParticlesComponent bottle, bool clears)
    {
        bottle.PourDisposer.Clear();
        if (bottle.Particle.Value is not { } stream)
            return;
        sauceTargetTable.Remove(stream);
        if (clears)
            stream.Clear();
        stream.Stop();
        Pool.Add(bottle.DripdownParticle!, stream.SceneObject);
        bottle.Particle.Value = null;
    }

    private void Report(ParticleHits hits)
    {
        if (
            lastBottles.GetValueOrDefault(hits.System).OrNull() is { } bottle
            && bottle.LayerMask.Contains(hits.Object.Layer)
        )
            bottle
                .Get<SauceParticleComponent>()
                ?.Particles.Add(new(hits.System, hits.Object, hits.Collisions));
    }
}
