using Tav.Base;
using Tav.Starter2;

namespace Saucepan.Game.Flow.Loading;

/// <summary>
/// Asks the framework for its modules, tells the game when they are there, and lets go of the screen that covered the
/// start.
/// </summary>
public sealed class TavFrameworkSetupSystem : SystemBehaviour
{
    protected override void OnEnable()
    {
        base.OnEnable();
        TavBase.Instance.OnUtilitiesAndModulesLaunched += HandleOnLaunched;
        TavBase.Instance.LaunchUtilitiesAndModules();
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        if (!EcsApplication.IsQuitting)
            TavBase.Instance.OnUtilitiesAndModulesLaunched -= HandleOnLaunched;
    }

    private void HandleOnLaunched()
    {
        EventSystem.Publish(new UtilitiesAndModulesLaunchedEvent(Launched: true));
        TavStarter.Instance?.Release();
    }
}
