/*
 * Base of the settings' rows: it finds its button, passes on clicks and manages the icon.
 * Initialize must come before AddOnClickListener, and SetVisuals before the row is enabled,
 * because OnEnable loads the icon from the path kept there.
 */
using Saucepan.Engine.Objects;
using Saucepan.Engine.Ui;

namespace Tav.GameSettings.Core.UI;

/// <summary>A row of the settings, with a title and perhaps an icon.</summary>
public class TavGameSettingsButton : Behaviour
{
    private Button? button;
    private string? pathInResources;

    [Persistent]
    public Text TitleText { get; set; } = null!;

    [Persistent]
    public Image IconImage { get; set; } = null!;

    /// <summary>
    /// Inactive children count too, since a row is set up before it shows.
    /// </summary>
    public virtual void Initialize() =>
        button = SceneObject.GetInChildren<Button>(includeInactive: true);

    public virtual void AddOnClickListener(Action action) =>
        button!.Clicked.Subscribe(_ => action());

    /// <summary>The icon is only held while the row shows.</summary>
    public void SetVisuals(string title, string? iconPath)
    {
        TitleText.Content = title;
        // A blank path becomes null, which both OnEnable and OnDisable take as "no icon to
        // manage".
        pathInResources = string.IsNullOrWhiteSpace(iconPath) ? null : iconPath;
        IconImage.SceneObject.SetActive(false);
    }

    protected override void OnEnable()
    {
        if (pathInResources == null)
            return;
        IconImage.Artwork = World.Resources.Load<Artwork>(pathInResources);
        // If nothing was found at the path, the image stays hidden and the row works with its
        // title alone.
        IconImage.SceneObject.SetActive(IconImage.Artwork != null);
        if (IconImage.Artwork == null)
            TavGameSettings.TavGameSettingsLogger.LogError(
                GetType().FullName!,
                $"Path ({pathInResources}) doesn't have any asset"
            );
    }

    protected override void OnDisable()
    {
        // Rows without a path keep whatever artwork they came with, as OnEnable wouldn't load it
        // again.
        if (pathInResources != null)
            IconImage.Artwork = null;
    }
}
