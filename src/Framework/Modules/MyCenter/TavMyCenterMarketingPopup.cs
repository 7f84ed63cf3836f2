using Saucepan.Engine.Pointing;
using Saucepan.Engine.Ticks;

namespace Tav.MyCenter;

/// <summary>
/// A promotion that shows whenever the center opens. A product derives from it and registers its class with
/// <see cref="Tav.Base.TavBaseReflectionHelper"/>; this game has none.
/// </summary>
public abstract class TavMyCenterMarketingPopup
{
    private long backKeyFrame = -1;

    public event Action? OnAndroidBackButtonPressed;

    public abstract event Action? OnPopupHidden;

    public bool IsOnScreen { get; private set; }

    public bool IsInitialized { get; private set; }

    public void Initialize()
    {
        if (IsInitialized)
            return;
        World.Current.Keyboard.Pressed.Subscribe(NoteKey);
        OnPopupHidden += HandleOnPopupHidden;
        HandleInitialize();
        IsInitialized = true;
    }

    /// <summary>A popup that wants the back key itself calls this once a tick.</summary>
    public void Update()
    {
        if (backKeyFrame == World.Current.Clock.Frame)
            OnAndroidBackButtonPressed?.Invoke();
    }

    public void ShowPopup() => IsOnScreen = IsOnScreen || TryOpenPopup();

    public void HandleOnPopupHidden() => IsOnScreen = false;

    public abstract void HidePopup();

    protected abstract void HandleInitialize();

    protected abstract bool TryOpenPopup();

    private void NoteKey(Key key)
    {
        if (key == Key.Escape)
            backKeyFrame = World.Current.Clock.Frame;
    }
}
