using Tav.Base.EventAggregator;

namespace Tav.Base;

/// <summary>A module without a screen that has nothing to wait for: it reports at once.</summary>
public abstract class ScreenlessModuleProxy(string key) : ITavBaseModuleProxy
{
    public virtual void Initialize() =>
        TavBaseEventAggregator.GetEvent<OnModuleInitializedEvent>().Publish(key);

    public virtual void Launch() =>
        TavBaseEventAggregator.GetEvent<OnModuleLaunchedEvent>().Publish(key);

    public string GetModuleKey() => key;

    public bool IsModuleOnScreen() => false;

    public bool IsModuleInTheBackground() => false;

    public bool TryMoveModuleToScreen() => false;

    public bool TryMoveModuleToBackground() => false;
}
