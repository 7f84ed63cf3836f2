using System.Diagnostics.CodeAnalysis;

namespace Saucepan.Engine.Web;

/// <summary>The only addresses that are fetched or handed to the browser: absolute http and https ones.</summary>
public static class WebAddress
{
    /// <summary>Of the pages that come with the game. The page viewer answers it; network and browser never get it.</summary>
    public const string ShippedHost = "saucepan.invalid";

    public static bool TryParse(string? text, [NotNullWhen(true)] out Uri? address) =>
        Uri.TryCreate(text, UriKind.Absolute, out address) && IsAllowed(address);

    /// <summary>Being absolute is not enough: on Linux "/path" parses as an absolute file address.</summary>
    public static bool IsAllowed(Uri address) => IsWeb(address) && address.Host != ShippedHost;

    public static bool IsShipped(Uri address) => IsWeb(address) && address.Host == ShippedHost;

    internal static bool IsWeb(Uri address) => address.Scheme is "http" or "https";
}
