using System.Text.Json.Serialization;

namespace Tav.Base;

public enum TavBaseTestModeTierType
{
    Production,
    Preview,
    Staging,
}

public enum TavBaseTestModeForcedRegion
{
    None,
    CN,
    US,
    GB,
    DE,
}

/// <summary>How the data manager, and nobody else, writes the record.</summary>
internal interface ITavBaseTestModeDataSetter
{
    bool IsTestModeEnabled { set; }

    TavBaseTestModeTierType TestModeTierType { set; }

    TavBaseTestModeForcedRegion TestModeForcedRegion { set; }
}

/// <summary>What test mode keeps from run to run.</summary>
public sealed class TavBaseTestModeData : ITavBaseTestModeDataSetter
{
    [JsonInclude, JsonPropertyName("_isTestModeEnabled")]
    public bool IsTestModeEnabled { get; private set; }

    [JsonInclude, JsonPropertyName("_testModeTierType")]
    public TavBaseTestModeTierType TestModeTierType { get; private set; }

    [JsonInclude, JsonPropertyName("_testModeForcedRegion")]
    public TavBaseTestModeForcedRegion TestModeForcedRegion { get; private set; }

    bool ITavBaseTestModeDataSetter.IsTestModeEnabled
    {
        set => IsTestModeEnabled = value;
    }

    TavBaseTestModeTierType ITavBaseTestModeDataSetter.TestModeTierType
    {
        set => TestModeTierType = value;
    }

    TavBaseTestModeForcedRegion ITavBaseTestModeDataSetter.TestModeForcedRegion
    {
        set => TestModeForcedRegion = value;
    }
}
