/*
 * Moves the menu book and the camera as customers change state. SetUpMenu makes one Book per menu,
 * which remembers the resting pose and the running tweens, and sends each change to Stage. Stage
 * has the book brought to a guest who is Ordering, carried back for one who is Sitting, or put
 * back at a jump for one who is Waiting. A new aspect ratio stages the ordering customers again.
 * The camera has to be remembered before the first order, because Bring uses it unchecked.
 */
using Saucepan.Engine.Animation;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Tweens;
using Saucepan.Game.Dining.Characters;
using Saucepan.Game.Flow.Ordering;
using Saucepan.Game.Foundation.DeviceTiers;
using Saucepan.Game.Presentation.Animation;
using Saucepan.Game.Presentation.Viewpoints;

namespace Saucepan.Game.Dining.Menu;

/// <summary>Brings the menu and the camera to the customer who orders, and puts the menu back afterwards.</summary>
public sealed class CustomerOrderingSystem : SystemBehaviour
{
    /// <summary>
    /// The book is slower on its way back than on its way to the guest.
    /// </summary>
    private const float BringSeconds = 1.333f;
    private const float ReturnSeconds = 1.8f;

    /// <summary>After an order the camera has left by then, and the book can jump back unseen.</summary>
    private const float nonInteractableTimer = 1;

    private static readonly Quaternion Leaning = Turn.Euler(-15, 0, 0);
    private static readonly Vector3 LowerOnSquareScreens = new(0, -.03f, 0);

    private Group foodMenus = null!;
    private Group characters = null!;
    private Group cameraTargets = null!;
    private CameraComponent? camera;
    private CameraTarget? tableTarget;

    [Inject]
    public CameraEntities Cameras { get; set; } = null!;

    private IEnumerable<IEntity> OrderingCustomers =>
        characters.Entities.Where(static entity =>
            entity.Require<CharacterComponent>().State.Value == CharacterState.Ordering
        );

    protected override void OnInitialize()
    {
        foodMenus = CreateGroup(typeof(FoodMenuComponent));
        characters = CreateGroup(typeof(CharacterComponent), typeof(Animator));
        cameraTargets = CreateGroup(typeof(CameraTarget));
    }

    protected override void OnEnable()
    {
        ForEach(Cameras, RememberCamera);
        ForEach(foodMenus, menu => SetUpMenu(menu.Require<FoodMenuComponent>()));
        OnEvent<RecipeSelectedEvent>(_ =>
        {
            foreach (var entity in OrderingCustomers)
                entity.Require<Animator>().SetBool(AnimatorParameters.Agree, true);
        });
    }

    /// <summary>
    /// The table's viewpoint is looked up once for each rig, among the targets in the group at that
    /// moment.
    /// </summary>
    private void RememberCamera(IEntity rig)
    {
        camera = rig.Require<CameraComponent>();
        tableTarget = cameraTargets
            .Entities.Select(static target => target.Require<CameraTarget>())
            .FirstOrDefault(static target => target.Type == CameraTargetTag.Table);
    }

    private void SetUpMenu(FoodMenuComponent menu)
    {
        // Made before anything moves the menu, since the book takes the pose it finds now as its
        // resting pose.
        var book = new Book(menu);
        characters
            .Follow(static entity =>
            {
                var character = entity.Require<CharacterComponent>();
                return character.State.DistinctUntilChanged().Select(_ => character);
            })
            .Where(_ => menu.CameraTargets.Length > 0)
            .Subscribe(character => Stage(book, character))
            .AddTo(Disposer, menu);
        // The window may get another shape while the book stands open.
        World
            .Screen.Size.Select(static _ => Devices.AspectRatio)
            .DistinctUntilChanged()
            .Skip(1)
            .Subscribe(_ =>
            {
                // Bringing the book again works out its place for the new ratio and replaces the
                // tweens that still run.
                foreach (var entity in OrderingCustomers)
                    Stage(book, entity.Require<CharacterComponent>());
            })
            .AddTo(Disposer, menu);
    }

    private void Stage(Book book, CharacterComponent character)
    {
        var state = character.State.Value;
        if (state == CharacterState.Ordering)
        {
            Bring(book, character.Transform.Position);
            return;
        }
        // This class only clears the flag. It does so for each state but Ordering, also for those
        // that leave the book where it is.
        book.Menu.IsOrdering.Value = false;
        if (state == CharacterState.Sitting)
            CarryBack(book);
        else if (state == CharacterState.Waiting)
        {
            // A tween lasts up to 1.8 seconds and the jump comes after 1, so one left running
            // would pull the book away from its place again.
            book.Stop();
            After(nonInteractableTimer, book.JumpBack).AddTo(book.Menu);
        }
    }

    private void Bring(Book book, Vector3 guest)
    {
        // Picks the viewpoint nearest to the guest and skips empty entries in the array. Squared
        // distances give the same order as real ones.
        var view = book
            .Menu.CameraTargets.OfType<CameraTarget>()
            .MinBy(target => Vector3.DistanceSquared(target.TargetTransform!.Position, guest))!;
        camera!.CameraTarget.Value = view;
        var place = book.Menu.Offset;
        // Added before the change to world space, so the book is lowered along the viewpoint's own
        // upright axis: an offset of (0, 0, 0.5) becomes (0, -0.03, 0.5).
        if (Devices.AspectRatio == AspectRatio.FOUR_BY_THREE)
            place += LowerOnSquareScreens;
        book.Move(
            book.Root.MoveTo(view.TargetTransform!.TransformPoint(place), BringSeconds),
            book.Root.TurnLocalTo(Leaning, BringSeconds)
        );
        book.Menu.IsClosed.Value = false;
    }

    private void CarryBack(Book book)
    {
        // The camera is sent to the table only if it still shows one of this menu's viewpoints; a
        // view chosen since then is kept.
        if (camera != null && book.Menu.CameraTargets.Contains(camera.CameraTarget.Value))
            camera.CameraTarget.Value = tableTarget;
        // The book counts as closed only when the movement is complete, whereas Bring marks it
        // open as soon as it sets off.
        book.Move(
            book.Root.MoveLocalTo(book.RestingPosition, ReturnSeconds)
                .OnComplete(() => book.Menu.IsClosed.Value = true),
            book.Root.TurnLocalTo(book.RestingRotation, ReturnSeconds)
        );
    }

    /// <summary>A menu, where it rests, and its running tweens.</summary>
    private sealed class Book(FoodMenuComponent menu)
    {
        private Tween? foodMenuMovementTween;
        private Tween? foodMenuRotationTween;

        public FoodMenuComponent Menu => menu;

        public Transform Root => menu.Root!;

        public Vector3 RestingPosition { get; } = menu.Root!.LocalPosition;

        public Quaternion RestingRotation { get; } = menu.Root!.LocalRotation;

        public void Move(Tween movement, Tween rotation)
        {
            // The fields still hold the old pair here. Stored first, the new tweens would be the
            // ones killed.
            Stop();
            (foodMenuMovementTween, foodMenuRotationTween) = (movement, rotation);
        }

        public void Stop()
        {
            foodMenuMovementTween?.Kill();
            foodMenuRotationTween?.Kill();
        }

        public void JumpBack()
        {
            (Root.LocalPosition, Root.LocalRotation) = (RestingPosition, RestingRotation);
            // Set after the pose, so that whoever reacts to the closed book finds it in its place.
            menu.IsClosed.Value = true;
        }
    }
}
