using Saucepan.Engine.Web;

namespace Tav.MyCenter;

/// <summary>The center's block of the backend's answer. A missing key keeps its default.</summary>
public sealed class TavMyCenterData
{
    public string cmsDataVersion { get; set; } = "";

    public TavMyCenterAboutData aboutData { get; set; } = new();

    public TavMyCenterSupportData supportData { get; set; } = new();

    public TavMyCenterNewsPageData newsPageData { get; set; } = new();
}

public sealed class TavMyCenterAboutData
{
    /// <summary>Of the pages that serve where the backend names none. It never resolves.</summary>
    public const string DefaultHost = WebAddress.ShippedHost;

    public const string DefaultPrivacyURL = $"http://{DefaultHost}/privacy";
    public const string DefaultTermOfServiceUrl = $"https://{DefaultHost}/terms";

    public string brandIntroductionURL { get; set; } = "";

    public string platformAppStorePackageName { get; set; } = "";

    public string appReviewURL { get; set; } = "";

    /// <summary>Empty: <see cref="DefaultPrivacyURL"/>.</summary>
    public string privacyURL { get; set; } = "";

    public string newsletterURL { get; set; } = "";

    /// <summary>Empty: <see cref="DefaultTermOfServiceUrl"/>.</summary>
    public string termOfServiceUrl { get; set; } = "";
}

public sealed class TavMyCenterSupportData
{
    public string supportURL { get; set; } = $"https://{TavMyCenterAboutData.DefaultHost}/hc";
}

public sealed class TavMyCenterNewsPageData
{
    public TavMyCenterNewsPageSingleData[] newsPageList { get; set; } = [];
}

public sealed class TavMyCenterNewsPageSingleData
{
    public string websiteUrl { get; set; } = "";

    public string iconUrl { get; set; } = "";

    public bool parentsLockOnEnter { get; set; } = true;

    /// <summary>For the rest of the run.</summary>
    public bool hideAfterVisit { get; set; }

    /// <summary>The page is dropped when all of these are installed.</summary>
    public string[] excludeBasedOnInstalledApps { get; set; } = [];

    public string stickerTitle { get; set; } = "";

    public string stickerImageUrl { get; set; } = "";

    public bool stickerEnable { get; set; }

    public string speechBubbleText { get; set; } = "";
}
