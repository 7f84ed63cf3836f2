namespace Tav.Base.AppGroup;

/// <summary>The maker's programs on this computer, as they write it down for each other.</summary>
public sealed class TavBaseAppGroupJSONData
{
    public List<TavBaseIOSAppData> appDatas { get; set; } = [];
}

public sealed class TavBaseIOSAppData
{
    public string bundleID { get; set; } = "";

    /// <summary>The program is there as long as this folder is.</summary>
    public string dataPath { get; set; } = "";
}
