using Saucepan.Engine.Pages;
using Saucepan.Engine.Ui;
using Tav.Base.WebView.Core;

namespace Saucepan.Play.Pages;

/// <summary>What a parent does in the web view.</summary>
public static class PageSteps
{
    /// <summary>Null while no web view is open.</summary>
    public static PageView? Viewer(this PlayedGame play) =>
        play.Child.TryFind("WebView/Page")?.Get<PageView>();

    /// <summary>Until the page that was asked for shows, or the friendly one in its place.</summary>
    public static Page WaitForPage(this PlayedGame play)
    {
        play.Child.WaitUntil(
            () => play.Viewer() is { IsLoading: false, Page: not null },
            "the page",
            60
        );
        play.Tick();
        return play.Viewer()!.Page!;
    }

    /// <summary>Scrolls to the first link whose href contains this text, and says where it is seen then.</summary>
    public static Vector2 ScrollToLink(this PlayedGame play, string href)
    {
        var viewer = play.Viewer()!;
        var link =
            viewer.Page!.Links.Find(link => link.Href.Contains(href))
            ?? throw new InvalidOperationException(
                $"\"{viewer.Page.Title}\" has no link to {href}"
            );
        var middle = new Vector2(link.Box.MidX, link.Box.MidY) * PageGraphic.Zoom;
        var content = viewer.Get<ScrollView>()!.Content!;
        var window = viewer.Get<RectTransform>()!.Size.Y;
        content.AnchoredPosition = new(
            0,
            Math.Clamp(middle.Y - window / 2, 0, MathF.Max(0, content.Size.Y - window))
        );
        var place = content.Transform.TransformPoint(new(middle.X, -middle.Y, 0));
        return new(place.X, place.Y);
    }

    public static void TapLink(this PlayedGame play, string href) =>
        play.Child.Tap(play.ScrollToLink(href));

    public static Page FollowLink(this PlayedGame play, string href)
    {
        play.TapLink(href);
        return play.WaitForPage();
    }

    public static void TapDone(this PlayedGame play) =>
        play.Child.Tap(
            play.Find("WebView")
                .GetInChildren<TavBaseWebViewToolbarCustomVisual>()!
                .DoneButton.SceneObject
        );
}
