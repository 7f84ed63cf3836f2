/*
 * Launches the framework in a scene of its own and shows the center once the launch event comes.
 * Buttons add and remove placeholder services, kept on one stack for each size, so the one added
 * last is the first to go. Destroying the object unloads the center. The second class swaps its
 * own scene for a named one.
 */
using Saucepan.Engine.Objects;
using Tav.Base;

namespace Tav.MyCenter.Example;

/// <summary>Shows the center on its own, and fills it with placeholder services.</summary>
public sealed class TavMyCenterExample : Behaviour
{
    private const int FirstOrder = 90;

    private readonly Stack<ServiceExampleBase> primaries = new();
    private readonly Stack<ServiceExampleBase> secondaries = new();

    public void AddPrimaryService() =>
        Add(primaries, new PrimaryServiceExample(), "Big Placeholder");

    public void AddSecondaryService() =>
        Add(secondaries, new SecondaryServiceExample(), "Small Placeholder");

    public void RemovePrimaryService() => RemoveLast(primaries);

    public void RemoveSecondaryService() => RemoveLast(secondaries);

    protected override void OnStart()
    {
        // Subscribed before the launch, or an event raised within that call would be missed.
        TavBase.Instance.OnUtilitiesAndModulesLaunched += ShowCenter;
        TavBase.Instance.LaunchUtilitiesAndModules();
    }

    protected override void OnDestroy() => TavMyCenter.Instance.UnloadMyCenter();

    private static void Add(
        Stack<ServiceExampleBase> services,
        ServiceExampleBase service,
        string name
    )
    {
        // The count is read before the push: the first service becomes number 1 with order 90, the
        // second number 2 with order 91. A removed number is given out again.
        service.Enable($"{name} {services.Count + 1}", FirstOrder + services.Count);
        services.Push(service);
    }

    private static void RemoveLast(Stack<ServiceExampleBase> services)
    {
        // With an empty stack a tap does nothing.
        if (services.TryPop(out var last))
            last.Disable();
    }

    private void ShowCenter() => TavMyCenter.Instance.ShowMyCenter();
}

/// <summary>Leaves its scene for another one.</summary>
public sealed class ExampleChangeSceneButton : Behaviour
{
    public void GoToSceneScene(string sceneName)
    {
        TavLogger.Log($"Framework is on screen: {TavBase.IsOnScreen}");
        World.Scenes.Unload(SceneObject.Scene!.Path);
        World.Scenes.Load(sceneName);
    }
}
