using Saucepan.Engine.Hosting;
using Saucepan.Engine.Pointing;
using Saucepan.Engine.Ui;
using Saucepan.Play.Backend;
using Saucepan.SampleServer;
using Tav.Base.WebView;
using Tav.Base.WebView.Core;
using static Saucepan.Framework.Tests.PictureFiles;

namespace Saucepan.Play.Pages;

public sealed class WebViewTests
{
    private const string Site = "https://site.invalid";
    private const string ErrorTitle = "This page can’t be shown";

    [Fact]
    public void Messages_keep_their_spelling_and_only_the_exact_ones_steer_the_view()
    {
        using var play = Start(
            Serving(
                """
                <p><a href="saucepan://hideNavigationButtons">hide</a>
                <p><a href="saucepan://showNavigationButtons">show</a>
                <p><a href=" saucepan://home ">home</a>
                <p><a href="saucepan://home?TileID=a%20b&Url=http://x/?y=1">not home</a>
                """
            )
        );
        var heard = new List<string>();
        TavBaseWebView.OnWebViewOpened += url => heard.Add("opened " + url);
        TavBaseWebView.OnWebViewPageStarted += _ => heard.Add("started");
        TavBaseWebView.OnWebViewPageLoaded += _ => heard.Add("loaded");
        TavBaseWebView.OnWebViewClosed += url => heard.Add("closed " + url);
        TavBaseWebView.OnWebViewMessageReceived += (_, path, args) =>
            heard.Add(path + string.Concat(args));

        Assert.True(
            TavBaseWebView.OpenCustomizedWebView(
                Site,
                new() { DynamicToolbarNavigationButtons = true }
            )
        );
        Assert.False(TavBaseWebView.OpenWebView(Site + "/other"));
        play.WaitForPage();
        play.TapLink("hide");
        Assert.Null(play.Child.TryFind("Back"));
        play.TapLink("show");
        Assert.NotNull(play.Child.TryFind("Back"));
        play.TapLink("TileID");
        play.TapLink("home");
        Assert.Equal(
            [
                "opened " + Site,
                "started",
                "loaded",
                "hideNavigationButtons",
                "showNavigationButtons",
                "home[TileID, a b][Url, http://x/?y=1]",
                "closed " + Site,
                "home",
            ],
            heard
        );

        TavBaseWebView.OpenWebView(Site);
        play.WaitForPage();
        play.TapLink("hide");
        Assert.NotNull(play.Child.TryFind("Back"));
    }

    [Fact]
    public void A_drag_taps_no_link_and_a_new_window_size_sets_the_page_anew()
    {
        var words = string.Concat(Enumerable.Repeat("soup and bread ", 900));
        var network = Serving($"<a href='/next'>{words}</a>");
        using var play = Start(network);
        TavBaseWebView.OpenWebView(Site);
        play.WaitForPage();
        var content = play.Find("Page/Content").Get<RectTransform>()!;
        play.Child.Drag(new Vector2(300, 200), new(300, 500));
        Assert.InRange(content.AnchoredPosition.Y, 250, 500);
        Assert.Single(network.Connections);

        var height = content.Size.Y;
        play.Resize(new(600, 900));
        Assert.True(content.Size.Y > height * 1.2f);
        var strips = play
            .World.Picture.Quads.Where(quad =>
                quad.Owner == content.Get<Graphic>() && quad.Texture != null
            )
            .ToList();
        Assert.InRange(strips.Count, 3, 5);
        Assert.All(strips, strip => Assert.InRange(strip.Texture!.Width, 600, 601));
    }

    [Fact]
    public void A_page_that_comes_too_late_is_dropped_and_the_spinner_follows_the_load()
    {
        var network = new ScriptedNetwork();
        using var play = Start(network);
        TavBaseWebView.OpenWebView(Site);
        var spinner = play.Find("WebView").Get<TavBaseWebViewSpinner>()!;
        var captions = new HashSet<string>();
        for (var i = 0; i < 5; i++)
        {
            play.Child.Wait(0.35);
            captions.Add(spinner.Caption.Content);
            play.Picture($"loading-{i}");
        }
        Assert.Equal(4, captions.Count);
        play.World.Pause(true);
        Assert.False(spinner.IsShowing);
        play.World.Pause(false);
        Assert.True(spinner.IsShowing);
        network.Connections[0].Answer("<p><a href='/slow'>slow</a><p><a href='/quick'>quick</a>");
        play.WaitForPage();
        Assert.False(spinner.IsShowing);

        play.TapLink("/slow");
        play.TapLink("/quick");
        Assert.True(network.Connections[1].IsClosed);
        network.Connections[2].Answer("<p>quick");
        network.Connections[1].Answer("<p>slow");
        Assert.Equal("quick\n", play.WaitForPage().Text);

        play.Child.Press(Key.Escape);
        Assert.Equal(Site, play.Viewer()!.Url);
        play.TapDone();
        Assert.Null(play.Viewer());
        Assert.All(network.Connections, connection => Assert.True(connection.IsClosed));
    }

    [Fact]
    public void Only_the_games_own_scripts_run_and_what_they_change_shows()
    {
        using var play = Start(
            Serving("<body onload='for(;;);'><script>for(;;);</script><p id=dish>soup")
        );
        var results = new List<(string, string)>();
        TavBaseWebView.OpenWebView(Site);
        TavBaseWebView.AddJavaScript("var dish = document.getElementById('dish'); 7", Keep);
        TavBaseWebView.EvaluateJavaScript("dish.textContent += ' and bread'", Keep);
        TavBaseWebView.EvaluateJavaScript("throw 'burnt'", Keep);
        play.Child.WaitUntil(() => results.Count == 3, "the scripts");
        Assert.Equal([("", "0"), ("soup and bread", "0"), ("burnt", "-1")], results);
        Assert.Equal("soup and bread\n", play.WaitForPage().Text);

        void Keep(TavBaseWebViewJavaScriptPayload payload) =>
            results.Add((payload.Data, payload.ResultCode));
    }

    [Fact]
    public void Cookies_and_cached_pictures_last_until_an_opening_clears_them()
    {
        using var server = new SampleBackend();
        server.Route(
            "/visit",
            context =>
            {
                context.Response.Headers.SetCookie = "seen=yes";
                context.Response.ContentType = "text/html";
                var asked = context.Request.Headers;
                return context
                    .Response.Body.WriteAsync(
                        System.Text.Encoding.UTF8.GetBytes(
                            $"<title>{asked.Cookie}</title><p>{asked.UserAgent}<img src=dot.png>"
                        )
                    )
                    .AsTask();
            }
        );
        server.Route("/dot.png", context => context.Response.Body.WriteAsync(Png(4, 4)).AsTask());
        using var play = new SingleScene(
            "Samples/WebView",
            new() { Network = server.GameOptions().Network, Version = "1.2.3" }
        );
        (TavBaseWebViewConfig Config, string Cookie, int Fetches)[] visits =
        [
            (new(), "", 1),
            (new() { ClearCookiesAfterShow = true }, "seen=yes", 1),
            (new() { CleanCacheAfterShow = true }, "", 1),
            (new() { ClearCookiesBeforeShow = true }, "", 2),
            (new() { CleanCacheBeforeShow = true }, "seen=yes", 3),
        ];
        foreach (var (config, cookie, fetches) in visits)
        {
            TavBaseWebView.OpenCustomizedWebView(server.AddressOf(Region.US) + "/visit", config);
            var page = play.WaitForPage();
            Assert.Equal((cookie, 1), (page.Title, page.PictureCount));
            Assert.Contains("/moku-com.moku.saucepan-1.2.3", page.Text);
            Assert.Equal(fetches, server.Requests.Count(seen => seen.PathAndQuery == "/dot.png"));
            play.TapDone();
        }
    }

    [Fact]
    public void Hostile_pages_leave_the_game_ticking_and_Done_working()
    {
        Action<ScriptedConnection> answer = _ => { };
        var network = new ScriptedNetwork(connection =>
        {
            var path = connection.Address.AbsolutePath;
            if (path == "/")
                answer(connection);
            else if (path != "/silent.png")
                connection.Answer(
                    path switch
                    {
                        "/wide.png" => Png(4097, 1),
                        "/cut.png" => Png(90, 90)[..60],
                        "/junk.png" => [1, 2, 3],
                        _ => Png(8, 8),
                    }
                );
        });
        using var play = Start(network);
        var errors = 0;
        TavBaseWebView.OnWebViewErrorReceived += _ => errors++;

        Action<ScriptedConnection>[] refused =
        [
            page => page.Fail(),
            page => page.Answer("<p>gone", 404),
            page => page.Answer(Png(8, 8)),
            page => page.Answer("<p>" + new string('x', 1 << 20)),
            page => page.Answer(Times(1000, "<div>")),
            _ => { },
        ];
        foreach (var each in refused)
            Assert.Equal(ErrorTitle, Visit(each).Title);
        Assert.Equal(
            ErrorTitle,
            Visit(page => page.Answer(Times(100_000, "<div>")), limitSeconds: 0.1).Title
        );
        Assert.Equal(ErrorTitle, Visit(_ => { }, "file:///etc/passwd").Title);
        Assert.Equal(refused.Length + 2, errors);

        (string Html, int Pictures)[] shown =
        [
            (
                "<img src=wide.png><img src=cut.png><img src=junk.png><img src=silent.png><img src=good.png>",
                1
            ),
            (
                "<img src='file:///etc/passwd'><img src='data:image/png;base64,AAAA'><link rel=stylesheet href='file:///x'>",
                0
            ),
            (string.Concat(Enumerable.Range(0, 50).Select(i => $"<img src={i}.png>")), 32),
            (Times(500, "<img src=good.png>"), 32),
            ($"<style>p {{ width: calc(1px{Times(250_000, "*1")}) }}</style><p>x", 0),
            (
                $"<style>{Times(30, ":has(")}x{Times(30, ")")} {{ color: red }}</style>{Times(150, "<div>")}",
                0
            ),
            ($"<style>p {{ width: {Times(100_000, "calc(")} }}</style><p>x", 0),
            (
                $"<style>{Times(3900, "@media all {")}</style><p style='width: {Times(3900, "calc(")}'>x",
                0
            ),
            (
                "<p style='font-size: 1e30px; margin: -9e9px; padding: 99999%; line-height: 0'>x<img width=0 height=1e39>",
                0
            ),
            ("<p>" + new string('W', 20_000), 0),
        ];
        foreach (var (html, pictures) in shown)
        {
            var page = Visit(connection => connection.Answer(html));
            Assert.Equal(("", pictures), (page.Title, page.PictureCount));
        }

        Assert.InRange(
            Visit(page => page.Answer("<p>e" + Times(9000, "\u0301"))).Text.Length,
            2,
            6
        );

        string[] dead =
        [
            "file:///etc/passwd",
            "mailto:a@b.invalid",
            "javascript:for(;;);",
            "ftp://b.invalid",
            "#top",
        ];
        answer = page =>
            page.Answer(string.Concat(dead.Select(href => $"<p><a href='{href}'>link</a>")));
        TavBaseWebView.OpenWebView(Site);
        play.WaitForPage();
        foreach (var href in dead)
            play.TapLink(href);
        Assert.Equal(Site, play.Viewer()!.Url);
        Assert.Empty(play.OpenedAddresses);

        Engine.Pages.Page Visit(
            Action<ScriptedConnection> with,
            string url = Site,
            double limitSeconds = 60
        )
        {
            answer = with;
            TavBaseWebView.OpenWebView(url);
            play.Viewer()!.ReadingLimit = TimeSpan.FromSeconds(limitSeconds);
            TavBaseWebView.ReloadCurrentPage();
            var page = play.WaitForPage();
            play.TapDone();
            Assert.Null(play.Viewer());
            return page;
        }
    }

    private static SingleScene Start(ScriptedNetwork network) =>
        new("Samples/WebView", new() { Network = network });

    private static ScriptedNetwork Serving(string html) =>
        new(connection => connection.Answer(html));

    private static string Times(int count, string text) =>
        string.Concat(Enumerable.Repeat(text, count));
}
