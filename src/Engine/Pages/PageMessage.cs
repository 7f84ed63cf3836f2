namespace Saucepan.Engine.Pages;

/// <summary>What a page tells the game by a link like "saucepan://Path?name=value".</summary>
public sealed record PageMessage(string Raw, string Path, Dictionary<string, string> Arguments)
{
    public const string Scheme = "saucepan";

    private const string Prefix = Scheme + "://";

    /// <summary>Null for any other link. Not read with Uri, which would turn the path into small letters.</summary>
    internal static PageMessage? Parse(string href)
    {
        if (!href.StartsWith(Prefix, StringComparison.OrdinalIgnoreCase))
            return null;
        var parts = href[Prefix.Length..].Split('?', 2);
        var arguments = new Dictionary<string, string>();
        foreach (var argument in parts.ElementAtOrDefault(1)?.Split('&') ?? [])
            if (argument.Split('=', 2) is [var name, var value])
                arguments[Uri.UnescapeDataString(name)] = Uri.UnescapeDataString(value);
        return new(href, parts[0], arguments);
    }
}
