/*
 * Shows one app's picture and badge, and turns a tap into a visit to its store page. SetIconData
 * only stores the app, ReloadIconWithCurrentData puts it on the scene object, and Unload takes the
 * picture away again. IconState is kept apart from the scale, so the standard panel can mark an
 * icon as showing while it still grows. Initialize has to run first, for it finds the image and
 * the button.
 */
using Saucepan.Engine.Objects;
using Saucepan.Engine.Ui;
using Tav.Base.Caching;

namespace Tav.CrossPromotion3;

public enum CP3PanelIconState
{
    Hidden,
    Showing,
}

/// <summary>One app on a panel. It keeps its picture's bytes, and has a texture only between reloading and unloading.</summary>
public sealed class CP3PanelIcon : Behaviour
{
    private DownloadedImage image = null!;
    private Button button = null!;
    private CP3IconData data = new();
    private byte[]? bytes;
    private int index;

    [Persistent]
    public int UpdateTextSize { get; set; } = 33;

    [Persistent]
    public int DefaultTextSize { get; set; } = 45;

    [Persistent]
    public Transform BadgeTransform { get; set; } = null!;

    [Persistent]
    public Text BadgeText { get; set; } = null!;

    public CP3PanelIconState IconState { get; private set; }

    public bool UsesBadge { get; private set; }

    public void Initialize()
    {
        image = SceneObject.GetInChildren<DownloadedImage>(includeInactive: true)!;
        button = Get<Button>()!;
        // Initialize may run only once per icon; a second call would subscribe again and handle
        // each tap twice.
        button.Clicked.Subscribe(_ => OnIconTapped());
        HideIconInstantly();
        ToggleInput(false);
    }

    public void SetIconData(CP3IconData iconData, byte[] imageBytes, int indexOnPanel) =>
        (data, bytes, index) = (iconData, imageBytes, indexOnPanel);

    /// <summary>
    /// Leaves scale and state alone, so a hidden icon stays at zero until a panel shows it.
    /// UsesBadge is settled here, before the pop-in reads it.
    /// </summary>
    public void ReloadIconWithCurrentData()
    {
        SceneObject.SetActive(true);
        image.Show(bytes);
        ToggleBadge();
    }

    public void Unload()
    {
        HideIconInstantly();
        SceneObject.SetActive(false);
        image.Show(null);
    }

    public void ShowIconInstantly()
    {
        SetIconStateAsShowing();
        // The badge is scaled even if it is unused; ToggleBadge keeps its object switched off
        // then.
        Transform.LocalScale = BadgeTransform.LocalScale = Vector3.One;
    }

    public void HideIconInstantly()
    {
        SetIconStateAsHidden();
        Transform.LocalScale = BadgeTransform.LocalScale = Vector3.Zero;
    }

    public void SetIconStateAsShowing() => IconState = CP3PanelIconState.Showing;

    public void SetIconStateAsHidden() => IconState = CP3PanelIconState.Hidden;

    public void ToggleInput(bool enable) => button.Interactable = enable;

    private void ToggleBadge()
    {
        // A sale with a label gets a badge. A sale with an empty label doesn't, nor does a None or
        // AlwaysShow app that has a label.
        UsesBadge =
            data
                is {
                    featureType: not (CP3IconFeatureType.None or CP3IconFeatureType.AlwaysShow),
                    featureLabelText: not ""
                };
        BadgeTransform.SceneObject.SetActive(UsesBadge);
        BadgeText.FontSize =
            data.featureType == CP3IconFeatureType.Update ? UpdateTextSize : DefaultTextSize;
        BadgeText.Content = data.featureLabelText;
    }

    private void OnIconTapped()
    {
        // New data may reach the icon while the gate is up.
        var (app, place) = (data, index);
        CP3PlatformHelperManager.Instance.OpenAppStore(
            app.appStoreUrl,
            passed =>
            {
                // Runs when the gate has an outcome, passed or not, and before the store page
                // opens. A tap that OpenAppStore ignores, because a module is on screen, is not
                // reported.
                CP3AnalyticsHelper.SendIconTappedEvent(app.appBundleId, place, app.featureType);
                if (passed)
                    CP3AnalyticsHelper.SendIconTapSuccessEvent(
                        app.appBundleId,
                        place,
                        app.featureType
                    );
            }
        );
    }
}
