/*
 * Reads the pages that come with the game, without a network. The first test takes a parent's path
 * through the center, the about page and the help pages, and checks at the end that no connection
 * was made and no address was opened. The second crawls the pages in three languages, starting
 * from a few known paths and following each new link it finds.
 */
using System.Text.RegularExpressions;
using Saucepan.Content.Pages;
using Saucepan.Engine.Hosting;
using Saucepan.Engine.Pages;
using Saucepan.Engine.Pointing;
using Saucepan.Engine.Ui;
using Saucepan.Play.Parents;
using Tav.Base;
using Tav.Base.Language;
using Tav.Base.WebView;

namespace Saucepan.Play.Pages;

public sealed class ShippedPageTests
{
    /// <summary>
    /// The ending .invalid is reserved and never resolves, so pages under this host can't come from
    /// a real server.
    /// </summary>
    private const string Host = "https://saucepan.invalid";

    private static readonly WindowSize[] Sizes = [new(640, 400), new(1920, 1080), WindowSize.Tall];

    [Fact]
    [Figure("page-quiet-bytes", "quiet", Measure.QuietBytes, 0)]
    public void A_parent_reads_about_the_game_and_finds_help_without_any_network()
    {
        var network = new ScriptedNetwork();
        using var play = new Playthrough(new() { Network = network, Version = "1.0.0" });
        play.OpenCenter();
        play.Picture("center");
        play.Child.Tap("Secondary/AboutUs");
        // Several fingers are ruled out while the center is open, and allowed again once it has
        // closed.
        Assert.False(play.World.Pointer.MultiTouchEnabled);
        play.Picture("about", Sizes);
        play.Child.Tap("Badge/Version");
        var versions = play.Find("Versions/Plate/Content").Get<Text>()!.Content;
        Assert.StartsWith(
            "Platform - Unknown  |  UV - 1.0.0  |  RM - F  |  Base - 1.0.0\n\nC3 - 1.0.0 <size=45><color=#A2A2A2>| -----",
            versions
        );
        Assert.Contains("\nAna - 1.0.0 ", versions);
        play.Picture("versions", Sizes);
        play.Child.Tap("Versions/Plate/Close");

        play.Child.Tap("Links/Privacy");
        Assert.Equal("Privacy policy", play.WaitForPage().Title);
        play.TapDone();
        play.Child.Tap("Links/Terms");
        Assert.Equal("Terms of use", play.WaitForPage().Title);
        play.Child.Press(Key.Escape);
        Assert.Null(play.Viewer());
        // Review has no address here, so nothing opens and the next tap still reaches Newsletter.
        play.Child.Tap("Links/Review");
        play.Child.Tap("Links/Newsletter");
        Assert.Contains("comes without this page", play.WaitForPage().Text);
        play.TapLink("home");
        play.Child.Press(Key.Escape);

        play.Child.Tap("Secondary/Support");
        play.WaitForPage();
        // The support page takes the center's place while it is open. Done brings the center back,
        // which is why Center/Close can be tapped later.
        Assert.Null(play.Child.TryFind("Center"));
        Assert.True(TavBase.IsOnScreen);
        play.FollowLink("/hc/trouble");
        Assert.Equal("Saved progress", play.FollowLink("/hc/progress").Title);
        Assert.False(play.Find("LandscapeToolbar/Forward").Get<Button>()!.Interactable);
        play.Child.Tap("LandscapeToolbar/Back");
        Assert.Equal("Trouble with picture or sound", play.WaitForPage().Title);
        // FollowLink had scrolled down to the link, and going back must restore that position
        // instead of starting at the top.
        Assert.True(play.Find("Page/Content").Get<RectTransform>()!.AnchoredPosition.Y > 0);
        play.Child.Tap("LandscapeToolbar/Forward");
        Assert.Equal("Saved progress", play.WaitForPage().Title);
        // The name has to match the one in the Figure attribute, which sets 0 for this stretch.
        play.Stretch("quiet", () => play.Child.Wait(2));
        play.TapDone();
        play.Child.Tap("Center/Close");

        Assert.False(TavBase.IsOnScreen);
        Assert.True(play.World.Pointer.MultiTouchEnabled);
        Assert.False(play.World.Opener.Open(Host + "/terms"));
        Assert.Empty(network.Connections);
        Assert.Empty(play.OpenedAddresses);
    }

    [Theory]
    [InlineData("en_US")]
    [InlineData("de_DE")]
    [InlineData("zh_CN")]
    public void Every_link_leads_somewhere_and_every_letter_and_drawing_is_there(string locale)
    {
        using var play = new SingleScene("Samples/WebView", new() { Locale = locale });
        var site = ShippedPages.SiteIn(TavBaseLanguageManager.Instance.Language);
        TavBaseWebView.OnWebViewErrorReceived += url => Assert.Fail(url + " leads nowhere");
        List<string> paths = ["/hc", ShippedSite.ErrorPath, ShippedSite.NoAddressPath];
        // The list grows during the loop, so it is walked by index; a foreach would throw after
        // the first addition.
        for (var i = 0; i < paths.Count; i++)
        {
            TavBaseWebView.OpenPageInCurrentWebView(Host + paths[i]);
            var page = play.WaitForPage();
            var html = site.Text(paths[i])!;
            // The closing quote is left out, so for de_DE both "de" and "de-DE" match.
            Assert.Contains($"lang=\"{locale[..2]}", html);
            Assert.Equal(Regex.Count(html, "<img"), page.PictureCount);
            // A line break needs no glyph, but each other character of the source must be in the
            // fonts.
            Assert.DoesNotContain(
                html.EnumerateRunes(),
                letter => letter.Value != '\n' && !play.World.Fonts.Has(letter.Value)
            );
            // Except drops known paths and also repeats: links to /hc, /a and /a add /a once.
            paths.AddRange([
                .. page.Links.Select(link => link.Href).Except([.. paths, "saucepan://home"]),
            ]);
            play.Picture(locale[..2] + paths[i].Replace('/', '-'));
        }
        // The three starting paths and seven found by links. A page added to or dropped from the
        // site changes this number.
        Assert.Equal(10, paths.Count);
    }
}
