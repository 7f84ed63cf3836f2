/*
 * Hands out steam puffs from one list that the vessels share. When enabled, it takes the colour
 * from the template, ties the limit to the device tier and sets up a VesselSteam for each vessel
 * of the group. That one calls Attach when food comes in and Detach when it goes. A puff is free
 * once its parent is null or destroyed, and Detach leaves its entry in the list for the next food.
 */
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Particles;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Foundation.DeviceTiers;

namespace Saucepan.Game.Interaction.Absorbing;

/// <summary>A puff of steam on one piece of food; free for another when it has no parent.</summary>
public sealed class IndividualSteam
{
    public ParticleSystem Particle { get; set; } = null!;

    public Transform? Parent { get; set; }
}

/// <summary>
/// Lets hot food steam: each piece by itself while there are few, the whole vessel when there are many. All vessels
/// share the puffs.
/// </summary>
public sealed class AbsorberSteamSystem : SystemBehaviour
{
    private Group vessels = null!;
    private ColorRange startColor;

    /// <summary>So many pieces steam by themselves.</summary>
    [Persistent]
    public int IndividualLimit { get; set; } = 5;

    [Persistent]
    public SceneObject? IndividualParticleTemplate { get; set; }

    public List<IndividualSteam> IndividualParticles { get; } = [];

    [Inject]
    public QualitySettingsSystem QualitySettingsSystem { get; set; } = null!;

    protected override void OnInitialize() =>
        vessels = CreateGroup(
            typeof(AbsorberComponent),
            typeof(SteamParticlesComponent),
            typeof(StageToggle)
        );

    public void TryPlayParticles(ParticleSystem particles)
    {
        if (!particles.IsPlaying)
            particles.Play();
    }

    public void TryStopParticles(ParticleSystem particles)
    {
        if (particles.IsPlaying)
            particles.Stop();
    }

    /// <summary>Gives the food a puff of its own, an unused one if there is any.</summary>
    internal bool Attach(Transform food, SteamParticlesComponent vessel)
    {
        // A destroyed parent counts like none, so a puff is found again even if its food went
        // without a Detach.
        var steam = IndividualParticles.Find(static puff => !puff.Parent.IsAlive());
        if (steam == null)
        {
            // Only a new puff is checked against the limit, with the count that VesselSteam last
            // wrote.
            if (vessel.CurrentIndividualCount >= IndividualLimit)
                return false;
            IndividualParticles.Add(steam = new() { Particle = MakePuff() });
        }
        steam.Parent = food;
        // An entry can outlast its particle system, so a reused one may need a new puff.
        if (!steam.Particle.IsAlive())
            steam.Particle = MakePuff();
        var place = steam.Particle.Transform;
        place.SceneObject.SetParent(food.SceneObject);
        place.LocalPosition = Vector3.Zero;
        place.LocalRotation = Quaternion.Identity;
        place.LocalScale = Vector3.One;
        steam.Particle.StartColor = startColor;
        // An equal share of the vessel's steam: a quantity of 20 at a limit of 5 gives 4 a second.
        steam.Particle.EmissionRate = vessel.CurrentQuantity.Value / IndividualLimit;
        TryPlayParticles(steam.Particle);
        return true;
    }

    internal void Detach(Transform food)
    {
        var steam = IndividualParticles.Find(puff => puff.Parent == food);
        if (steam == null)
            return;
        // Freed before the check below, so that an entry with a dead particle can be used again
        // too.
        steam.Parent = null;
        if (!steam.Particle.IsAlive())
            return;
        steam.Particle.SceneObject.SetParent(SceneObject);
        TryStopParticles(steam.Particle);
    }

    protected override void OnEnable()
    {
        if (IndividualParticleTemplate?.Get<ParticleSystem>() is not { } template)
            return;
        startColor = template.StartColor;
        // Kept because the callback overwrites the limit: 5 becomes 1 below High, and 5 again when
        // the tier is back at High.
        var startLimit = IndividualLimit;
        QualitySettingsSystem
            .Performance.Subscribe(tier =>
                IndividualLimit = tier < DevicePerformance.High ? 1 : startLimit
            )
            .AddTo(Disposer);
        ForEach(vessels, entity => new VesselSteam(this, entity).SetUp());
    }

    /// <summary>
    /// Relies on OnEnable, which sets up no vessel, and so no caller of Attach, without a template
    /// that has a particle system.
    /// </summary>
    private ParticleSystem MakePuff() =>
        TemplateFactory
            .Instantiate(IndividualParticleTemplate!, SceneObject)
            .Get<ParticleSystem>()!;
}
