using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Scenes;
using Saucepan.Engine.Ui;
using Tav.Base;
using Tav.Base.Utilities;

namespace Saucepan.Content.Ui;

/// <summary>What the framework's screens stand on. They fill the whole window and are no entities of the game.</summary>
public static class FrameworkScreens
{
    public static void Register(Resources resources)
    {
        resources.Register(DialogBox.ResourcePath, DialogTemplate.Make);
        resources.Register(
            TavLoadingPopup.TavLoadingPopupResourcePath,
            LoadingOverlayTemplate.Make
        );
    }

    /// <summary>Takes every touch. It is at least 1066 by 800 units, or 800 by 1066 in a tall window.</summary>
    public static SceneObject Canvas(string name, ScreenLayer layer, SceneObject? parent = null)
    {
        var screen = new SceneObject(name, parent);
        screen.Add<RectTransform>();
        screen.Add(new CanvasScaler { Reference = new(1066, 800), FitsEitherShape = true });
        screen.Add(
            new Canvas
            {
                Layer = layer,
                FillsWindow = true,
                CoversInput = true,
            }
        );
        return screen;
    }

    /// <summary>Darkens what lies below the screen.</summary>
    public static SceneObject Dim(SceneObject screen)
    {
        var dim = Controls.Element(screen, "Dim", RectTransform.Filling());
        dim.Add(new Image { Color = Color.Hex("4A2A1E8C") });
        return dim;
    }

    /// <summary>The logo's patterned wall, undistorted in any window.</summary>
    public static void Backdrop(SceneObject screen) =>
        Controls
            .Element(screen, "Backdrop", RectTransform.Filling())
            .Add(new Image { Artwork = Drawings.Get("backdrop"), Crops = true });
}
