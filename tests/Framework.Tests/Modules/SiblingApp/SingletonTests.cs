/*
 * Checks with a small service that a singleton is kept, shut down on destruction and made again
 * when next asked for.
 */
using Tav.Plazo.Core.Utility;

namespace Saucepan.Framework.Tests.Modules.SiblingApp;

public sealed class SingletonTests
{
    [Fact]
    public void A_destroyed_singleton_is_shut_down_and_made_anew()
    {
        using var game = new FrameworkGame();
        // Clears an instance that may be left over, so that the test begins with a new one.
        Service.DestroySingleton();
        var first = Service.Instance;
        Assert.Same(first, Service.Instance);

        Service.DestroySingleton();
        // HasInstance is read before Instance, because reading Instance would create the next one.
        Assert.False(first.IsUp || Service.HasInstance);
        Assert.True(Service.Instance.IsUp);
    }

    private sealed class Service : Singleton<Service>
    {
        public bool IsUp { get; private set; }

        public override void Initialize() => IsUp = true;

        public override void Uninitialize() => IsUp = false;
    }
}
