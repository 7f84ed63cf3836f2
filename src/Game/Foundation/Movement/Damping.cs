using Saucepan.Engine.Ticks;

namespace Saucepan.Game.Foundation.Movement;

/// <summary>One tick of a critically damped spring, which reaches its target in about the smoothing time.</summary>
public static class Damping
{
    /// <param name="velocity">Kept by the caller from step to step.</param>
    public static Vector3 SmoothDamp(
        Vector3 from,
        Vector3 to,
        ref Vector3 velocity,
        float smoothTime
    )
    {
        var stiffness = 2 / MathF.Max(smoothTime, 1e-4f);
        var decay = MathF.Exp(-stiffness * Clock.Delta);
        var away = from - to;
        var pull = (velocity + stiffness * away) * Clock.Delta;
        var left = (away + pull) * decay;
        var overshoots = Vector3.Dot(away, left) < 0;
        velocity = overshoots ? Vector3.Zero : (velocity - stiffness * pull) * decay;
        return overshoots ? to : to + left;
    }

    public static float SmoothDamp(float from, float to, ref float velocity, float smoothTime)
    {
        var speed = Vector3.UnitX * velocity;
        var next = SmoothDamp(Vector3.UnitX * from, Vector3.UnitX * to, ref speed, smoothTime);
        velocity = speed.X;
        return next.X;
    }
}
