/*
 * Plays the whole game against a sample server or a scripted network and checks what the news
 * tile, the game icons, the drawer and the poster show and where they lead. Steps pass or fail the
 * parents' gate on the way out, and OpenedAddresses tells what was opened. What one start leaves
 * behind, such as cached pictures and the place in the news, is carried into the next, so restarts
 * depend on what ran before them. Server data comes from the sample backend, from routes set in a
 * test, or from Answer, which publishes blocks directly.
 */
using System.Text.Json;
using Microsoft.AspNetCore.Http;
using Saucepan.Engine.Hosting;
using Saucepan.Engine.Pointing;
using Saucepan.Engine.Ui;
using Saucepan.Framework.Tests;
using Saucepan.Play.Backend;
using Saucepan.Play.Pages;
using Saucepan.Play.Parents;
using Saucepan.SampleServer;
using Tav.Base;
using Tav.Base.Caching;
using Tav.Base.EventAggregator;
using Tav.Base.WebView;
using Tav.CrossPromotion3;
using Tav.MyCenter;
using Tav.MyCenter.Core.NewsPage;

namespace Saucepan.Play.Promotion;

/// <summary>The whole game against the sample server.</summary>
public sealed class PromotionTests
{
    [Fact]
    [Figure("promotion-quiet-bytes", "quiet", Measure.QuietBytes, 0)]
    public void Tile_and_icons_lead_out_only_through_the_gate_and_stay_out_of_the_kitchen()
    {
        using var server = new SampleBackend();
        using var data = new TemporaryFolder();
        using var play = new Playthrough(server.GameOptions(data));
        var site = server.AddressOf(Region.US);
        play.WaitForTile();
        play.WaitForIcons(8);
        play.Child.WaitUntil(() => play.ServerPicturesShown() == 10, "icons, tile and sticker", 60);
        play.Picture("title", WindowSize.Narrow, WindowSize.Wide);
        // The stretch's name ties these two seconds to the Figure attribute above, which measures
        // under the same name.
        play.Stretch("quiet", () => play.Child.Wait(2));
        Assert.Equal(5, play.GameIcons().Count(icon => icon.Find("Face/Ribbon")!.ActiveSelf));

        // A failed gate must leave no trace: no viewer, no opened address and TavBase not on the
        // screen.
        play.Child.Tap(play.GameIcons()[1]);
        play.FailGate();
        play.Child.Tap("NewsTile");
        play.FailGate();
        Assert.Null(play.Viewer());
        Assert.Empty(play.OpenedAddresses);
        Assert.False(TavBase.IsOnScreen);

        // The second finger lets go while the gate is up.
        var (first, second) = (
            play.Child.PlaceOf(play.GameIcons()[0]),
            play.Child.PlaceOf(play.GameIcons()[1])
        );
        // Both places are looked up beforehand. The first finger's tap brings up the gate; the
        // second then lets go over another icon, which must not count, so only the first icon's
        // game opens.
        play.Child.SecondFinger.Hold(second);
        play.Child.Tap(first);
        play.Child.SecondFinger.LetGo();
        play.PassGate();
        Assert.Equal(
            [new Uri(site + "/games/rocket?from=saucepan&idfa=none")],
            play.OpenedAddresses
        );

        play.Child.Tap("Bubble/Close");
        Assert.Null(play.Child.TryFind("Bubble"));
        play.Child.Tap("NewsTile");
        play.PassGate();
        Assert.Equal("Picnic week", play.WaitForPage().Title);
        play.Picture("news-page");
        // The gate was passed on the way into this page, so its link opens the address with no
        // second one.
        play.TapLink("NewsPageLinkTap");
        Assert.Equal(new Uri(site + "/games/snail"), play.OpenedAddresses[^1]);
        play.TapDone();

        play.OpenRestaurant();
        Assert.Equal(0, play.ServerPicturesShown());
        play.Child.TapOnceThere("Exit");
        play.Child.Tap("Exit");
        play.WaitForTile();
        play.WaitForIcons(8);

        // Spoils one cached picture. With the server down it cannot be fetched again, so the
        // restart on the same data folder shows 8 - 1 = 7 icons.
        File.WriteAllText(
            Path.Combine(TavBaseCacher.GetCachePath("TavCrosspromotion3"), "duck.png.tavc"),
            "torn"
        );
        server.SetDown(true, Region.US, Region.CN);
        // Without the popup that tells of the failed start.
        var quiet = server.Configuration.Replace("showConnectionScreen", "unused");
        play.Restart(server.GameOptions(data) with { Configuration = quiet });
        play.WaitForIcons(7);
        Assert.Equal(7, play.ServerPicturesShown());
    }

    [Fact]
    public void Every_start_has_the_next_news_and_a_page_without_a_gate_asks_before_its_link()
    {
        using var server = new SampleBackend();
        using var data = new TemporaryFolder();
        using var play = new Playthrough(server.GameOptions(data));
        // The first start need only fetch the news; each restart then moves on to the next,
        // Pancake day and after it Lantern evening.
        play.WaitForFetch();

        play.Restart();
        // Made after the restart, since it keeps the world the game has at that moment and ignores
        // lines from others.
        using var events = new PromotionEvents(play);
        play.WaitForTile();
        // The ?? chain is null only if neither of the two is there.
        Assert.Null(play.Child.TryFind("Bubble") ?? play.Child.TryFind("Sticker"));
        TavBaseWebView.OpenWebView("");
        // Publishes the click straight to the button's listeners, with no finger involved; it
        // accounts for the first of the two NewsPage_Enter events below.
        play.Find("NewsTile").Get<Button>()!.Clicked.Publish(null!);
        Assert.False(TavBase.IsOnScreen);
        play.WaitForPage();
        play.TapDone();
        play.Child.Tap("NewsTile");
        Assert.Equal("Pancake day", play.WaitForPage().Title);
        play.TapLink("NewsPageVideoTap");
        play.TapLink("NewsPageLinkTap");
        play.FailGate();
        Assert.Empty(play.OpenedAddresses);
        play.TapLink("NewsPageLinkTap");
        play.PassGate();
        Assert.Equal("/games/drum", Assert.Single(play.OpenedAddresses).AbsolutePath);
        // A link tap is reported whether or not the gate is passed: two taps here, but one opened
        // address.
        Assert.Equal(
            [
                "NewsPage_Enter",
                "NewsPage_Enter",
                "NewsPage_VideoTap TileID=pancakes",
                "NewsPageLinkTap TileID=pancakes",
                "NewsPageLinkTap TileID=pancakes",
            ],
            events.Named("News")
        );

        play.Restart();
        play.WaitForTile();
        play.Child.Tap("NewsTile");
        play.PassGate();
        Assert.Equal("Lantern evening", play.WaitForPage().Title);
        play.TapDone();
        TavMyCenter.Instance.ShowMyCenterInstantly();
        Assert.Null(play.Child.TryFind("NewsTile"));
        Assert.False(TavBase.IsOnScreen);
    }

    [Fact]
    public void The_first_link_that_leaves_a_page_without_a_gate_asks_it_also_behind_a_redirect()
    {
        using var server = new SampleBackend();
        // The far page lies at the other region's address. /away is a near address that only
        // redirects there, so the link itself does not give away that it leaves.
        var elsewhere = server.AddressOf(Region.CN) + "/newsletter";
        server.Route("/away", BadAnswers.Redirect(elsewhere));
        server.Route(
            "/news/pancakes",
            context =>
            {
                context.Response.ContentType = "text/html";
                return context.Response.WriteAsync(
                    $"<title>News</title><p><a href=/maker>near</a><p><a href={elsewhere}>far</a><p><a href=/away>hidden</a>"
                );
            }
        );
        // Index 1 makes the first start show the pancakes page, whose route is replaced above and
        // which opens without a gate.
        using var play = new Playthrough(
            server.GameOptions(),
            world => world.Settings.Set(NewsPageDataManager.NewsPageOrderIndexKey, 1)
        );
        play.WaitForTile();
        play.Child.Tap("NewsTile");
        play.WaitForPage();
        // A link that stays at the page's own address needs no gate.
        Assert.Equal("Sample maker", play.FollowLink("/maker").Title);
        play.Child.Press(Key.Escape);
        play.WaitForPage();

        // Failing the gate keeps the News page, and the next outward link asks again.
        foreach (var link in (string[])["/newsletter", "/away"])
        {
            play.TapLink(link);
            play.FailGate();
            Assert.Equal("News", play.WaitForPage().Title);
        }
        play.TapLink("/away");
        play.PassGate();
        Assert.Equal("Sample newsletter", play.WaitForPage().Title);
        Assert.Equal(elsewhere, play.Viewer()!.Url);
        play.Child.Press(Key.Escape);
        play.WaitForPage();
        // Once the gate has been passed, the other outward link is followed without asking.
        Assert.Equal("Sample newsletter", play.FollowLink("/newsletter").Title);
    }

    [Fact]
    public void The_drawer_opens_and_closes_and_is_gone_in_the_kitchen()
    {
        using var server = new SampleBackend("drawer");
        using var play = new Playthrough(server.GameOptions());
        using var events = new PromotionEvents(play);
        play.WaitForIcons(8);
        play.WaitForTile();
        play.Child.Wait(3);
        play.Picture("drawer-shut", WindowSize.Narrow);
        // Each round shuts the drawer in another way: by its own button, then by a tap on Dim.
        foreach (var closer in new[] { "Drawer/Close", "OtherGames/Dim" })
        {
            // No place means that the icon cannot be tapped, as it is while the drawer is shut.
            Assert.All(play.GameIcons(), icon => Assert.Null(play.Child.TryPlaceOf(icon)));
            play.Child.Tap("Drawer/Handle");
            play.Child.Wait(1.5);
            play.Picture("drawer-open", WindowSize.Narrow);
            Assert.All(play.GameIcons(), icon => Assert.NotNull(play.Child.TryPlaceOf(icon)));
            Assert.False(play.CanTouch("TitleScreen/Start") || play.CanTouch("ForParents"));
            play.Child.Tap(play.GameIcons()[5]);
            play.PassGate();
            play.Child.Tap(closer);
            play.Child.Wait(1.5);
        }
        Assert.Equal(
            ["/games/owl", "/games/owl"],
            play.OpenedAddresses.Select(address => address.AbsolutePath)
        );

        // The first Escape is the gate's, the second the drawer's.
        play.Child.Tap("Drawer/Handle");
        play.Child.Wait(1.5);
        play.Child.Tap(play.GameIcons()[0]);
        play.FailGate();
        play.Child.Press(Key.Escape);
        play.Child.Wait(1.5);
        // Both Escapes were used up, so neither may have asked the game to end.
        Assert.False(play.World.IsQuitRequested);
        Assert.All(play.GameIcons(), icon => Assert.Null(play.Child.TryPlaceOf(icon)));

        // The leading space lets the same text follow either event name. A passed gate gives all
        // three events of a visit; the failed one at the end has no XP3_TapSuccess. XP3_Shown
        // comes once although the drawer opens three times.
        const string owl = " GameID=com.moku.owl TileID=5 FeaturedStatus=None";
        string[] visit = ["XP3_OpenPanel", "XP3_Tap" + owl, "XP3_TapSuccess" + owl];
        Assert.Equal(
            [
                "XP3_Shown NumberOfGames=8",
                .. visit,
                .. visit,
                "XP3_OpenPanel",
                "XP3_Tap GameID=com.moku.rocket TileID=0 FeaturedStatus=New",
            ],
            events.Named("XP3")
        );

        play.OpenRestaurant();
        Assert.False(play.CanTouch("Drawer/Handle"));
        Assert.Equal(0, play.ServerPicturesShown());
    }

    [Fact]
    public void A_shelf_that_lacks_a_picture_and_room_for_all_games_pops_in_once_at_each_return()
    {
        using var server = new SampleBackend();
        // The panel has room for 3, so whale is cut off. rocket, missing and train take the
        // places, missing has no picture, and 2 icons remain; whale does not move up.
        var games = ((string[])["rocket", "missing", "train", "whale"]).Select(game =>
            $$"""{ "appBundleId": "{{game}}", "iconDownloadUrl": "{{server.AddressOf(Region.US)}}/games/{{game}}.png" }"""
        );
        server.Route(
            "/",
            context =>
                context.Response.WriteAsync(
                    $$"""
                    { "code": 0, "crosspromotion3Data": {
                      "panelConfigData": { "numberOfIconsToShow": 3 }, "iconDatas": [{{string.Join(
                        ',',
                        games
                    )}}] } }
                    """
                )
        );
        using var play = new Playthrough(server.GameOptions());
        using var events = new PromotionEvents(play);
        play.WaitForIcons(2);
        play.OpenRestaurant();
        play.Child.TapOnceThere("Exit");
        play.Child.Tap("Exit");
        play.WaitForIcons(2);
        // Long enough for a needless third XP3_Shown to be noted.
        play.Child.Wait(5);
        Assert.Equal(
            ["XP3_Shown NumberOfGames=2", "XP3_Shown NumberOfGames=2"],
            events.Named("XP3_Shown")
        );
    }

    /// <summary>
    /// The platform picks the cabinet: Google has the drawer, Unknown the shelf.
    /// </summary>
    [Theory]
    [InlineData("Unknown", "Shelf")]
    [InlineData("Google", "Drawer")]
    public void Late_answers_show_by_themselves_but_not_in_the_kitchen_and_huge_ones_stay_in_their_frames(
        string platform,
        string cabinet
    )
    {
        // Every request gets this picture, the backend's too, so no usable block arrives until
        // Answer publishes one.
        var picture = PictureFiles.Png(8, 8);
        var configuration = $$"""
            {
              "buildInformationData": { "platform": "{{platform}}" },
              "baseInformationData": { "killOutgoingTraffic": false }
            }
            """;
        using var play = new Playthrough(
            new()
            {
                Configuration = configuration,
                Network = new ScriptedNetwork(asked => asked.Answer(picture)),
            }
        );
        play.Child.WaitFor("TitleScreen/Start", 60);
        Assert.Null(
            play.Child.TryFind("Poster")
                ?? play.Child.TryFind("NewsTile")
                ?? play.Child.TryFind("Shelf")
        );
        Assert.False(
            play.World.Settings.Has(LinkPopOut.HasShownKey) || play.CanTouch("Drawer/Handle")
        );

        // The title has asked for both already, so they come by themselves.
        Answer(games: 1, "Soup");
        play.Child.WaitUntil(() => play.Child.TryFind("NewsTile") != null, "the tile", 60);
        // The tile has only just been found, so it must still be small: at most half its size.
        Assert.InRange(play.Find("Growing").Transform.LocalScale.X, 0, 0.5f);
        play.WaitForTile();
        play.WaitForIcons(1);

        play.OpenRestaurant();
        // 500 icons, and 5 x 1000 = 5,000 characters for the bubble and the first icon's label.
        Answer(games: 500, string.Concat(Enumerable.Repeat("Soup ", 1000)));
        // Counts under the persistent roots, as the icons are made while the kitchen is open and
        // none of them is drawn.
        play.Child.WaitUntil(
            () =>
                play.World.Scenes.Persistent.Roots.Sum(root =>
                    root.GetAllInChildren<CP3PanelIcon>(true).Count
                ) == 500,
            "the icons",
            60
        );
        play.Child.Wait(3);
        Assert.Equal(0, play.ServerPicturesShown());
        Assert.False(play.CanTouch("Drawer/Handle"));

        play.Child.TapOnceThere("Exit");
        play.Child.Tap("Exit");
        play.WaitForTile();
        // Out and in again at once, with no time for an animation, to show that the icons still
        // end up in their frame.
        TavCrossPromotion3.Instance.AnimateOutInstantly();
        TavCrossPromotion3.Instance.AnimateInInstantly();
        play.Tick(3);
        var frame = play.Find(cabinet).Get<RectTransform>()!;
        Assert.Equal(500, play.GameIcons().Count(icon => frame.Contains(icon.Transform.Position)));
        Assert.InRange(frame.Size.Y, 0, 800);
        var bubble = play.Find("Bubble").Get<RectTransform>()!;
        var writing = play.Find("Bubble/Paragraph").Get<Text>();
        var text = play.World.Picture.Quads.Single(quad => quad.Owner == writing);
        // For an upright rectangle two opposite corners are enough: if both lie in the bubble, all
        // the text does.
        Assert.True(bubble.Contains(text.LowerLeft) && bubble.Contains(text.UpperRight));
    }

    [Fact]
    public void The_poster_comes_once_and_holds_start_button_and_Escape_until_it_may_close()
    {
        using var server = new SampleBackend();
        using var data = new TemporaryFolder();
        using var play = new Playthrough(
            server.GameOptions(data) with
            {
                Configuration = server.ConfigurationWithPoster,
            }
        );
        play.Child.WaitFor("Poster/Window", 60);
        play.Child.Wait(0.6);
        play.Child.Tap("Poster/Window");
        play.PassGate();
        Assert.Equal("/games/plazo", Assert.Single(play.OpenedAddresses).AbsolutePath);
        // Too early: Escape may neither close the poster nor end the game, and there is no close
        // button to touch yet.
        play.Child.Press(Key.Escape);
        play.Child.Wait(0.6);
        Assert.False(play.World.IsQuitRequested);
        Assert.False(play.CanTouch("Window/Close"));

        play.Child.WaitFor("Window/Play", 5);
        play.Child.Wait(0.5);
        Assert.False(play.CanTouch("TitleScreen/Start"));
        play.Picture("poster", WindowSize.Narrow, WindowSize.Tall);
        play.Child.Tap("Window/Play");
        play.FailGate();
        // The play button closes the poster even when the gate after it fails, and no second
        // address opens.
        play.Child.WaitUntil(() => play.Child.TryFind("Poster") == null, "the poster to go", 1);
        Assert.Single(play.OpenedAddresses);

        // The restart keeps what the first start saved, so the poster counts as shown.
        play.Restart();
        play.Child.WaitFor("TitleScreen/Start", 60);
        Assert.Null(play.Child.TryFind("Poster"));
    }

    /// <summary>
    /// Each case names what covers the title: the popup for the failed connection, or the first
    /// step of the consent.
    /// </summary>
    [Theory]
    [InlineData("down", "Popup/Card/Buttons/Left")]
    [InlineData("china", "FirstStep/Buttons/Right")]
    public void Nothing_opens_behind_a_popup_or_the_consent(string serverCase, string answer)
    {
        using var server = new SampleBackend(serverCase);
        using var play = new Playthrough(
            server.GameOptions() with
            {
                Configuration = server.ConfigurationWithPoster,
            }
        );
        play.Child.WaitFor(answer, 60);
        play.Child.WaitFor("TitleScreen", 60);
        // Ten seconds give whatever might wrongly open behind the cover time to do so.
        play.Child.Wait(10);
        play.Picture($"covered-{serverCase}");
        Assert.Null(
            play.Child.TryFind("Poster")
                ?? play.Child.TryFind("NewsTile")
                ?? play.Child.TryFind("ForParents")
        );
        Assert.Equal(0, play.ServerPicturesShown());

        // Only the answer lets the poster and the parents' button appear, and each must then come
        // within 2.
        play.Child.Tap(answer);
        play.Child.WaitFor("Poster/Window", 2);
        play.Child.WaitFor("ForParents", 2);
    }

    /// <summary>Hands both modules a block, as if the backend had answered.</summary>
    private static void Answer(int games, string words)
    {
        // The anonymous types' property names become the JSON keys, so renaming iconDatas or any
        // other here changes the block. Only id 0 carries the words, as its label.
        var iconDatas = Enumerable
            .Range(0, games)
            .Select(id => new
            {
                appBundleId = $"game{id}",
                iconDownloadUrl = "http://127.0.0.1/icon.png",
                featureType = (string?)null,
                featureLabelText = id == 0 ? words : null,
            });
        var page = new { iconUrl = "http://127.0.0.1/tile.png", speechBubbleText = words };
        // The icon limit is set to the number of games, so none is cut off.
        TavBaseEventAggregator
            .GetEvent<OnCP3ReceiveDataEvent>()
            .Publish(
                JsonSerializer.Serialize(
                    new { panelConfigData = new { numberOfIconsToShow = games }, iconDatas }
                )
            );
        TavBaseEventAggregator
            .GetEvent<OnMyCenterDataReceivedEvent>()
            .Publish(
                JsonSerializer.Serialize(
                    new { newsPageData = new { newsPageList = new[] { page } } }
                )
            );
    }
}
