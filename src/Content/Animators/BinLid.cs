/*
 * Builds the one controller that moves the bin's lid between its states. From Closed it runs
 * through Opening to Open, and from there either through Swallowing and back or through Closing.
 * The flags are tested only in the two states of rest, so a change during a swing takes effect
 * when the swing is over.
 */
using Saucepan.Engine.Animation;

namespace Saucepan.Content.Animators;

/// <summary>The bin's lid stands wide open for "IsOpen", and snaps shut once for "Add", like a mouth.</summary>
internal static class BinLid
{
    private const float Wide = -104;

    public static readonly AnimatorController Controller = Make();

    private static AnimatorController Make()
    {
        var lid = new AnimatorController("Bin");
        var (isOpen, add) = (lid.Bool("IsOpen"), lid.Bool("Add"));
        var layer = lid.Layer("Base Layer");
        var closed = State("Closed", (0, 0), (1, 0));
        var opening = State("Opening", (0, 0), (.3f, 0), (.62f, 1.1f), (.76f, .95f), (.9f, 1));
        var open = State("Open", (0, 1), (1, 1));
        // Starts and ends at 1, as Open does, so neither hard cut shows; 1.1 overshoots to 1.1 *
        // -104 = -114.4.
        var swallowing = State("Swallowing", (0, 1), (.12f, 0), (.22f, 0), (.4f, 1.1f), (.55f, 1));
        var closing = State("Closing", (0, 1), (.22f, 0), (.3f, .06f), (.38f, 0));
        closed.To(opening, isOpen.IsOn).Blending(0);
        opening.To(open).Blending(0);
        open.To(swallowing, add.IsOn).Blending(0);
        swallowing.To(open).Blending(0);
        open.To(closing, isOpen.IsOff).Blending(0);
        closing.To(closed).Blending(0);
        return lid;

        // How far open it is at these seconds.
        State State(string name, params (float Time, float Share)[] keys) =>
            layer.State(
                name,
                new Clip(name, keys[^1].Time).Turn(
                    "Lid",
                    [.. keys.Select(key => (key.Time, key.Share * Wide, 0f, 0f))]
                )
            );
    }
}
