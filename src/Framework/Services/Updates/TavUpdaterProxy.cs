namespace Tav.Base;

/// <summary>Tells players about newer versions.</summary>
public sealed class TavUpdaterProxy() : ScreenlessModuleProxy("TavUpdater");
