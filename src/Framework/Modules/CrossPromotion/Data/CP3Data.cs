namespace Tav.CrossPromotion3;

/// <summary>The module's block of the backend's answer. A missing key keeps its default.</summary>
public sealed class CP3Data
{
    public CP3PanelConfigData panelConfigData { get; set; } = new();

    public CP3IconData[] iconDatas { get; set; } = [];
}

public sealed class CP3PanelConfigData
{
    /// <summary>At most.</summary>
    public int numberOfIconsToShow { get; set; }

    public bool randomizeIcons { get; set; }
}

/// <summary>One promoted app.</summary>
public sealed class CP3IconData
{
    public string appBundleId { get; set; } = "";

    /// <summary>One of <see cref="CP3IconFeatureType"/>.</summary>
    public string featureType { get; set; } = "";

    /// <summary>What its badge says. Empty: no badge.</summary>
    public string featureLabelText { get; set; } = "";

    /// <summary>It is paid for once, so a sale means nothing to those who have it.</summary>
    public bool isPremiumApp { get; set; }

    public string iconDownloadUrl { get; set; } = "";

    public string appStoreUrl { get; set; } = "";
}

public static class CP3IconFeatureType
{
    public const string None = "None";
    public const string New = "New";
    public const string Update = "Update";
    public const string Sale = "Sale";
    public const string AlwaysShow = "AlwaysShow";
}
