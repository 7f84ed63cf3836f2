namespace Tav.Base.ParentsLock;

/// <summary>The gate's block of the backend's answer.</summary>
public sealed class TavParentsLockData
{
    public string cmsDataVersion { get; set; } = "";

    public List<TavParentsLockAccessPointConfig> accessPointConfigs { get; set; } = [];
}

public sealed class TavParentsLockAccessPointConfig
{
    public string accessPoint { get; set; } = "";

    /// <summary>In China: the slider instead of arithmetic.</summary>
    public bool easyModeEnabled { get; set; }
}

public enum TavParentsLockDataStatus
{
    Pending = 1,
    Received,
    Corrupted,
    Failed,
}
