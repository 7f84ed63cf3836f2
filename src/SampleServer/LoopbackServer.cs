using System.Net;
using Microsoft.AspNetCore.Hosting.Server;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Http.Features;
using Microsoft.AspNetCore.Server.Kestrel.Core;
using Microsoft.AspNetCore.Server.Kestrel.Transport.Sockets;
using Microsoft.Extensions.Logging.Abstractions;
using Microsoft.Extensions.Options;

namespace Saucepan.SampleServer;

/// <summary>
/// Kestrel on free loopback ports. It runs without a host, which would take other addresses from the environment and
/// catch the signals of the process that it is a guest in.
/// </summary>
internal sealed class LoopbackServer : IHttpApplication<HttpContext>, IDisposable
{
    private readonly KestrelServer kestrel;
    private readonly RequestDelegate handle;

    public LoopbackServer(int ports, RequestDelegate handle)
    {
        this.handle = handle;
        var options = new KestrelServerOptions();
        var listeners = new List<ListenOptions>();
        for (var i = 0; i < ports; i++)
            options.Listen(IPAddress.Loopback, 0, listeners.Add);
        var noLog = NullLoggerFactory.Instance;
        var sockets = new SocketTransportFactory(
            Options.Create(new SocketTransportOptions()),
            noLog
        );
        kestrel = new(Options.Create(options), sockets, noLog);
        Task.Run(() => kestrel.StartAsync(this, CancellationToken.None)).Wait();
        Ports = [.. listeners.Select(static listener => listener.IPEndPoint!.Port)];
    }

    public int[] Ports { get; }

    /// <summary>Open requests are broken off.</summary>
    public void Dispose() => Task.Run(kestrel.Dispose).Wait();

    public HttpContext CreateContext(IFeatureCollection features) =>
        new DefaultHttpContext(features);

    public Task ProcessRequestAsync(HttpContext context) => handle(context);

    public void DisposeContext(HttpContext context, Exception? exception) { }
}
