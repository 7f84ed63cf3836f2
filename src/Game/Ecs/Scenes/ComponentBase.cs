namespace Orrin;

/// <summary>The base of plain components, which belong to no scene object.</summary>
public abstract class ComponentBase : IComponent, IDisposableContainer, IDisposable
{
    private readonly CompositeDisposable _disposer = [];

    public virtual CompositeDisposable Disposer => _disposer;

    public virtual void Dispose()
    {
        Disposer.Dispose();
        GC.SuppressFinalize(this);
    }
}
