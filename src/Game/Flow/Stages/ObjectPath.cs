using Saucepan.Engine.Objects;

namespace Saucepan.Game.Flow.Stages;

/// <summary>
/// The end of an object's chain of names, like "Fridge/Next". Each text is taken apart once; rules look for the same
/// few paths again and again.
/// </summary>
internal sealed class ObjectPath
{
    private static readonly Dictionary<string, ObjectPath> Known = [];

    // The object's own name first, then its parent's, and so on upwards.
    private readonly string[] segments;

    private ObjectPath(string text)
    {
        segments = text.Split('/');
        Array.Reverse(segments);
    }

    /// <summary>A path like "/Next" or "A//Next" names nobody's parent.</summary>
    public bool NamesParent => segments.Length > 1 && segments[1] != "";

    public static ObjectPath Of(string text)
    {
        lock (Known)
            return Known.TryGetValue(text, out var path) ? path : Known[text] = new(text);
    }

    public bool Matches(StageToggle toggle, bool withAncestors = true)
    {
        if (MatchName(toggle.SceneObject) != segments[0])
            return false;
        for (var level = 1; withAncestors && level < segments.Length; level++)
            if (
                toggle.GetParent(level) is not { } above
                || MatchName(above.SceneObject) != segments[level]
            )
                return false;
        return true;
    }

    // Instantiated copies count under their template's name.
    private static string MatchName(SceneObject thing) => thing.Name.Replace("(Clone)", "").Trim();
}
