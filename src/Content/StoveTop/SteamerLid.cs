using Saucepan.Engine.Animation;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Particles;
using Saucepan.Game.Heat;
using Saucepan.Game.Heat.Stove;
using Saucepan.Game.Interaction.Absorbing;
using Saucepan.Game.Presentation.Animation;

namespace Saucepan.Content.StoveTop;

/// <summary>The steamer's lid is open whenever the steamer comes out or food comes in. Closed, it lets steam escape round the rim.</summary>
internal sealed class SteamerLid : Behaviour, IUpdated
{
    private int pieces;

    public HeaterComponent Heater { get; init; } = null!;
    public AbsorberComponent Steamer { get; init; } = null!;
    public ParticleSystem Steam { get; init; } = null!;

    public void OnUpdate()
    {
        var isOpen = Get<LidComponent>()!.IsOpen;
        if (Steamer.Items.Count != pieces)
            isOpen.Value = true;
        pieces = Steamer.Items.Count;
        Get<Animator>()!.SetBool(AnimatorParameters.IsOpen, isOpen.Value);
        Steam.EmissionRate =
            Heater.HeatIntensity.Value / Heater.HeatConductivity * (isOpen.Value ? 4 : 9);
    }

    protected override void OnEnable()
    {
        Get<LidComponent>()!.IsOpen.Value = true;
        Get<Animator>()!.SetBool(AnimatorParameters.IsOpen, true);
    }
}
