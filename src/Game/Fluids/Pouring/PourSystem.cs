using Saucepan.Engine.Animation;
using Saucepan.Engine.Objects;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Flow.Streams;
using Saucepan.Game.Interaction.Tools;
using Saucepan.Game.Presentation.Animation;

namespace Saucepan.Game.Fluids.Pouring;

/// <summary>Gives the finger a vessel's pour item, tips it over a place to pour, and keeps the vessel's pour state.</summary>
public sealed class PourSystem : SystemBehaviour, IUpdated
{
    private readonly SerialDisposable itemDisposer = new();
    private readonly List<(PourComponent Vessel, DragComponent Drag, Animator Item)> carried = [];
    private Group pourEntities = null!;

    [Inject]
    public StreamSystem StreamSystem { get; set; } = null!;

    /// <summary>The free holders; each has its pour item as its only child.</summary>
    public TemplatePool Pool { get; } = new();

    public void OnUpdate()
    {
        // Release is a plain flag, and stays set after the drag.
        foreach (var (_, drag, item) in carried)
            item.SetBool(AnimatorParameters.IsPouring, drag.Dragging.Value && drag.Release);
    }

    protected override void OnInitialize() =>
        pourEntities = CreateGroup(typeof(DragComponent), typeof(PourComponent));

    protected override void OnEnable()
    {
        Observable
            .Merge(StreamSystem.RecipeRestartedAndFaded, StreamSystem.RecipeStartedAndFaded)
            .Where(static recipe => recipe != null)
            .Subscribe(recipe => RemakeItems(recipe!.Require<RecipeTagComponent>().RecipeName))
            .AddTo(Disposer);
        ForEach(pourEntities, SetUpVessel);
        OnEvent<AnimatorStateEvent>(FollowAnimator);
    }

    private void RemakeItems(RecipeType recipe)
    {
        foreach (var (_, drag, _) in carried.ToArray())
            drag.Target.Value = null;
        foreach (var holder in Pool.TakeAll())
            holder.Destroy();
        itemDisposer.Disposable = ForEach(
            pourEntities,
            entity =>
            {
                if (entity.Serves(recipe))
                    MakeItem(entity.Require<PourComponent>());
            }
        );
    }

    private void MakeItem(PourComponent vessel)
    {
        if (vessel.ItemTemplate is not { } template || Pool.Knows(template))
            return;
        var holder = new SceneObject(template.Name, SceneObject);
        vessel.PourItem = TemplateFactory.Instantiate(template, holder).Get<PourItemComponent>();
        holder.SetActive(false);
        Pool.Add(template, holder);
    }

    private void SetUpVessel(IEntity entity)
    {
        var vessel = entity.Require<PourComponent>();
        var drag = entity.Require<DragComponent>();
        drag.DestroyTargetAfterReleaseFalse = false;
        drag.RenderTouchObjectWhileDragging = false;
        drag.EndWhenCameraRests(EventSystem).AddTo(Disposer, vessel);
        drag.Target.Where(static target => target == null)
            .Subscribe(_ => PutBack(vessel))
            .AddTo(Disposer, vessel);
        drag.Dragging.Where(static dragging => dragging)
            .Subscribe(_ => TakeItem(vessel, drag))
            .AddTo(Disposer, vessel);
        // A box may be destroyed while one of its bottles is in the air.
        Disposable.Create(() => PutBack(vessel)).AddTo(Disposer, vessel);
    }

    private void TakeItem(PourComponent vessel, DragComponent drag)
    {
        if (vessel.ItemTemplate is not { } template || Pool.Take(template) is not { } holder)
            return;
        var item = vessel.PourItem = holder.Children[0].Get<PourItemComponent>()!;
        item.Transform.Rotation = vessel.Transform.Rotation;
        drag.StartPosition = holder.Transform.Position = vessel.Transform.Position;
        carried.Add((vessel, drag, item.Get<Animator>()!));
        drag.Target.Value = vessel.Target.Value = holder;
        holder.SetActive(true);
    }

    private void PutBack(PourComponent vessel)
    {
        if (carried.RemoveAll(held => held.Vessel == vessel) == 0)
            return;
        if (vessel.Target.Value.OrNull() is { } holder)
        {
            holder.SetActive(false);
            Pool.Add(vessel.ItemTemplate!, holder);
        }
        vessel.Target.Value = null;
        vessel.State.Value = PourState.None;
    }

    private void FollowAnimator(AnimatorStateEvent told)
    {
        for (var i = carried.Count - 1; i >= 0; i--)
            if (carried[i].Item == told.Animator)
                UpdateState(carried[i].Vessel.State, told.State, told.PathHash);
    }

    private static void UpdateState(PourStateReactiveProperty state, AnimatorState moment, int path)
    {
        if (moment == AnimatorState.NormalizedTime && path == PourableItemStates.Loop)
            state.SetAndNotify(PourState.Completed);
        if (moment != AnimatorState.Enter)
            return;
        if (path == PourableItemStates.Start)
            state.Value = PourState.Start;
        else if (path == PourableItemStates.Idle || path == PourableItemStates.Selected)
            state.Value = PourState.None;
    }
}
