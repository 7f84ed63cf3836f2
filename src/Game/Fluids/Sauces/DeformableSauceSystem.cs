using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Ticks;
using Saucepan.Engine.Tweens;
using Saucepan.Game.Foundation.DeviceTiers;
using static Saucepan.Game.Fluids.Sauces.DeformableSauceOption;

namespace Saucepan.Game.Fluids.Sauces;

/// <summary>Spreads the drops that land on sauce surfaces, fills a completed surface, and restores one on request.</summary>
public sealed class DeformableSauceSystem : SystemBehaviour, IUpdated
{
    /// <summary>A weak device spreads only so many drops at once, the newest first.</summary>
    private const int MostDropsWhenLow = 6;

    private const float SamePlace = .0001f;
    private const double FillSeconds = 1;

    /// <summary>Of all surfaces, the oldest first.</summary>
    private readonly List<DeformSauce> deformSauceList = [];
    private readonly List<SauceSurface> surfaces = [];
    private readonly List<Tween> completedTweeners = [];
    private Group sauceEntities = null!;
    private int firstWhenLow;

    [Inject]
    public QualitySettingsSystem QualitySettingsSystem { get; set; } = null!;

    public void OnUpdate()
    {
        if (deformSauceList.Count == 0)
            return;
        if (firstWhenLow < 0 || firstWhenLow >= deformSauceList.Count)
            firstWhenLow = 0;
        var isLow = QualitySettingsSystem.Performance.Value == DevicePerformance.Low;
        var (first, end) = isLow
            ? (firstWhenLow, firstWhenLow + MostDropsWhenLow)
            : (0, int.MaxValue);
        // A finished drop may cause a restore, which empties the list.
        for (var i = first; i < end && i < deformSauceList.Count; i++)
            deformSauceList[i].Advance();
        deformSauceList.RemoveAll(static drop => drop.IsFinished);
        foreach (var surface in surfaces)
            if (surface.IsChanged)
                surface.Write(OnlyUpdateMesh);
    }

    protected override void OnInitialize() =>
        sauceEntities = CreateGroup(typeof(DeformableSauceComponent), typeof(MeshRenderer));

    protected override void OnEnable() => ForEach(sauceEntities, SetUpSurface);

    private void SetUpSurface(IEntity entity)
    {
        var sauce = entity.Require<DeformableSauceComponent>();
        var renderer = entity.Require<MeshRenderer>();
        // A part of a cut surface brings the meshes of the whole along, which don't fit it. It stays as it is.
        if (
            sauce.OriginMesh?.triangles is { } whole
            && !whole.SequenceEqual(renderer.SharedMesh!.Triangles)
        )
            return;
        var surface = sauce.Surface = new(sauce, renderer.Mesh!);
        surfaces.Add(surface);
        Disposable.Create(() => Forget(surface)).AddTo(Disposer, sauce);
        sauce
            .State.DistinctUntilChanged()
            .Where(static state => state == SauceState.Completed)
            .Subscribe(_ => Fill(surface))
            .AddTo(Disposer, sauce);
        sauce
            .State.Where(static state => state is SauceState.Origin or SauceState.Previous)
            .Subscribe(state => Restore(surface, state))
            .AddTo(Disposer, sauce);
        sauce
            .HitPosition.Skip(1)
            .Where(_ => sauce.Interactive)
            .Subscribe(point => StartDrop(surface, point))
            .AddTo(Disposer, sauce);
        sauce
            .CurrentPercentage.Where(coverage => coverage >= sauce.CompletePercentage)
            .Subscribe(_ => sauce.State.Value = SauceState.Completed)
            .AddTo(Disposer, sauce);
    }

    private void Forget(SauceSurface surface)
    {
        surfaces.Remove(surface);
        deformSauceList.RemoveAll(drop => drop.Surface == surface);
    }

    private void StartDrop(SauceSurface surface, Vector3 point)
    {
        var local = surface.Sauce.Transform.InverseTransformPoint(point);
        var hitVector2 = new Vector2(local.X, local.Z);
        if (
            deformSauceList.Exists(drop =>
                Vector2.Distance(drop.HitVector2, hitVector2) < SamePlace
            )
        )
            return;
        deformSauceList.Add(new(surface, hitVector2));
        firstWhenLow = deformSauceList.Count - MostDropsWhenLow;
        surface.Sauce.State.Value = SauceState.Transitioning;
    }

    private void Fill(SauceSurface surface)
    {
        var sauce = surface.Sauce;
        completedTweeners.RemoveAll(static fill => fill.IsOver);
        if (sauce.CurrentPercentage.Value < 1)
            completedTweeners.Add(
                ValueTween
                    .Of(sauce.CurrentPercentage.Value, 1, FillSeconds, Step)
                    .OnComplete(End)
                    .EndingWith(sauce)
            );
        surface.Write(UpdateAll);

        void Step(float coverage)
        {
            // The mesh first: whoever hears of full coverage may take a copy of it.
            surface.Fill(coverage, levels: false);
            surface.Write(OnlyUpdateMesh);
            sauce.CurrentPercentage.Value = sauce.PreviewPercentage = coverage;
        }

        void End()
        {
            surface.Fill(1, levels: true);
            surface.Write(UpdateAll);
            sauce.CurrentPercentage.Value = sauce.PreviewPercentage = 1;
        }
    }

    private void Restore(SauceSurface surface, SauceState wanted)
    {
        foreach (var fill in completedTweeners)
            fill.Kill();
        completedTweeners.Clear();
        deformSauceList.Clear();
        if (wanted == SauceState.Origin)
            surface.RestoreOrigin();
        else
            surface.RestorePreview();
        surface.Write(UpdateAll);
    }

    /// <summary>One drop: a disc that grows round the place where it landed.</summary>
    private sealed class DeformSauce(SauceSurface surface, Vector2 hitVector2)
    {
        private float range;

        public SauceSurface Surface => surface;

        /// <summary>The x and z of that place in the surface's space.</summary>
        public Vector2 HitVector2 => hitVector2;

        public bool IsFinished { get; private set; }

        public void Advance()
        {
            IsFinished = range > surface.Sauce.BumpRange;
            if (IsFinished)
                surface.FinishDrop();
            else
                surface.Spread(hitVector2, range += surface.Sauce.SpreadSpeed * Clock.Delta);
        }
    }
}
