namespace Tav.Analytics.Core.Platforms;

/// <summary>An adapter that a parent can switch off for good.</summary>
public interface IOptOutable
{
    event Action<IOptOutable>? OnOptOutSucceed;

    event Action<IOptOutable>? OnOptOutFailed;

    bool IsOptedOut { get; }

    /// <summary>Raises one of the two events, at once or later; neither if it is opted out already.</summary>
    void OptOut();

    /// <summary>The same, while a child may be playing.</summary>
    void OptOutWithoutScreen();

    /// <summary>From now on every call is ignored. A later run starts it again.</summary>
    void Stop();
}
