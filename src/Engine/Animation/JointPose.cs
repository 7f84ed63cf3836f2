namespace Saucepan.Engine.Animation;

/// <summary>How far a joint is from its rest. All zero: not at all.</summary>
internal struct JointPose
{
    public Vector3 Move;

    /// <summary>Degrees.</summary>
    public Vector3 Turn;

    /// <summary>The scale's factors, less one.</summary>
    public Vector3 Growth;

    /// <summary>From 0, the clip leaves the joint to the layers below, to 1.</summary>
    public float Presence;

    /// <summary>What lies between two poses, where an absent one doesn't count.</summary>
    public static JointPose Between(in JointPose from, in JointPose to, float share)
    {
        var presence = float.Lerp(from.Presence, to.Presence, share);
        if (presence <= 0)
            return default;
        var mixed = from;
        mixed.GoTowards(to, to.Presence * share / presence);
        mixed.Presence = presence;
        return mixed;
    }

    public void GoTowards(in JointPose other, float share)
    {
        Move = Vector3.Lerp(Move, other.Move, share);
        Turn += ShortWay(other.Turn - Turn) * share;
        Growth = Vector3.Lerp(Growth, other.Growth, share);
    }

    public void Add(in JointPose other, float share)
    {
        Move += other.Move * share;
        Turn += other.Turn * share;
        Growth += other.Growth * share;
    }

    private static Vector3 ShortWay(Vector3 degrees) =>
        new(
            MathF.IEEERemainder(degrees.X, 360),
            MathF.IEEERemainder(degrees.Y, 360),
            MathF.IEEERemainder(degrees.Z, 360)
        );
}
