namespace Tav.Base.EventAggregator;

/// <summary>The backend is being asked for the configuration.</summary>
public sealed class OnDataFetchStartedEvent : TavBaseEventBase;

/// <summary>Outgoing traffic is off, so the backend is not asked.</summary>
public sealed class OnDataFetchNotAllowedEvent : TavBaseEventBase;

public sealed class OnDataFetchedEvent : TavBaseEventBase;

/// <summary>Carries the backend's error code, or -1 when no request got through.</summary>
public sealed class OnDataFetchFailureEvent : TavBaseEventBase<int>;

/// <summary>Asks for a new fetch, whatever became of the last one.</summary>
public sealed class OnDataReFetchRequestedEvent : TavBaseEventBase;

/// <summary>Every module has got its block of the backend's answer.</summary>
public sealed class OnAllDataReceivedEvent : TavBaseEventBase;

// One event for each block of the backend's answer; the payload is the block's JSON text.

public sealed class OnMyCenterDataReceivedEvent : TavBaseEventBase<string>;

public sealed class OnCPReceiveDataEvent : TavBaseEventBase<string>;

public sealed class OnCP3ReceiveDataEvent : TavBaseEventBase<string>;

public sealed class OnUpdaterReceiveDataEvent : TavBaseEventBase<string>;

public sealed class OnParentsLockDataEvent : TavBaseEventBase<string>;

public sealed class OnOlaReceiveDataEvent : TavBaseEventBase<string>;

public sealed class OnCustomGameReceiveDataEvent : TavBaseEventBase<string>;
