using System.Net;

namespace Saucepan.Engine.Web;

/// <summary>The real network. Its client is made by the first transfer, off the main thread.</summary>
public sealed class HttpNetwork : INetwork
{
    private readonly Lazy<HttpClient> client = new(MakeClient);

    public bool TakesRealTime => true;

    public IConnection Open(Uri address, TransferRequest request) =>
        new HttpConnection(client, address, request);

    private static HttpClient MakeClient() =>
        new(
            new SocketsHttpHandler
            {
                // HttpConnection follows redirects itself, to check each address.
                AllowAutoRedirect = false,
                UseCookies = false,
                Proxy = new SystemProxy(),
                // A connection ends with its transfer: none is kept open, and none is read to its end.
                PooledConnectionLifetime = TimeSpan.Zero,
                MaxResponseDrainSize = 0,
            }
        )
        {
            // Callers count their patience in game time.
            Timeout = Timeout.InfiniteTimeSpan,
        };

    /// <summary>The computer's proxy, except for loopback: a proxy can't reach that for us.</summary>
    private sealed class SystemProxy : IWebProxy
    {
        public ICredentials? Credentials { get; set; } = HttpClient.DefaultProxy.Credentials;

        public Uri? GetProxy(Uri destination) => HttpClient.DefaultProxy.GetProxy(destination);

        public bool IsBypassed(Uri host) =>
            host.IsLoopback || HttpClient.DefaultProxy.IsBypassed(host);
    }
}
