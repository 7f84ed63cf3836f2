using Tav.Base;

namespace Tav.Analytics.Core.UI;

/// <summary>The ring on the processing screen.</summary>
public sealed class TavAnalyticsLoadingCircle : LoadingCircle, IDisposable
{
    /// <summary>Stops the turning.</summary>
    public void Dispose() => OnDisable();
}
