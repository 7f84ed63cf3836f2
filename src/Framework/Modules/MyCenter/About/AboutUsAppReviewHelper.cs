using Saucepan.Engine.Ticks;

namespace Tav.MyCenter.SubServices.About;

/// <summary>A desktop has no store app: the review page always opens in the system browser.</summary>
public static class AboutUsAppReviewHelper
{
    private const string CLASS_NAME = nameof(AboutUsAppReviewHelper);

    public static bool TryOpenAppPageInStore(string appReviewURL)
    {
        if (appReviewURL.Length > 0)
            return World.Current.Opener.Open(appReviewURL);
        TavMyCenter.TavMyCenterLogger.LogError(
            CLASS_NAME,
            "AppReviewURL is null, please check the backend data!"
        );
        return false;
    }
}
