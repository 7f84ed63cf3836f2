/*
 * Moves the mascot between its spots by following the camera's target and state. OnEnable pairs
 * the latest camera with the latest mascot, and FollowCamera subscribes to both. GoToWork and the
 * return to rest only write CurrentAnimationAnchor; Place reacts to that value and sets the
 * position, the rotation and the pose flags. Whatever else should move the mascot should therefore
 * write the anchor too.
 */
using Saucepan.Engine.Animation;
using Saucepan.Engine.Objects;
using Saucepan.Game.Presentation.Animation;
using Saucepan.Game.Presentation.Viewpoints;

namespace Saucepan.Game.Dining.Mascot;

/// <summary>
/// Each time the camera swings out to the overview the mascot is at work somewhere else, never next to where the camera
/// was. Once the camera rests elsewhere, it is back at its default spot.
/// </summary>
public sealed class MokuSystem : SystemBehaviour
{
    private Group mokuGroup = null!;

    [Inject]
    public CameraEntities CameraGroup { get; set; } = null!;

    protected override void OnInitialize() =>
        mokuGroup = CreateGroup(typeof(MokuComponent), typeof(Animator));

    protected override void OnEnable()
    {
        // Holds the subscriptions of one pair at a time. A new camera or mascot disposes the old
        // ones, which would otherwise go on moving the mascot as well.
        var pair = new SerialDisposable().AddTo(Disposer);
        CameraGroup
            .OnAdd()
            .CombineLatest(mokuGroup.OnAdd(), static (camera, moku) => (camera, moku))
            .Subscribe(latest =>
                pair.Disposable = FollowCamera(
                    latest.camera.Require<CameraComponent>(),
                    latest.moku
                )
            )
            .AddTo(Disposer);
    }

    private IDisposable FollowCamera(CameraComponent camera, IEntity entity)
    {
        var (moku, animator) = (entity.Require<MokuComponent>(), entity.Require<Animator>());
        // The camera must already be Transitioning when its target changes, or the move to the
        // overview is passed over. Resting at the overview or the star award leaves the mascot
        // where it is.
        return Disposable
            .Combine(
                moku.CurrentAnimationAnchor.Subscribe(spot => Place(moku, animator, spot)),
                camera
                    .CameraTarget.Pairwise()
                    .Where(move =>
                        move.Current?.Type == CameraTargetTag.Overview
                        && camera.State.Value == CameraState.Transitioning
                    )
                    .Subscribe(move => GoToWork(moku, move.Previous)),
                camera
                    .State.Where(state =>
                        state == CameraState.Idle
                        && camera.CameraTarget.Value?.Type
                            is not (CameraTargetTag.Overview or CameraTargetTag.StarAward)
                    )
                    .Subscribe(_ => moku.CurrentAnimationAnchor.Value = null)
            )
            .AddTo(moku);
    }

    private void GoToWork(MokuComponent moku, CameraTarget? previous)
    {
        // A copy, because the removal below would otherwise take the spot out of the component's
        // own list for good.
        var spots = moku.AnimationAnchors.ToList();
        // With spots at distances 1, 4 and 6 from the old viewpoint the first is dropped and one
        // of the other two drawn. A single spot is kept, however near it is.
        if (previous?.TargetTransform is { } eye && spots.Count > 1)
            spots.Remove(
                spots.MinBy(spot => Vector3.Distance(spot.Anchor!.Position, eye.Position))!
            );
        if (spots.Count > 0)
            moku.CurrentAnimationAnchor.Value = spots[World.Looks.Next(spots.Count)];
    }

    private static void Place(MokuComponent moku, Animator animator, AnimationAnchor? chosen)
    {
        // Null, and a spot whose anchor is no longer alive, both lead to the default.
        var spot = chosen?.Anchor.IsAlive() == true ? chosen : moku.Default;
        animator.Transform.Position = spot.Anchor!.Position;
        animator.Transform.Rotation = spot.Anchor.Rotation;
        // All others go off, or a move straight from spot to spot would leave two poses on.
        foreach (var other in moku.AnimationAnchors.Append(moku.Default))
            animator.SetBool(Animator.Hash(other.Trigger), other.Trigger == spot.Trigger);
    }
}
