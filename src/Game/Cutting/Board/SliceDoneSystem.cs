/*
 * Watches the food on each inventory's tray and publishes CutToTheLimit when cutting should end.
 * WatchTray follows the container on the tray, ChangesOf reports when the volume of one of its
 * pieces changed, and CheckLimit decides. The rule depends on the knife: slicer and grater finish
 * when every piece is sliced up, the others by the number of pieces or their size. Counting near
 * the limit also removes crumbs, so the check can change the container.
 */
using Saucepan.Engine.Ticks;
using Saucepan.Game.Cutting.Knives;
using Saucepan.Game.Cutting.Pieces;
using Saucepan.Game.Foundation.DeviceTiers;
using Saucepan.Game.Inventory;
using Saucepan.Game.Presentation.Viewpoints;

namespace Saucepan.Game.Cutting.Board;

/// <summary>Sends food home once it is in as many pieces as the device allows, or nothing of it is worth cutting.</summary>
public sealed class SliceDoneSystem : KnifeSystem
{
    /// <summary>Cubic centimetres. Smaller pieces don't count, and go when the limit is near.</summary>
    private const float CrumbVolume = 5;

    /// <summary>
    /// Needs an entry for every tier, as the lookup in MaxCount throws for a missing one.
    /// </summary>
    private static readonly Dictionary<DevicePerformance, int> MaxCounts = new()
    {
        [DevicePerformance.Unknown] = 5,
        [DevicePerformance.Low] = 5,
        [DevicePerformance.Medium] = 8,
        [DevicePerformance.High] = 8,
        [DevicePerformance.Highest] = 8,
    };

    [Inject]
    public QualitySettingsSystem QualitySettingsSystem { get; set; } = null!;

    [Inject]
    public InventoryEntities InventoryEntities { get; set; } = null!;

    /// <summary>
    /// Looked up at each check, so a change of tier counts from the next cut.
    /// </summary>
    public int MaxCount => MaxCounts[QualitySettingsSystem.Performance.Value];

    protected override void Begin() =>
        ForEach(InventoryEntities, inventory => WatchTray(inventory.Require<InventoryComponent>()));

    /// <summary>
    /// Switch drops the former container's changes as soon as another or none is on the tray. The
    /// camera target is read when the container changes and isn't watched by itself.
    /// </summary>
    private void WatchTray(InventoryComponent tray) =>
        tray
            .ItemContainer.DistinctUntilChanged()
            .Select(container =>
                container != null && Rig.CameraTarget.Value?.Type == CameraTargetTag.Slice
                    ? ChangesOf(container)
                    : Observable.Empty<OutsideFoodComponent>()
            )
            .Switch()
            .Subscribe(CheckLimit)
            .AddTo(Disposer, tray);

    /// <summary>
    /// One cut can change several volumes. The debounce waits for them to settle, so the cut is
    /// judged once, with its final pieces.
    /// </summary>
    private Observable<OutsideFoodComponent> ChangesOf(OutsideFoodComponent container) =>
        EventSystem
            .OnEvent<IngredientVolumeChanged>()
            .Where(e => container.Pieces.Contains(e.Entity))
            .DebounceTicks(1)
            .Select(_ => container);

    /// <summary>
    /// With a limit of 8, seven pieces are done only if all are too small. At eight the crumbs go
    /// first: if two of them were crumbs, six are left and cutting goes on, unless those six are
    /// all too small.
    /// </summary>
    private void CheckLimit(OutsideFoodComponent container)
    {
        var pieces = container.Pieces;
        var isDone =
            Knife is KnifeType.Slicer or KnifeType.Grater ? pieces.All(IsSlicedUp)
            : pieces.Count < MaxCount ? pieces.All(IsTooSmall)
            : CountWithoutCrumbs(container) >= MaxCount;
        if (isDone)
            EventSystem.Publish(new CutToTheLimit(container));
    }

    /// <summary>
    /// A piece without a SliceComponent can't be cut and counts as too small, as does one exactly
    /// at its minimum.
    /// </summary>
    private static bool IsTooSmall(IEntity piece) =>
        piece.GetComponent<SliceComponent>() is not { } slice
        || slice.Volume.Value <= slice.minSize;

    /// <summary>
    /// The order of the cases matters: a finished slice, or a rest with less than one cut left, is
    /// done before the tool is asked about. Pieces without the component fall through to the size
    /// check.
    /// </summary>
    private static bool IsSlicedUp(IEntity piece) =>
        piece.GetComponent<FixedSliceableComponent>() switch
        {
            { IsSlice: true } or { RemainingCut: < 1 } => true,
            // However small, the end of a cucumber waits for its last slice.
            { CutKnife: KnifeType.Slicer or KnifeType.Grater } => false,
            _ => IsTooSmall(piece),
        };

    /// <summary>
    /// Does more than count: crumbs leave the container and are destroyed. When the rest is too
    /// small, or nothing is left, it returns the limit itself, so that the caller's comparison
    /// comes out as done.
    /// </summary>
    private int CountWithoutCrumbs(OutsideFoodComponent container)
    {
        // Loops over a copy, because pieces are removed on the way. A crumb that is still tweening
        // stays and is counted.
        foreach (var piece in container.Pieces.ToArray())
            if (
                piece.GetComponent<SliceComponent>() is
                { Volume.Value: < CrumbVolume, IsTweening: false }
            )
            {
                // Taken out before the event, so that whoever handles it finds the container
                // without the piece.
                container.Pieces.Remove(piece);
                EventSystem.Publish(new DestroyIngredientEvent(piece.OwnObject()));
            }
        // With the crumbs gone no volume changes again, so what is left is judged now.
        return container.Pieces.All(IsTooSmall) ? MaxCount : container.Pieces.Count;
    }
}
