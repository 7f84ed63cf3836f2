using Tav.Base.EventAggregator;

namespace Tav.Base;

/// <summary>
/// The base of modules that the game adds. They come after the framework's own, need no section in the configuration,
/// and neither give up the screen nor take it back.
/// </summary>
public abstract class TavBaseGameProxy : ITavBaseModuleProxy
{
    protected bool isModuleOnScreen;
    protected bool isModuleInBackground;

    public abstract string ModuleKey { get; set; }

    public virtual void Initialize() =>
        TavBaseEventAggregator.GetEvent<OnModuleInitializedEvent>().Publish(ModuleKey);

    public virtual void Launch() =>
        TavBaseEventAggregator.GetEvent<OnModuleLaunchedEvent>().Publish(ModuleKey);

    public string GetModuleKey() => ModuleKey;

    public virtual bool IsModuleOnScreen() => isModuleOnScreen;

    public virtual bool IsModuleInTheBackground() => isModuleInBackground;

    public virtual bool TryMoveModuleToScreen() => false;

    public virtual bool TryMoveModuleToBackground() => false;

    protected void SetProxyOnScreen() => SetOnScreen(true);

    protected void SetProxyOffScreen() => SetOnScreen(false);

    private void SetOnScreen(bool onScreen)
    {
        isModuleOnScreen = onScreen;
        TavBaseEventAggregator.GetEvent<OnModuleOnScreenEvent>().Publish(ModuleKey, onScreen);
    }
}
