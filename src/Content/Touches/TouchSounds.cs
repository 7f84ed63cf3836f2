using Saucepan.Content.Sounds;
using Saucepan.Content.Sounds.Synthesis;
using Saucepan.Engine.Sounds;

namespace Saucepan.Content.Touches;

/// <summary>They come with almost every touch, so they are short, soft and never quite the same.</summary>
internal static class TouchSounds
{
    public const string Pop = "touch/pop",
        Clink = "touch/clink",
        Locked = "touch/locked";

    public static void Register(SoundEvents sounds)
    {
        sounds.Effect(
            Pop,
            () => new Wave(.2).Add(Liquids.Bubble(8, rise: .4f)).Soft(),
            spread: .18f,
            Master.Aside
        );
        sounds.Effect(
            Clink,
            () => Noises.Clink(1100).Add(Noises.Knock(420), 0, .6f).Soft(),
            spread: .15f,
            Master.Aside
        );
        sounds.Effect(Locked, Rattle, spread: .06f, Master.Aside);
    }

    /// <summary>A padlock is shaken, and two low notes say no.</summary>
    private static Wave Rattle() =>
        new Wave(.6)
            .Add(Noises.Clink(1500), 0, .4f)
            .Add(Noises.Clink(1350), .07, .3f)
            .Add(Instruments.Marimba(392, .1f))
            .Add(Instruments.Marimba(330, .14f), .13)
            .Soft();
}
