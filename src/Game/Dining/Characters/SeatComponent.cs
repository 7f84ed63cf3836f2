using Saucepan.Engine.Objects;
using Saucepan.Engine.Particles;
using Saucepan.Game.Foundation.Values;

namespace Saucepan.Game.Dining.Characters;

/// <summary>One place at the table. Whoever sits down takes the nearest.</summary>
public sealed class SeatComponent : ComponentBehaviour
{
    [Persistent]
    public int Index;

    /// <summary>Who sits here, if anybody does.</summary>
    public readonly TransformReactiveProperty CustomerTransform = new();

    /// <summary>Replaced by the occupant's own.</summary>
    [Persistent]
    public Transform? PortraitCameraAnchor;

    /// <summary>Where the occupant's dish is served.</summary>
    [Persistent]
    public Transform? PlateAnchor;

    /// <summary>Where the occupant's coins land.</summary>
    [Persistent]
    public Transform? CoinAnchor;

    [Persistent]
    public ParticleSystem? HeartParticles;
}

public static class SeatGroupExtensions
{
    /// <summary>The seat of the group on which this customer sits, if any.</summary>
    public static SeatComponent? SeatOf(this Group seats, Transform customer) =>
        seats
            .Entities.Select(static seat => seat.Require<SeatComponent>())
            .FirstOrDefault(seat => seat.CustomerTransform.Value == customer);
}
