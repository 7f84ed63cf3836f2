using Orrin.Scene;
using R3;
using Saucepan.Content.Models.Cookware;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Particles;
using Saucepan.Engine.Ticks;
using Saucepan.Engine.Tweens;
using Saucepan.Game.Dining.Cleaning;
using Saucepan.Game.Presentation.Sound;

namespace Saucepan.Content.Dining.Cleaning;

/// <summary>What is seen and heard of the bucket's moves: wheels turn and squeak, the bucket sways, the foam splashes.</summary>
internal sealed class TrolleyMotion : ComponentBehaviour, IUpdated
{
    /// <summary>Over so many metres before its resting place it shrinks away: a wide window sees that far.</summary>
    private const float Vanishing = .2f;

    private const float Stiffness = 190;
    private const float Damping = 6;

    /// <summary>Degrees a second that the bucket is swung by, for each metre a second that the trolley gains.</summary>
    private const float Swing = 36;

    private float rolled;
    private float speed;
    private float tilt;
    private float tiltSpeed;

    public required BucketComponent Bucket { get; init; }

    /// <summary>Hidden at the resting place.</summary>
    public required Transform Shown { get; init; }

    public required Transform Body { get; init; }

    public required Transform Foam { get; init; }

    public required Transform[] Axles { get; init; }

    public required ParticleSystem Splash { get; init; }

    public void OnUpdate()
    {
        var now = Bucket.OriginAnchor!.Transform.Position.X - Transform.Position.X;
        var isOut = now > .001f;
        if (!isOut && !Shown.SceneObject.ActiveSelf)
            return;
        Shown.SceneObject.SetActive(isOut);
        Shown.LocalScale = new(isOut ? MathF.Min(now / Vanishing, 1) : 1);
        foreach (var axle in Axles)
            axle.LocalEulerAngles = new(
                0,
                0,
                float.RadiansToDegrees(now / CleaningTools.WheelRadius)
            );
        Sway((now - rolled) / Clock.Delta);
        rolled = now;
    }

    protected override void OnStart()
    {
        Bucket
            .IsActive.Skip(1)
            .Subscribe(_ => EventSystem!.PlaySound(CleaningSounds.Squeak))
            .AddTo(Disposer);
        Bucket.Dishware.ObserveAdd().Subscribe(_ => Splash.Play()).AddTo(Disposer);
        Bucket
            .Dishware.ObserveAdd()
            .ThrottleFirst(TimeSpan.FromSeconds(.6))
            .Subscribe(_ => Foam.PunchScale(new(.04f, .7f, .04f), .5, 7))
            .AddTo(Disposer);
    }

    /// <summary>A spring, struck by every change of speed.</summary>
    private void Sway(float newSpeed)
    {
        tiltSpeed +=
            (speed - newSpeed) * Swing - (tilt * Stiffness + tiltSpeed * Damping) * Clock.Delta;
        tilt += tiltSpeed * Clock.Delta;
        speed = newSpeed;
        Body.LocalEulerAngles = new(0, 0, tilt);
    }
}
