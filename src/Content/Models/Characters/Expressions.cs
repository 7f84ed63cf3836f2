using Saucepan.Engine.Animation;

namespace Saucepan.Content.Models.Characters;

/// <summary>What a clip can do with a character's face. Shares run from 0 to 1.</summary>
public static class Expressions
{
    private static readonly string[] Eyes = ["LeftEye", "RightEye"];

    /// <summary>How far behind the face the open mouth waits, in units of the model.</summary>
    internal const float MouthDepth = .3f;

    /// <summary>The eyes get flat and sink in; the drawn lids below them stay.</summary>
    public static void Blink(this Poser poser, float share)
    {
        foreach (var eye in Eyes)
        {
            poser.Scale(eye, 1, MathF.Max(.04f, 1 - share), 1);
            poser.Move(eye, 0, 0, -.11f * share * CharacterModel.Unit);
        }
    }

    /// <summary>Takes the place of the smile.</summary>
    public static void OpenMouth(this Poser poser, float share)
    {
        if (share <= .05f)
            return;
        const float depth = MouthDepth * CharacterModel.Unit;
        poser.Move("Smile", 0, 0, -depth);
        poser.Move("Mouth", 0, 0, depth);
        poser.Scale("Mouth", .75f + .25f * share, share, 1);
    }
}
