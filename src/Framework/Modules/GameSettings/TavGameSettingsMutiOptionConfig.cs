namespace Tav.GameSettings;

/// <summary>A row of options that the game adds to the settings.</summary>
public sealed class TavGameSettingsMutiOptionConfig
{
    public string Id { get; set; } = "";

    public string Title { get; set; } = "";

    /// <summary>Empty: no icon.</summary>
    public string IconPathInResources { get; set; } = "";

    /// <summary>The options' texts, in the order in which they are shown.</summary>
    public string[] Settings { get; set; } = [];

    public int DefaultSelectedSettingIndex { get; set; }
}
