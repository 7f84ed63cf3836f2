using Saucepan.Content.Models.Characters;
using Saucepan.Engine.Animation;
using Saucepan.Game.Dining.Characters;
using Saucepan.Game.Dining.Coins;
using static Saucepan.Content.Animators.Rhythm;

namespace Saucepan.Content.Animators.Guests.TableManners;

/// <summary>How a guest eats, judges and pays. All clips are added to the seated posture.</summary>
internal abstract class TableManner
{
    /// <summary>Rounds of <see cref="Chew"/> for one portion.</summary>
    public virtual int Chews => 3;

    public static TableManner Of(CharacterID guest) =>
        guest switch
        {
            CharacterID.Pim => new PimTableManner(),
            CharacterID.Tumbo => new TumboTableManner(),
            CharacterID.Lulo => new LuloTableManner(),
            CharacterID.Quessa => new QuessaTableManner(),
            _ => throw new ArgumentException($"{guest} is no guest", nameof(guest)),
        };

    /// <summary>From an open mouth to a shut one.</summary>
    public virtual Clip Catch() => new Clip("Catch", .36f).Pose(p => Snap(p, p.Share));

    /// <summary>One round, looped. The mouth must stay where it is, or it would lose the food.</summary>
    public abstract Clip Chew();

    public abstract Clip Delight();

    public abstract Clip Disgust();

    /// <summary>The neighbour has bitten into its dish.</summary>
    public abstract Clip Envy();

    public abstract Clip Pay();

    /// <summary>The side of the hand that is nearer to the child.</summary>
    protected static int NearSide(Poser p) => -Postures.Side(p);

    protected static void Snap(Poser p, float share, float wide = 1.2f)
    {
        var reach = Bump(share, 0, 1);
        p.OpenMouth(wide * (1 - Rise(share, .4f, .62f)));
        p.Move("Head", 0, -.008f * reach, .045f * reach);
        p.Blink(.7f * Bump(share, .3f, 1));
    }

    /// <summary>A clip in which the coins leave the hand at that second.</summary>
    protected static Clip Paying(float seconds, float coinsAt) =>
        new Clip("Pay", seconds).Event(coinsAt, "PublishEvent", CustomerPaymentSystem.Pay);
}
