/*
 * Turns a processor's speed into sinking food and a growing processed amount. A speed above 0
 * makes StartOrStop choose the running processor and pass the jar's food to TryAddItem; OnUpdate
 * then moves the items and writes their average progress to ProcessedAmount. The sinking list
 * lasts for one run, while the admitted list outlives it, until the camera turns away from the
 * blender or an event takes a piece back. Only one processor runs at a time, because the running
 * field and both lists are shared.
 */
using Saucepan.Engine.Animation;
using Saucepan.Engine.Objects;
using Saucepan.Game.Cutting.Pieces;
using Saucepan.Game.Flow.Streams;
using Saucepan.Game.Heat;
using Saucepan.Game.Inventory;
using Saucepan.Game.Presentation.Animation;
using Saucepan.Game.Presentation.Viewpoints;

namespace Saucepan.Game.Kitchen.Blender.Processing;

/// <summary>The run of a blender or a juicer: the food sinks into the blades, and the processed amount follows it.</summary>
public sealed class FoodProcessingSystem : SystemBehaviour, IUpdated
{
    /// <summary>
    /// Seconds that food dropped into a running jar waits before the run takes it over.
    /// </summary>
    private const double AbsorberDelay = .5;

    /// <summary>From this share on a run is complete.</summary>
    private const float Enough = .9f;

    /// <summary>Those of the present run.</summary>
    private readonly List<SinkingItem> sinking = [];

    /// <summary>Those of all runs since the camera came.</summary>
    private readonly List<SinkingItem> admitted = [];

    private Group processors = null!;
    private Group containers = null!;
    /// <summary>
    /// Null between runs.
    /// </summary>
    private FoodProcessorComponent? running;
    /// <summary>
    /// Height over which progress is measured: at .5, food that is .25 above the target counts as
    /// half processed.
    /// </summary>
    private float startingDistance;
    private CameraTargetTag cameraTarget;

    [Inject]
    public StreamSystem StreamSystem { get; set; } = null!;

    public void TryAddItem(FoodProcessorComponent foodProcessor, SceneObject item)
    {
        // A change of speed offers the whole jar again, so known items must be skipped.
        if (sinking.Exists(known => known.Item == item))
            return;
        sinking.Add(new(item, foodProcessor));
        // Both lists hold the same object, so releasing it through the admitted list also makes
        // the present run count it as done.
        admitted.Add(sinking[^1]);
        // A run over no amount would never end.
        foodProcessor.CurrentAmount.Value =
            Math.Max(1, CountIngredients(foodProcessor)) + (int)foodProcessor.ProcessedAmount.Value;
    }

    public void OnUpdate()
    {
        if (!running.IsAlive() || sinking.Count == 0)
            return;
        var share = 0f;
        foreach (var item in sinking)
            share +=
                item.Step(
                    running.ItemTarget.Position,
                    running.CurrentProcessingSpeed.Value,
                    startingDistance
                ) / sinking.Count;
        // Two items at 1 and .84 average .92, which is rounded up to 1, so a CurrentAmount of 2 is
        // reported as fully processed. At 1 and .6 it would be 1.6.
        running.ProcessedAmount.Value = (share >= Enough ? 1 : share) * running.CurrentAmount.Value;
    }

    protected override void OnInitialize()
    {
        processors = CreateGroup(typeof(FoodProcessorComponent), typeof(Animator));
        containers = CreateGroup(typeof(OutsideFoodComponent));
    }

    protected override void OnEnable()
    {
        ForEach(processors, entity => SetUpProcessor(entity.Require<FoodProcessorComponent>()));
        ForEach(containers, entity => WatchContainer(entity.Require<OutsideFoodComponent>()));
        StreamSystem.CameraStream.Subscribe(FollowCamera).AddTo(Disposer);
        OnEvent<DestroyIngredientEvent>(e => Release(e.Ingredient));
        EventSystem
            .OnPieceRestored()
            .Subscribe(piece => Release(piece.OwnObject()))
            .AddTo(Disposer);
    }

    private void SetUpProcessor(FoodProcessorComponent processor)
    {
        // The first value is dropped, so only later ones start or stop a run.
        processor
            .CurrentProcessingSpeed.Skip(1)
            .Subscribe(speed => StartOrStop(processor, speed))
            .AddTo(Disposer, processor);
        // The conditions are tested again after the delay, since the motor may have stopped or the
        // food may have left the jar meanwhile.
        processor
            .Absorber.Items.ObserveAdd()
            .Where(_ => running == processor)
            .Delay(TimeSpan.FromSeconds(AbsorberDelay))
            .Where(added => running == processor && processor.Absorber.Items.Contains(added.Value))
            .Subscribe(added => TryAddItem(processor, added.Value))
            .AddTo(Disposer, processor);
    }

    private void StartOrStop(FoodProcessorComponent processor, float speed)
    {
        // A mere change of speed on the same processor keeps the items, and with them their
        // progress.
        if (speed <= 0 || running != processor)
            sinking.Clear();
        running = speed > 0 ? processor : null;
        if (running == null)
            return;
        foreach (var item in processor.Absorber.Items)
            TryAddItem(processor, item);
        startingDistance = Vector3.Distance(
            processor.ClipPlane.Position,
            processor.ItemTarget.Position
        );
    }

    /// <summary>A dropped container goes on listing its pieces, even when the cache hands them out anew: each counts once.</summary>
    private int CountIngredients(FoodProcessorComponent processor) =>
        processor
            .Absorber.Items.Where(static item => item.ActiveSelf)
            .Select(item =>
                containers.Entities.FirstOrDefault(container =>
                    container
                        .Require<OutsideFoodComponent>()
                        .Pieces.Any(piece => piece.OwnObject() == item)
                )
            )
            .OfType<IEntity>()
            .Distinct()
            .Count();

    private void WatchContainer(OutsideFoodComponent container) =>
        container
            .Pieces.ObserveCountChanged()
            .Subscribe(_ => OpenLids())
            .AddTo(Disposer, container);

    private void OpenLids()
    {
        // Any change in a container's number of pieces opens the lids of all processors, but only
        // with the camera at one of these targets.
        if (
            cameraTarget
            is CameraTargetTag.Blender
                or CameraTargetTag.Recipe
                or CameraTargetTag.None
        )
            foreach (var processor in processors.Entities)
                processor.Require<Animator>().SetBool(AnimatorParameters.IsOpen, true);
    }

    private void FollowCamera(CameraComponent rig)
    {
        cameraTarget = rig.CameraTarget.Value?.Type ?? CameraTargetTag.None;
        if (cameraTarget == CameraTargetTag.Blender)
            return;
        // Items are released here and not at the end of a run, so they stay clipped and out of the
        // physics while the camera is at the blender.
        foreach (var item in admitted)
            item.Release();
        admitted.Clear();
    }

    /// <summary>The cache or a tray has taken a piece out of the jar while the camera is still there.</summary>
    private void Release(SceneObject? piece)
    {
        // Goes backwards because RemoveAt shifts the later entries, and doesn't stop at a match
        // because each run that took the piece over has added an entry.
        for (var i = admitted.Count - 1; i >= 0; i--)
            if (admitted[i].Item == piece)
            {
                admitted[i].Release();
                admitted.RemoveAt(i);
            }
    }
}
