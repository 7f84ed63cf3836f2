/*
 * Registers the sound of a paid and placed decoration under the key that the coin-deducting system
 * owns, and builds its wave from a knock and three bells.
 */
using Saucepan.Content.Sounds;
using Saucepan.Content.Sounds.Synthesis;
using Saucepan.Engine.Sounds;
using Saucepan.Game.Dish.Decorations;

namespace Saucepan.Content.Dining.Decorations;

internal static class DecorationSounds
{
    public static void Register(SoundEvents sounds) =>
        sounds.Effect(
            DeductCoinsAfterPlacedDecorationSystem.DecorationSuccess,
            Chime,
            loudness: Master.Reward
        );

    /// <summary>Something is set down, and three bells climb.</summary>
    private static Wave Chime()
    {
        var wave = new Wave(1.1).Add(Noises.Knock(240), volume: 0.5f);
        float[] pitches = [784, 1047, 1568];
        // Index counts from 0, so the bells start at .04, .115 and .19 seconds, close enough to
        // overlap.
        foreach (var (i, pitch) in pitches.Index())
            wave.Add(Instruments.Glockenspiel(pitch, 0.35f), 0.04 + 0.075 * i);
        return wave.Soft(outSeconds: 0.3f);
    }
}
