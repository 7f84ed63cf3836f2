using Saucepan.Engine.Ui;
using Saucepan.Engine.Web;

namespace Saucepan.Engine.Pages;

/// <summary>
/// What <see cref="WebAddress.ShippedHost"/> answers, by path; null for a path that it doesn't have. Both functions are
/// called on other threads.
/// </summary>
/// <param name="Text">Pages and style sheets.</param>
public sealed record ShippedSite(Func<string, string?> Text, Func<string, Artwork?> Drawing)
{
    public const string ResourcePath = "Pages/ShippedSite";

    /// <summary>Shown in place of a page that failed.</summary>
    public const string ErrorPath = "/error";

    /// <summary>Shown for an empty address.</summary>
    public const string NoAddressPath = "/no-address";
}
