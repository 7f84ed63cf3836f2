/*
 * Reacts to the knife in hand by pointing at the largest food that can be cut. Explain clears the
 * old hint, then either shows a new one at once or waits until suitable food turns up. ShowHint
 * chooses between swipe and tap, places the hint on the screen and switches it on through an
 * enabler event; HideHints switches both off the same way. A completed slice hides them too.
 */
using Saucepan.Engine.Animation;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Ticks;
using Saucepan.Engine.Ui;
using Saucepan.Game.Cutting.Knives;
using Saucepan.Game.Cutting.Pieces;
using Saucepan.Game.Cutting.Slicing;
using Saucepan.Game.Foundation;
using Saucepan.Game.Inventory;
using Saucepan.Game.Presentation.Enablers;
using Saucepan.Game.Presentation.Viewpoints;

namespace Saucepan.Game.Cutting.Board;

/// <summary>When a knife is taken, a hand shows how to use it on the largest food, until the first cut is done.</summary>
public sealed class CuttingBoardHintSystem : KnifeSystem
{
    private Group slicables = null!;
    /// <summary>
    /// Holds at most one wait for food; setting another, or null, ends the one before.
    /// </summary>
    private SerialDisposable waitForSlicable = null!;
    /// <summary>
    /// Shared by slicer and grater, and kept from one hint to the next.
    /// </summary>
    private bool slicerGraterHintIsSwipe;

    [Persistent]
    public EnablerPreferenceReactiveProperty KnifeSwipeHintEnabled { get; set; } = new();

    [Persistent]
    public EnablerPreferenceReactiveProperty KnifeSwipeHintDisabled { get; set; } = new();

    [Persistent]
    public EnablerPreferenceReactiveProperty KnifeTapHintEnabled { get; set; } = new();

    [Persistent]
    public EnablerPreferenceReactiveProperty KnifeTapHintDisabled { get; set; } = new();

    [Persistent]
    public RectTransform? KnifeSwipeHint { get; set; }

    [Persistent]
    public RectTransform? KnifeTapHint { get; set; }

    /// <summary>From the middle of the food: up, and towards the child.</summary>
    [Persistent]
    public Vector3 Offset { get; set; } = new(0, 0.05f, 0.05f);

    protected override void OnInitialize()
    {
        base.OnInitialize();
        slicables = CreateGroup(typeof(SliceComponent), typeof(ViewComponent));
    }

    protected override void Begin()
    {
        waitForSlicable = new SerialDisposable().AddTo(Disposer);
        // The scene may start with a hint visible, so both are switched off before the knife is
        // looked at.
        HideHints();
        OnEvent<SliceCompletedEvent>(_ => HideHints());
        // A knife swapped for another within the same tick is explained only once, as the one it
        // ends up being.
        KnifeComponent
            .Type.DistinctUntilChanged()
            .DebounceTicks(1)
            .Subscribe(Explain)
            .AddTo(Disposer);
    }

    private void Explain(KnifeType knife)
    {
        // Without this, food arriving later would bring up the hint for the knife that was put
        // down.
        waitForSlicable.Disposable = null;
        HideHints();
        // The pizza has a hint of its own.
        if (
            knife is KnifeType.None or KnifeType.PizzaKnife
            || Rig.CameraTarget.Value?.Type != CameraTargetTag.Slice
        )
            return;
        // If there is none yet, every arrival or drop leads to another look after the delay.
        // Unsuitable food gives null and the wait goes on; the first suitable one ends it.
        if (LargestFood() is { } food)
        {
            ShowHint(knife, food);
            return;
        }
        // Food from a tray is an old object as often as a new one, and it must have landed.
        waitForSlicable.Disposable = Observable
            .Merge(
                slicables.OnAdd().AsUnitObservable(),
                EventSystem.OnEvent<DragOutsideEnd>().AsUnitObservable()
            )
            .Delay(StaticVariables.TS_0_5)
            .Select(_ => LargestFood())
            .WhereNotNull()
            .Take(1)
            .Subscribe(arrived => ShowHint(knife, arrived));
    }

    /// <summary>
    /// Null when nothing can be cut. Food without a Sliceable or a Renderer isn't ruled out by the
    /// checks on them; only a component that says no does that.
    /// </summary>
    private SliceComponent? LargestFood() =>
        slicables
            .Entities.Select(static entity => entity.Require<SliceComponent>())
            .Where(IsCuttable)
            .MaxBy(static food => food.Volume.Value);

    /// <summary>What lies in the fridge is active too, but out of sight.</summary>
    private bool IsCuttable(SliceComponent food) =>
        food.minSize <= food.Volume.Value
        && food.SceneObject.ActiveInHierarchy
        && food.Get<Sliceable>() is not { IsWithinReach: false }
        && food.Get<Renderer>() is not { IsVisible.Value: false };

    /// <summary>
    /// The cleaver chops, so it gets the tap. Slicer and grater take turns: the flag starts false
    /// and is flipped before use, so the first hint is a swipe, the second a tap and the third a
    /// swipe again, even if the tool changed in between.
    /// </summary>
    private void ShowHint(KnifeType knife, SliceComponent food)
    {
        var isSwipe = knife switch
        {
            KnifeType.Cleaver => false,
            KnifeType.Slicer or KnifeType.Grater => slicerGraterHintIsSwipe =
                !slicerGraterHintIsSwipe,
            _ => true,
        };
        var hint = isSwipe ? KnifeSwipeHint : KnifeTapHint;
        // Projected once, so the hint doesn't follow food that moves afterwards. Z is dropped
        // because the depth from the camera means nothing to a flat hint. With no hint assigned
        // only the placing is skipped, and the event still goes out.
        hint?.Transform.Position = Camera.WorldToScreen(food.SceneObject.Middle() + Offset) with
        {
            Z = 0,
        };
        EventSystem.Publish(
            new EnablerPreferenceChangedEvent(isSwipe ? KnifeSwipeHintEnabled : KnifeTapHintEnabled)
        );
    }

    /// <summary>
    /// Both go off, so callers needn't know which one was up. Whoever shows a hint must call this
    /// first, not after.
    /// </summary>
    private void HideHints()
    {
        EventSystem.Publish(new EnablerPreferenceChangedEvent(KnifeSwipeHintDisabled));
        EventSystem.Publish(new EnablerPreferenceChangedEvent(KnifeTapHintDisabled));
    }
}
