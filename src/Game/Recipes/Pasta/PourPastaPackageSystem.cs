using Saucepan.Engine.Objects;
using Saucepan.Engine.Tweens;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Flow.Streams;
using Saucepan.Game.Fluids.Pouring;
using Saucepan.Game.Foundation;
using Saucepan.Game.Foundation.Layering;
using Saucepan.Game.Interaction.Tools;

namespace Saucepan.Game.Recipes.Pasta;

/// <summary>
/// Gives the finger a selector's package, and tips it over while it is above kitchenware. What is carried is a holder,
/// whose child "Axis" turns the package.
/// </summary>
public sealed class PourPastaPackageSystem : SystemBehaviour, IUpdated
{
    private const float TipSeconds = 0.4f;
    private const float Reach = 10;
    private static readonly Quaternion Tipped = Turn.Euler(0, 0, 180);

    private readonly SerialDisposable packageDisposer = new();
    private readonly List<PastaSelectorComponent> pickedUp = [];
    private Group pastaSelectorEntities = null!;

    [Inject]
    public StreamSystem StreamSystem { get; set; } = null!;

    /// <summary>The parked holders, by package template.</summary>
    public TemplatePool Pool { get; } = new();

    public void OnUpdate()
    {
        pickedUp.RemoveAll(static selector =>
            !selector.IsAlive() || !selector.CurrentPackage.Value.IsAlive()
        );
        foreach (var selector in pickedUp)
            CheckTip(selector, selector.CurrentPackage.Value!);
    }

    protected override void OnInitialize() =>
        pastaSelectorEntities = CreateGroup(typeof(PastaSelectorComponent), typeof(DragComponent));

    protected override void OnEnable()
    {
        StreamSystem.RecipeStartedAndFaded.WhereNotNull().Subscribe(RemakeHolders).AddTo(Disposer);
        ForEach(pastaSelectorEntities, SetUpSelector);
    }

    private void RemakeHolders(IEntity recipe)
    {
        StartRoutine(DestroyUtilities.Destroy(SceneObject.Children.ToList(), 0));
        Pool.TakeAll();
        packageDisposer.Disposable = null;
        if (recipe.Serves(RecipeType.Pasta))
            packageDisposer.Disposable = ForEach(pastaSelectorEntities, WarmUp);
    }

    private void WarmUp(IEntity entity)
    {
        var selector = entity.Require<PastaSelectorComponent>();
        if (
            !entity.Serves(RecipeType.Pasta)
            || selector.PastaPackage is not { } template
            || Pool.Knows(template)
            || template.Get<PastaPackageComponent>() == null
        )
            return;
        var holder = new SceneObject(template.Name, SceneObject);
        var axis = new SceneObject("Axis", holder);
        selector.Axis = axis.Transform;
        // SpawnPastaSystem sees the selector from now on, and makes its pieces.
        selector.CurrentPackage.Value = TemplateFactory
            .Instantiate(template, axis)
            .Get<PastaPackageComponent>();
        holder.SetActive(false);
        Pool.Add(template, holder);
    }

    private void SetUpSelector(IEntity entity)
    {
        var (selector, drag) = (
            entity.Require<PastaSelectorComponent>(),
            entity.Require<DragComponent>()
        );
        drag.DestroyTargetAfterReleaseFalse = false;
        drag.RenderTouchObjectWhileDragging = false;
        var dragging = drag.Dragging.DistinctUntilChanged();
        dragging
            .Where(static isDragging => isDragging)
            .Subscribe(_ => PickUp(selector, drag))
            .AddTo(Disposer, selector);
        dragging
            .Where(static isDragging => !isDragging)
            .Subscribe(_ => StopTurning(selector))
            .AddTo(Disposer, selector);
        drag.Target.Where(static target => target == null)
            .Subscribe(_ => Release(selector, drag))
            .AddTo(Disposer, selector);
        // A second finger may press Next while this one holds a package.
        drag.EndWhenCameraRests(EventSystem).AddTo(Disposer, selector);
    }

    private void PickUp(PastaSelectorComponent selector, DragComponent drag)
    {
        if (selector.PastaPackage is not { } template || Pool.Take(template) is not { } holder)
            return;
        var (axis, touched) = (holder.Children[0], drag.TouchObject!.Transform);
        (selector.Target, selector.Axis) = (holder, axis.Transform);
        var package = selector.CurrentPackage.Value = axis.Children[0].Get<PastaPackageComponent>();
        // Not where the finger's ray met a surface: the package would hang that far beside its holder, and miss the pot.
        drag.StartPosition = holder.Transform.Position = touched.Position;
        axis.Transform.Rotation = Quaternion.Identity;
        package!.Transform.Rotation = touched.Rotation;
        drag.Target.Value = holder;
        holder.SetActive(true);
        if (!pickedUp.Contains(selector))
            pickedUp.Add(selector);
    }

    private void Release(PastaSelectorComponent selector, DragComponent drag)
    {
        if (selector.Target.OrNull() is not { } holder)
            return;
        var scale = holder.Transform.LocalScale;
        selector.Target = null;
        After(drag.Duration, Park).AddTo(selector);

        void Park()
        {
            if (!holder.IsAlive())
                return;
            holder.Transform.LocalScale = scale;
            holder.SetActive(false);
            Pool.Add(selector.PastaPackage!, holder);
        }
    }

    private static void StopTurning(PastaSelectorComponent selector)
    {
        Stop(ref selector.PourTweener);
        Stop(ref selector.ReplyTweener);
    }

    private void CheckTip(PastaSelectorComponent selector, PastaPackageComponent package)
    {
        var opens = World.Physics.Raycast(
            package.Transform.Position,
            -Vector3.UnitY,
            Reach,
            LayerMaskUtilities.SpawnPastaMask
        );
        Stop(ref opens ? ref selector.ReplyTweener : ref selector.PourTweener);
        // A tween that has reached its end stays in its place, so that it isn't started over and over.
        ref var turning = ref opens ? ref selector.PourTweener : ref selector.ReplyTweener;
        turning ??= Tip(selector.Axis!, package, opens);
    }

    private static ValueTween Tip(Transform axis, PastaPackageComponent package, bool opens) =>
        axis.TurnTo(opens ? Tipped : Quaternion.Identity, TipSeconds)
            .Eased(Ease.InQuad)
            .OnComplete(() => package.IsOpened.Value = opens);

    private static void Stop(ref Tween? tween)
    {
        tween?.Kill();
        tween = null;
    }
}
