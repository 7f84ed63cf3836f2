using Saucepan.Engine.Objects;

namespace Tav.Base;

/// <summary>Chooses the loading overlay's layout, once, by the window's shape.</summary>
public sealed class TavLoadingPopupController : Behaviour
{
    [Persistent]
    public SceneObject landscapeCanvas { get; set; } = null!;

    [Persistent]
    public SceneObject portraitCanvas { get; set; } = null!;

    /// <summary>What dims the screen below.</summary>
    [Persistent]
    public List<SceneObject> popupBackground { get; set; } = [];

    public void ConfigurePopup(bool isBackgroundEnabled)
    {
        foreach (var background in popupBackground)
            background.SetActive(isBackgroundEnabled);
        landscapeCanvas.SetActive(TavBaseOrientationController.IsLandscape);
        portraitCanvas.SetActive(!TavBaseOrientationController.IsLandscape);
    }
}
