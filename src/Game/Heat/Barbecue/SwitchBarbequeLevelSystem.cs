/*
 * Connects lever, heater and events. OnEnable waits for the barbecue's panel, then gives each
 * barbecue its own lever. The lever writes Intensity, whose subscription sets IsOpen, the heat and
 * the plate's animator. Heat that leaves or reaches zero is published as an event. When the food
 * is gone or IsOpen turns false, the lever is reset, which puts Intensity back to 0.
 */
using Saucepan.Engine.Animation;
using Saucepan.Engine.Objects;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Foundation;
using Saucepan.Game.Interaction.Absorbing;
using Saucepan.Game.Presentation.Animation;

namespace Saucepan.Game.Heat.Barbecue;

/// <summary>Turns the level of the <see cref="BarbecueLever"/> into heat. The fire goes out with the last piece of food.</summary>
public sealed class SwitchBarbequeLevelSystem : SystemBehaviour
{
    /// <summary>Degrees of the lever for each pixel that the finger moves sideways.</summary>
    public float Scale { get; init; } = 0.2f;

    public Group BarbecueStoveEntity { get; private set; } = null!;

    [Inject]
    public StageToggleEntities StageToggleEntities { get; set; } = null!;

    protected override void OnInitialize() =>
        BarbecueStoveEntity = CreateGroup(typeof(BarbecueComponent), typeof(HeaterComponent));

    protected override void OnEnable() =>
        StageToggleEntities
            .GetStageToggleAsync(StaticVariables.BarbecuePanelContainerName, firstOrDefault: true)
            .Subscribe(panel => ForEach(BarbecueStoveEntity, entity => SetUp(entity, panel)))
            .AddTo(Disposer);

    private void SetUp(IEntity entity, StageToggle panel)
    {
        var barbecue = entity.Require<BarbecueComponent>();
        var heater = entity.Require<HeaterComponent>();
        var absorber = barbecue.SceneObject.GetInChildren<AbsorberComponent>()!;
        // Intensity is persistent, so it is zeroed before anything subscribes; a stored level
        // would otherwise light the fire during setup.
        barbecue.Intensity.Value = 0;
        var lever = new BarbecueLever(barbecue, absorber, EventSystem, Scale);
        lever.Listen().AddTo(Disposer, barbecue);
        barbecue
            .Intensity.Subscribe(level =>
            {
                barbecue.IsOpen.Value = level != 0;
                // Level 2 with conductivity 5 gives heat 10. The sound and flame systems divide by
                // the conductivity to get the level back, so they depend on this product.
                heater.HeatIntensity.Value = heater.HeatConductivity * level;
                ShowLevelOnPlate(barbecue);
            })
            .AddTo(Disposer, barbecue);
        // The plate may have been put away hot.
        OnEvent<BBQToolChangedEvent>(_ => ShowLevelOnPlate(barbecue)).AddTo(barbecue);
        // Only the step between cold and hot counts: levels 0, 1, 3, 0 report one start and one
        // completion. The state at setup isn't reported.
        heater
            .HeatIntensity.Select(static heat => heat > 0)
            .DistinctUntilChanged()
            .Skip(1)
            .Subscribe(isHot => ReportHeat(isHot, panel))
            .AddTo(Disposer, barbecue);
        barbecue
            .IsOpen.Where(static isOpen => !isOpen)
            .Subscribe(_ => lever.Reset())
            .AddTo(Disposer, barbecue);
        absorber
            .Items.ObserveCountChanged()
            .Where(static count => count == 0)
            .Subscribe(_ => lever.Reset())
            .AddTo(Disposer, barbecue);
    }

    private static void ShowLevelOnPlate(BarbecueComponent barbecue)
    {
        // Other tools don't show the level, and a plate that is gone or has no animator is passed
        // over.
        if (barbecue.CurrentToolType.Value == BarbecueToolType.Plate)
            barbecue
                .CurrentTool.Value.OrNull()
                ?.Get<Animator>()
                ?.SetInt(AnimatorParameters.BBQState, barbecue.Intensity.Value);
    }

    private void ReportHeat(bool isHot, StageToggle panel)
    {
        if (!isHot)
        {
            EventSystem.Publish(new BBQHeatingCompleted());
            return;
        }
        // The panel is switched off before listeners hear of the start; cooling down leaves it as
        // it is.
        panel.IsOn = false;
        EventSystem.Publish(new BBQHeatingStart());
    }
}
