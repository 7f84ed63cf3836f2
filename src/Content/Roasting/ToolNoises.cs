/*
 * Makes the noises of the roasting tools. Plate, Grill and Skewer lay their clanks over a shared
 * Slide and time them from the moment of landing, which the caller gives in seconds. The other
 * public methods are for food and start at once.
 */
using Saucepan.Content.Sounds.Synthesis;
using static Saucepan.Content.Sounds.HeatNoises;

namespace Saucepan.Content.Roasting;

/// <summary>The plate, grill and skewer of both stations: sliding in until they land, and meeting food.</summary>
internal static class ToolNoises
{
    public static Wave Plate(double landing) =>
        Slide(landing)
            .Add(Metal(230), landing, .7f)
            .Add(Noises.Knock(140), landing, .7f)
            .Add(Metal(250), landing + .1, .25f)
            .Soft();

    public static Wave Grill(double landing) =>
        Slide(landing)
            .Add(Rattle(1700, 5), landing - .05, .25f)
            .Add(Metal(520), landing, .5f)
            .Add(Metal(610), landing + .09, .3f)
            .Soft();

    public static Wave Skewer(double landing) =>
        Slide(landing)
            .Add(Metal(880), landing, .45f)
            .Add(Noises.Clink(1320), landing + .1, .25f)
            .Soft();

    public static Wave OntoWires() => Thud(210).Add(Metal(640), 0, .15f).Soft();

    public static Wave Piercing() =>
        new Wave(.4)
            .Add(Noises.Swish(.1f, 1200, 3200))
            .Add(Liquids.Bubble(7, .4f), .06, .6f)
            .Soft();

    public static Wave Lifting() => Noises.Swish(.13f, 700, 2200, 3);

    /// <summary>
    /// The swish of .27 starts .26 before the landing, so it fades into the clank: a landing at .42
    /// starts it at .16. A landing below .26 would put its start before the wave. The extra .75
    /// leaves room for the ringing.
    /// </summary>
    private static Wave Slide(double landing) =>
        new Wave(landing + .75).Add(Noises.Swish(.27f, 700, 2600), landing - .26, .6f);
}
