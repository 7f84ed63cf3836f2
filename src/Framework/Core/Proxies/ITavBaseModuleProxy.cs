namespace Tav.Base;

/// <summary>What a module is to the framework. It answers by events on the bus, at once or later.</summary>
public interface ITavBaseModuleProxy
{
    /// <summary>When done, the module publishes that it is initialised.</summary>
    void Initialize();

    /// <summary>When done, the module publishes that it is launched. It may be launched again.</summary>
    void Launch();

    /// <summary>The same as in the module's section of the configuration.</summary>
    string GetModuleKey();

    bool IsModuleOnScreen();

    /// <summary>The module made room for another one's screen and waits to come back.</summary>
    bool IsModuleInTheBackground();

    /// <summary>Whether the module's screen came back.</summary>
    bool TryMoveModuleToScreen();

    /// <summary>Whether the module hid its screen for another one.</summary>
    bool TryMoveModuleToBackground();
}
