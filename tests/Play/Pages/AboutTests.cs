/*
 * Checks where the links on the about page lead, with addresses from a sample server, from storage
 * and with none that can be read. Both tests reach the page through OpenAbout and follow its links
 * into the web view. The first restarts the game on the same folder with the server down, and the
 * second starts with a damaged stored block.
 */
using Saucepan.Engine.Pointing;
using Saucepan.Engine.Ui;
using Saucepan.Play.Backend;
using Saucepan.Play.Parents;
using Saucepan.SampleServer;
using Tav.Base;
using Tav.Base.WebView;
using Tav.MyCenter.SubServices.About;

namespace Saucepan.Play.Pages;

public sealed class AboutTests
{
    [Fact]
    public void The_servers_addresses_lead_to_its_pages_and_are_still_known_when_it_is_down()
    {
        using var server = new SampleBackend();
        using var folder = new TemporaryFolder();
        using var play = new Playthrough(server.GameOptions(folder));
        var site = server.AddressOf(Region.US);
        Assert.Equal(0, play.WaitForFetch());
        OpenAbout(play);
        Assert.Equal(1, play.Find("Links/Maker").Get<CanvasGroup>()!.Alpha);
        play.Picture("about");
        play.Child.Tap("Links/Review");
        // Review goes out through the opener, whereas Maker opens in the game's own web view.
        Assert.Equal([new Uri(site + "/store.html")], play.OpenedAddresses);

        play.Child.Tap("Links/Maker");
        var maker = play.WaitForPage();
        Assert.Equal(("Sample maker", 1), (maker.Title, maker.PictureCount));
        play.Picture("maker");
        play.FollowLink("/newsletter");
        play.Picture("newsletter");
        // The home message closes the view, so the links beneath can be touched again.
        play.TapLink("://home");
        Assert.True(play.CanTouch("Links/Maker"));

        server.SetDown(true, Region.US, Region.CN);
        // Without the popup that tells of the failed start.
        var quiet = server.Configuration.Replace("showConnectionScreen", "unused");
        // Keeps the folder, so what the first run stored is there for this one.
        play.Restart(server.GameOptions(folder) with { Configuration = quiet });
        OpenAbout(play);
        play.Child.Tap("Links/Maker");
        Assert.Equal("This page can’t be shown", play.WaitForPage().Title);
        // The friendly page stands in, but the view keeps the address that was asked for.
        Assert.Equal(site + "/maker", play.Viewer()!.Url);
    }

    /// <summary>
    /// The stored JSON breaks off inside an array, so Maker must look dimmed instead of having
    /// alpha 1.
    /// </summary>
    [Fact]
    public void A_broken_stored_block_counts_as_none_and_a_refused_opening_leaves_no_service_waiting()
    {
        using var play = new Playthrough(
            new()
            {
                Configuration = """{ "baseInformationData": { "killOutgoingTraffic": false } }""",
            },
            world =>
                world.Settings.Set(TavMyCenterAboutUsSubService.ClassName, "{ \"privacyURL\": [ ")
        );
        OpenAbout(play);
        Assert.True(play.Find("Links/Maker").Get<CanvasGroup>()!.Alpha < 1);

        // A view that is already open makes the link's own opening fail. Publishing Clicked goes
        // past the pointer, so the button hears it although the view is up.
        TavBaseWebView.OpenWebView("");
        play.Find("Links/Privacy").Get<Button>()!.Clicked.Publish(null!);
        Assert.Equal("Nothing is cooking here", play.WaitForPage().Title);
        play.TapDone();
        play.Child.Press(Key.Escape);

        TavBaseWebView.OpenWebView("");
        play.Find("Secondary/Support").Get<Button>()!.Clicked.Publish(null!);
        play.WaitForPage();
        play.TapDone();
        // Closing the center and opening the restaurant show that the refused request holds
        // nothing up.
        play.Child.Tap("Center/Close");
        Assert.False(TavBase.IsOnScreen);
        play.OpenRestaurant();
    }

    private static void OpenAbout(Playthrough play)
    {
        play.OpenCenter();
        play.Child.Tap("Secondary/AboutUs");
    }
}
