/*
 * Splits a joint's keys into one curve per axis, then samples all three at the poser's time and
 * adds the joined vector under its joint and channel.
 */
namespace Saucepan.Engine.Animation;

internal enum Channel
{
    Move,
    Turn,
    Scale,
}

/// <summary>One channel of one joint, smoothly through its keys.</summary>
internal sealed class Track(
    string joint,
    Channel channel,
    (float Time, float X, float Y, float Z)[] keys
)
{
    /// <summary>
    /// Copies the numbers out, so later changes to the keys array don't reach the curves.
    /// </summary>
    private readonly Curve x = Curve.Through([.. keys.Select(k => (k.Time, k.X))]);
    private readonly Curve y = Curve.Through([.. keys.Select(k => (k.Time, k.Y))]);
    private readonly Curve z = Curve.Through([.. keys.Select(k => (k.Time, k.Z))]);

    public Vector3 At(float time) => new(x.At(time), y.At(time), z.At(time));

    public void Show(Poser poser) => poser.Add(joint, channel, At(poser.Time));
}
