/*
 * Shows popups through the static popup manager and from the sample's buttons, and checks their
 * order, pictures, links and size. The steps of PopupSteps wait for a popup to open before they
 * tap it. The manager queues what is shown while another popup is open, so a popup left unanswered
 * would hold back the next one.
 */
using Saucepan.Engine.Pointing;
using Saucepan.Engine.Ui;
using Tav.Base.GenericPopup;
using Tav.Base.GenericPopup.Core;
using static Tav.Base.GenericPopup.TavGenericPopupManager;

namespace Saucepan.Play.Popups;

public sealed class PopupTests
{
    [Fact]
    public void Popups_come_one_at_a_time_and_only_a_button_runs_the_close_callback()
    {
        using var play = new SingleScene("Samples/Dialogs");
        var seen = new List<string>();
        var ids = new Dictionary<string, long>();
        // Shows five popups at once. a opens, b is closed while waiting and never opens, a is
        // closed by code and runs no callback. Then c is answered right, d left, and Escape counts
        // as left for e, which gives the seven entries below.
        foreach (var name in "abcde".Select(letter => $"{letter}"))
            ids[name] = ShowPopup(
                new TavGenericPopupConfiguration(name, "Yes", "No"),
                isRight => Closed(name, isRight),
                () => seen.Add(name)
            );

        ClosePopup(ids["b"]);
        ClosePopup(ids["a"]);
        play.AnswerPopup();
        play.AnswerPopup(right: false);
        play.Child.Press(Key.Escape);
        Assert.Equal(["a", "c", "c True", "d", "d False", "e", "e False"], seen);
        Assert.False(IsShowing());

        // A callback that closes its own popup must not cost the next one.
        void Closed(string name, bool isRight)
        {
            seen.Add($"{name} {isRight}");
            ClosePopup(ids[name]);
        }
    }

    [Fact]
    public void Every_header_picture_shows_and_a_link_keeps_the_popup_open()
    {
        using var play = new SingleScene("Samples/Dialogs");
        play.Picture("sample");
        // The first value is left out; each other one has a button and a header child of its own
        // name.
        foreach (var icon in Enum.GetValues<HeaderIcons>().Skip(1))
        {
            play.Child.Tap($"Buttons/{icon}");
            play.WaitForPopup();
            Assert.Equal(
                $"{icon}",
                Assert.Single(play.Popup()!.Header.Children, child => child.ActiveSelf).Name
            );
            play.Picture($"header-{icon}");
            // The tap on the link must leave the popup open, or the answer at the end of the round
            // would wait in vain.
            play.TapLink("Card/Message", "recipe");
            Assert.Equal("Link: recipe", play.Find("Status").Get<Text>()!.Content);
            play.AnswerPopup();
        }
        foreach (var kind in (string[])["Growing", "Fixed", "Clear"])
        {
            play.Child.Tap($"Buttons/{kind}");
            play.WaitForPopup();
            play.Picture(kind);
            play.AnswerPopup();
        }
        play.Child.Tap("Buttons/Own_picture");
        play.WaitForPopup();
        play.Picture("own-picture");
        Assert.Equal(
            "OwnHeader",
            Assert.Single(play.Popup()!.Header.Children, child => child.ActiveSelf).Name
        );
    }

    [Fact]
    public void Whatever_the_texts_are_the_card_stays_on_the_screen_with_its_buttons_in_reach()
    {
        using var play = new SingleScene("Samples/Dialogs");
        foreach (
            var (index, piece) in (
                (string[])["", "w", "soup ", "line\n", "<b><size=999>x<a href=y>"]
            ).Index()
        )
        {
            // 20,000 times "soup " makes 100,000 characters. Cards at the even places 0, 2 and 4
            // are scalable, 1 and 3 are not.
            var text = string.Concat(Enumerable.Repeat(piece, 20_000));
            ShowPopup(
                new TavGenericPopupConfiguration(
                    text,
                    text,
                    text,
                    HeaderIcons.Kibo_Hat,
                    text,
                    isScalable: index % 2 == 0
                )
            );
            play.WaitForPopup();
            play.Picture($"bad-text-{index}");
            var popup = play.Popup()!;
            Assert.InRange(popup.Card.Size.Y, 200, 580);
            Assert.InRange(popup.Message.Measure(400).X, 0, 400);
            // The popup goes away only if its button can be hit, so this shows that the button is
            // in reach.
            play.AnswerPopup();
            Assert.False(IsShowing());
        }
    }
}
