using Saucepan.Engine.Animation;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Pointing;
using Saucepan.Engine.Tweens;
using Saucepan.Game.Dining.Characters;
using Saucepan.Game.Dining.Eating;
using Saucepan.Game.Dining.Menu;
using Saucepan.Game.Flow.Ordering;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Flow.Streams;
using Saucepan.Game.Presentation.Animation;
using Saucepan.Game.Presentation.Enablers;
using Saucepan.Game.Presentation.Viewpoints;

namespace Saucepan.Game.Dining;

/// <summary>
/// One guest who always sits at the table and is always hungry, until real ones walk in. It has the menu brought, shows
/// its portrait beside the chosen recipe, and brings its own dinner for what nobody can cook yet.
/// </summary>
public sealed class StandInGuest : SystemBehaviour
{
    private static readonly Vector3 HidePoint = new(100, 100, 100);

    private readonly SerialDisposable following = new();
    private Pose resting;
    private Sequence? movement;
    private SceneObject? dish;
    private SceneObject? meal;

    [Persistent]
    public EntityBehaviour? Guest { get; set; }

    [Persistent]
    public FoodMenuComponent? Menu { get; set; }

    [Persistent]
    public FoodOrderComponent? Order { get; set; }

    [Persistent]
    public CharacterPortraitComponent? Portrait { get; set; }

    /// <summary>The table as a whole, to which the camera returns when the menu closes.</summary>
    [Persistent]
    public CameraTarget? Table { get; set; }

    [Inject]
    public StreamSystem StreamSystem { get; set; } = null!;

    protected override void OnEnable()
    {
        var root = Menu!.Root!;
        resting = new(root.LocalPosition, root.LocalRotation, root.LocalScale);
        Portrait!.Transform.Position = HidePoint;
        Order!.Customer.Value = Guest!.Entity;
        EventSystem.Publish(new CharacterPreEnteredRestaurantEvent(Guest.Entity));

        var animator = Guest.Get<Animator>()!;
        Guest
            .SceneObject.Pointer()
            .Click.Subscribe(_ => animator.SetInt(AnimatorParameters.RandomReaction, 0))
            .AddTo(Disposer);
        Menu.IsOrdering.Subscribe(chooses =>
                animator.SetBool(AnimatorParameters.WaitingForOrder, chooses)
            )
            .AddTo(Disposer);

        StreamSystem
            .CameraReady.Take(1)
            .Subscribe(camera => Sit(camera.Require<CameraComponent>()))
            .AddTo(Disposer);
    }

    private void Sit(CameraComponent camera)
    {
        // Hungry whenever the table is in view and nothing is being cooked; a moment to look around comes first.
        StreamSystem
            .CameraStream.Where(rig =>
                rig is { State.Value: CameraState.Idle, CameraTarget.Value: { } target }
                && target == Table
                && StreamSystem.StageNavigators.CurrentStepStage.Value == default
            )
            .Delay(TimeSpan.FromSeconds(0.5))
            .Subscribe(_ => EventSystem.Publish(new ReadyToOrderEvent()))
            .AddTo(Disposer);

        StreamSystem.FoodMenuOpened.Subscribe(_ => BringMenu(camera)).AddTo(Disposer);
        EventSystem
            .OnEvent<EnablerPreferenceChangedEvent>()
            .Where(static e => Closes(e.Preference.Value))
            .Subscribe(_ => TakeMenuAway(camera))
            .AddTo(Disposer);
        OnEvent<RecipeOrderedEvent>(_ => PutMenuBackUnseen());

        OnEvent<RecipeOrderedEvent>(ordered => dish = ordered.Dish.SceneObject);
        StreamSystem.RecipeCompletedAndFaded.Subscribe(ServeMeal).AddTo(Disposer);
        OnEvent<FinishedEatingDishEvent>(_ => meal.OrNull()?.Destroy());
        StreamSystem
            .StageNavigators.CurrentStepStage.Where(static position => position == default)
            .Subscribe(_ => dish.OrNull()?.Destroy())
            .AddTo(Disposer);

        OnEvent<RecipeSelectedEvent>(ShowPortrait);
        OnEvent<FoodMenuPageTurnedEvent>(_ => HidePortrait());
        Menu!
            .IsOrdering.Where(static ordering => !ordering)
            .Subscribe(_ => HidePortrait())
            .AddTo(Disposer);
        following.AddTo(Disposer);
    }

    private static bool Closes(EnablerPreference? preference) =>
        preference?.Enablables.Exists(static command =>
            command is { Type: EnablableType.FoodMenu, Command: AnimatorCommands.Minimizing }
        ) == true;

    private void BringMenu(CameraComponent camera)
    {
        var view = Menu!.CameraTargets[0]!;
        camera.CameraTarget.Value = view;
        var eye = view.TargetTransform!;
        Move(
            eye.Position + eye.TransformDirection(Menu.Offset),
            Turn.Euler(-15, 0, 0),
            1.333f,
            inWorld: true
        );
        Menu.IsClosed.Value = false;
    }

    private void TakeMenuAway(CameraComponent camera)
    {
        Menu!.IsOrdering.Value = false;
        if (camera.CameraTarget.Value == Menu.CameraTargets[0])
            camera.CameraTarget.Value = Table;
        Move(resting.Position, resting.Rotation, 1.8f, inWorld: false)
            .OnComplete(() => Menu.IsClosed.Value = true);
    }

    // By then the camera looks into the kitchen.
    private void PutMenuBackUnseen()
    {
        Menu!.IsOrdering.Value = false;
        movement?.Kill();
        After(
            1,
            () =>
            {
                Menu.Root!.LocalPosition = resting.Position;
                Menu.Root.LocalRotation = resting.Rotation;
                Menu.IsClosed.Value = true;
            }
        );
    }

    private Sequence Move(Vector3 position, Quaternion rotation, float seconds, bool inWorld)
    {
        movement?.Kill();
        var root = Menu!.Root!;
        return movement = new Sequence()
            .Append(inWorld ? root.MoveTo(position, seconds) : root.MoveLocalTo(position, seconds))
            .Join(root.TurnLocalTo(rotation, seconds));
    }

    // Nothing was really cooked yet, so the dish gets its picture from the menu, large.
    private void ServeMeal(IEntity? recipe)
    {
        if (!dish.IsAlive() || recipe?.GetComponent<RecipeTagComponent>() is not { } tag)
            return;
        if (World.Resources.Load<SceneObject>($"Meals/{tag.RecipeName.AsString()}") is { } template)
            meal = TemplateFactory.Instantiate(template, dish);
    }

    private void ShowPortrait(RecipeSelectedEvent selected)
    {
        var card = selected.SelectedRecipe.SceneObject.GetInParents<RecipeContainerComponent>(
            includeInactive: true
        );
        var offset = card?.CharacterPortraitOffset ?? Vector3.Zero;
        following.Disposable = Observable
            .EveryUpdate()
            .Subscribe(_ =>
                Portrait!.Transform.Position = selected.SelectedRecipe.Position + offset
            );
    }

    private void HidePortrait()
    {
        following.Disposable = null;
        Portrait!.Transform.Position = HidePoint;
    }
}
