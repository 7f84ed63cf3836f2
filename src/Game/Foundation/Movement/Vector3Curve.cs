using Saucepan.Engine.Animation;

namespace Saucepan.Game.Foundation.Movement;

/// <summary>One curve for each axis. Without any, all three stay at 1.</summary>
public sealed record Vector3Curve(Curve X, Curve Y, Curve Z)
{
    public Vector3Curve()
        : this(One(), One(), One()) { }

    public Vector3 At(float time) => new(X.At(time), Y.At(time), Z.At(time));

    private static Curve One() => new(new CurveKey(0, 1), new CurveKey(1, 1));
}
