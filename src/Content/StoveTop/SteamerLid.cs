using Saucepan.Content.Models.Cookware;
using Saucepan.Engine.Animation;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Particles;
using Saucepan.Game.Cutting;
using Saucepan.Game.Heat;
using Saucepan.Game.Heat.Stove;
using Saucepan.Game.Interaction.Absorbing;
using Saucepan.Game.Presentation.Animation;

namespace Saucepan.Content.StoveTop;

/// <summary>
/// The steamer's lid is open whenever the steamer comes out or food comes in. Closed, it lies on the rim or on food that
/// stands out, and lets steam escape.
/// </summary>
internal sealed class SteamerLid : Behaviour, IUpdated
{
    /// <summary>The animator's parameter for how far above the rim it closes.</summary>
    public const string Height = "Height";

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
        var animator = Get<Animator>()!;
        if (!isOpen.Value && animator.GetBool(AnimatorParameters.IsOpen))
            animator.SetFloat(Animator.Hash(Height), HeightOnFood());
        animator.SetBool(AnimatorParameters.IsOpen, isOpen.Value);
        Steam.EmissionRate =
            Heater.HeatIntensity.Value / Heater.HeatConductivity * (isOpen.Value ? 4 : 9);
    }

    protected override void OnEnable()
    {
        Get<LidComponent>()!.IsOpen.Value = true;
        Get<Animator>()!.SetBool(AnimatorParameters.IsOpen, true);
    }

    private float HeightOnFood()
    {
        var height = 0f;
        foreach (var food in Steamer.Items)
        {
            var toRim = food.Transform.LocalToWorld * Steamer.Transform.WorldToLocal;
            foreach (var vertex in food.ShapeOrNull()?.Vertices ?? [])
            {
                var place = Vector3.Transform(vertex, toRim) - Pots.SteamerRim;
                height = MathF.Max(height, place.Y - Pots.RoomUnderLid(place));
            }
        }
        return height;
    }
}
