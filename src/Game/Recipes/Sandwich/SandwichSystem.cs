/*
 * Carries the bread through the recipe. OnEnable stores the plate's parts and the knife, and holds
 * stage events and new breads back until DependenciesLoaded turns true. HandleStage then offers
 * the breads, makes a working copy of the chosen one and flies it to the knife. When the whole
 * form of a cut bun is switched off, SetUpBun creates the BreadHalves, which the later stages use
 * to lay the halves out, close them and finish them for serving. DestroyWorkingBuns clears bun and
 * halves away on leaving the recipe, on a new choice and when the system is disabled.
 */
using Saucepan.Engine.Animation;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Physics;
using Saucepan.Engine.Pointing;
using Saucepan.Engine.Tweens;
using Saucepan.Engine.Values;
using Saucepan.Game.Cutting;
using Saucepan.Game.Cutting.Bread;
using Saucepan.Game.Cutting.Knives;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Flow.Streams;
using Saucepan.Game.Interaction.Absorbing;
using Saucepan.Game.Interaction.Containers;
using Saucepan.Game.Interaction.Fingers;
using Saucepan.Game.Interaction.Retrieval;

namespace Saucepan.Game.Recipes.Sandwich;

/// <summary>
/// Takes the bread from the display to the knife, onto the plate and to the guest. It keeps the first plate that it finds,
/// so it lives in the plate's scene.
/// </summary>
public sealed class SandwichSystem : SystemBehaviour
{
    private const double FlightSeconds = 1;

    /// <summary>Half the lower half's size, and a tenth more.</summary>
    private const float ContainerShare = 0.55f;

    /// <summary>
    /// MakeWorkingBun empties it before adding, so it holds one bun at most. Clicks on the display
    /// count only while it is empty.
    /// </summary>
    private readonly List<BreadComponent> instantiatedBread = [];
    private Group breadEntities = null!;
    private Group knifeEntities = null!;
    private StageToggle sandwichPlate = null!;
    private AbsorberComponent absorbComponent = null!;
    private ContainerComponent containerComponent = null!;
    private KnifeComponent knifeComponent = null!;
    /// <summary>
    /// Chosen once and kept through repeats of the cutting stage. OfferBuns clears it for a new
    /// choice.
    /// </summary>
    private SceneObject? selectedTemplate;
    /// <summary>
    /// Null until a bun has been cut, and again after DestroyWorkingBuns, so stages reached without
    /// a cut bun skip the halves.
    /// </summary>
    private BreadHalves? halves;

    [Inject]
    public StageToggleEntities StageToggleEntities { get; set; } = null!;

    [Inject]
    public StreamSystem StreamSystem { get; set; } = null!;

    public ReactiveValue<bool> DependenciesLoaded { get; } = new();

    /// <summary>Each is named like its bread on display.</summary>
    [Persistent]
    public SceneObject[] BreadTemplates { get; set; } = [];

    [Persistent]
    public Transform? CuttingTarget { get; set; }

    [Persistent]
    public Transform? UpperHalfTarget { get; set; }

    [Persistent]
    public Transform? LowerHalfTarget { get; set; }

    protected override void OnInitialize()
    {
        breadEntities = CreateGroup(typeof(BreadComponent));
        knifeEntities = CreateGroup(typeof(KnifeComponent));
    }

    protected override void OnEnable()
    {
        // If the streams below deliver again, the new watch on the plate's items replaces the old
        // one and ends it. Otherwise both would go on handling items.
        var levelling = new SerialDisposable().AddTo(Disposer);
        Observable
            .CombineLatest(
                Toggle("SandwichPlate"),
                Toggle("SandwichPlate/Container/Absorb"),
                Toggle("SandwichPlate/Container/AddDish"),
                knifeEntities.OnAdd(),
                StreamSystem.CameraReady,
                static (plate, absorb, _, knife, _) => (plate, absorb, knife)
            )
            .Subscribe(found =>
            {
                sandwichPlate = found.plate;
                absorbComponent = found.absorb.Get<AbsorberComponent>()!;
                containerComponent = found.absorb.Get<ContainerComponent>()!;
                knifeComponent = found.knife.Require<KnifeComponent>();
                levelling.Disposable = KeepFillingLevel();
                // Comes last, since it lets the held stage events and breads through, and their
                // handlers read the fields set above.
                DependenciesLoaded.Value = true;
            })
            .AddTo(Disposer);
        StreamSystem
            .ProgressionStream.Where(static e => e.RecipeName == RecipeType.Sandwich)
            .HeldUntil(DependenciesLoaded)
            .Subscribe(e => HandleStage(e.State))
            .AddTo(Disposer);
        breadEntities.OnAdd().HeldUntil(DependenciesLoaded).Subscribe(SetUpBun).AddTo(Disposer);

        Observable<StageToggle> Toggle(string path) =>
            StageToggleEntities.GetStageToggleAsync(path, firstOrDefault: true);
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        if (!EcsApplication.IsQuitting)
            DestroyWorkingBuns();
    }

    /// <summary>What lies on the plate can't tip or roll, or a stack of a few slices would topple.</summary>
    private IDisposable KeepFillingLevel()
    {
        // An item on the plate may still turn about Y. Once it is taken off, no axis stays frozen.
        return Disposable.Combine(
            absorbComponent
                .Items.ObserveAdd()
                .Subscribe(added => Freeze(added.Value, FrozenAxes.TurnX | FrozenAxes.TurnZ)),
            absorbComponent
                .Items.ObserveRemove()
                .Subscribe(removed => Freeze(removed.Value, FrozenAxes.None))
        );

        // Replaces the body's frozen axes as a whole. An item that is destroyed, isn't draggable
        // or has no body is passed over.
        static void Freeze(SceneObject item, FrozenAxes axes) =>
            item.OrNull()?.Get<DraggableComponent>()?.Get<Body>()?.FrozenAxes = axes;
    }

    private void HandleStage(StepStage position)
    {
        switch (position)
        {
            case (Step.None, _):
                DestroyWorkingBuns();
                break;
            case (Step.Step1, Stage.Stage1):
                OfferBuns();
                break;
            case (Step.Step1, Stage.Stage2):
                MakeWorkingBun();
                break;
            case (Step.Step2, _):
                knifeComponent.Type.Value = KnifeType.None;
                break;
            // Prepare goes first: it levels the lower half and moves it to its place before the
            // bounds are measured.
            case (Step.Step3, Stage.Stage1) when halves != null:
                halves.Prepare();
                FitContainer(halves.Bottom.Get<MeshRenderer>()!.Bounds.Size);
                break;
            case (Step.Step3, Stage.Stage2):
                halves?.LayOut();
                break;
            case (Step.Step3, Stage.Stage3):
                halves?.Close();
                break;
            case (Step.Step4, Stage.Stage1):
                // The top joins the plate's items here, so LiftContents raises it along with the
                // rest.
                halves?.CloseAtOnce();
                LiftContents();
                break;
        }
    }

    /// <summary>
    /// A whole form that is switched off without a cut makes no halves. The merged stream of
    /// retrieval starts and the absorber's Laid makes BreadHalves.Close start over, so that the top
    /// comes down on food that arrived late.
    /// </summary>
    private void SetUpBun(IEntity entity)
    {
        var bread = entity.Require<BreadComponent>();
        // Hiding or destroying the bun disables its whole form too.
        bread
            .FullBread!.Activity()
            .Deactivated.Where(_ => bread.IsCut)
            .Subscribe(_ =>
                halves = new(
                    bread,
                    UpperHalfTarget!,
                    LowerHalfTarget!,
                    absorbComponent,
                    Observable.Merge(
                        EventSystem.OnEvent<ObjectRetrievalStarted>().AsUnitObservable(),
                        absorbComponent.Laid.AsUnitObservable()
                    )
                )
            )
            .AddTo(Disposer, entity.Require<ViewComponent>(), sandwichPlate);
        bread
            .IsSelected.Subscribe(isSelected => FollowSelection(entity, isSelected))
            .AddTo(Disposer, entity.Require<ViewComponent>(), sandwichPlate);
        // While a bun waits for the knife, no other may take the selection from it.
        if (entity.HasComponent<Animator>())
            bread
                .SceneObject.Pointer()
                .Click.Where(_ => instantiatedBread.Count == 0)
                .Subscribe(_ => bread.IsSelected.Value = true)
                .AddTo(Disposer, entity.Require<ViewComponent>(), sandwichPlate);
    }

    private void FollowSelection(IEntity entity, bool isSelected)
    {
        DisplayChoices.ShowSelection(entity, isSelected);
        if (!isSelected)
            return;
        foreach (var other in breadEntities.Entities)
            if (other != entity)
                other.Require<BreadComponent>().IsSelected.Value = false;
    }

    /// <summary>With their halves, which may lie on the plate by now.</summary>
    private void DestroyWorkingBuns()
    {
        // Disposing comes first: it stops the timers and tweens that would otherwise go on moving
        // halves that are being destroyed.
        halves?.Dispose();
        halves = null;
        foreach (var bread in instantiatedBread)
        {
            bread.UpperHalfBread.OrNull()?.Destroy();
            bread.LowerHalfBread.OrNull()?.Destroy();
            bread.SceneObject.OrNull()?.Destroy();
        }
        instantiatedBread.Clear();
    }

    private void OfferBuns()
    {
        DestroyWorkingBuns();
        selectedTemplate = null;
        knifeComponent.Type.Value = KnifeType.None;
        // A selection left from before would already meet the first stage's condition, so each is
        // cleared. The loop runs over a copy, which a change to the group can't upset.
        foreach (var entity in breadEntities.Entities.ToArray())
        {
            entity.Require<BreadComponent>().IsSelected.Value = false;
            entity.OwnObject()?.SetActive(true);
        }
    }

    private void MakeWorkingBun()
    {
        // The camera's arrival makes the bun a second time; it flies on from where the first one is.
        var start = instantiatedBread.FirstOrDefault().OrNull()?.Transform.Position;
        DestroyWorkingBuns();
        var chosen = breadEntities.Entities.FirstOrDefault(static bread =>
            bread.Require<BreadComponent>().IsSelected.Value
        );
        selectedTemplate ??= DisplayChoices.TemplateOf(chosen, BreadTemplates);
        // With nothing chosen it stops here, before the plate is emptied.
        if (selectedTemplate == null)
            return;

        // Runs over a copy, since destroying an item may take it out of Items during the loop.
        foreach (var item in absorbComponent.Items.ToArray())
            item.OrNull()?.Destroy();
        // It comes selected, which deselects the bread on display.
        var bun = TemplateFactory.Instantiate(selectedTemplate, SceneObject);
        instantiatedBread.Add(bun.Get<BreadComponent>()!);
        var display = DisplayChoices.DisplayOf(bun, breadEntities);
        display?.SetActive(false);
        // Starts at the previous working bun's place, else at the display's, else at the cutting
        // place itself. A repeat hops only 0.01 high instead of 0.1.
        bun.Transform.Position = start ?? (display?.Transform ?? CuttingTarget!).Position;
        bun.Transform.TurnTo(CuttingTarget!.Rotation, FlightSeconds);
        bun.Transform.JumpTo(
                CuttingTarget.Position,
                start == null ? 0.1f : 0.01f,
                jumps: 1,
                FlightSeconds
            )
            .OnComplete(() => knifeComponent.Type.Value = KnifeType.BreadKnife);
    }

    /// <summary>Only what lies on the bread is part of the sandwich.</summary>
    private void FitContainer(Vector3 size)
    {
        // The last key's time is the container's height. It is read before Shape is replaced and
        // becomes the new last key's time, so fitting again leaves the height as it was.
        var height = containerComponent.Shape.Keys[^1].Time;
        // A half 0.2 long gives a reach of 0.11: 0.1 to its edge, and a tenth of that more.
        containerComponent.Shape = Straight(ContainerShare * size.Z);
        containerComponent.ShapeX = Straight(ContainerShare * size.X);

        // Both keys hold the same reach, one at the foot and one at the full height, so the sides
        // are upright.
        Curve Straight(float reach) => new(new(0, reach), new(height, reach));
    }

    /// <summary>
    /// Raises the items by one amount, the Y extent of the plate's model, so the layers keep their
    /// distances. Without that model nothing moves.
    /// </summary>
    private void LiftContents()
    {
        if (StageToggleEntities.GetStageToggle("SandwichPlateModel") is not { } model)
            return;
        var lift = Vector3.UnitY * model.Get<Renderer>()!.Bounds.Extents.Y;
        foreach (var item in absorbComponent.Items)
            item.OrNull()?.Transform.Position += lift;
    }
}
