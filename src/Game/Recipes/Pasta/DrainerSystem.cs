using Saucepan.Engine.Objects;
using Saucepan.Engine.Physics;
using Saucepan.Engine.Pointing;
using Saucepan.Engine.Tweens;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Interaction.Absorbing;
using Saucepan.Game.Interaction.Movables;
using Saucepan.Game.Presentation.Particles;
using Saucepan.Game.Presentation.Viewpoints;

namespace Saucepan.Game.Recipes.Pasta;

/// <summary>At the sink a pot tilts with the finger, and swings back when it is let go.</summary>
public sealed class DrainerSystem : SystemBehaviour
{
    private Group drainerEntities = null!;

    [Inject]
    public CameraEntities CameraEntities { get; set; } = null!;

    protected override void OnInitialize() =>
        drainerEntities = CreateGroup(
            typeof(DrainerComponent),
            typeof(MovableComponent),
            typeof(StageToggle)
        );

    protected override void OnEnable() => ForEach(drainerEntities, SetUpDrainer);

    private void SetUpDrainer(IEntity entity)
    {
        var drainer = entity.Require<DrainerComponent>();
        var tilt = new Tilt(drainer);
        var finger = drainer.SceneObject.SinglePointer();
        drainer.IsDraining.Subscribe(tilt.Restart).AddTo(Disposer, drainer);
        finger
            .Down.Where(CanTip)
            .Subscribe(_ => drainer.IsDraining.Value = true)
            .AddTo(Disposer, drainer);
        finger
            .Up.Where(CanTip)
            .Subscribe(_ => drainer.IsDraining.Value = false)
            .AddTo(Disposer, drainer);
        // While the camera travels so does the pot, and its food would land on the worktop.
        finger
            .Drag.Where(_ =>
                drainer.IsDraining.Value && CameraEntities.Rig!.RestsAt(CameraTargetTag.Sink)
            )
            .Subscribe(drag => tilt.Follow(drag.Delta))
            .AddTo(Disposer, drainer);

        bool CanTip(PointerEvent _) =>
            drainer.Type == DrainerType.From
            && CameraEntities.Rig?.CameraTarget.Value?.Type == CameraTargetTag.Sink;
    }

    private sealed class Tilt(DrainerComponent drainer)
    {
        private const float ResetSeconds = 0.75f;
        private const float LiftSeconds = 1;

        private readonly Transform bottom = drainer.BottomCollider!;
        private readonly Vector3 startingPosition = drainer.BottomCollider!.LocalPosition;
        private readonly float topHeight = drainer.TopCollider!.LocalPosition.Y;
        private readonly AbsorberComponent? absorb =
            drainer.SceneObject.GetInChildren<AbsorberComponent>(includeInactive: true);
        private float drainerProgress;
        private Tween? resetTweener;
        private Tween? bottomTweener;

        public void Restart(bool isDraining)
        {
            resetTweener?.Kill();
            drainerProgress = 0;
            DropBottom();
            if (isDraining)
            {
                drainer.TopCollider!.SceneObject.SetActive(false);
                WakeItems();
                drainer.Particles?.Play();
                return;
            }
            resetTweener = drainer
                .RotationTarget!.TurnLocalTo(RotationAt(0), ResetSeconds)
                .Eased(Ease.InQuad)
                .OnComplete(() => drainer.TopCollider!.SceneObject.SetActive(true));
            drainer.Particles?.Stop();
        }

        public void Follow(Vector2 pixels)
        {
            drainerProgress += (pixels.X - pixels.Y) * drainer.RotationSpeed;
            drainer.RotationTarget!.LocalRotation = RotationAt(Math.Clamp(drainerProgress, 0, 1));
            if (drainerProgress < 1)
            {
                DropBottom();
                return;
            }
            WakeItems();
            bottomTweener ??= bottom.MoveLocalTo(
                startingPosition with
                {
                    Y = topHeight,
                },
                LiftSeconds
            );
        }

        private Quaternion RotationAt(float share) =>
            Quaternion.Slerp(
                Turn.Euler(drainer.MinAngle, 0, 0),
                Turn.Euler(drainer.MaxAngle, 0, 0),
                share
            );

        private void DropBottom()
        {
            bottomTweener?.Kill();
            bottomTweener = null;
            bottom.LocalPosition = startingPosition;
        }

        private void WakeItems()
        {
            foreach (var item in absorb?.Items ?? [])
                item.OrNull()?.Get<Body>()?.Wake();
        }
    }
}
