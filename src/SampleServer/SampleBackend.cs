using System.Collections.Concurrent;
using System.Text;
using System.Text.Json.Nodes;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.StaticFiles;
using Tav.Base.Data;

namespace Saucepan.SampleServer;

/// <summary>
/// A backend for trying things out, with both regions and all three tiers. "/" gives Files/answer.json, and other paths
/// what lies in Files/www. In texts, {{US}} or {{CN.Staging}} become that site's address, and {{tier}} the tier asked.
/// </summary>
public sealed class SampleBackend : IDisposable
{
    private static readonly TimeSpan FarRegionDelay = TimeSpan.FromSeconds(0.3);
    private static readonly FileExtensionContentTypeProvider ContentTypes = new();

    private readonly SampleCase sampleCase;
    private readonly Site[] sites = [.. Site.All];
    private readonly ConcurrentDictionary<Region, bool> isDown = [];
    private readonly ConcurrentDictionary<string, RequestDelegate> routes = [];
    private readonly LoopbackServer server;

    public SampleBackend(string caseName = "us")
    {
        sampleCase =
            SampleCase.Find(caseName)
            ?? throw new ArgumentException($"There is no case {caseName}");
        SetDown(sampleCase.IsDown, Region.CN, Region.US);
        Privacy = new(this, sampleCase.RefusedErasures);
        Route("/", Answer);
        Route("/reports", TakeReport);
        server = new(sites.Length, Handle);
    }

    public PrivacyRoutes Privacy { get; }

    /// <summary>Raised on one of the server's threads.</summary>
    public event Action<SeenRequest>? Requested;

    /// <summary>All so far, also those that found their region down.</summary>
    public ConcurrentQueue<SeenRequest> Requests { get; } = [];

    /// <summary>The diagnostics reports so far: the texts of their fields and files, by name.</summary>
    public ConcurrentQueue<Dictionary<string, string>> Reports { get; } = [];

    /// <summary>The settings that point a game at this server, as --config takes them.</summary>
    public string Configuration => FillIn(SampleFiles.ReadJson("config.json", sampleCase));

    /// <summary>The same with the sibling app's addresses. Its poster then covers the first title until it is closed.</summary>
    public string ConfigurationWithPoster =>
        FillIn(JsonOverlay.Apply(Configuration, SampleFiles.ReadText("poster.json")));

    /// <summary>Without a slash at its end.</summary>
    public string AddressOf(Region region, Tier tier = Tier.Production) =>
        $"http://127.0.0.1:{server.Ports[Array.IndexOf(sites, new(region, tier))]}";

    /// <summary>A region that is down hangs up on every request.</summary>
    public void SetDown(bool down, params Region[] regions)
    {
        foreach (var region in regions)
            isDown[region] = down;
    }

    /// <summary>Answers a path by code on all sites, in place of whatever answered it before.</summary>
    public void Route(string path, RequestDelegate answer) => routes[path] = answer;

    public void Dispose() => server.Dispose();

    private Site SiteOf(HttpContext context) =>
        sites[Array.IndexOf(server.Ports, context.Connection.LocalPort)];

    private async Task Handle(HttpContext context)
    {
        var (site, request) = (SiteOf(context), context.Request);
        var seen = new SeenRequest(site, request.Method, request.Path + request.QueryString);
        Requests.Enqueue(seen);
        Requested?.Invoke(seen);
        if (isDown[site.Region])
        {
            context.Abort();
            return;
        }
        await Task.Delay(sampleCase.Delay, context.RequestAborted);
        await routes.GetValueOrDefault(request.Path.Value ?? "", ServeFile)(context);
    }

    private async Task Answer(HttpContext context)
    {
        var site = SiteOf(context);
        if (site.Region != sampleCase.NearRegion)
            await Task.Delay(FarRegionDelay, context.RequestAborted);
        var text = FillIn(SampleFiles.ReadJson("answer.json", sampleCase), site.Tier);
        var answer = JsonNode.Parse(text)!;
        // A tester's forced region counts in place of where the request comes from.
        if (context.Request.Query["forcedregion"] is [{ } country])
        {
            answer["gameData"]!["countryCode"] = country.ToUpperInvariant();
            answer["gameData"]!["region"] = country == "cn" ? "China" : "Global";
        }
        context.Response.ContentType = "application/json";
        await context.Response.WriteAsync(answer.ToJsonString());
    }

    private async Task TakeReport(HttpContext context)
    {
        if (!context.Request.HasFormContentType)
        {
            context.Response.StatusCode = StatusCodes.Status400BadRequest;
            return;
        }
        var form = await context.Request.ReadFormAsync();
        var report = form.ToDictionary(field => field.Key, field => field.Value.ToString());
        foreach (var file in form.Files)
        {
            using var reader = new StreamReader(file.OpenReadStream());
            report[file.Name] = await reader.ReadToEndAsync();
        }
        Reports.Enqueue(report);
    }

    private async Task ServeFile(HttpContext context)
    {
        var path = "www" + context.Request.Path.Value;
        if (!Path.HasExtension(path))
            path += "/index.html";
        if (
            (SampleFiles.Read(path) ?? SamplePictures.Paint(path)) is not { } bytes
            || !ContentTypes.TryGetContentType(path, out var type)
        )
        {
            context.Response.StatusCode = StatusCodes.Status404NotFound;
            return;
        }
        if (type.StartsWith("text/", StringComparison.Ordinal))
            bytes = Encoding.UTF8.GetBytes(
                FillIn(Encoding.UTF8.GetString(bytes), SiteOf(context).Tier)
            );
        context.Response.ContentType = type;
        await context.Response.Body.WriteAsync(bytes);
    }

    private string FillIn(string text, Tier tier = Tier.Production)
    {
        foreach (var site in sites)
            text = text.Replace("{{" + site.Name + "}}", AddressOf(site.Region, site.Tier));
        return text.Replace("{{tier}}", tier.ToString());
    }
}
