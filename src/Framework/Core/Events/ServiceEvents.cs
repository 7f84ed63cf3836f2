using Saucepan.Engine.Ui;

namespace Tav.Base.EventAggregator;

// How services get their buttons in the parents' center, and tell it about their screens.

/// <summary>The parents' center is there: services may register their buttons.</summary>
public sealed class OnAllServicesCanEnable : TavBaseEventBase;

/// <summary>The parents' center is going: services switch off.</summary>
public sealed class OnAllServicesDisabled : TavBaseEventBase;

/// <summary>The parents' center was opened; services may load what they show.</summary>
public sealed class OnServicesCanLoad : TavBaseEventBase;

public sealed class OnServicesCanUnload : TavBaseEventBase;

/// <summary>The service with that id has opened its screen.</summary>
public sealed class OnServiceOpened : TavBaseEventBase<string>;

public sealed class OnServiceClosed : TavBaseEventBase<string>;

/// <summary>The service with that id wants its button taken away.</summary>
public sealed class OnServiceRemovalRequested : TavBaseEventBase<string>;

// Their payloads: the service's id, its place among the others, the area of its button, and what a tap does.

/// <summary>A service with a large tile registers.</summary>
public sealed class OnPrimaryServiceInitialized : TavBaseEventBase<string, int, RectTransform>;

/// <summary>A service with a small button registers.</summary>
public sealed class OnSecondaryServiceInitialized
    : TavBaseEventBase<string, int, RectTransform, Action>;

/// <summary>A service whose small button handles its taps itself registers.</summary>
public sealed class OnCustomSecondaryServiceInitialized
    : TavBaseEventBase<string, int, RectTransform>;
