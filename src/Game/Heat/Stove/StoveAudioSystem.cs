using Saucepan.Engine.Objects;
using Saucepan.Engine.Ticks;
using Saucepan.Game.Flow.Navigation;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Flow.Streams;
using Saucepan.Game.Fluids.Pouring;
using Saucepan.Game.Fluids.Stirring;
using Saucepan.Game.Foundation;
using Saucepan.Game.Interaction.Absorbing;
using Saucepan.Game.Interaction.Fingers;
using Saucepan.Game.Interaction.Tools;
using Saucepan.Game.Presentation.Animation;
using Saucepan.Game.Presentation.Sound;
using Saucepan.Game.Presentation.Viewpoints;
using Saucepan.Game.Recipes.Pasta;

namespace Saucepan.Game.Heat.Stove;

/// <summary>What the stove sounds like: knob, gas, each cookware's loop, and food that comes, moves and goes.</summary>
public sealed class StoveAudioSystem : SystemBehaviour
{
    /// <summary>The parameter that carries the heat strength, and the name of the ambience that follows it.</summary>
    public const string StoveAudio = "stoveAudio";

    public const string PlayAbsorb = "PlayAbsorb";

    private const string Burning = "stove/burning";

    private static readonly TimeSpan MovePause = TimeSpan.FromSeconds(0.75);

    private StageNavigationEvent? stage;
    private float strength;
    private bool isSwapping;
    private HeatType heaterType;

    [Inject]
    public StoveHeaters StoveHeaters { get; set; } = null!;

    [Inject]
    public StoveAbsorbers StoveAbsorbers { get; set; } = null!;

    [Inject]
    public StreamSystem StreamSystem { get; set; } = null!;

    public StoveUserComponent StoveUser { get; init; } = null!;

    /// <summary>Plays the ambience. There is a copy of it only at the stove and the sink.</summary>
    public SceneObject? AudioTemplate { get; init; }

    public SceneObject? AudioInstance { get; private set; }

    public Group Curry { get; private set; } = null!;

    public Group PastaBoxes { get; private set; } = null!;

    private bool IsAtStove => stage?.CameraTargetTag == CameraTargetTag.Stove;

    protected override void OnInitialize()
    {
        Curry = CreateGroup(
            typeof(DragComponent),
            typeof(PourComponent),
            typeof(WokSauceComponent)
        );
        PastaBoxes = CreateGroup(typeof(PastaBoxComponent), typeof(DragComponent));
    }

    protected override void OnEnable()
    {
        (stage, strength, isSwapping, heaterType) = (null, 0, false, HeatType.None);
        StreamSystem.ProgressionStream.Subscribe(e => stage = e).AddTo(Disposer);
        var ambienceEnd = new SerialDisposable().AddTo(Disposer);
        StreamSystem
            .CameraStream.Subscribe(rig => ambienceEnd.Disposable = KeepAmbience(rig))
            .AddTo(Disposer);
        OnEvent<StoveButtonClickedEvent>(_ => PlayAtStove("stove/button"));
        OnEvent<StoveHeatChangedEvent>(e => FollowKnob(e.HeatStrength));
        OnEvent<CookerUnitChangedEvent>(_ => PlaySwap());
        PlayMoves<DraggedIngredientEvent>(whileHot: true);
        PlayMoves<StirrerDraggedEvent>(whileHot: false);
        ForEach(StoveHeaters, SetUpLoop);
        ForEach(StoveAbsorbers, SetUpLanding);
        ForEach(PastaBoxes, SetUpPastaBox);
        ForEach(Curry, SetUpCurry);
    }

    // The scene may go while the stove burns.
    protected override void OnDisable()
    {
        base.OnDisable();
        if (EcsApplication.IsQuitting || strength == 0)
            return;
        EventSystem.StopSound(Burning);
        EventSystem.StopSound(LoopOf(heaterType));
    }

    private static string LoopOf(HeatType type) => "stove/" + type.AsString();

    private void PlayAtStove(string sound)
    {
        if (IsAtStove)
            EventSystem.PlaySound(sound);
    }

    /// <returns>The pending destruction, if any.</returns>
    private IDisposable? KeepAmbience(CameraComponent rig)
    {
        if (rig.CameraTarget.Value?.Type is not (CameraTargetTag.Stove or CameraTargetTag.Sink))
            return AudioInstance.IsAlive()
                ? After(1, () => AudioInstance.OrNull()?.Destroy())
                : null;
        if (!AudioInstance.IsAlive() && AudioTemplate != null)
            AudioInstance = TemplateFactory.Instantiate(AudioTemplate, SceneObject);
        return null;
    }

    private void FollowKnob(float heatStrength)
    {
        if (heatStrength == 0)
            EventSystem.StopSound(Burning);
        else if (heatStrength == 0.5f)
            EventSystem.PlaySound(Burning);
        strength = heatStrength;
        World.Sounds.SetParameter(StoveAudio, StoveAudio, strength);
    }

    private void PlaySwap()
    {
        if (!IsAtStove)
            return;
        EventSystem.PlaySound("stove/swap");
        isSwapping = true;
        After(1, () => isSwapping = false);
    }

    private void PlayMoves<T>(bool whileHot) =>
        EventSystem
            .OnEvent<T>()
            .Where(_ => IsAtStove)
            .ThrottleFirst(MovePause)
            .Subscribe(_ =>
            {
                if (strength > 0 == whileHot && StoveUser.CurrentHeater.Value is { } heater)
                    EventSystem.PlaySound("stove/move/" + heater.HeatType.Value.AsString());
            })
            .AddTo(Disposer);

    private void SetUpLoop(IEntity entity)
    {
        var heater = entity.Require<HeaterComponent>();
        var loudness = 0f;
        heater
            .SceneObject.Activity()
            .Activated.Subscribe(_ => heaterType = heater.HeatType.Value)
            .AddTo(Disposer, heater);
        heater
            .HeatIntensity.DistinctUntilChanged()
            .Subscribe(FollowIntensity)
            .AddTo(Disposer, heater);
        heater.HeatType.DistinctUntilChanged().Subscribe(HandOver).AddTo(Disposer, heater);

        void FollowIntensity(float intensity)
        {
            var (before, levels) = (loudness, StaticVariables.HeatAudioIntensities);
            loudness = levels[
                Math.Clamp((int)(intensity / heater.HeatConductivity), 0, levels.Count - 1)
            ];
            if (loudness == 0)
                EventSystem.StopSound(LoopOf(heater.HeatType.Value));
            else if (before == 0)
                NextTick(Start).AddTo(heater);
            SetLoudness(heater.HeatType.Value, loudness);
        }

        void Start()
        {
            // It may have gone cold again, and nothing would stop the loop then.
            if (loudness == 0)
                return;
            heaterType = heater.HeatType.Value;
            EventSystem.PlaySound(LoopOf(heaterType));
        }

        void HandOver(HeatType type)
        {
            if (loudness > 0)
            {
                EventSystem.StopSound(LoopOf(heaterType));
                SetLoudness(heaterType, 0);
                EventSystem.PlaySound(LoopOf(type));
                SetLoudness(type, loudness);
            }
            heaterType = type;
        }
    }

    private void SetLoudness(HeatType type, float loudness) =>
        World.Sounds.SetParameter(LoopOf(type), StoveAudio, loudness);

    private void SetUpLanding(IEntity entity)
    {
        var absorber = entity.Require<AbsorberComponent>();
        absorber
            .Arrivals()
            .Where(_ => IsAtStove && !isSwapping)
            .Merge(
                EventSystem
                    .OnEvent<AnimationEventProxy>()
                    .Where(static e => e.AnimationEvent?.Text == PlayAbsorb)
                    .AsUnitObservable()
            )
            .ThrottleFirst(StaticVariables.TS_0_25)
            .Subscribe(_ => PlayLanding(absorber))
            .AddTo(Disposer, absorber);
        absorber
            .Items.ObserveRemove()
            .Subscribe(_ => PlayAtStove("stove/ingredientsOut"))
            .AddTo(Disposer, absorber);
    }

    private void PlayLanding(AbsorberComponent absorber)
    {
        if (stage is { RecipeName: RecipeType.Pasta, State: (Step.Step1, Stage.Stage1) })
            EventSystem.PlaySound("stove/pasta/drop");
        else if (absorber.Items.Count > 0)
            EventSystem.PlaySound(
                (strength > 0 ? "stove/dropHot/" : "stove/dropCold/") + heaterType.AsString()
            );
    }

    private void SetUpPastaBox(IEntity entity)
    {
        var box = entity.Require<PastaBoxComponent>();
        entity
            .Require<DragComponent>()
            .Dragging.DistinctUntilChanged()
            .Where(static isDragging => isDragging)
            .Subscribe(_ => EventSystem.PlaySound("stove/pasta/pick" + box.Type.AsString()))
            .AddTo(Disposer, box);
    }

    private void SetUpCurry(IEntity entity)
    {
        var pour = entity.Require<PourComponent>();
        var dragging = entity.Require<DragComponent>().Dragging.DistinctUntilChanged();
        var pouring = pour
            .State.DistinctUntilChanged()
            .Where(static state => state == PourState.Start);
        Play(dragging.Where(static isDragging => isDragging), "stove/curry/pick");
        Play(dragging.SelectMany(_ => pouring.Take(1)), "stove/curry/open");
        Play(pouring, "stove/curry/apply");

        void Play<T>(Observable<T> when, string sound) =>
            when.Subscribe(_ => EventSystem.PlaySound(sound)).AddTo(Disposer, pour);
    }
}
