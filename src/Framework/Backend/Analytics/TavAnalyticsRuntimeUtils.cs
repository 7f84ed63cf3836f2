using System.Globalization;

namespace Tav.Analytics;

public static class TavAnalyticsRuntimeUtils
{
    public static Dictionary<string, string> GetStringObjectDictAsStringString(
        Dictionary<string, object> parameters
    ) =>
        parameters.ToDictionary(
            pair => pair.Key,
            pair => Convert.ToString(pair.Value, CultureInfo.InvariantCulture) ?? ""
        );
}
