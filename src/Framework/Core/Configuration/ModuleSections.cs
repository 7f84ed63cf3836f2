namespace Tav.Base.Data;

/// <summary>What a module exchanges with the backend.</summary>
public abstract class InformationData
{
    public string apiVersion { get; set; } = "";

    /// <summary>The version of the content that the module received last.</summary>
    public string cmsDataVersion { get; set; } = "";

    /// <summary>Sent along with the module's part of the request.</summary>
    public List<DataFetchingArgument> dataFetchingArguments { get; set; } = [];
}

public sealed class DataFetchingArgument
{
    public string key { get; set; } = "";

    public string value { get; set; } = "";
}

/// <summary>A module that a build can have or not.</summary>
public abstract class ModuleInformationData : InformationData
{
    public bool enabled { get; set; }

    public string version { get; set; } = "";

    /// <summary>The same text that the module's proxy answers with.</summary>
    public abstract string ModuleKey { get; }
}

public sealed class AdvertisementInformationData : ModuleInformationData
{
    public bool useTestAds { get; set; }

    public override string ModuleKey => "TavAdvertisement";
}

public sealed class CrossPromotion3InformationData : ModuleInformationData
{
    /// <summary>False keeps the panel empty during the very first run. True, or no entry, fills it.</summary>
    public bool? CP3FirstSessionNotShowKillSwitch { get; set; }

    public override string ModuleKey => "TavCrosspromotion3";
}

public sealed class UpdaterInformationData : ModuleInformationData
{
    public override string ModuleKey => "TavUpdater";
}

public sealed class GameSettingsInformationData : ModuleInformationData
{
    public override string ModuleKey => "TavGameSettings";
}

/// <summary>The parents' center.</summary>
public sealed class MyCenterInformationData : ModuleInformationData
{
    public string appIconPath { get; set; } = "";

    public bool marketingPopupEnabled { get; set; }

    /// <summary>All that the app launcher may start: the program for each identifier.</summary>
    public Dictionary<string, string> launchablePrograms { get; set; } = [];

    public override string ModuleKey => "TavMyCenter";
}

public sealed class AnalyticsInformationData : ModuleInformationData
{
    public bool sensorsDataEnabled { get; set; }

    public bool engineAnalyticsEnabled { get; set; }

    public bool appsFlyerEnabled { get; set; }

    public bool firebaseEnabled { get; set; }

    public bool mixpanelEnable { get; set; }

    public string sensorsDataAppName { get; set; } = "";

    public bool sensorsDataReleaseChannelEnabled { get; set; }

    public string sensorsDataReleaseChannel { get; set; } = "";

    public string sensorsDataDebugServerURL { get; set; } = "";

    public string sensorsDataProductionServerURL { get; set; } = "";

    public string appsFlyerAppId { get; set; } = "";

    public string appsFlyerAPIKey { get; set; } = "";

    public string AppsFlyerDevKey { get; set; } = "";

    public string mixpanelToken { get; set; } = "";

    /// <summary>For the real service's debug builds; the local recorder has no use for it.</summary>
    public string DebugAppToken { get; set; } = "";

    /// <summary>Names this game to the two addresses below.</summary>
    public string engineCloudProjectId { get; set; } = "";

    /// <summary>Where a parent opts out of the engine's service. The player's ids are appended as its query.</summary>
    public string enginePrivacyPageURL { get; set; } = "";

    /// <summary>Says whether they did. It ends in "/player/opt_out", and gets the same query.</summary>
    public string engineOptOutStatusURL { get; set; } = "";

    public override string ModuleKey => "TavAnalytics";
}

public sealed class OlaInformationData : ModuleInformationData
{
    public override string ModuleKey => "TavOla";
}

public sealed class PermissionInformationData : ModuleInformationData
{
    public override string ModuleKey => "TavPermissions";
}

public sealed class PushNotificationsInformationData : ModuleInformationData
{
    public override string ModuleKey => "TavPushNotifications";
}

/// <summary>The parental gate, which every build has.</summary>
public sealed class ParentsLockInformationData : InformationData;

/// <summary>What the game itself wants from the backend.</summary>
public sealed class CustomGameDataInformationData : InformationData;
