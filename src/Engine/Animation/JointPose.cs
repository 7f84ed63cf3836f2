namespace Saucepan.Engine.Animation;

/// <summary>How far a joint is from its rest. All zero: not at all, and nobody cares.</summary>
internal struct JointPose
{
    /// <summary>Metres.</summary>
    public Offset Move;

    /// <summary>Degrees.</summary>
    public Offset Turn;

    /// <summary>The scale's factors, less one.</summary>
    public Offset Growth;

    public static JointPose Between(in JointPose from, in JointPose to, float share) =>
        new()
        {
            Move = Offset.Between(from.Move, to.Move, share, isTurn: false),
            Turn = Offset.Between(from.Turn, to.Turn, share, isTurn: true),
            Growth = Offset.Between(from.Growth, to.Growth, share, isTurn: false),
        };

    /// <summary>Puts another layer's pose over this one, or on top of it.</summary>
    public void Cover(in JointPose layer, float weight, bool adds)
    {
        Move.Cover(layer.Move, weight, adds, isTurn: false);
        Turn.Cover(layer.Turn, weight, adds, isTurn: true);
        Growth.Cover(layer.Growth, weight, adds, isTurn: false);
    }

    public void Add(Channel channel, Vector3 value)
    {
        ref var offset = ref Growth;
        if (channel == Channel.Move)
            offset = ref Move;
        else if (channel == Channel.Turn)
            offset = ref Turn;
        offset.Value += channel == Channel.Scale ? value - Vector3.One : value;
        offset.Presence = 1;
    }
}

/// <summary>One channel of a joint's pose, and how much a clip cares for it, from 0 to 1.</summary>
internal struct Offset
{
    public Vector3 Value;

    public float Presence;

    /// <summary>Where one side doesn't care, the other one's value stands and only fades.</summary>
    public static Offset Between(in Offset from, in Offset to, float share, bool isTurn)
    {
        var presence = float.Lerp(from.Presence, to.Presence, share);
        return presence <= 0
            ? default
            : new()
            {
                Value = Mix(from.Value, to.Value, to.Presence * share / presence, isTurn),
                Presence = presence,
            };
    }

    public void Cover(in Offset layer, float weight, bool adds, bool isTurn)
    {
        weight *= layer.Presence;
        if (weight > 0)
            Value = adds ? Value + layer.Value * weight : Mix(Value, layer.Value, weight, isTurn);
    }

    private static Vector3 Mix(Vector3 from, Vector3 to, float share, bool isTurn) =>
        isTurn ? from + ShortWay(to - from) * share : Vector3.Lerp(from, to, share);

    private static Vector3 ShortWay(Vector3 degrees) =>
        new(
            MathF.IEEERemainder(degrees.X, 360),
            MathF.IEEERemainder(degrees.Y, 360),
            MathF.IEEERemainder(degrees.Z, 360)
        );
}
