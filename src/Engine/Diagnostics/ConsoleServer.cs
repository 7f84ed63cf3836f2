using System.Net;
using System.Text;
using System.Text.RegularExpressions;
using Saucepan.Engine.Ticks;

namespace Saucepan.Engine.Diagnostics;

/// <summary>
/// Tells developers about the running game in their browser. Only this very machine can ask; answers are made between
/// two ticks.
/// </summary>
public sealed class ConsoleServer : IDisposable
{
    private readonly HttpListener listener = new();
    private readonly List<(Regex Path, string ContentType, Func<string> Answer)> routes = [];
    private readonly World world;

    public ConsoleServer(World world, int port)
    {
        this.world = world;
        Address = $"http://127.0.0.1:{port}/";
        listener.Prefixes.Add(Address);
    }

    public string Address { get; }

    /// <param name="path">The request paths to answer, as a regular expression.</param>
    public ConsoleServer Route(string path, string contentType, Func<string> answer)
    {
        routes.Add((new(path), contentType, answer));
        return this;
    }

    /// <summary>A port that is taken, by a second game perhaps, is no reason to stop playing.</summary>
    public void Start()
    {
        try
        {
            listener.Start();
            _ = Listen();
            Log.Info($"Console: {Address}");
        }
        catch (HttpListenerException fault)
        {
            Log.Warning($"Console: {Address} can't be used: {fault.Message}");
        }
    }

    public void Dispose() => listener.Close();

    private async Task Listen()
    {
        try
        {
            while (listener.IsListening)
            {
                var request = await listener.GetContextAsync().ConfigureAwait(false);
                world.Queue.Post(() => Answer(request));
            }
        }
        catch (Exception end) when (end is HttpListenerException or ObjectDisposedException)
        {
            // The game is over.
        }
    }

    private void Answer(HttpListenerContext context)
    {
        var response = context.Response;
        var path = context.Request.Url!.AbsolutePath;
        var route = routes.Find(known => known.Path.IsMatch(path));
        if (route.Answer == null)
        {
            response.StatusCode = (int)HttpStatusCode.NotFound;
            response.Close();
            return;
        }
        response.ContentType = route.ContentType;
        response.Close(Encoding.UTF8.GetBytes(route.Answer()), willBlock: false);
    }
}
