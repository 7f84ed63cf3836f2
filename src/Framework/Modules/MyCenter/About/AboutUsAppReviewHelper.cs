using Saucepan.Engine.Ticks;
using Tav.Base;

namespace Tav.MyCenter.SubServices.About;

/// <summary>Opens the review page in the store's app, or without one, as on a desktop, in the system browser.</summary>
public static class AboutUsAppReviewHelper
{
    private const string CLASS_NAME = nameof(AboutUsAppReviewHelper);

    public static bool TryOpenAppPageInStore(
        string appReviewURL,
        string platformAppStorePackageName
    )
    {
        if (appReviewURL.Length > 0)
            return platformAppStorePackageName.Length > 0 && Phone.Current?.Store is { } store
                ? store.TryOpenAppPageInStore(appReviewURL, platformAppStorePackageName)
                : World.Current.Opener.Open(appReviewURL);
        TavMyCenter.TavMyCenterLogger.LogError(
            CLASS_NAME,
            "AppReviewURL is null, please check the backend data!"
        );
        return false;
    }
}
