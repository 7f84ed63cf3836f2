using System.Collections;
using Saucepan.Engine.Diagnostics;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Physics;
using Saucepan.Engine.Ticks;
using Saucepan.Engine.Values;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Flow.Streams;
using Saucepan.Game.Fluids.Pouring;
using Saucepan.Game.Fluids.Water;
using Saucepan.Game.Foundation;
using Saucepan.Game.Foundation.DeviceTiers;
using Saucepan.Game.Foundation.Values;
using Saucepan.Game.Interaction.Tools;
using Saucepan.Game.Presentation.Ui.Toggles;
using Saucepan.Game.Presentation.Viewpoints;

namespace Saucepan.Game.Recipes.Pasta;

/// <summary>Enough pasta is in the water, and no package is held.</summary>
public sealed record FinishedPouringPastaEvent;

/// <summary>Lets pieces fall from an open package that is shaken, and counts those that land in water.</summary>
public sealed class SpawnPastaSystem : SystemBehaviour
{
    /// <summary>A piece that isn't in water by then has missed it.</summary>
    private const double FallSeconds = 2;

    /// <summary>All kinds in one tick would hold up the loading.</summary>
    private const int PiecesPerTick = 4;

    // By device tier: weaker ones get fewer and larger pieces.
    private static readonly int[] MaxCounts = [16, 16, 24, 48, 48];
    private static readonly float[] Scales = [1.35f, 1.35f, 1.25f, 1, 1];

    private readonly CompositeDisposable pastaDisposer = [];
    private readonly HashSet<SceneObject> warmedUp = [];
    private readonly HashSet<SceneObject> watched = [];
    private Group packages = null!;

    [Inject]
    public StreamSystem StreamSystem { get; set; } = null!;

    [Inject]
    public QualitySettingsSystem QualitySettingsSystem { get; set; } = null!;

    [Inject]
    public StageToggleEntities StageToggleEntities { get; set; } = null!;

    [Inject]
    public PastaPackageSelectors PackageSelectors { get; set; } = null!;

    /// <summary>How many pieces must still land in water. At 0 the pouring would be finished before it began.</summary>
    public ReactiveValue<int> Count { get; } = new(MaxCounts[^1]);

    public int MaxCount => MaxCounts[(int)QualitySettingsSystem.Performance.Value];

    public float ScaleFactor => Scales[(int)QualitySettingsSystem.Performance.Value];

    /// <summary>The parked pieces, by their template.</summary>
    public TemplatePool Pool { get; } = new();

    protected override void OnInitialize() => packages = CreateGroup(typeof(PastaPackageComponent));

    protected override void OnEnable()
    {
        Disposable.Create(pastaDisposer.Clear).AddTo(Disposer);
        StreamSystem.RecipeStartedAndFaded.WhereNotNull().Subscribe(BeginRecipe).AddTo(Disposer);
        ForEach(packages, SetUpPackage);
        PackageSelectors
            .Follow(static selector => selector.Require<DragComponent>().Target)
            .AsTrigger()
            .Merge(Count.AsTrigger())
            .Where(_ =>
                Count.Value < 1
                && PackageSelectors.Entities.All(static selector =>
                    selector.Require<DragComponent>().Target.Value == null
                )
            )
            .ThrottleFirstFrame(5)
            .Subscribe(_ => FinishPouring())
            .AddTo(Disposer);
        StreamSystem
            .CameraStream.Where(static rig => rig.RestsAt(CameraTargetTag.Cleaning))
            .Subscribe(_ => DestroyPool())
            .AddTo(Disposer);
    }

    private void BeginRecipe(IEntity recipe)
    {
        Count.Value = MaxCount;
        pastaDisposer.Clear();
        watched.Clear();
        if (recipe.Serves(RecipeType.Pasta))
            ForEach(PackageSelectors, WarmUp).AddTo(pastaDisposer);
        else
            DestroyPool();
    }

    private void DestroyPool()
    {
        pastaDisposer.Clear();
        warmedUp.Clear();
        watched.Clear();
        StartRoutine(DestroyUtilities.Destroy(Pool.TakeAll(), 0));
    }

    private void WarmUp(IEntity selector)
    {
        if (
            selector.Serves(RecipeType.Pasta)
            && selector.Require<PastaSelectorComponent>().CurrentPackage.Value?.Pasta is { } kind
        )
        {
            warmedUp.Add(kind);
            StartRoutine(FillPool(kind));
        }
    }

    private IEnumerator FillPool(SceneObject kind)
    {
        for (var made = Pool.Count(kind); made < MaxCount && warmedUp.Contains(kind); made++)
        {
            MakePiece(kind);
            if (made % PiecesPerTick == 0)
                yield return null;
        }
    }

    private void MakePiece(SceneObject kind)
    {
        var piece = TemplateFactory.Instantiate(kind, SceneObject);
        piece.Transform.LocalScale *= ScaleFactor;
        piece.Get<TransformDataComponent>()!.LocalScale = piece.Transform.LocalScale;
        // Each shadow is a draw call, and in a heap nobody misses every other one.
        if (piece.GetInChildren<MeshRenderer>() is { } look && Pool.Count(kind) % 2 == 1)
            look.CastsShadow = false;
        piece.SetActive(false);
        Pool.Add(kind, piece);
    }

    private void SetUpPackage(IEntity entity)
    {
        var package = entity.Require<PastaPackageComponent>();
        var shaking = new SerialDisposable().AddTo(Disposer, package);
        package
            .IsOpened.Subscribe(isOpen => shaking.Disposable = Open(package, isOpen))
            .AddTo(Disposer, package);
    }

    /// <returns>The watch for shaking, while it is open.</returns>
    private IDisposable? Open(PastaPackageComponent package, bool isOpen)
    {
        package.OpenedModel!.SceneObject.SetActive(isOpen);
        package.ClosedModel!.SceneObject.SetActive(!isOpen);
        return isOpen ? WatchShaking(package) : null;
    }

    private IDisposable WatchShaking(PastaPackageComponent package)
    {
        var shake = new ShakeDetector();
        var (left, wait) = (0, 0f);
        return Observable
            .EveryUpdate()
            .Subscribe(_ =>
            {
                if (Count.Value <= 0 || !package.SceneObject.ActiveInHierarchy)
                    left = 0;
                if (left > 0 && (wait -= Clock.Delta) < 0 && PourPiece(package))
                    (left, wait) = (left - 1, package.SpawnInterval.Draw(World.Chance));
                if (!shake.Follow(package.Transform.Position) || left > 0)
                    return;
                shake.Reset();
                left = new RangedInt(1, package.SpawnNum).Draw(World.Chance);
                wait = package.SpawnInterval.Draw(World.Chance);
            });
    }

    private bool PourPiece(PastaPackageComponent package)
    {
        if (Pool.Take(package.Pasta!) is not { } piece)
            return false;
        var body = piece.GetInChildren<Body>(includeInactive: true)!;
        RangedFloat spin = new(-5, 5);
        body.IsKinematic = false;
        // It falls through everything until water makes it solid.
        piece.GetInChildren<Collider>(includeInactive: true)!.IsTrigger = true;
        piece.Transform.Position = package.Transform.Position;
        piece.SetActive(true);
        body.AngularVelocity = new(
            spin.Draw(World.Chance),
            spin.Draw(World.Chance),
            spin.Draw(World.Chance)
        );

        // Once for each piece, and also after a miss: undo destroys parked pieces too, and the pool must not shrink.
        if (watched.Add(piece))
            piece
                .Activity()
                .Destroyed.Subscribe(_ => Replace(package.Pasta!))
                .AddTo(package)
                .AddTo(pastaDisposer);
        if (piece.Get<BuoyancyComponent>() is { } buoyancy)
            After(FallSeconds, () => RecycleIfMissed(buoyancy, package.Pasta!))
                .AddTo(package)
                .AddTo(buoyancy);
        EventSystem.Publish(new PastaAddRecord(piece));
        return true;
    }

    private void Replace(SceneObject kind)
    {
        if (EcsApplication.IsQuitting || !this.IsAlive())
            return;
        Count.Value = MaxCount;
        MakePiece(kind);
    }

    private void RecycleIfMissed(BuoyancyComponent buoyancy, SceneObject kind)
    {
        if (buoyancy.Water.Value != null)
        {
            Count.Value--;
            return;
        }
        var piece = buoyancy.SceneObject;
        piece.SetParent(SceneObject);
        piece.GetInChildren<Body>(includeInactive: true)!.IsKinematic = true;
        piece.GetInChildren<Collider>(includeInactive: true)!.IsTrigger = false;
        piece.SetActive(false);
        Pool.Add(kind, piece);
    }

    private void FinishPouring()
    {
        EventSystem.Publish(new FinishedPouringPastaEvent());
        var moveToOriginToggle = StageToggleEntities.GetStageToggle(
            "PastaSelectionBoard/MoveToOrigin"
        );
        After(1, SendBoardAway).AddTo(pastaDisposer);

        void SendBoardAway()
        {
            if (moveToOriginToggle == null)
                Log.Warning("MOVE TO ORIGIN TOGGLE IS NULL!");
            else
                moveToOriginToggle.IsOn = true;
        }
    }
}
