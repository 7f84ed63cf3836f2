using Saucepan.Engine.Ticks;

namespace Tav.Base;

/// <summary>Follows a link that opened the program to the place in it that the link names.</summary>
public sealed class TavDeepLinker
{
    private const string Tag = "<color=orange>TavDeepLinker</color>";
    private const string AccessPointKey = "AccessPointKey";

    private static readonly PerWorld<TavDeepLinker> instance = new(() => new());

    public static TavDeepLinker Instance => instance.Value;

    /// <summary>A link arrived and was not followed yet.</summary>
    public static bool HasAccessPointData() => World.Current.Settings.Has(AccessPointKey);

    public void Initialize() => TavLogger.Log(Tag, "Initializing!");

    public void TryToRunAccessPoint()
    {
        if (!HasAccessPointData())
            return;
        var settings = World.Current.Settings;
        TavLogger.Log(
            Tag,
            "No AccessPoint implementation was found for parameter "
                + settings.GetString(AccessPointKey)
        );
        settings.Delete(AccessPointKey);
    }
}
