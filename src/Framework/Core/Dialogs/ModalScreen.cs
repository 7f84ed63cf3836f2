using Saucepan.Engine.Objects;
using Saucepan.Engine.Ui;

namespace Tav.Base.Utilities;

/// <summary>The root of a screen that keeps Escape from the screens below it, and closes once.</summary>
public abstract class ModalScreen : Behaviour
{
    private IDisposable? backKey;

    protected abstract void OnEscape();

    protected override void OnEnable() =>
        backKey = World.Keyboard.Back.Serve(Get<Canvas>()!.Layer, OnEscape);

    protected override void OnDisable() => backKey?.Dispose();

    /// <returns>False if it was closed already, as by a second finger in the same tick.</returns>
    protected bool TryClose()
    {
        if (!SceneObject.ActiveSelf)
            return false;
        SceneObject.SetActive(false);
        SceneObject.Destroy();
        return true;
    }
}
