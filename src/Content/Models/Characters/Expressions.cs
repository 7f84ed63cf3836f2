using Saucepan.Engine.Animation;

namespace Saucepan.Content.Models.Characters;

/// <summary>What a clip can do with a character's face. Shares run from 0 to 1.</summary>
public static class Expressions
{
    /// <summary>How far behind the face the open mouth and the lids wait, in units of the model.</summary>
    internal const float WaitingDepth = .3f;

    /// <summary>From where the tongue waits to the lips; straight behind them it would hang out of the chin.</summary>
    internal static readonly Vector3 TongueWay = new(0, -.2f, .5f);

    private const float Depth = WaitingDepth * CharacterModel.Unit;

    private const float LidBack = .05f * CharacterModel.Unit;

    /// <summary>From here on an eye is a drawn lid.</summary>
    private const float Shut = .8f;

    /// <summary>The eyes get flat, and at last the lids take their place.</summary>
    public static void Blink(this Poser poser, float share)
    {
        if (share < Shut)
        {
            poser.Scale("LeftEye", 1, 1 - share, 1);
            poser.Scale("RightEye", 1, 1 - share, 1);
            return;
        }
        // As wide as before, or they would shrink to dots while an open face melts into this one.
        poser.Scale("LeftEye", 1, 0, 0);
        poser.Scale("RightEye", 1, 0, 0);
        poser.Move("LeftLid", 0, 0, Depth);
        poser.Move("RightLid", 0, 0, Depth);
    }

    /// <summary>Eyes shut with joy: two arches.</summary>
    public static void Beam(this Poser poser, float share)
    {
        poser.Blink(share);
        if (share < Shut)
            return;
        // Head over heels, so that they stay level while they come; their hollow backs lie deeper.
        poser.Turn("LeftLid", 180, 0, 0);
        poser.Turn("RightLid", 180, 0, 0);
        poser.Move("LeftLid", 0, 0, LidBack);
        poser.Move("RightLid", 0, 0, LidBack);
    }

    /// <param name="raise">From −1 (down on the eyes) to 1 (amazed).</param>
    /// <param name="worry">From −1 (cross) to 1 (the inner ends go up).</param>
    public static void Brows(this Poser poser, float raise, float worry = 0)
    {
        // The forehead leans back, so up is also a little inwards.
        var (up, back) = (.07f * raise * CharacterModel.Unit, -.035f * raise * CharacterModel.Unit);
        poser.Move("LeftBrow", 0, up, back);
        poser.Move("RightBrow", 0, up, back);
        poser.Turn("LeftBrow", 0, 0, -26 * worry);
        poser.Turn("RightBrow", 0, 0, 26 * worry);
    }

    /// <summary>Takes the place of the smile.</summary>
    public static void OpenMouth(this Poser poser, float share)
    {
        if (share <= .05f)
            return;
        poser.Move("Smile", 0, 0, -Depth);
        poser.Move("Mouth", 0, 0, Depth);
        // Flatter too, or its lower edge would sink into the round muzzle.
        poser.Scale("Mouth", .75f + .25f * share, share, share * MathF.Min(share, 1));
    }

    /// <summary>Out of the open or the shut mouth.</summary>
    public static void StickOutTongue(this Poser poser, float share)
    {
        if (share <= .05f)
            return;
        var way = TongueWay * CharacterModel.Unit;
        poser.Move("Tongue", way.X, way.Y, way.Z);
        poser.Scale("Tongue", .6f + .4f * share, share, share);
    }
}
