/*
 * Drives the barbecue's animators and particles from its reactive values. Heat sets the flames'
 * level and, with the skewer, how much fat drips. The tool sets the smoke's shape and the fire's
 * place, and an emptied barbecue sets the dripping to zero.
 */
using Saucepan.Engine.Animation;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Particles;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Interaction.Absorbing;
using Saucepan.Game.Presentation.Animation;

namespace Saucepan.Game.Heat.Barbecue;

/// <summary>The barbecue's smoke. The animator beside it lets fat drip.</summary>
public sealed class BarbecueVFXComponent : ComponentBehaviour
{
    [Persistent]
    public ParticleSystem? SmokeParticle;
}

/// <summary>Tells the flames their level and the drips their number, and fits fire and smoke to the tool.</summary>
public sealed class BarbecueVFXSystem : SystemBehaviour
{
    /// <summary>The fire's distance from the barbecue's back.</summary>
    private const float FireUnderPlate = 0.29f,
        FireUnderOthers = 0.352f;

    /// <summary>
    /// Three pieces give a ratio of 0.5, six give 1. Nothing caps it here: nine would give 1.5.
    /// </summary>
    private const float PiecesForFullDripping = 6;

    private Group barbecues = null!;
    private Group effects = null!;

    protected override void OnInitialize()
    {
        barbecues = CreateGroup(
            typeof(BarbecueComponent),
            typeof(HeaterComponent),
            typeof(StageToggle),
            typeof(Animator)
        );
        effects = CreateGroup(typeof(BarbecueVFXComponent), typeof(Animator));
    }

    /// <summary>
    /// Flames and drips sit on different entities, so SetUp gets each effect together with each
    /// barbecue.
    /// </summary>
    protected override void OnEnable() =>
        ForEach(effects, effect => ForEach(barbecues, barbecue => SetUp(effect, barbecue)));

    private void SetUp(IEntity effect, IEntity entity)
    {
        var barbecue = entity.Require<BarbecueComponent>();
        var heater = entity.Require<HeaterComponent>();
        var (flames, drips) = (entity.Require<Animator>(), effect.Require<Animator>());
        var smoke = effect.Require<BarbecueVFXComponent>().SmokeParticle!;
        var items = barbecue.SceneObject.GetInChildren<AbsorberComponent>()!.Items;
        flames.SetInt(AnimatorParameters.BBQState, 0);
        // The first value is left out, so ShowHeat neither enables nor sets the flames for it.
        heater.HeatIntensity.Skip(1).Subscribe(ShowHeat).AddTo(Disposer, barbecue);
        barbecue
            .CurrentToolType.Subscribe(type => FitToTool(barbecue, smoke, type))
            .AddTo(Disposer, barbecue);
        // The ratio is otherwise set only when the heat changes, so the last piece's leaving needs
        // its own reset.
        items
            .ObserveCountChanged()
            .Where(static count => count == 0)
            .Subscribe(_ => drips.SetFloat(AnimatorParameters.FallOilRatio, 0))
            .AddTo(Disposer, barbecue);

        void ShowHeat(float heat)
        {
            flames.Enabled = true;
            // Dividing by the conductivity gives the lever's level back. Rounding up keeps a weak
            // heat visible: a quotient of 0.2 shows as level 1, and only zero or less shows no
            // flames' level.
            flames.SetInt(
                AnimatorParameters.BBQState,
                (int)MathF.Ceiling(heat / heater.HeatConductivity)
            );
            // Other tools leave the ratio as it was.
            if (barbecue.CurrentToolType.Value == BarbecueToolType.Skewer)
                drips.SetFloat(
                    AnimatorParameters.FallOilRatio,
                    heat == 0 ? 0 : items.Count / PiecesForFullDripping
                );
        }
    }

    /// <summary>Smoke can't get through the plate, so it rises round its edge.</summary>
    private static void FitToTool(
        BarbecueComponent barbecue,
        ParticleSystem smoke,
        BarbecueToolType type
    )
    {
        var isPlate = type == BarbecueToolType.Plate;
        smoke.EmissionShape.Kind = isPlate ? EmissionKind.BoxEdge : EmissionKind.Box;
        var fire = barbecue.FireParticleTemplate!.Transform;
        // Only the depth changes; X and Y keep their values.
        fire.LocalPosition = fire.LocalPosition with
        {
            Z = isPlate ? FireUnderPlate : FireUnderOthers,
        };
    }
}
