/*
 * Keeps one vessel's steam in step with its food. Food coming, going or being heated changes the
 * quantity, a timer lets it fade, and each change of it reaches the particles through Show. The
 * number of heatable pieces decides between single puffs and the overall particle, and Switch
 * changes over when that flips. The puffs belong to the system and are shared, while the quantity
 * and the puff count live in the vessel's steam component.
 */
using Saucepan.Engine.Objects;
using Saucepan.Engine.Values;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Heat;

namespace Saucepan.Game.Interaction.Absorbing;

/// <summary>The steam of one vessel.</summary>
internal sealed class VesselSteam(AbsorberSteamSystem system, IEntity entity)
{
    /// <summary>Less than this is none.</summary>
    private const float Least = 0.1f;
    private const double FadeSeconds = 0.5;

    private readonly AbsorberComponent absorber = entity.Require<AbsorberComponent>();
    private readonly SteamParticlesComponent steam = entity.Require<SteamParticlesComponent>();
    private readonly StageToggle toggle = entity.Require<StageToggle>();
    private readonly ReactiveValue<bool> isOverall = new();
    private readonly SerialDisposable fading = new();

    private float Quantity
    {
        get => steam.CurrentQuantity.Value;
        set => steam.CurrentQuantity.Value = value;
    }

    public void SetUp()
    {
        Keep(isOverall.Subscribe(Switch));
        Keep(absorber.Items.ObserveRemove().Subscribe(removed => Lose(removed.Value)));
        Keep(absorber.Items.ObserveAdd().Subscribe(added => Gain(added.Value)));
        // The fade timer hangs on this particle being visible, so a vessel without one gets no
        // timer.
        if (steam.OverallParticle is { } overall)
            Keep(overall.IsVisible.Subscribe(FadeWhileSeen));
        Keep(fading);
        Keep(steam.CurrentQuantity.Subscribe(Show));
    }

    private void Switch(bool overall)
    {
        if (steam.OverallParticle.OrNull() is { } whole)
        {
            whole.EmissionRate = Quantity;
            if (overall)
                system.TryPlayParticles(whole);
            else
                system.TryStopParticles(whole);
        }
        foreach (var puff in system.IndividualParticles)
        {
            if (!puff.Parent.IsAlive() || !puff.Particle.IsAlive())
                continue;
            if (overall)
            {
                system.TryStopParticles(puff.Particle);
                continue;
            }
            system.TryPlayParticles(puff.Particle);
            puff.Particle.EmissionRate = Quantity / system.IndividualLimit;
        }
    }

    private void Lose(SceneObject item)
    {
        var left = CountHeatable();
        // Set before the quantity, because Show looks at it to choose which particles get the new
        // rate.
        isOverall.Value = left > system.IndividualLimit;
        // Each piece takes its share along: when one of 5 goes at a quantity of 20, 20 * 4 / 5 =
        // 16 is left. Overall steam stays as strong as it was.
        if (!isOverall.Value)
            Quantity = left == 0 ? 0 : Quantity * left / (left + 1);
        // A destroyed item has no transform to look up, and its puff is free already, because its
        // parent is dead.
        if (!item.IsAlive())
            return;
        system.Detach(item.Transform);
        CountPuffs();
    }

    private void Gain(SceneObject item)
    {
        // At a limit of 5, the sixth heatable piece switches to overall steam.
        isOverall.Value = CountHeatable() > system.IndividualLimit;
        if (item.OrNull()?.Get<HeatableComponent>() is not { } food)
            return;
        // The subscription lasts longer than the food's stay here, so a heater only counts while
        // the absorber still holds the piece. Either way the quantity is set back to its start,
        // not added to.
        if (steam.Type == SteamContainerType.WithHeater)
            Keep(
                food.Heater.DistinctUntilChanged()
                    .Where(heater => heater != null && absorber.Items.Contains(item))
                    .Subscribe(_ => Quantity = steam.StartingQuantity)
                    .AddTo(food)
            );
        else if (food.CookedPercent.Value > 0)
            Quantity = steam.StartingQuantity;
        // Follows the quantity, from which Attach works out the puff's rate. The recount comes
        // last, so that the next Attach checks its limit against a count that includes this puff.
        system.Attach(item.Transform, steam);
        CountPuffs();
    }

    /// <summary>
    /// Assigning to the serial disposable ends the timer before, so no two run at once, and null
    /// stops the fading while the steam is out of sight.
    /// </summary>
    private void FadeWhileSeen(bool isSeen) =>
        fading.Disposable = isSeen
            ? Observable.Interval(TimeSpan.FromSeconds(FadeSeconds)).Subscribe(_ => Fade())
            : null;

    private void Fade()
    {
        if (Quantity <= 0 || !toggle.IsOn)
            return;
        // With a loss of 0.05, 20 becomes 19 and then 18.05. As this alone would never reach zero,
        // what falls below Least is cut to 0, here after 104 steps or 52 seconds.
        var less = Quantity * (1 - steam.FadeOutSpeed);
        Quantity = less < Least ? 0 : less;
    }

    private void Show(float quantity)
    {
        if (isOverall.Value)
        {
            Show(steam.OverallParticle, quantity, quantity);
            return;
        }
        foreach (var puff in system.IndividualParticles)
            if (puff.Parent.IsAlive())
                Show(puff.Particle, quantity, quantity / system.IndividualLimit);
    }

    private void Show(Engine.Particles.ParticleSystem? particles, float quantity, float rate)
    {
        if (!particles.IsAlive())
            return;
        // Judged by the whole quantity, not by the rate: at 0.4 and a limit of 5, a puff goes on
        // at 0.08.
        if (quantity < Least)
        {
            system.TryStopParticles(particles);
            return;
        }
        system.TryPlayParticles(particles);
        particles.EmissionRate = rate;
    }

    private int CountHeatable()
    {
        var count = 0;
        foreach (var item in absorber.Items)
            if (item.OrNull()?.Get<HeatableComponent>() != null)
                count++;
        return count;
    }

    /// <summary>
    /// Counted afresh, as puffs also come free when food is destroyed. The list is shared, so only
    /// puffs on this absorber's items count.
    /// </summary>
    private void CountPuffs()
    {
        steam.CurrentIndividualCount = 0;
        foreach (var puff in system.IndividualParticles)
            if (puff.Parent.OrNull() is { } food && absorber.Items.Contains(food.SceneObject))
                steam.CurrentIndividualCount++;
    }

    private void Keep(IDisposable subscription) =>
        subscription.AddTo(system.Disposer, absorber, steam);
}
