/*
 * Runs the invitations that stations play at the overview. Each progression event stops the
 * running cycle, puts the hints to rest and updates the set of visited stations; only at the
 * overview, in Stage1 of Step2, does it then choose tags and start a new timer. Each tick of that
 * timer lets one tag play, picked at random, and no tag returns before the others have had their
 * turn. The choice is made once per event, so cooking, slicing or tray changes count only from the
 * next event on.
 */
using Saucepan.Engine.Animation;
using Saucepan.Game.Cutting.Pieces;
using Saucepan.Game.Flow.Navigation;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Flow.Streams;
using Saucepan.Game.Heat;
using Saucepan.Game.Inventory;
using Saucepan.Game.Presentation.Animation;
using Saucepan.Game.Presentation.Viewpoints;

namespace Saucepan.Game.Kitchen.OpenKitchen;

/// <summary>The states on a hint's layer.</summary>
public static class OpenKitchenHintStates
{
    /// <summary>
    /// The hashes below are made of this name, a dot and the state's name, so it must match the
    /// name of the layer in the animator controllers.
    /// </summary>
    public const string OpenKitchenHintLayerName = "OpenKitchenHint";

    public static readonly int Enabling = Animator.Hash($"{OpenKitchenHintLayerName}.Enabling"),
        Enabled = Animator.Hash($"{OpenKitchenHintLayerName}.Enabled"),
        Disabling = Animator.Hash($"{OpenKitchenHintLayerName}.Disabling"),
        Disabled = Animator.Hash($"{OpenKitchenHintLayerName}.Disabled");
}

/// <summary>At the overview, the stations that the child has not visited take turns in inviting it.</summary>
public sealed class OpenKitchenHintSystem : SystemBehaviour
{
    private const string BlenderName = "Blender";
    private const string BBQName = "BBQStove";
    /// <summary>
    /// Matched anywhere in the object's name, whereas the two names above must match in full.
    /// </summary>
    private const string MokuAnimatorName = "Moku";

    private static readonly TimeSpan Interval = TimeSpan.FromSeconds(5);

    // The stations visited since the camera was last at the table.
    private readonly HashSet<CameraTargetTag> clearedHints = [];
    /// <summary>
    /// Holds at most one timer: assigning another subscription, or null, disposes the one before.
    /// </summary>
    private SerialDisposable hintsCycle = null!;
    private Group openKitchenHints = null!;
    private Group slicables = null!;
    private Group heatables = null!;

    [Inject]
    public StreamSystem StreamSystem { get; set; } = null!;

    [Inject]
    public InventoryEntities InventoryEntities { get; set; } = null!;

    private IEnumerable<(OpenKitchenHintComponent Hint, Animator Animator)> Hints =>
        openKitchenHints.Entities.Select(static entity =>
            (entity.Require<OpenKitchenHintComponent>(), entity.Require<Animator>())
        );

    /// <summary>One of the stations is inviting the child at this moment.</summary>
    public bool IsInviting
    {
        // Only the Enabling state counts. Once an animator has moved on to Enabled, or is switched
        // off, its station no longer invites.
        get
        {
            for (var i = 0; i < openKitchenHints.Entities.Count; i++)
                if (
                    openKitchenHints.Entities[i].Require<Animator>() is { Enabled: true } animator
                    && animator.State(LayerOf(animator)) == OpenKitchenHintStates.Enabling
                )
                    return true;
            return false;
        }
    }

    protected override void OnInitialize()
    {
        openKitchenHints = CreateGroup(typeof(OpenKitchenHintComponent), typeof(Animator));
        slicables = CreateGroup(typeof(SliceComponent), typeof(VolumeComponent));
        heatables = CreateGroup(typeof(HeatableComponent));
    }

    protected override void OnEnable()
    {
        hintsCycle = new SerialDisposable().AddTo(Disposer);
        StreamSystem.ProgressionStream.Subscribe(RestartHints).AddTo(Disposer);
    }

    private static int LayerOf(Animator animator) =>
        animator.LayerIndex(OpenKitchenHintStates.OpenKitchenHintLayerName);

    /// <summary>
    /// Leaves a hint alone that is already in Disabling or Disabled, since playing Disabling again
    /// would start it over.
    /// </summary>
    private static void TryDisablingHint(Animator animator)
    {
        var layer = LayerOf(animator);
        var state = animator.State(layer);
        if (state != OpenKitchenHintStates.Disabling && state != OpenKitchenHintStates.Disabled)
            animator.Play(OpenKitchenHintStates.Disabling, layer);
    }

    /// <summary>These animators have more to do than hinting.</summary>
    private static bool StaysEnabled(Animator animator) =>
        animator.SceneObject.Name is BlenderName or BBQName
        || animator.SceneObject.Name.Contains(MokuAnimatorName);

    private void RestartHints(StageNavigationEvent e)
    {
        var at = e.CameraTargetTag;
        // Clearing comes first, so outside Step1 the table itself is then the first station marked
        // as visited.
        if (at == CameraTargetTag.Table)
            clearedHints.Clear();
        // The fridge is never marked, so visiting it doesn't end its invitations; only full trays
        // do, in ChooseHints.
        if (at != CameraTargetTag.Fridge && e.State.Step != Step.Step1)
            clearedHints.Add(at);
        hintsCycle.Disposable = null;
        foreach (var (hint, animator) in Hints)
        {
            TryDisablingHint(animator);
            // The other hints of the game stand back for as long as this is set.
            hint.IsHinting.Value = false;
        }
        if (at == CameraTargetTag.Overview && e.State == new StepStage(Step.Step2, Stage.Stage1))
            TryCycleHints(ChooseHints());
    }

    private List<CameraTargetTag> ChooseHints()
    {
        var isAnythingPrepared =
            heatables.Entities.Any(static food =>
                food.Require<HeatableComponent>().CookedPercent.Value > 0
            ) || slicables.Entities.Any(static food => !food.Require<SliceComponent>().IsWhole);
        var trays = InventoryEntities.Entities;
        var empty = trays.Count(static tray =>
            tray.Require<InventoryComponent>().ItemTemplate.Value == null
        );
        // With four trays and all four empty, the fridge is the only choice. Without any trays, 0
        // equals 0 and the result is the same.
        if (empty == trays.Count)
            return [CameraTargetTag.Fridge];
        // Except also drops duplicates, so a tag that several hints share gets one turn per round.
        var tags = Hints.Select(static hint => hint.Hint.Tag).Except(clearedHints).ToList();
        if (empty == 0)
            tags.Remove(CameraTargetTag.Fridge);
        // The recipe has something to offer only after some food is cooked above 0 percent or a
        // slice is no longer whole.
        if (!isAnythingPrepared)
            tags.Remove(CameraTargetTag.Recipe);
        return tags;
    }

    private void TryCycleHints(List<CameraTargetTag> hintsToPlay)
    {
        // Lives across the ticks of one cycle. With three tags, the ticks at 5, 10 and 15 seconds
        // use up one each, and the tick at 20 seconds fills the list again from hintsToPlay, which
        // stays as it was.
        List<CameraTargetTag> waiting = [];
        hintsCycle.Disposable = Observable
            .Interval(Interval)
            .Subscribe(_ =>
            {
                if (waiting.Count == 0)
                    waiting.AddRange(hintsToPlay);
                PlayOneOf(waiting);
            });
    }

    private void PlayOneOf(List<CameraTargetTag> waiting)
    {
        foreach (var (_, animator) in Hints)
        {
            TryDisablingHint(animator);
            // Switches off the animators that serve only the hint. The &= never switches one on,
            // so the others keep what they had.
            animator.Enabled &= StaysEnabled(animator);
        }
        // Still empty when there was nothing to choose from; the tick then only puts the hints to
        // rest.
        if (waiting.Count == 0)
            return;
        var picked = waiting[World.Looks.Next(waiting.Count)];
        waiting.Remove(picked);
        // Runs through to the end even after a match, because the other hints need IsHinting
        // cleared and several hints may share the picked tag.
        foreach (var (hint, animator) in Hints)
        {
            hint.IsHinting.Value = hint.Tag == picked;
            if (hint.Tag != picked)
                continue;
            // Needed before Play, as the loop above may just have switched this animator off.
            animator.Enabled = true;
            animator.Play(OpenKitchenHintStates.Enabling);
        }
    }
}
