/*
 * Keeps the pot's two absorbers, the lid and the steam in step with the heater on every update.
 * The heat type decides which absorber is active, the steamer's piece count opens the lid, and lid
 * and heat together set the steam.
 */
using Saucepan.Engine.Animation;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Particles;
using Saucepan.Game.Heat;
using Saucepan.Game.Heat.Stove;
using Saucepan.Game.Interaction.Absorbing;
using Saucepan.Game.Presentation.Animation;

namespace Saucepan.Content.StoveTop;

/// <summary>Shows the steamer while the pot steams, with its lid open whenever it is empty or food comes in.</summary>
internal sealed class PotMode : Behaviour, IUpdated
{
    private int pieces;

    /// <summary>The absorber in the water.</summary>
    public SceneObject Boiling { get; init; } = null!;
    public AbsorberComponent Steamer { get; init; } = null!;
    public LidComponent Lid { get; init; } = null!;
    public ParticleSystem Steam { get; init; } = null!;

    public void OnUpdate()
    {
        var heater = Get<HeaterComponent>()!;
        var steams = heater.HeatType.Value == HeatType.Steam;
        // Any change of the count opens the lid, a removal too. Outside steaming it is held open,
        // so steaming begins with an open lid.
        if (!steams || Steamer.Items.Count != pieces)
            Lid.IsOpen.Value = true;
        pieces = Steamer.Items.Count;
        Lid.Get<Animator>()!.SetBool(AnimatorParameters.IsOpen, Lid.IsOpen.Value);
        Boiling.SetActive(!steams);
        Steamer.SceneObject.SetActive(steams);
        // Dividing by the conductivity gives the knob's level: level 2 emits 8 with the lid open
        // and 18 with it closed.
        Steam.EmissionRate =
            heater.HeatIntensity.Value / heater.HeatConductivity * (Lid.IsOpen.Value ? 4 : 9);
    }

    protected override void OnEnable()
    {
        Lid.IsOpen.Value = true;
        Lid.Get<Animator>()!.SetBool(AnimatorParameters.IsOpen, true);
    }
}
