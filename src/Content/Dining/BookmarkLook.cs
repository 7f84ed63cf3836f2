using Saucepan.Engine.Animation;

namespace Saucepan.Content.Dining;

/// <summary>How the small things on the menu's pages come and go.</summary>
internal static class BookmarkLook
{
    /// <summary>Present while there is a page to turn to.</summary>
    public static readonly AnimatorController PageOn = MakePageButton(isThereAtFirst: true);

    /// <summary>The same; the book opens at its first pages.</summary>
    public static readonly AnimatorController PageBack = MakePageButton(isThereAtFirst: false);

    /// <summary>Hidden until the book opens.</summary>
    public static readonly AnimatorController CloseButton = MakeCloseButton();

    private static AnimatorController MakePageButton(bool isThereAtFirst)
    {
        var controller = new AnimatorController("Page button");
        var layer = controller.Layer("Base Layer");
        if (!isThereAtFirst)
            layer.State("Hidden", Hidden());
        layer.State("Enabling", Grow("Appear", 0, 1));
        layer.State("Disabling", Grow("Vanish", 1, 0));
        return controller;
    }

    private static AnimatorController MakeCloseButton()
    {
        var controller = new AnimatorController("Close button");
        var layer = controller.Layer("Base Layer");
        // At once: it is told to go even when it isn't there. Off the screen, because a shrunken one could still be hit.
        layer.State("Disabling", new Clip("Away", 0).Move("Close", (0, 0, 400, 0)));
        layer.State("Enabling", Grow("Appear", 0, 1));
        return controller;
    }

    private static Clip Hidden() => new Clip("Hidden", 0).Scale("", (0, 0, 0, 0));

    public static Clip Grow(string name, float from, float to)
    {
        var over = to > from ? 1.15f : from;
        return new Clip(name, .3f).Scale(
            "",
            (0, from, from, from),
            (.2f, over, over, over),
            (.3f, to, to, to)
        );
    }
}
