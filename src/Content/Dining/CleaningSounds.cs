/*
 * Registers the sounds of cleaning under string keys, two effects and one loop, each handed over
 * as a function that mixes synthesised parts, so Register itself builds no sound and only tells
 * SoundEvents how to get it.
 */
using Saucepan.Content.Sounds;
using Saucepan.Content.Sounds.Synthesis;
using Saucepan.Engine.Sounds;
using static Saucepan.Content.Sounds.SoundEntries;
using static Saucepan.Content.Sounds.Synthesis.Instruments;

namespace Saucepan.Content.Dining;

internal static class CleaningSounds
{
    public static void Register(SoundEvents sounds)
    {
        sounds.Effect("cleaning/pick/plate", () => Noises.Clink(980), spread: 0.03f);
        sounds.Effect(
            "cleaning/apply/plate",
            () => Notes(Kalimba, 1319, 1760).Times(0.4f).Add(Noises.Clink(1240))
        );
        sounds.Loop(
            "cleaning/apply/sponge",
            () => Noises.Wipe(2).Add(Liquids.Boil(2, 0.1f), volume: 0.3f),
            Master.Bed
        );
    }
}
