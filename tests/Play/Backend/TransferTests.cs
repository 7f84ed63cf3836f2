/*
 * Checks the real HTTP network against a sample server: refused addresses, redirects, forms,
 * progress and hanging up. A test lays its handler on a path with Route, then Fetch starts a
 * transfer in the host's world and runs the host until it is done. xUnit builds the class anew for
 * each case, so routes and counted requests do not carry over.
 */
using Microsoft.AspNetCore.Http;
using Saucepan.Engine.Hosting;
using Saucepan.Engine.Web;
using Saucepan.SampleServer;

namespace Saucepan.Play.Backend;

/// <summary>The real network, against the sample server.</summary>
public sealed class TransferTests : IDisposable
{
    private readonly SampleBackend server = new();
    private readonly GameHost host = new(new() { Network = new HttpNetwork() });

    private string Root => server.AddressOf(Region.US);

    /// <summary>
    /// The host goes first, so that its connections end while the server is still running.
    /// </summary>
    public void Dispose()
    {
        host.Dispose();
        server.Dispose();
    }

    [Theory]
    [InlineData("cut off", "", 1)]
    [InlineData("endless", "over 8 MB", 1)]
    [InlineData("status 503", "503", 1)]
    [InlineData("redirected to a file", "scheme file", 1)]
    [InlineData("redirected to nonsense", "", 1)]
    [InlineData("redirected in a circle", "More than 5 redirects", 6)]
    public void A_bad_answer_is_an_error(string answer, string error, int requests)
    {
        server.Route("/", BadAnswers.Named(answer));
        Assert.Contains(error, Fetch(new(Root)).Error);
        // The circle takes the first request and five followed redirects, which makes 6. In the
        // other cases one request must be enough: no second try, and no request for the redirect's
        // target.
        Assert.Equal(requests, server.Requests.Count);
    }

    [Theory]
    [InlineData("/etc/hostname")]
    [InlineData("file:///etc/hostname")]
    [InlineData("javascript:alert(1)")]
    [InlineData("--help")]
    [InlineData("")]
    public void Only_web_addresses_are_fetched_or_opened(string address)
    {
        Assert.Contains("no http", Fetch(new(address)).Error);

        var opened = new List<Uri>();
        var opener = new Opener(opened.Add);
        Assert.False(opener.Open(address));
        // The one good address proves that the opener does pass addresses on, so a list with just
        // this entry shows that the refused one never got through.
        Assert.True(opener.Open(Root));
        Assert.Equal([new Uri(Root)], opened);
    }

    [Fact]
    public void A_redirect_is_followed_without_cookies_and_keeps_credentials_from_other_hosts()
    {
        // The other region has an address of its own, so this redirect leads to a different host.
        var target = server.AddressOf(Region.CN) + "/there";
        server.Route(
            "/here",
            context =>
            {
                context.Response.Headers.SetCookie = "visitor=7";
                return BadAnswers.Redirect(target)(context);
            }
        );
        server.Route(
            "/there",
            context =>
            {
                var sent = context.Request.Headers;
                return context.Response.WriteAsync(
                    $"{sent.UserAgent}|{sent.Cookie}|{sent.Authorization}"
                );
            }
        );

        var state = Fetch(
            new(Root + "/here")
            {
                Headers = [new("User-Agent", "Pan"), new("Authorization", "key")],
            }
        );
        // The page echoes agent, cookie and authorization. "Pan||" means that the plain header
        // came along while the cookie set on the way and the key did not. The address is the one
        // where the transfer ended up.
        Assert.Equal(("Pan||", new Uri(target)), (state.ReadText(), state.Address));
    }

    [Fact]
    public void A_form_arrives_whole_and_counts_as_progress()
    {
        server.Route(
            "/report",
            async context =>
            {
                var form = await context.Request.ReadFormAsync();
                var file = form.Files[0];
                await context.Response.WriteAsync($"{form["id"]} {file.FileName} {file.Length}");
            }
        );
        // Umlauts in the field test the encoding, and the size of the file tests that nothing is
        // cut off.
        var state = Fetch(
            new(Root + "/report", "POST")
            {
                Form = [new("id", "Grüße"), new("log", new byte[100_000], "logs.txt")],
            }
        );
        Assert.Equal("Grüße logs.txt 100000", state.ReadText());
        // The file alone is 100,000 bytes, while the body also holds the other field and the
        // separators, so the exact total is left open.
        Assert.InRange(state.BytesSent, 100_000, state.BytesToSend);
    }

    [Theory]
    [InlineData("transfer")]
    [InlineData("world")]
    public void Progress_shows_a_single_byte_and_the_connection_ends_with_its(string owner)
    {
        var hungUp = new TaskCompletionSource();
        server.Route(
            "/",
            async context =>
            {
                context.RequestAborted.Register(hungUp.SetResult);
                await context.Response.WriteAsync("x");
                // Holds the answer open after one byte, so the transfer cannot finish by itself
                // and the progress of 1 belongs to a running one.
                await hungUp.Task;
            }
        );
        var transfer = host.World.Transfers.Start(new(Root));
        host.RunUntil(() => transfer.State.Progress == 1, "the first byte");

        (owner == "world" ? (IDisposable)host.World : transfer).Dispose();
        // The host is not run while this waits, so disposing the transfer or its world must cut
        // the connection without another tick.
        Assert.True(hungUp.Task.Wait(TimeSpan.FromSeconds(30)));
    }

    [Fact]
    public void The_sample_server_has_the_page_that_its_answer_names()
    {
        Assert.Contains(Root + "/store.html", Fetch(new(Root)).ReadText());
        Assert.Equal("text/html", Fetch(new(Root + "/store.html")).Headers["content-type"]);
        // %2E%2E spells the two dots of a parent folder. Such a path must not lead to the server's
        // configuration.
        Assert.Equal(404, Fetch(new(Root + "/%2E%2E/config.json")).Status);
    }

    /// <summary>
    /// A transfer moves on while the host runs, so it must not be done right after its start. This
    /// holds for refused addresses too: they also report their error through the state, later.
    /// </summary>
    private TransferState Fetch(TransferRequest request)
    {
        var transfer = host.World.Transfers.Start(request);
        Assert.False(transfer.State.IsDone);
        host.RunUntil(() => transfer.State.IsDone, "the transfer");
        return transfer.State;
    }
}
