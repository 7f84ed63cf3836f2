/*
 * Tests the toolbox sample: links in a text, shaking, the loading overlay, dialogs and the
 * permission popup. Most tests tap a button, let some time pass and read the sample's status text,
 * which they empty first where an old answer could pass for a new one. The last test plays the
 * whole game in a tall window, to see which screens may draw into the bars beside the picture.
 */
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Pointing;
using Saucepan.Engine.Ui;
using Tav.Base;

namespace Saucepan.Play.Toolbox;

public sealed class ToolboxTests
{
    private const string Sample = "Samples/Toolbox";

    [Theory]
    [InlineData("\"recipes\"")]
    [InlineData("chinese")]
    public void A_link_that_wraps_is_hit_on_both_lines_and_not_between(string target)
    {
        using var play = new SingleScene(Sample);
        play.Picture("toolbox", WindowSize.Usual, WindowSize.Tall);
        var label = play.Find("LinkText").Get<UIClickableText>()!;
        var boxes = label.GetLinks().Single(link => link.Target == target).Boxes;
        Assert.Equal(2, boxes.Count);
        var (first, second) = (boxes[0], boxes[1]);

        Assert.Equal("Link: " + target, Tap(first.Center));
        Assert.Equal("Link: " + target, Tap(second.Center));
        // Just before the link on its first line and just after it on the second. A single box
        // round both lines would take in these places too.
        Assert.Equal("", Tap(new(first.X - 12, first.Center.Y)));
        Assert.Equal("", Tap(new(second.Right + 12, second.Center.Y)));

        string Tap(Vector2 local)
        {
            Status(play).Content = "";
            // The boxes are in the label's own coordinates, a tap needs those of the screen.
            var place = label.Transform.TransformPoint(new(local, 0));
            play.Child.Tap(new Vector2(place.X, place.Y));
            return Status(play).Content;
        }
    }

    [Theory]
    [InlineData("Shake", "Star")]
    [InlineData("Chime", "Flower")]
    public void What_is_shaken_comes_to_rest_where_it_was(string button, string name)
    {
        using var play = new SingleScene(Sample);
        var shaken = play.Find(name).Transform;
        var home = shaken.Position;
        play.Child.Tap(button);
        // Without a visible shake first, the check for the resting place would hold for an object
        // that never moved.
        play.Child.WaitUntil(() => Vector3.Distance(home, shaken.Position) > 1, "a shake", 1);
        play.Child.Wait(1.2);
        Assert.Equal(0, Vector3.Distance(home, shaken.Position), .01f);
    }

    [Fact]
    public void Tags_take_no_room_and_a_new_text_has_new_links()
    {
        using var play = new SingleScene(Sample);
        var label = play.Find("LinkText").Get<UIClickableText>()!;
        Assert.Equal("#1F7396", label.GetHyperlinkColorHex());
        // Measured as plain text first. The same words with tags and a carriage return must come
        // out just as wide, and the link's box as wide as "c d" alone.
        var (whole, link) = (WidthOf("a b c d"), WidthOf("c d"));
        Assert.Equal(whole, WidthOf("a <b>b</b> <a href=x>c d</a>\r"), 0.01f);
        Assert.Equal(link, label.GetLinks().Single().Boxes.Single().Width, 0.01f);

        // The "<" before the 2 begins no tag and must not swallow the links around it. The line
        // break inside the last link gives it two boxes.
        label.text = "<a href=y>1</a> < 2 <quad name=q size=1 width=1 /><a href=z>3\n4</a>";
        Assert.Equal(
            [("y", 1), ("z", 2)],
            label.GetLinks().Select(found => (found.Target, found.Boxes.Count))
        );

        // Leaves its text in the label, so links that are read afterwards belong to the text
        // measured last.
        float WidthOf(string text)
        {
            label.text = text;
            return label.Measure().X;
        }
    }

    [Theory]
    [InlineData("Landscape", 1280, 800)]
    [InlineData("Portrait", 660, 990)]
    public void Two_holders_keep_the_overlay_up_in_the_layout_it_began_with(
        string layout,
        int width,
        int height
    )
    {
        using var play = new SingleScene(Sample);
        play.Resize(new(width, height));
        play.Child.Tap("Overlay");
        var spinner = play.Find($"{layout}/Card/Spinner").Get<Image>()!;
        var frames = new HashSet<Artwork?>();
        // Add returns false for a picture that was there before. The wait therefore ends when one
        // comes back after exactly twelve different ones, which is a full round of the spinner.
        play.Child.WaitUntil(
            () => !frames.Add(spinner.Artwork) && frames.Count == 12,
            "twelve frames",
            1
        );
        play.Picture("overlay");

        // Turns the window while the overlay is up. The spinner of the first layout must stay,
        // since a change now would start the overlay anew.
        play.Resize(new(height, width));
        play.Child.WaitUntil(
            () => Status(play).Content == "First holder let go.",
            "the first holder"
        );
        // One holder has let go and the other hasn't, so the overlay still shows and keeps touches
        // from the button beneath. Only when the second lets go is the button free.
        Assert.True(TavLoadingPopup.IsShowing && spinner.IsActiveAndEnabled);
        Assert.False(play.CanTouch("Overlay"));
        play.Child.Wait(1.6);
        Assert.False(TavLoadingPopup.IsShowing);
        Assert.True(play.CanTouch("Overlay"));
    }

    /// <summary>
    /// Escape closes both dialogs. For a message that is the same as its button, but a question is
    /// left without an answer, so nothing is told.
    /// </summary>
    [Theory]
    [InlineData("Message", "Yes", "Closed.")]
    [InlineData("Message", null, "Closed.")]
    [InlineData("Question", "Yes", "Answer: True")]
    [InlineData("Question", "No", "Answer: False")]
    [InlineData("Question", null, "")]
    public void A_dialog_takes_every_touch_until_a_button_or_Escape_closes_it(
        string dialog,
        string? button,
        string told
    )
    {
        using var play = new SingleScene(Sample);
        Status(play).Content = "";
        play.Child.Tap($"Buttons/{dialog}");
        play.Child.Wait(0.5);
        play.Picture(dialog.ToLowerInvariant());
        Assert.False(play.CanTouch("Move"));
        Assert.Equal(dialog == "Question", play.CanTouch("Buttons/No"));

        if (button == null)
            play.Child.Press(Key.Escape);
        else
            play.Child.Tap($"Buttons/{button}");
        Assert.Equal(told, Status(play).Content);
        Assert.True(play.CanTouch("Move"));
    }

    /// <summary>
    /// A language without a translation, here Finnish, gets the English text.
    /// </summary>
    [Theory]
    [InlineData("de_DE", "Warum wir diese Berechtigung brauchen")]
    [InlineData("zh_CN", "我们为什么需要该权限？")]
    [InlineData("fi_FI", "Why we need this permission")]
    public void The_permission_popup_speaks_the_device_s_language_and_ignores_Escape(
        string locale,
        string heading
    )
    {
        using var play = new SingleScene(Sample, new() { Locale = locale });
        play.Child.Tap("Permission");
        // The dialog must still be there after this, and only its button may close it.
        play.Child.Press(Key.Escape);
        play.Child.Wait(0.5);
        Assert.Equal(heading, play.Find("Dialog/Card/Text").Get<Text>()!.Content);
        play.Picture($"permission-{locale}", WindowSize.Usual, WindowSize.Tall);

        play.Child.Tap("Buttons/No");
        Assert.Equal("Permission: NO", Status(play).Content);
        Assert.Null(play.Child.TryFind("TavAndroidNativePopUp"));
    }

    [Fact]
    public void In_a_tall_window_framework_screens_reach_into_the_bars_and_the_game_s_don_t()
    {
        using var play = new Playthrough();
        play.Resize(WindowSize.Tall);
        play.ComeIn();
        var screen = play.World.Screen;
        var inBar = new Vector2(300, screen.Window.Y + 5);
        // Cutting a clip to the picture changes nothing if it already lies inside, so the game's
        // own screens draw nothing into the bars.
        Assert.All(
            play.World.Picture.Quads.Where(quad => !quad.InWorld),
            quad => Assert.Equal(quad.Clip, quad.Clip.Cut(screen.Picture))
        );
        // Clips left at their default are ruled out separately, so that the check above speaks of
        // clips that were really set.
        Assert.DoesNotContain(
            play.World.Picture.Quads,
            quad => !quad.InWorld && quad.Clip == default(Area)
        );

        TavLoadingPopup.ShowPopup("Test");
        play.Tick();
        // This place is just inside the lower bar, where the overlay's dimming must catch touches
        // as well.
        Assert.Equal("Dim", play.World.Pointer.Look(inBar).Object?.Name);
        play.Picture("overlay-over-game");
    }

    private static Text Status(PlayedGame play) => play.Find("Status").Get<Text>()!;
}
