using Saucepan.Engine.Diagnostics;

namespace Saucepan.Engine.Web;

/// <summary>The one way to the system browser. Addresses may come from a server, so each is checked here.</summary>
public sealed class Opener(Action<Uri>? browser)
{
    /// <returns>False if the address was refused, or if this world has no browser.</returns>
    public bool Open(string? address)
    {
        if (!WebAddress.TryParse(address, out var checkedAddress))
        {
            Log.Warning($"Opener: refused \"{address}\", which is no http or https address");
            return false;
        }
        browser?.Invoke(checkedAddress);
        return browser != null;
    }
}
