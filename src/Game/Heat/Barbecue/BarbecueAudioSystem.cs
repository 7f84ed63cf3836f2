/*
 * Turns the barbecue's state into sound. Subscriptions made in OnEnable keep the station, tool,
 * strength and item count current. SetStrength runs the fire's sound, and both it and each change
 * of the count go through UpdateSizzle, which starts or stops the present tool's sizzle. OnUpdate
 * works apart from these: it watches the drip particles and plays each noted drop with a delay.
 */
using Saucepan.Engine.Objects;
using Saucepan.Engine.Particles;
using Saucepan.Engine.Ticks;
using Saucepan.Game.Flow.Streams;
using Saucepan.Game.Foundation;
using Saucepan.Game.Interaction.Absorbing;
using Saucepan.Game.Presentation.Sound;
using Saucepan.Game.Presentation.Viewpoints;

namespace Saucepan.Game.Heat.Barbecue;

/// <summary>What the barbecue sounds like: fire, each tool's sizzle, lever, crank, drips, and food that comes and goes.</summary>
public sealed class BarbecueAudioSystem : SystemBehaviour, IUpdated
{
    /// <summary>The parameter that carries the heat strength.</summary>
    public const string FireLevel = "fireLevel";

    private const string Fire = "grill/fire";
    private const string Lever = "grill/leveler";
    private const string Crank = "grill/skewerRoll";

    /// <summary>
    /// A drop is heard a quarter of a second after it was noticed.
    /// </summary>
    private static readonly int DripTicks = Clock.FramesIn(0.25);

    // The ticks at which drips land. Timers would allocate for each drop.
    private readonly Queue<long> landings = new(16);
    private readonly AudioEvent drip = new("grill/skewerDripping");
    private CameraTargetTag station;
    private BarbecueToolType tool;
    private float strength;
    private int itemCount;
    private int dropCount;

    [Inject]
    public BarbecueHeaters BarbecueHeaters { get; set; } = null!;

    [Inject]
    public BarbecueAbsorbers BarbecueAbsorbers { get; set; } = null!;

    [Inject]
    public StreamSystem StreamSystem { get; set; } = null!;

    /// <summary>The fat that drips from the skewer.</summary>
    public ParticleSystem ParticleSystem { get; init; } = null!;

    /// <summary>
    /// Follows the tool field, so it names another sound as soon as that changes.
    /// </summary>
    private string Sizzle => "grill/ingredientsGrill/" + tool.AsString();

    public void OnUpdate()
    {
        // One landing at most is noted in a frame, however many particles are new. The count is
        // stored when it falls, too: after 3, 2, 3 particles the last step is a new drop.
        if (ParticleSystem.ParticleCount > dropCount)
            landings.Enqueue(World.Clock.Frame + DripTicks);
        dropCount = ParticleSystem.ParticleCount;
        // The delay is the same for all drops, so the front of the queue is due first.
        if (!landings.TryPeek(out var due) || due > World.Clock.Frame)
            return;
        landings.Dequeue();
        EventSystem.Publish(drip);
    }

    protected override void OnEnable()
    {
        (station, tool) = (CameraTargetTag.None, BarbecueToolType.None);
        (strength, itemCount, dropCount) = (0, 0, 0);
        landings.Clear();
        StreamSystem
            .ProgressionStream.Subscribe(e => FollowStation(e.CameraTargetTag))
            .AddTo(Disposer);
        ForEach(BarbecueHeaters, SetUpHeater);
        ForEach(BarbecueAbsorbers, SetUpAbsorber);
        OnEvent<BBQLeverMoveStartedEvent>(_ => EventSystem.PlaySound(Lever));
        OnEvent<BBQLeverMoveFinishedEvent>(_ => EventSystem.StopSound(Lever));
        OnEvent<BBQToolChangedEvent>(e =>
            EventSystem.PlaySound("grill/tools/change/" + e.ToolType.AsString())
        );
        // While the crank turns, its sound starts at most once in half a second. It stops when no
        // turn has come for 0.05 seconds.
        var cranking = EventSystem.OnEvent<BBQSkewerRotateEvent>();
        cranking
            .ThrottleFirst(TimeSpan.FromSeconds(0.5))
            .Subscribe(_ => EventSystem.PlaySound(Crank))
            .AddTo(Disposer);
        cranking
            .Debounce(TimeSpan.FromSeconds(0.05))
            .Subscribe(_ => EventSystem.StopSound(Crank))
            .AddTo(Disposer);
    }

    // The scene may go while the fire burns.
    protected override void OnDisable()
    {
        base.OnDisable();
        if (!EcsApplication.IsQuitting)
            SetStrength(0);
    }

    /// <summary>The fire goes out only after the child has left, when its heat no longer counts here.</summary>
    private void FollowStation(CameraTargetTag next)
    {
        station = next;
        if (station != CameraTargetTag.Barbecue)
            SetStrength(0);
    }

    private void SetUpHeater(IEntity entity)
    {
        var heater = entity.Require<HeaterComponent>();
        entity
            .Require<BarbecueComponent>()
            .CurrentToolType.Subscribe(ChangeTool)
            .AddTo(Disposer, heater);
        // Heat is conductivity times lever level, so the division gives the level back: with
        // conductivity 2, heat 6 is level 3, the index into the table. Changes at other stations
        // are dropped.
        heater
            .HeatIntensity.Where(_ => station == CameraTargetTag.Barbecue)
            .Select(heat => (int)(heat / heater.HeatConductivity))
            .Subscribe(level => SetStrength(StaticVariables.HeatAudioIntensities[level]))
            .AddTo(Disposer, heater);
    }

    private void ChangeTool(BarbecueToolType next)
    {
        // Must come before the new tool is stored, because the sound's name is built from the
        // field; otherwise the old tool's sizzle would go on. The new one starts with the next
        // change of strength or count.
        StopSizzle();
        tool = next;
    }

    private void SetStrength(float next)
    {
        // A repeated strength must not start the fire's sound again.
        if (strength == next)
            return;
        strength = next;
        EventSystem.PlaySound(Fire, strength == 0 ? PlayType.Stop : PlayType.Play);
        World.Sounds.SetParameter(Fire, FireLevel, strength);
        UpdateSizzle();
    }

    private void UpdateSizzle()
    {
        // A sizzle needs fire, food and a tool.
        if (strength == 0 || itemCount == 0)
            StopSizzle();
        else if (tool != BarbecueToolType.None)
        {
            EventSystem.PlaySound(Sizzle);
            World.Sounds.SetParameter(Sizzle, FireLevel, strength);
        }
    }

    private void StopSizzle()
    {
        // Without a tool there is no sizzle to name.
        if (tool == BarbecueToolType.None)
            return;
        EventSystem.StopSound(Sizzle);
        World.Sounds.SetParameter(Sizzle, FireLevel, 0);
    }

    private void SetUpAbsorber(IEntity entity)
    {
        var absorber = entity.Require<AbsorberComponent>();
        // A piece that is added and also enters the area within the throttle's time sounds once.
        // On a cold grill the name ends in "Cold/Grill".
        absorber
            .Arrivals()
            .Where(_ => tool != BarbecueToolType.None)
            .ThrottleFirst(StaticVariables.TS_0_25)
            .Subscribe(_ =>
                EventSystem.PlaySound(
                    $"grill/ingredientsPlacement/{(strength > 0 ? "Hot" : "Cold")}/{tool.AsString()}"
                )
            )
            .AddTo(Disposer, absorber);
        absorber
            .Items.ObserveCountChanged()
            .Subscribe(count =>
            {
                itemCount = count;
                UpdateSizzle();
            })
            .AddTo(Disposer, absorber);
        // Food taken away while another station is shown makes no sound.
        absorber
            .Items.ObserveRemove()
            .Where(_ => station == CameraTargetTag.Barbecue)
            .Subscribe(_ => EventSystem.PlaySound("grill/ingredientsOut"))
            .AddTo(Disposer, absorber);
    }
}
