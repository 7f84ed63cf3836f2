using System.Collections.Concurrent;
using System.Net;
using System.Text;
using Microsoft.AspNetCore.Http;

namespace Saucepan.SampleServer;

/// <summary>What an opt-out talks to: two erasure requests, a personal privacy page, and the status service.</summary>
public sealed class PrivacyRoutes
{
    private const int Refused = 3;

    private readonly ConcurrentDictionary<string, bool> optedOutPlayers = [];
    private int refusalsLeft;

    internal PrivacyRoutes(SampleBackend backend, int refusedErasures)
    {
        refusalsLeft = refusedErasures;
        backend.Route("/ns/gdpr-erasure/appsflyer", context => Erase(context, isRefused: false));
        backend.Route(
            "/ns/gdpr-erasure/mixpanel",
            context => Erase(context, Interlocked.Decrement(ref refusalsLeft) >= 0)
        );
        backend.Route("/player/privacy", ShowPage);
        backend.Route("/player/privacy/stop", OptOut);
        backend.Route("/player/opt_out", TellStatus);
    }

    /// <summary>The bodies of all erasure requests so far, also of those refused.</summary>
    public ConcurrentQueue<string> Erasures { get; } = [];

    /// <summary>The query that names the asking player, and nothing else.</summary>
    private static string PlayerOf(HttpContext context) =>
        QueryString
            .Create(
                context.Request.Query.Where(pair => pair.Key is "appid" or "userid" or "deviceid")
            )
            .ToString();

    private async Task Erase(HttpContext context, bool isRefused)
    {
        if (!HttpMethods.IsPost(context.Request.Method))
        {
            context.Response.StatusCode = StatusCodes.Status405MethodNotAllowed;
            return;
        }
        using var body = new StreamReader(context.Request.Body);
        Erasures.Enqueue(await body.ReadToEndAsync());
        await context.Response.WriteAsJsonAsync(new { code = isRefused ? Refused : 0 });
    }

    private Task OptOut(HttpContext context)
    {
        optedOutPlayers[PlayerOf(context)] = true;
        return ShowPage(context);
    }

    private Task ShowPage(HttpContext context)
    {
        var player = PlayerOf(context);
        var file = optedOutPlayers.ContainsKey(player)
            ? "player/stopped.html"
            : "player/privacy.html";
        var page = Encoding.UTF8.GetString(SampleFiles.Read(file)!);
        context.Response.ContentType = "text/html; charset=utf-8";
        return context.Response.WriteAsync(
            page.Replace("{{player}}", WebUtility.HtmlEncode(player))
        );
    }

    private Task TellStatus(HttpContext context)
    {
        var optOut = optedOutPlayers.ContainsKey(PlayerOf(context));
        return context.Response.WriteAsJsonAsync(
            new
            {
                request = new { date = DateTimeOffset.UtcNow },
                status = new
                {
                    optOut,
                    analyticsEnabled = !optOut,
                    deviceStatsEnabled = !optOut,
                    limitUserTracking = optOut,
                    performanceReportingEnabled = !optOut,
                },
            }
        );
    }
}
