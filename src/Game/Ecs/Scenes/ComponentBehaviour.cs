using Saucepan.Engine.Diagnostics;
using Saucepan.Engine.Objects;

namespace Orrin.Scene;

public sealed class ComponentCreated
{
    public required object Component { get; set; }
}

public sealed class ComponentDestroyed
{
    public required object Component { get; set; }
}

/// <summary>
/// The base of the components that the game puts on scene objects. They hold data, most of it in reactive values.
/// </summary>
public abstract class ComponentBehaviour : Behaviour, IDisposableContainer, IDisposable
{
    private readonly CompositeDisposable _disposer = [];

    public IEventSystem? EventSystem { get; private set; }

    public CompositeDisposable Disposer => _disposer;

    /// <summary>Called once, before the object starts up.</summary>
    public virtual void Initialize(IEventSystem eventSystem)
    {
        EventSystem = eventSystem;
        EventSystem.Publish(new ComponentCreated { Component = this });
    }

    public virtual void Dispose()
    {
        Disposer.Dispose();
        GC.SuppressFinalize(this);
    }

    protected override void OnDestroy()
    {
        if (EcsApplication.IsQuitting)
            return;
        Dispose();
        if (EventSystem != null)
            EventSystem.Publish(new ComponentDestroyed { Component = this });
        else if (Log.IsDevelopmentBuild)
            Log.Warning($"A COMPONENT ON {Name} WAS NOT INJECTED PROPERLY!", this);
    }
}
