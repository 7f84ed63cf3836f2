namespace Tav.Base;

/// <summary>Asks the system for what a program may not simply do.</summary>
public sealed class TavPermissionHandler() : ScreenlessModuleProxy("TavPermissions");
