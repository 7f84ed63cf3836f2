/*
 * Checks how web requests queue, restart, log and build their URLs and bodies. Get starts a
 * request at once on the scripted network and collects its result in reports; the test then
 * answers, fails or starves the connection and lets game time pass. The helpers for URLs and JSON
 * are called directly and need no network.
 */
using System.Text.Json;
using Saucepan.Engine.Hosting;
using Tav.WebRequest;

namespace Saucepan.Framework.Tests.Backend;

public sealed class WebRequestTests : IDisposable
{
    private const string Host = "http://pan.invalid/";

    private readonly ScriptedNetwork network = new();
    private readonly List<TavWebRequestResponseData> reports = [];
    private readonly FrameworkGame game;

    public WebRequestTests() => game = new(options: new() { Network = network });

    /// <summary>
    /// Segments[0] is the leading slash, so Segments[1] is the request's name. Names of one letter
    /// make the joined text show the order of sending.
    /// </summary>
    private string Sent => string.Concat(network.Connections.Select(c => c.Address.Segments[1]));

    public void Dispose() => game.Dispose();

    [Fact]
    public void Six_run_at_once_and_a_freed_slot_goes_to_the_one_that_waited_longest()
    {
        var requests = "abcdefghij".Select(name => Get($"{name}")).ToList();
        Assert.Equal("abcdef", Sent);

        // Request h is stopped while it waits and must never be sent. Stopping a frees a slot,
        // which goes to g, and starting a again puts it at the end of the queue, behind i and j.
        requests[7].StopRequest();
        requests[0].StopRequest();
        requests[0].StartRequest();
        Assert.Equal("abcdefg", Sent);
        Assert.True(network.Connections[0].IsClosed);

        // One that has waited tells its caller first, and that handler fails.
        requests[6].OnRequestDone += _ => throw new InvalidOperationException("burnt");
        // Connection 0 belongs to the stopped run of a, so its answer must not be reported.
        network.Connections[0].Answer("too late");
        network.Connections[1].Answer("gone", 404);
        network.Connections[6].Answer("fine");
        game.Tick();
        // Two slots came free, from b and g, and went to i and j, while a still waits. The handler
        // that threw did not keep its slot from being passed on, and its exception shows up as the
        // one fault.
        Assert.Equal("abcdefgij", Sent);
        Assert.Equal(
            [("b", true, 404L, "gone"), ("g", false, 200L, "fine")],
            reports.Select(r => (r.CustomData, r.HasError, r.ResponseCode, r.TextData))
        );
        Assert.Single(game.TakeFaults());
    }

    /// <summary>
    /// The waits add up: 8, then 8 + 12 = 20, then 20 + 16 = 36 seconds. That makes three
    /// connections, and the restart event carries the number of sends so far.
    /// </summary>
    [Fact]
    public void A_stalled_request_is_sent_again_after_8_and_12_seconds_and_given_up_after_16_more()
    {
        var told = new List<(string, double)>();
        var request = Get("a");
        request.OnRequestWillRestart += sends =>
            told.Add(($"restart {sends}", game.World.Clock.Seconds));
        request.OnRequestDone += _ => told.Add(("done", game.World.Clock.Seconds));
        game.RunFor(60);

        Assert.Equal([("restart 1", 8), ("restart 2", 20), ("done", 36)], told);
        // Giving up is told by HasError alone; the message stays empty.
        Assert.Equal((true, ""), (reports[0].HasError, reports[0].ErrorMessage));
        Assert.Equal([true, true, true], network.Connections.Select(c => c.IsClosed));
    }

    [Fact]
    public void One_byte_now_and_then_keeps_even_a_large_transfer_going()
    {
        Get("a");
        network.Connections[0].Send(new byte[4_000_000]);
        // Seven seconds is just below the first limit of eight. The 20 rounds last 140 seconds, so
        // a limit on the whole transfer would show as a second connection or a report.
        for (var i = 0; i < 20; i++)
        {
            game.RunFor(7);
            network.Connections[0].Send([1]);
        }
        Assert.Single(network.Connections);
        Assert.Empty(reports);
    }

    [Fact]
    public void The_log_gets_an_answer_s_text_but_of_a_picture_only_its_size()
    {
        Get("a");
        Get("b");
        network.Connections[0].Answer("soup");
        network.Connections[1].Answer(PictureFiles.Png(8, 8));
        game.Tick();
        var answers = game.Lines.FindAll(line => line.Contains("Response Data"));
        Assert.EndsWith("Response Data: soup", answers[0]);
        Assert.Matches(@"Response Data: \d+ bytes$", answers[1]);
    }

    /// <summary>
    /// A body of one space is still sent with its length of 1; only the type that was asked for
    /// gives way to the form type.
    /// </summary>
    [Theory]
    [InlineData("{}", "application/json")]
    [InlineData(" ", "application/x-www-form-urlencoded")]
    public void A_post_has_its_content_type_unless_its_body_is_blank(string body, string type)
    {
        var request = new TavWebRequest(
            new TavWebRequest.PostRequestConfiguration(Host, body, "application/json")
            {
                AutoStart = false,
            }
        );
        Assert.Empty(network.Connections);
        request.StartRequest();
        var sent = network.Connections[0].Request;
        Assert.Equal(
            ("POST", type, body.Length),
            (sent.Method, sent.ContentType, sent.Body!.Length)
        );
    }

    /// <summary>
    /// A parameter that the URL already has is replaced and moves to the front, as r=us does.
    /// Escaped &amp; and = stay escaped, or they would split a value in two; the fragment stays
    /// last, and a path without a host works too.
    /// </summary>
    [Theory]
    [InlineData(Host + "p?a=1,2;3&r=us#top", Host + "p?r=gb&a=1%2C2%3B3#top")]
    [InlineData(
        Host + "?name=salt%26pepper&sum=1%3D1",
        Host + "?r=gb&name=salt%26pepper&sum=1%3D1"
    )]
    [InlineData(Host + "?q=1%2C2&b=x+y", Host + "?r=gb&q=1,2&b=x%20y")]
    [InlineData("/path?a=1", "/path?r=gb&a=1")]
    public void An_added_parameter_comes_first_and_the_others_stay_whole(
        string url,
        string expected
    ) =>
        Assert.Equal(
            expected,
            TavWebRequestUtils.AddParametersToUrl(
                url,
                new Dictionary<string, string> { ["r"] = "gb" }
            )
        );

    [Fact]
    public void Quotes_and_line_breaks_leave_a_dictionary_s_json_whole()
    {
        // Holds quotes, a backslash and a line break, and serves as key and value, so both have to
        // be escaped for the parser to find it. A null value is written as an empty text and a
        // number without quotes.
        const string text = "say \"hi\"\\\n";
        var json = TavWebRequestUtils.DictionaryToJSONString(
            new Dictionary<string, object?>
            {
                [text] = text,
                ["none"] = null,
                ["half"] = 0.5,
            }
        );
        Assert.Equal(text, JsonDocument.Parse(json).RootElement.GetProperty(text).GetString());
        Assert.EndsWith(""","none":"","half":0.5}""", json);
    }

    private TavWebRequest Get(string name)
    {
        var request = new TavWebRequest(
            new TavWebRequest.GetRequestConfiguration(Host + name) { CustomData = name }
        );
        // The request is already on its way here, but results come with a later tick, so the
        // handler misses nothing.
        request.OnRequestDone += reports.Add;
        return request;
    }
}
