using Saucepan.Engine.Ticks;
using static Tav.CrossPromotion3.CP3IconFeatureType;

namespace Tav.CrossPromotion3;

/// <summary>Picks the apps to show. Chance comes from the source for looks, so that it never changes a meal.</summary>
public static class CP3DataUtils
{
    public static List<CP3IconData> GetIconDatasToProcess(
        CP3IconData[] iconDatas,
        int maxIcons,
        bool randomize
    )
    {
        var notInstalled = CP3PlatformHelperManager
            .Instance.QueryBundleIDsNotOnDevice([
                .. iconDatas.Select(static icon => icon.appBundleId),
            ])
            .ToHashSet();
        var taken = iconDatas.Where(icon =>
            ShowsWhenInstalled(icon) || notInstalled.Contains(icon.appBundleId)
        );
        return randomize ? RandomizeIconDataList(taken, maxIcons) : [.. taken.Take(maxIcons)];
    }

    /// <summary>Featured apps come first, and chance decides only where not all of a kind fit.</summary>
    public static List<CP3IconData> RandomizeIconDataList(
        IEnumerable<CP3IconData> icons,
        int maxIcons
    )
    {
        var byFeatured = icons.ToLookup(static icon => icon.featureType is not (None or ""));
        var featured = byFeatured[true].ToList();
        return featured.Count > maxIcons
            ? GetRandomElements(featured, maxIcons)
            : [.. featured, .. GetRandomElements(byFeatured[false], maxIcons - featured.Count)];
    }

    public static List<T> GetRandomElements<T>(IEnumerable<T> elements, int count)
    {
        var shuffled = elements.ToArray();
        World.Current.Looks.Shuffle(shuffled);
        return [.. shuffled.Take(count)];
    }

    private static bool ShowsWhenInstalled(CP3IconData icon) =>
        icon is { featureType: AlwaysShow or Update } or { featureType: Sale, isPremiumApp: false };
}
