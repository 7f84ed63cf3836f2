using Saucepan.Content.Models.Characters;
using Saucepan.Engine.Animation;
using Saucepan.Game.Dining.Characters;
using Saucepan.Game.Dining.Coins;
using static Saucepan.Content.Animators.Rhythm;

namespace Saucepan.Content.Animators.Guests.TableManners;

/// <summary>How a guest eats, judges and pays. All clips are added to the seated posture.</summary>
internal abstract class TableManner
{
    /// <summary>The share of a round of <see cref="Chew"/> after which more of the portion is bitten off.</summary>
    public const float NextBite = .85f;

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

    /// <summary>While food comes near, from 0 to 1. The head must stay where it is, or the mouth would miss the food.</summary>
    public virtual void Expect(Poser p, float near) => p.OpenMouth(1.2f * near);

    /// <summary>One round, looped. The mouth must stay where it is, or it would lose the food.</summary>
    public abstract Clip Chew();

    public abstract Clip Delight();

    public abstract Clip Disgust();

    /// <summary>The neighbour has bitten into its dish.</summary>
    public abstract Clip Envy();

    public abstract Clip Pay();

    /// <summary>For a mouth that chews shut: it opens for the next bite, unless the food was taken away.</summary>
    protected static void BiteOn(Poser p, float wide)
    {
        if (p["CatchFood"] != 0)
            p.OpenMouth(wide * Hold(p.Share, NextBite - .35f, 1, 1 - NextBite));
    }

    /// <summary>The side of the hand that is nearer to the child.</summary>
    protected static int NearSide(Poser p) => -Postures.Side(p);

    /// <summary>A clip in which the coins leave the hand at that second.</summary>
    protected static Clip Paying(float seconds, float coinsAt) =>
        new Clip("Pay", seconds).Event(coinsAt, "PublishEvent", CustomerPaymentSystem.Pay);
}
