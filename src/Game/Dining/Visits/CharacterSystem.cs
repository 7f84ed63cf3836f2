using Saucepan.Engine.Animation;
using Saucepan.Engine.Objects;
using Saucepan.Game.Dining.Characters;
using Saucepan.Game.Dining.Eating;
using Saucepan.Game.Dining.Walking;
using Saucepan.Game.Presentation.Viewpoints;

namespace Saucepan.Game.Dining.Visits;

/// <summary>Moves a customer on when the camera is back at the table, and when its walker reports an arrival.</summary>
public sealed class CharacterSystem : SystemBehaviour
{
    private Group characters = null!;

    [Inject]
    public CameraEntities Cameras { get; set; } = null!;

    protected override void OnInitialize() =>
        characters = CreateGroup(
            typeof(ViewComponent),
            typeof(CharacterComponent),
            typeof(EaterComponent),
            typeof(WalkerComponent),
            typeof(CustomerComponent),
            typeof(Animator)
        );

    protected override void OnEnable() =>
        BeginWithFirst(
            Cameras,
            camera =>
                ForEach(characters, entity => SetUp(entity, camera.Require<CameraComponent>()))
        );

    private void SetUp(IEntity entity, CameraComponent camera)
    {
        var view = entity.Require<ViewComponent>();
        var state = entity.Require<CharacterComponent>().State;
        var eater = entity.Require<EaterComponent>();
        var walker = entity.Require<WalkerComponent>();
        camera
            .State.DistinctUntilChanged()
            .Where(_ =>
                state.Value == CharacterState.Waiting
                && (
                    camera.RestsAt(CameraTargetTag.Table) || camera.RestsAt(CameraTargetTag.Feeding)
                )
            )
            .Subscribe(_ =>
                state.Value = eater.CurrentDish.IsAlive()
                    ? CharacterState.Feeding
                    : CharacterState.Sitting
            )
            .AddTo(Disposer, view);
        walker
            .HasArrived.DistinctUntilChanged()
            .Where(static arrived => arrived)
            .Subscribe(_ => Arrive(walker, state))
            .AddTo(Disposer, view);
    }

    private void Arrive(WalkerComponent walker, CharacterStateReactiveProperty state)
    {
        if (state.Value == CharacterState.Leaving)
            NextTick(() => state.Value = CharacterState.Patrolling).AddTo(walker);
        else if (
            state.Value == CharacterState.Entering
            && walker.Target.Value.OrNull()?.Get<SeatComponent>() != null
        )
            state.Value = CharacterState.Sitting;
    }
}
