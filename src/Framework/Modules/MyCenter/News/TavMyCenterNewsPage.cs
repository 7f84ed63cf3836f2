namespace Tav.MyCenter;

/// <summary>The news tile beside the parents' button. It has nothing to show.</summary>
public sealed class TavMyCenterNewsPage : IDisposable
{
    public event Action OnUIToggled
    {
        add { }
        remove { }
    }

    public bool IsOnScreen => false;

    public void Launch() { }

    public void ApplyBackendData(TavMyCenterNewsPageData newsPageData) { }

    public void AnimateInNewsPage() { }

    public void AnimateInNewsPageInstantly() { }

    public void AnimateOutNewsPage() { }

    public void AnimateOutNewsPageInstantly() { }

    public void ReturnToForeground() { }

    public void SendToBackground() { }

    public void Dispose() { }
}
