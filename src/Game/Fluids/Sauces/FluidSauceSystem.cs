using Saucepan.Engine.Objects;
using Saucepan.Engine.Particles;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Fluids.Pouring;
using Saucepan.Game.Foundation.DeviceTiers;
using Saucepan.Game.Foundation.Layering;

namespace Saucepan.Game.Fluids.Sauces;

/// <summary>
/// Releases pooled particle systems while a vessel pours. When one hits something, the sauce surface straight below the
/// spout gets a drop.
/// </summary>
public sealed class FluidSauceSystem : RecipePoolSystem, ILateUpdated
{
    private static readonly int SurfaceMask =
        LayerMaskUtilities.SauceMask | LayerMaskUtilities.DeformableSauceMask;

    private readonly List<Release> released = [];
    private Group fluidSauces = null!;

    [Inject]
    public QualitySettingsSystem QualitySettingsSystem { get; set; } = null!;

    private (float WarmUpScale, int MaxParticles) Budget =>
        QualitySettingsSystem.Performance.Value switch
        {
            DevicePerformance.Low => (.5f, 80),
            DevicePerformance.Medium => (.75f, 120),
            _ => (1, 180),
        };

    /// <summary>After the animators, which move the spout.</summary>
    public void OnLateUpdate()
    {
        for (var i = released.Count - 1; i >= 0; i--)
        {
            var release = released[i];
            // One that has ended without a hit has nothing to wait for.
            if (
                release.FreeAt is { } due
                    ? World.Clock.Seconds >= due
                    : !release.Particles.IsPlaying
            )
                TakeBack(release);
            else if (release.Pour.State.Value != PourState.None && release.Spout.IsAlive())
                release.Particles.Transform.Position = release.Spout.Position;
        }
    }

    protected override void OnInitialize()
    {
        base.OnInitialize();
        fluidSauces = CreateGroup(typeof(FluidSauceComponent), typeof(PourComponent));
    }

    protected override void Begin()
    {
        ForEach(fluidSauces, WatchPour);
        World.Particles.Collided.Subscribe(Hit).AddTo(Disposer);
    }

    protected override void WarmUp(RecipeType recipe) =>
        ForEachOfRecipe(
            fluidSauces,
            recipe,
            entity => FillPool(entity.Require<FluidSauceComponent>())
        );

    protected override void CleanUp() => released.ToList().ForEach(TakeBack);

    private void FillPool(FluidSauceComponent sauce)
    {
        if (sauce.SauceParticleTemplate is not { } template || Pool.Knows(template))
            return;
        for (var i = 0; i < (int)(Budget.WarmUpScale * sauce.WarmUpCount); i++)
        {
            var particles = TemplateFactory
                .Instantiate(template, SceneObject)
                .Get<ParticleSystem>()!;
            particles.PlaysOnEnable = false;
            particles.Collision.SendsMessages = true;
            PutInPool(template, particles);
        }
    }

    private void WatchPour(IEntity entity)
    {
        var (sauce, pour) = (
            entity.Require<FluidSauceComponent>(),
            entity.Require<PourComponent>()
        );
        pour.State.Select(state => state != PourState.None && pour.Target.Value != null)
            .DistinctUntilChanged()
            .Select(pours =>
                pours
                    ? Observable.Interval(TimeSpan.FromSeconds(pour.Interval)).Prepend(Unit.Default)
                    : Observable.Empty<Unit>()
            )
            .Switch()
            .Subscribe(_ => ReleaseOne(sauce, pour))
            .AddTo(Disposer, pour);
    }

    private void ReleaseOne(FluidSauceComponent sauce, PourComponent pour)
    {
        if (
            sauce.SauceParticleTemplate is not { } template
            || pour.PourItem?.PourPoint is not { } spout
            || Pool.Take(template)?.Get<ParticleSystem>() is not { } particles
        )
            return;
        released.Add(new(particles, sauce, pour, spout));
        particles.MaxParticles = Budget.MaxParticles;
        particles.Transform.Position = spout.Position;
        particles.Play();
    }

    private void Hit(ParticleHits hits)
    {
        foreach (var release in released)
            if (release.Particles == hits.System)
            {
                var seconds = DropOntoSurface(release)?.Duration ?? hits.System.Duration;
                release.FreeAt ??= World.Clock.Seconds + seconds;
                return;
            }
    }

    private DeformableSauceComponent? DropOntoSurface(Release release)
    {
        var from = release.Particles.Transform.Position;
        if (
            !World.Physics.Raycast(
                from,
                -Vector3.UnitY,
                release.Pour.MaxDistance,
                SurfaceMask,
                out var hit
            ) || hit.Collider.Get<DeformableSauceComponent>() is not { } surface
        )
            return null;
        surface.Color.Value = release.Sauce.SauceColor;
        surface.MushColor.Value = release.Sauce.MushColor;
        surface.HitPosition.Value = hit.Point;
        return surface;
    }

    private void TakeBack(Release release)
    {
        released.Remove(release);
        if (release.Particles.IsAlive())
            PutInPool(release.Sauce.SauceParticleTemplate!, release.Particles);
    }

    private void PutInPool(SceneObject template, ParticleSystem particles)
    {
        particles.Clear();
        particles.Stop();
        Pool.Add(template, particles.SceneObject);
    }

    private sealed record Release(
        ParticleSystem Particles,
        FluidSauceComponent Sauce,
        PourComponent Pour,
        Transform Spout
    )
    {
        /// <summary>On the game's clock; set by the first hit.</summary>
        public double? FreeAt { get; set; }
    }
}
