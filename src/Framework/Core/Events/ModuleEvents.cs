namespace Tav.Base.EventAggregator;

/// <summary>Every enabled module has reported that it is initialised.</summary>
public sealed class OnAllModulesInitializedEvent : TavBaseEventBase;

/// <summary>A launch of all modules begins.</summary>
public sealed class OnUtilitiesAndModulesLaunchStartingEvent : TavBaseEventBase;

/// <summary>Every enabled module has reported that it is launched.</summary>
public sealed class OnUtilitiesAndModulesLaunchedEvent : TavBaseEventBase;

/// <summary>Says whether test mode is on now.</summary>
public sealed class OnTestModeToggledEvent : TavBaseEventBase<bool>;

/// <summary>The bar of the test mode was closed.</summary>
public sealed class OnTestModeHiddenEvent : TavBaseEventBase;

/// <summary>The module with that key has finished initialising.</summary>
public sealed class OnModuleInitializedEvent : TavBaseEventBase<string>;

/// <summary>The module with that key has finished launching.</summary>
public sealed class OnModuleLaunchedEvent : TavBaseEventBase<string>;

/// <summary>The screen of the module with that key appeared (true) or went away.</summary>
public sealed class OnModuleOnScreenEvent : TavBaseEventBase<string, bool>;

/// <summary>The module with that key asks to take the screen; the answer is one of the two events below.</summary>
public sealed class OnModuleScreenRequestEvent : TavBaseEventBase<string>;

public sealed class OnModuleScreenGrantedEvent : TavBaseEventBase<string>;

/// <summary>The module on screen refused to make room.</summary>
public sealed class OnModuleScreenDeniedEvent : TavBaseEventBase<string>;
