using Saucepan.Content.Dining.Feeding;
using Saucepan.Content.Sounds.Guests;
using Saucepan.Engine.Animation;
using Saucepan.Game.Presentation.Sound;

namespace Saucepan.Content.Animators.Guests;

/// <summary>Pieces that many of the guests' clips share.</summary>
internal static class Poses
{
    public const int Left = 1;
    public const int Right = -1;

    /// <summary>Plays one of the guest's sounds, like "hello", at this second of the clip.</summary>
    public static Clip Says(
        this Clip clip,
        float time,
        string sound,
        AudioOptionsProxy? options = null
    ) => clip.Event(time, VoiceClipListener.Function, sound, thing: options ?? GuestVoice.FromHere);

    /// <summary>Plays one of the character's particle effects, like "Steam", at this second of the clip.</summary>
    public static Clip Shows(this Clip clip, float time, string effect) =>
        clip.Event(time, "PlayParticles", effect);

    /// <summary>Tints the whole guest between these seconds of the clip.</summary>
    public static Clip Flushes(this Clip clip, string color, float from, float to) =>
        clip.Event(from, Flush.Function, color, to - from);

    /// <summary>Seated, only the head looks at the child. This brings the body round too, so that hands meet the face.</summary>
    public static void FaceChild(Poser p, float much)
    {
        var degrees = Postures.HeadToChild * Postures.Side(p) * p["Sitting"] * much;
        p.Turn("Body", 0, -degrees, 0);
        p.Turn("Head", 0, degrees, 0);
    }

    /// <summary>Degrees, for both ears alike.</summary>
    public static void Ears(Poser p, float back, float outwards)
    {
        p.Turn("LeftEar", -back, 0, -outwards);
        p.Turn("RightEar", -back, 0, outwards);
    }

    /// <summary>Off the floor with both feet.</summary>
    public static void Jump(Poser p, float height)
    {
        p.Move("Hips", 0, height, 0);
        p.Move("LeftFoot", 0, height, 0);
        p.Move("RightFoot", 0, height, 0);
    }

    /// <inheritdoc cref="Reach"/>
    public static void BothHands(Poser p, float away, float up, float ahead, float much)
    {
        Reach(p, Left, away, up, ahead, much);
        Reach(p, Right, away, up, ahead, much);
    }

    /// <summary>The smile upside down; half-way there it is a straight line.</summary>
    public static void Frown(Poser p, float much)
    {
        p.Scale("Smile", 1, MathF.Max(.05f, MathF.Abs(1 - 2 * much)), 1);
        p.Turn("Smile", 0, 0, much > .5f ? 180 : 0);
    }

    /// <summary>Off the chair or the floor for a moment; head and hands come along.</summary>
    public static void Hop(Poser p, float height) => p.Move("Body", 0, height, 0);

    /// <summary>
    /// Brings a hand to a place, seen from where it hangs: outwards, up and forwards. Hands that wait on the table for
    /// food have less far to go.
    /// </summary>
    public static void Reach(Poser p, int side, float away, float up, float ahead, float much)
    {
        var way = new Vector3(away, up, ahead);
        if (p["FollowFood"] != 0)
            way -= Postures.HandsOnTable;
        way *= much;
        p.Move(side == Left ? "LeftHand" : "RightHand", side * way.X, way.Y, way.Z);
    }
}
