/*
 * Turns a list of entities into staggered flights towards one point in front of the target. The
 * overloads lead into one another: a single entity becomes a list of one, the list works out a
 * shared goal from the main camera, and the overload that takes a goal flies one entity. That one
 * waits on a timer, then hangs the view on a new carrier object and tweens the carrier while the
 * target's scale is punched. The kill callbacks of the two tweens do the clean-up.
 */
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Physics;
using Saucepan.Engine.Scenes;
using Saucepan.Engine.Ticks;
using Saucepan.Engine.Tweens;
using Saucepan.Engine.Ui;

namespace Saucepan.Game.Foundation.Movement;

/// <summary>Flies things to where something shows on the screen: coins to the purse, food back into its box.</summary>
public static class EntityTweenExtensions
{
    private static readonly PerWorld<Camera?> CachedCamera = new();

    /// <summary>
    /// Searched for by tag when the kept camera is missing or no longer alive. If none is found the
    /// result is null, and the next call searches again.
    /// </summary>
    public static Camera? MainCamera
    {
        get
        {
            if (!CachedCamera.Value.IsAlive())
                CachedCamera.Value = World.Current.Picture.Cameras.FirstOrDefault(static camera =>
                    camera.SceneObject.Tag == StaticVariables.MainCamera
                );
            return CachedCamera.Value;
        }
    }

    /// <summary>
    /// One after another, <paramref name="interval"/> seconds apart. They end in front of the target, as far from the
    /// camera as the group was.
    /// </summary>
    /// <param name="disposer">Calls off the flights that haven't begun.</param>
    /// <param name="delay">Seconds from the end of a flight to the end of what flew.</param>
    public static void DOMove(
        this IEnumerable<IEntity?> entities,
        Transform targetTransform,
        float duration,
        float interval,
        SceneObject? particlesTemplate,
        CompositeDisposable disposer,
        float delay,
        bool isDestroy
    )
    {
        if (MainCamera is not { } camera)
            return;
        // The entities are gone through twice below, so the source is enumerated just once here.
        var all = entities.ToArray();
        // Only views that are alive and above height 0 count towards the depth. The others are
        // still passed on to fly.
        var places = all.Select(FirstView)
            .Where(static view => view.IsAlive() && view.Position.Y > 0)
            .Select(static view => view!.Position)
            .ToArray();
        // The distance from the camera to the average place. Places (0, 1, 0) and (2, 1, 0) add up
        // to (2, 2, 0) and average (1, 1, 0); a camera at (1, 1, -10) gives a depth of 10. Without
        // places the divisor is 1, not 0, and the depth is measured to the world's origin.
        var middle = places.Aggregate(Vector3.Zero, static (sum, place) => sum + place);
        var depth = Vector3.Distance(
            middle / Math.Max(1, places.Length),
            camera.Transform.Position
        );
        // A target in the interface already has a place on the screen; one in the world must be
        // projected, and its own depth is replaced by the group's.
        var screen = targetTransform.Get<RectTransform>() is { } element
            ? new Vector3(element.PlaceOnScreen(camera), depth)
            : camera.WorldToScreen(targetTransform.Position) with
            {
                Z = depth,
            };
        var goal = camera.ScreenToWorld(screen);
        for (var i = 0; i < all.Length; i++)
            all[i]
                .DOMove(
                    targetTransform,
                    goal,
                    duration,
                    i * interval,
                    particlesTemplate,
                    disposer,
                    delay,
                    isDestroy
                );
    }

    /// <summary>Each flies when the one before has arrived.</summary>
    public static void DOMove(
        this IEnumerable<IEntity?> entities,
        Transform targetTransform,
        float duration,
        SceneObject? particlesTemplate,
        CompositeDisposable disposer,
        float delay,
        bool isDestroy
    ) =>
        entities.DOMove(
            targetTransform,
            duration,
            duration,
            particlesTemplate,
            disposer,
            delay,
            isDestroy
        );

    /// <summary>
    /// The interval equals the duration here but has no effect, as the only entity has place 0 and
    /// sets off after 0 seconds.
    /// </summary>
    public static void DOMove(
        this IEntity? entity,
        Transform targetTransform,
        float duration,
        SceneObject? particlesTemplate,
        CompositeDisposable disposer,
        float delay,
        bool isDestroy
    ) =>
        new[] { entity }.DOMove(
            targetTransform,
            duration,
            particlesTemplate,
            disposer,
            delay,
            isDestroy
        );

    /// <summary>Flies to this point of the world, and strikes the target when it sets off.</summary>
    public static void DOMove(
        this IEntity? entity,
        Transform targetTransform,
        Vector3 goal,
        float duration,
        float startDelay,
        SceneObject? particlesTemplate,
        CompositeDisposable disposer,
        float delay,
        bool isDestroy
    )
    {
        // Nothing happens for a null entity, one without a view, or one whose view is gone. Past
        // this line the entity can't be null.
        if (FirstView(entity) is not { IsGone: false } flyer)
            return;
        // Set at the call and not at the take-off, so physics doesn't move the body during the
        // wait either.
        if (entity!.GetComponent<Body>() is { } body)
            body.IsKinematic = true;
        var effect = particlesTemplate?.Copy();
        if (effect != null)
        {
            // The effect appears at once, before the start delay is over. It isn't attached to the
            // carrier, so the flight doesn't take it along.
            effect.Transform.Position = flyer.Position;
            flyer.World.Scenes.Active.Add(effect);
        }
        // Tells a cancelled wait from a finished one. The dispose callback removes the effect only
        // if the flight never set off; SetOff clears the flag first, so that afterwards the effect
        // lasts for its delay.
        var isWaiting = true;
        // The wait has two owners, the caller's disposer and the entity's view component, and
        // either can call it off.
        Observable
            .Timer(TimeSpan.FromSeconds(startDelay))
            .Do(onDispose: () =>
            {
                if (isWaiting)
                    effect.OrNull()?.Destroy();
            })
            .Subscribe(_ => SetOff())
            .AddTo(disposer)
            .AddTo(entity.Require<ViewComponent>());

        void SetOff()
        {
            isWaiting = false;
            // A view switched off during the wait doesn't fly; only its effect is cleared away.
            if (!flyer.SceneObject.ActiveSelf)
            {
                effect?.Destroy(delay);
                return;
            }
            // The tween moves this carrier with the view as its child. It starts at the middle of
            // the mesh, or at the view's position if there is no mesh renderer.
            var carrier = flyer.World.Scenes.Active.Add(flyer.Name);
            carrier.Transform.Position =
                entity.GetComponent<MeshRenderer>()?.Bounds.Center ?? flyer.Position;
            flyer.SceneObject.SetParent(carrier);
            var punch = targetTransform
                .PunchScale(new(0.2f), duration, restScale: Vector3.One)
                .OnKill(() =>
                {
                    // The target may be gone before the flight ends. Otherwise its scale is put
                    // back to 1, so that a punch cut short leaves no distortion.
                    if (targetTransform.IsAlive())
                        targetTransform.LocalScale = Vector3.One;
                });
            carrier
                .Transform.MoveTo(goal, duration)
                .Eased(Ease.InQuad)
                .OnKill(() =>
                {
                    // The punch ends with the flight, whatever happens to the carrier afterwards.
                    punch.Kill(complete: true);
                    if (!isDestroy)
                        return;
                    // Destroying the carrier takes the view hanging on it along. Without
                    // isDestroy, carrier, view and effect all stay.
                    carrier.Destroy(delay);
                    effect?.Destroy(delay);
                });
        }
    }

    private static Transform? FirstView(IEntity? entity) =>
        entity?.GetComponent<ViewComponent>()?.Transforms.FirstOrDefault();
}
