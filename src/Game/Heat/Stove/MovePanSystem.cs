using Saucepan.Engine.Animation;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Physics;
using Saucepan.Engine.Pointing;
using Saucepan.Engine.Ticks;
using Saucepan.Engine.Tweens;
using Saucepan.Game.Interaction.Food;
using Saucepan.Game.Inventory;
using Saucepan.Game.Presentation.Animation;

namespace Saucepan.Game.Heat.Stove;

/// <summary>Dragging a pan's handle shakes it; a tap tosses what lies in it.</summary>
public sealed class MovePanSystem : SystemBehaviour
{
    public const string AddForce = "AddForce";
    public const string StirFryCompleted = "StirFryCompleted";

    /// <summary>What rises or falls faster, in metres a second, doesn't lie in the pan and gets no kick.</summary>
    private const float ForceLimit = 0.1f;

    /// <summary>A single push counts as its force for this long.</summary>
    private const float PushSeconds = 0.02f;

    private const float TossGravity = 0.4f;
    private const float TossRimFactor = 3;
    private const double ReturnSeconds = 0.2;

    /// <summary>Radians a second: about half a turn before the food lands.</summary>
    private const float Tumble = 8.5f;

    /// <summary>Sideways speed for each metre from the pan's middle, so that food comes down inside.</summary>
    private const float Gathering = 0.3f;

    private static readonly TimeSpan DelayTime = TimeSpan.FromSeconds(2);

    private readonly Dictionary<GravityScaleComponent, GravityData> Weightlessness = [];

    public Group PanEntities { get; private set; } = null!;

    protected override void OnInitialize() =>
        PanEntities = CreateGroup(typeof(PanComponent), typeof(Animator));

    protected override void OnEnable()
    {
        ForEach(PanEntities, SetUpShaking);
        ForEach(PanEntities, SetUpToss);
        // Food goes home now, and its tray would remember it as light.
        OnEvent<CookerUnitChangedEvent>(_ => RestoreAllWeights());
        OnEvent<AcceptButtonClicked>(_ => RestoreAllWeights());
    }

    private void SetUpShaking(IEntity entity)
    {
        var (pan, animator) = (entity.Require<PanComponent>(), entity.Require<Animator>());
        var grip = pan.Grip!.SceneObject.SinglePointer();
        var returning = new SerialDisposable();
        returning.AddTo(Disposer, pan);
        grip.Drag.Subscribe(drag =>
                pan.Position.Value = Vector2.Clamp(
                    pan.Position.Value + drag.Delta * pan.DragFactor,
                    -Vector2.One,
                    Vector2.One
                )
            )
            .AddTo(Disposer, pan);
        // A pan that is put away under the finger never hears the end of the drag.
        grip.EndDrag.AsUnitObservable()
            .Merge(
                pan.SceneObject.Activity()
                    .Deactivated.Where(_ => pan.Position.Value != Vector2.Zero)
            )
            .Subscribe(_ => returning.Disposable = ReturnToRest(pan, animator))
            .AddTo(Disposer, pan);
        pan.Position.Subscribe(offset =>
            {
                animator.SetFloat(AnimatorParameters.X, offset.X);
                animator.SetFloat(AnimatorParameters.Y, offset.Y);
                if (offset != Vector2.Zero)
                    animator.SetBool(AnimatorParameters.IsMoving, true);
            })
            .AddTo(Disposer, pan);
    }

    private static ValueTween ReturnToRest(PanComponent pan, Animator animator)
    {
        var from = pan.Position.Value;
        return ValueTween
            .Of(1f, 0, ReturnSeconds, share => pan.Position.Value = from * share)
            .OnComplete(() => animator.SetBool(AnimatorParameters.IsMoving, false));
    }

    private void SetUpToss(IEntity entity)
    {
        var (pan, animator) = (entity.Require<PanComponent>(), entity.Require<Animator>());
        var rim = pan.EdgeCollider!.TopPoint;
        var rest = rim.Value;
        pan.Grip!.SceneObject.SinglePointer()
            .Click.Where(static click => !click.IsDragging)
            .Subscribe(_ =>
            {
                rim.Value = rest with { Y = rest.Y * TossRimFactor };
                animator.SetBool(AnimatorParameters.IsStirFry, true);
                foreach (var item in pan.Absorb!.Items)
                    MakeLight(item, pan);
            })
            .AddTo(Disposer, pan);
        Called(AddForce).OnQueue().Subscribe(_ => Kick(pan)).AddTo(Disposer, pan);
        Called(StirFryCompleted)
            .Subscribe(_ =>
            {
                rim.Value = rest;
                foreach (var item in pan.Absorb!.Items)
                    if (item.Get<GravityScaleComponent>() is { } gravity)
                        RestoreWeight(gravity);
            })
            .AddTo(Disposer, pan);

        Observable<AnimationEventProxy> Called(string text) =>
            EventSystem
                .OnEvent<AnimationEventProxy>()
                .Where(e => e.Animator == animator && e.AnimationEvent?.Text == text);
    }

    private void MakeLight(SceneObject item, PanComponent pan)
    {
        if (
            item.Get<GravityScaleComponent>() is not { } gravity
            || Weightlessness.ContainsKey(gravity)
        )
            return;
        Weightlessness[gravity] = new(gravity)
        {
            OriginGravityScale = gravity.Scale.Value,
            Disposer = pan.Absorb!.Items.ObserveRemove()
                .Where(removed => removed.Value == item)
                .Delay(DelayTime)
                .Subscribe(_ => RestoreWeight(gravity))
                .AddTo(Disposer),
        };
        gravity.Scale.Value = TossGravity;
    }

    private void RestoreWeight(GravityScaleComponent gravity)
    {
        if (Weightlessness.Remove(gravity, out var light))
            Disposer.Remove(light.Disposer!);
        gravity.Scale.Value = light?.OriginGravityScale ?? 1;
    }

    private void RestoreAllWeights()
    {
        foreach (var gravity in Weightlessness.Keys.ToArray())
            RestoreWeight(gravity);
    }

    private void Kick(PanComponent pan)
    {
        foreach (var item in pan.Absorb!.Items)
        {
            if (
                item.Get<Body>() is not { IsKinematic: false } body
                || MathF.Abs(body.Velocity.Y) >= ForceLimit
            )
                continue;
            var inwards = (pan.Transform.Position - body.CenterOfMass) with { Y = 0 };
            body.Velocity = inwards * Gathering + Vector3.UnitY * body.Velocity.Y;
            body.AddImpulse(Vector3.UnitY * (body.Mass * pan.TapIntensity * PushSeconds));
            // The flick rolls it towards the handle.
            body.AngularVelocity =
                pan.Transform.Forward * -Tumble * (0.8f + 0.4f * World.Chance.NextSingle());
        }
    }
}
