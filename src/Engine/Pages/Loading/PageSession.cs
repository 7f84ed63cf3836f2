using System.Net;
using Saucepan.Engine.Ticks;
using Saucepan.Engine.Web;

namespace Saucepan.Engine.Pages.Loading;

/// <summary>The cookies and the cache that all viewers of a run share. They never reach the disk.</summary>
public sealed class PageSession
{
    private const int MostCachedBytes = 32 << 20;

    private static readonly PerWorld<PageSession> current = new(() => new());

    // Pictures and style sheets only: a page is always asked for, as its server may count on the visit.
    private readonly Dictionary<Uri, ReadOnlyMemory<byte>> cache = [];
    private CookieContainer cookies = new();

    public static PageSession Current => current.Value;

    public void ClearCookies() => cookies = new();

    public void CleanCache() => cache.Clear();

    internal Transfer Fetch(Uri address, string userAgent)
    {
        List<KeyValuePair<string, string>> headers = [new("User-Agent", userAgent)];
        if (cookies.GetCookieHeader(address) is { Length: > 0 } known)
            headers.Add(new("Cookie", known));
        return World.Current.Transfers.Start(new(address.AbsoluteUri) { Headers = headers });
    }

    internal void KeepCookies(TransferState answer)
    {
        if (answer.Address == null || !answer.Headers.TryGetValue("Set-Cookie", out var header))
            return;
        try
        {
            cookies.SetCookies(answer.Address, header);
        }
        catch (CookieException)
        {
            // A malformed cookie, or one for another site, is dropped.
        }
    }

    internal bool TryGetCached(Uri address, out ReadOnlyMemory<byte> file) =>
        cache.TryGetValue(address, out file);

    internal void Cache(Uri address, TransferState answer)
    {
        if (answer.Headers.GetValueOrDefault("Cache-Control", "").Contains("no-"))
            return;
        if (cache.Values.Sum(file => file.Length) + answer.Body.Length > MostCachedBytes)
            cache.Clear();
        cache[address] = answer.Body;
    }
}
