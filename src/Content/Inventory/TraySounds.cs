using Saucepan.Content.Sounds;
using Saucepan.Content.Sounds.Synthesis;
using Saucepan.Engine.Sounds;

namespace Saucepan.Content.Inventory;

internal static class TraySounds
{
    public static void Register(SoundEvents sounds)
    {
        // Up to thirty in a second, so it is short, quiet and never quite the same.
        sounds.Effect(
            "inventory/add",
            () =>
                new Wave(.2)
                    .Add(Liquids.Bubble(5.5f, rise: .35f))
                    .Add(Noises.Knock(460), 0, .25f)
                    .Soft(),
            spread: .16f,
            Master.Aside - 2
        );
        // A plop played backwards: it swells, sinks and stops short.
        sounds.Effect(
            "inventory/undo",
            () =>
            {
                var plop = new Wave(.14)
                    .Add(Liquids.Bubble(9, rise: .4f))
                    .Add(Noises.Knock(330), 0, .3f);
                Array.Reverse(plop.Samples);
                return plop.Soft(outSeconds: .008f);
            },
            spread: .08f,
            Master.Aside + 1
        );
        // The lid springs up, and it is hollow below.
        sounds.Effect(
            "trashcan/open",
            () =>
                new Wave(.6)
                    .Add(Noises.Clink(900), 0, .4f)
                    .Add(Noises.Swish(.2f, 400, 1500), .02, .5f)
                    .Add(Drums.Cajon(1), .16, .5f)
                    .Add(Noises.Knock(240), .16, .6f)
                    .Soft(),
            spread: .05f
        );
        // A thump, the lid, and the puff of the cloud.
        sounds.Effect(
            "trashcan/drop",
            () =>
                new Wave(.7)
                    .Add(Noises.Knock(130))
                    .Add(Drums.Cajon(1), 0, .7f)
                    .Add(Noises.Knock(290), .1, .55f)
                    .Add(Noises.Swish(.4f, 1300, 450), .14, .3f)
                    .Soft(),
            spread: .05f
        );
    }
}
