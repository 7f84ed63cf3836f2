namespace Tav.Base.Data;

/// <summary>What was built.</summary>
public sealed class BuildInformationData
{
    public string commitID { get; set; } = "";

    /// <summary>The name of one of the store platforms.</summary>
    public string platform { get; set; } = "";

    public string planName { get; set; } = "";

    public string environment { get; set; } = "";

    public string bundleIdentifier { get; set; } = "";

    public string bundleVersion { get; set; } = "";

    public string bundleVersionCode { get; set; } = "";

    public string engineVersion { get; set; } = "";

    /// <summary>For computers whose language the build doesn't speak.</summary>
    public string defaultLanguage { get; set; } = "";

    public List<string> supportedLanguages { get; set; } = [];
}

/// <summary>Switches for the whole framework.</summary>
public sealed class BaseInformationData
{
    public string version { get; set; } = "";

    /// <summary>The backend is never asked.</summary>
    public bool killOutgoingTraffic { get; set; }

    /// <summary>The parental gate lets everybody through.</summary>
    public bool killParentsLock { get; set; }

    /// <summary>The arithmetic gate asks something new after a wrong answer.</summary>
    public bool autoChangeMathQuestion { get; set; }

    public bool forceTestModeOn { get; set; }

    /// <summary>Shows popups and an overlay while the backend is awaited.</summary>
    public bool showConnectionScreen { get; set; }

    public bool canPlayOffline { get; set; }

    public string privacyPolicyBackgroundTemplatePath { get; set; } = "";

    /// <summary>Where the consent's link to the user agreement leads.</summary>
    public string termsLinkURL { get; set; } = "";

    /// <summary>Where the consent's link to the privacy policy leads.</summary>
    public string privacyLinkURL { get; set; } = "";

    /// <summary>The game's page in its store, where the backend names none.</summary>
    public string defaultStoreURL { get; set; } = "";

    /// <summary>Where diagnostics reports are posted. Empty: they are saved in the data folder.</summary>
    public string reportURL { get; set; } = "";

    /// <summary>The file that allows test mode. It ends in "?no_cache=", because a number is appended.</summary>
    public string TestModeUrl { get; set; } = "";

    /// <summary>What that file must hold, to the letter.</summary>
    public string TestModePhrase { get; set; } = "";

    /// <summary>The sibling app's page in its store. Empty: its poster never shows.</summary>
    public string siblingAppStoreURL { get; set; } = "";

    /// <summary>The same on iOS, with the campaign's keys in its query.</summary>
    public string siblingAppStoreURLiOS { get; set; } = "";
}

public sealed class DeviceInformationData
{
    public string advertisingIdentifier { get; set; } = "";

    public bool advertisingIdentifierEnabled { get; set; }
}

/// <summary>What the backend knows about this game and where it runs.</summary>
public sealed class GameInformationData
{
    public TavBaseCountryCode countryCode { get; set; }

    public string storeURL { get; set; } = "";

    public string customGameData { get; set; } = "";

    public TavBaseRegion region { get; set; }

    public List<RegionData> regionsEndpoints { get; set; } = [];

    public bool reviewMode { get; set; }
}

public enum TavBaseRegion
{
    Unknown,
    Global,
    China,
}

/// <summary>Where the backend of one region is reached.</summary>
public sealed class RegionData
{
    public string region { get; set; } = "";

    public string url { get; set; } = "";
}

public sealed class TavStarterData
{
    /// <summary>The start plays the video instead of the logo.</summary>
    public bool showIntroVideo { get; set; }
}
