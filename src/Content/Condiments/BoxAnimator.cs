using Saucepan.Engine.Animation;
using Saucepan.Game.Presentation.Animation.Actions;
using Saucepan.Game.Presentation.Animation.Handlers;

namespace Saucepan.Content.Condiments;

/// <summary>For "IsOpen" the caddy swings in from the left with its rows stacked; then the upper one hops off backwards.</summary>
internal static class BoxAnimator
{
    public const string Caddy = "Caddy",
        BackRow = "BackRow",
        FrontRow = "FrontRow";

    /// <summary>Left of the widest picture.</summary>
    private const float Away = -1.1f;

    /// <summary>Where the back row rides on the front one.</summary>
    private const float Up = .045f,
        Forward = .082f;

    public static readonly AnimatorController Controller = Make();

    private static AnimatorController Make()
    {
        var box = new AnimatorController("CondimentsBox");
        var isOpen = box.Bool("IsOpen");
        var layer = box.Layer("Base Layer");
        // Far below the floor, where no view sees it. Its things must stay active to be set up.
        var closed = layer.State("Closed", new Clip("Closed", 1).Move(Caddy, (0, 0, -20, 0)));
        var opening = layer.State(
            "Opening",
            new Clip("Opening", .85f)
                .Move(
                    Caddy,
                    (0, Away, .12f, -.1f),
                    (.22f, -.25f, .05f, -.04f),
                    (.38f, .025f, .008f, 0),
                    (.5f, 0, 0, 0)
                )
                .Turn(Caddy, (0, 0, -35, 12), (.38f, 0, 4, -3), (.5f, 0, 0, 0))
                .Move(
                    BackRow,
                    (0, 0, Up, Forward),
                    (.42f, 0, Up, Forward),
                    (.56f, 0, Up + .012f, .03f),
                    (.7f, 0, 0, 0),
                    (.77f, 0, .006f, 0),
                    (.85f, 0, 0, 0)
                )
        );
        var open = layer.State("Open", new Clip("Open", 1));
        var closing = layer.State(
            "Closing",
            new Clip("Closing", .5f)
                .Move(BackRow, (0, 0, 0, 0), (.1f, 0, Up, .02f), (.2f, 0, Up, Forward))
                .Move(Caddy, (0, 0, 0, 0), (.2f, .02f, 0, 0), (.5f, Away, .12f, -.1f))
                .Turn(Caddy, (.2f, 0, 0, 0), (.5f, 0, -35, 12))
        );
        opening.Watch(Plays("toolBox/open"));
        closing.Watch(Plays("toolBox/close"));
        closed.To(opening, isOpen.IsOn).Blending(0);
        opening.To(closing, isOpen.IsOff).Blending(.15f);
        opening.To(open).Blending(0);
        open.To(closing, isOpen.IsOff).Blending(0);
        closing.To(closed).Blending(0);
        return box;
    }

    private static OnStateEnterHandler Plays(string sound) =>
        new() { Actions = [new PlayAudio { EventName = sound }] };
}
