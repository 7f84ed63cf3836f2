/*
 * Runs the choosing and picking stages of the salad. OnEnable waits for the bowl's toggles and the
 * camera, then Begin stores them and subscribes to stage events and heads. Once a head is
 * selected, the second stage puts a copy of its template at LettuceParent, and after a delay
 * isReadyToDrag opens the leaves to the finger and switches the bowl's absorber on. Pulling
 * shortens the head's Leaves list, whose count is watched here to turn the head or, when it is
 * empty, remove it. Leaving the recipe destroys the working head and whatever came off it.
 */
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Pointing;
using Saucepan.Engine.Tweens;
using Saucepan.Engine.Values;
using Saucepan.Game.Dish.Adding;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Flow.Streams;
using Saucepan.Game.Interaction.Touch;
using Saucepan.Game.Presentation.Animation;

namespace Saucepan.Game.Recipes.Salad;

/// <summary>
/// Lets the child choose a lettuce, and puts a working copy of it beside the bowl. It keeps the first bowl that it finds,
/// so it lives in the bowl's scene.
/// </summary>
public sealed partial class SaladSystem : SystemBehaviour
{
    /// <summary>Seconds from the working head's making until its leaves can be pulled.</summary>
    private const double LettuceTimer = 1.5;

    private const double TurnSeconds = 0.5;

    /// <summary>
    /// Holds one working head at most. The entry stays after TurnHead has destroyed that head, and
    /// while there is one, clicks on the other heads select nothing.
    /// </summary>
    private readonly List<SceneObject> instantiatedLettuce = [];
    /// <summary>
    /// Must be true for a leaf to be dragged. OnEnable makes it anew before Begin subscribes, so no
    /// value or subscriber of an earlier enabling is carried over.
    /// </summary>
    private ReactiveValue<bool> isReadyToDrag = new();
    private Group lettuceEntities = null!;
    private Camera mainCamera = null!;
    private StageToggle bowl = null!;
    private StageToggle absorb = null!;
    private Transform inputAnchor = null!;
    /// <summary>
    /// Kept while the second stage repeats, as the chosen head may be gone or deselected by then.
    /// The first stage clears it for a new choice.
    /// </summary>
    private SceneObject? selectedTemplate;
    private Tween? lettuceRotationTween;

    [Inject]
    public StageToggleEntities StageToggleEntities { get; set; } = null!;

    [Inject]
    public StreamSystem StreamSystem { get; set; } = null!;

    /// <summary>Each is named like its head on display.</summary>
    [Persistent]
    public SceneObject[] LettuceTemplates { get; set; } = [];

    /// <summary>Where the working head stands.</summary>
    [Persistent]
    public Transform? LettuceParent { get; set; }

    protected override void OnInitialize() =>
        lettuceEntities = CreateGroup(
            typeof(LettuceComponent),
            typeof(ViewComponent),
            typeof(InteractableComponent)
        );

    protected override void OnEnable()
    {
        isReadyToDrag = new();
        Observable
            .CombineLatest(
                Toggle("Bowl"),
                Toggle("Bowl/Container/Absorb"),
                Toggle("Bowl/Container/AddDish"),
                StreamSystem.CameraReady,
                ValueTuple.Create
            )
            .Subscribe(found => Begin(found.Item1, found.Item2, found.Item3, found.Item4))
            .AddTo(Disposer);

        Observable<StageToggle> Toggle(string path) =>
            StageToggleEntities.GetStageToggleAsync(path, firstOrDefault: true);
    }

    private void Begin(
        StageToggle dishware,
        StageToggle absorber,
        StageToggle addDish,
        IEntity camera
    )
    {
        (bowl, absorb, mainCamera) = (dishware, absorber, camera.Require<Camera>());
        inputAnchor = addDish.Get<AddDishComponent>()!.InputAnchor!.InputAnchor!;
        StreamSystem
            .ProgressionStream.Where(static e => e.RecipeName == RecipeType.Salad)
            .Subscribe(e => HandleStage(e.State))
            .AddTo(Disposer, bowl);
        isReadyToDrag
            .Where(static isReady => isReady)
            .Subscribe(_ => absorb.IsOn = true)
            .AddTo(Disposer, bowl);
        ForEach(lettuceEntities, SetUpLettuce).AddTo(bowl);
    }

    private void HandleStage(StepStage position)
    {
        switch (position)
        {
            case (Step.None, _):
                DestroyAll(instantiatedLettuce);
                DestroyAll(released);
                break;
            case (Step.Step1, Stage.Stage1):
                DestroyAll(instantiatedLettuce);
                selectedTemplate = null;
                isReadyToDrag.Value = false;
                // Runs over a copy, so that a change to the group while heads are switched on
                // can't upset the loop.
                foreach (var head in lettuceEntities.Entities.ToArray())
                    head.OwnObject()?.SetActive(true);
                break;
            case (Step.Step1, Stage.Stage2):
                MakeWorkingLettuce();
                break;
        }
    }

    private static void DestroyAll(List<SceneObject> things)
    {
        // A leaf that fell apart, or a head that lost its last leaf, is destroyed but still
        // listed. OrNull passes over it.
        foreach (var thing in things)
            thing.OrNull()?.Destroy();
        things.Clear();
    }

    private void MakeWorkingLettuce()
    {
        // The stage is told more than once, and each new head goes on from where the last one was.
        var from = instantiatedLettuce.FirstOrDefault().OrNull()?.Transform.Position;
        DestroyAll(instantiatedLettuce);
        isReadyToDrag.Value = absorb.IsOn = false;
        var chosen = lettuceEntities.Entities.FirstOrDefault(static head =>
            head.Require<LettuceComponent>().IsSelected.Value
        );
        selectedTemplate ??= DisplayChoices.TemplateOf(chosen, LettuceTemplates);
        if (selectedTemplate == null)
            return;

        // It comes selected, which deselects the head on display.
        var working = TemplateFactory.Instantiate(selectedTemplate, LettuceParent!.SceneObject);
        instantiatedLettuce.Add(working);
        // The display is active only the first time round, and then its place is the start. On a
        // repeat it is already hidden, so the place read from the previous working head stands.
        if (DisplayChoices.DisplayOf(working, lettuceEntities) is { ActiveSelf: true } display)
        {
            display.SetActive(false);
            from = display.Transform.Position;
        }
        if (from is { } start && Vector3.Distance(start, LettuceParent.Position) > .01f)
        {
            working.Transform.Position = start;
            working.Transform.JumpTo(LettuceParent.Position, height: 0.12f, jumps: 1, seconds: 0.6);
        }
        // The jump takes 0.6 seconds and this delay 1.5, which leaves 0.9 seconds of rest before
        // the leaves can be pulled.
        After(LettuceTimer, () => isReadyToDrag.Value = true).AddTo(bowl);
    }

    private void SetUpLettuce(IEntity entity)
    {
        var head = entity.Require<LettuceComponent>();
        var interactable = entity.Require<InteractableComponent>();
        // Leaves is a plain list that reports no changes, so its count is compared on each update.
        // Skip drops the count found at the start: of 5, 5, 4 only the 4 reaches TurnHead.
        Observable
            .EveryUpdate()
            .Select(_ => head.Leaves.Count)
            .DistinctUntilChanged()
            .Skip(1)
            .Subscribe(_ => TurnHead(head))
            .AddTo(Disposer, entity.Require<ViewComponent>(), bowl);
        head.IsSelected.Subscribe(isSelected => FollowSelection(entity, isSelected))
            .AddTo(Disposer, entity.Require<ViewComponent>(), bowl);
        // The other heads stay in sight, and choosing one would take the selection from the working head.
        head.SceneObject.Pointer()
            .Click.Where(_ => interactable.IsInteractable.Value && instantiatedLettuce.Count == 0)
            .Subscribe(_ => head.IsSelected.Value = true)
            .AddTo(Disposer, entity.Require<ViewComponent>(), bowl);
        foreach (var leaf in head.Leaves)
            SetUpLeaf(head, leaf).AddTo(Disposer, entity.Require<ViewComponent>(), bowl);
    }

    private void FollowSelection(IEntity entity, bool isSelected)
    {
        DisplayChoices.ShowSelection(entity, isSelected);
        if (!isSelected)
            return;
        // Each false set here calls this method again for that head, where the early return ends
        // it.
        foreach (var other in lettuceEntities.Entities)
            if (other != entity)
                other.Require<LettuceComponent>().IsSelected.Value = false;
    }

    private void TurnHead(LettuceComponent head)
    {
        lettuceRotationTween?.Kill();
        if (head.Leaves.Count > 0)
        {
            lettuceRotationTween = head.Transform.TurnBy(new(0, head.RotateDegree, 0), TurnSeconds);
            return;
        }
        // Release has already moved the last leaf to LettuceParent, so it outlives the head and
        // can finish its flight. The smaller group is what SaladStageSystem waits for.
        head.SceneObject.Destroy();
        head.SceneObject.SetActive(false);
    }
}
