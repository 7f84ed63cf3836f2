/*
 * Fills one copy of a popup template from a configuration and reports taps through two events. The
 * manager makes an inactive copy, subscribes, and calls SetupPopupAndShow, which sets texts,
 * buttons and header before it activates the object. While enabled, the popup holds Escape and
 * follows the screen's size. It doesn't close itself on a tap: the manager hears the event and
 * calls Dispose.
 */
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Scenes;
using Saucepan.Engine.Ui;

namespace Tav.Base.GenericPopup.Core;

/// <summary>A header picture in the popup's template, where it lies inactive.</summary>
[Persistent]
public sealed class HeaderIconConfig
{
    [Persistent]
    public HeaderIcons IconType { get; set; }

    [Persistent]
    public SceneObject TargetSceneObject { get; set; } = null!;
}

/// <summary>The popup on the screen. It takes Escape, which counts as its left button.</summary>
public sealed class TavGenericPopupUI : Behaviour, IDisposable
{
    // The canvas's order within the popups' layer.
    public const int DefaultCameraDepth = 98;
    /// <summary>
    /// Above the default, so a popup with UseMaxCameraDepth is ordered over the ordinary ones.
    /// </summary>
    public const int MaxCameraDepth = 100;

    public const float PortraitCanvasScalerMatch = 0.25f;

    // Texts may come from a server. More than this can't be read on the card, and would only stall the tick.
    private const int MaxTextLength = 2000;

    private const float OpeningSeconds = 0.3f;

    /// <summary>
    /// The middle of the lower edge, in fractions of width and height.
    /// </summary>
    private static readonly Vector2 BottomCenter = new(0.5f, 0);

    private IDisposable? backKey;
    private IDisposable? resizing;

    /// <summary>True for the right button.</summary>
    public event Action<bool>? OnPopupButtonOneTapped;

    public event Action<string>? OnHrefTextTapped;

    /// <summary>Its authored place leaves room for a header picture.</summary>
    [Persistent]
    public RectTransform Card { get; set; } = null!;

    /// <summary>The card is only as high as its message needs; its authored height is the greatest.</summary>
    [Persistent]
    public bool FitsMessage { get; set; }

    [Persistent]
    public SceneObject Header { get; set; } = null!;

    [Persistent]
    public List<HeaderIconConfig> HeaderIconConfigs { get; set; } = [];

    [Persistent]
    public Image Background { get; set; } = null!;

    [Persistent]
    public Color DefaultBackgroundColor { get; set; }

    [Persistent]
    public Color TransparentBackgroundColor { get; set; }

    [Persistent]
    public UIClickableText Message { get; set; } = null!;

    [Persistent]
    public Text Watermark { get; set; } = null!;

    [Persistent]
    public Button LeftButton { get; set; } = null!;

    [Persistent]
    public Button RightButton { get; set; } = null!;

    /// <summary>
    /// Call it once per copy: it subscribes to the buttons and links, and a second call would
    /// report each tap twice.
    /// </summary>
    public void SetupPopupAndShow(TavGenericPopupBaseConfiguration configuration)
    {
        Background.Color = configuration.IsTransparent
            ? TransparentBackgroundColor
            : DefaultBackgroundColor;
        Message.text = Shorten(configuration.MessageText);
        Message.OnLinkClicked += name => OnHrefTextTapped?.Invoke(name);
        Watermark.Content = Shorten(configuration.WatermarkText);
        SetUp(RightButton, configuration.RightButtonText, isRight: true);
        SetUp(LeftButton, configuration.LeftButtonText, isRight: false);
        // Hiding the button doesn't disable Escape, which still answers false in a popup with one
        // button.
        LeftButton.SceneObject.SetActive(!string.IsNullOrEmpty(configuration.LeftButtonText));
        // Without a picture the room left for it isn't needed, so the card moves to its anchor.
        if (!TryShowHeader(configuration))
            Card.AnchoredPosition = Vector2.Zero;
        Get<Canvas>()!.Order = configuration.UseMaxCameraDepth
            ? MaxCameraDepth
            : DefaultCameraDepth;
        // Activated after the contents are set, so the template's own texts don't show.
        SceneObject.SetActive(true);
        // Needs the final message, since the card's height follows from it.
        if (FitsMessage)
            Card.ShrinkAround(Message);
        Card.PopOpen(OpeningSeconds);
    }

    public void Dispose()
    {
        // Switched off first, so that hiding the popup doesn't depend on when Destroy takes
        // effect.
        SceneObject.SetActive(false);
        SceneObject.Destroy();
    }

    protected override void OnEnable()
    {
        backKey = World.Keyboard.Back.Serve(
            ScreenLayer.Popup,
            () => OnPopupButtonOneTapped?.Invoke(false)
        );
        // Each change of size sets the match anew, to 1 in landscape and 0.25 in portrait, so
        // turning the device adapts an open popup.
        resizing = World.Screen.Pixels.Subscribe(_ =>
            Get<CanvasScaler>()!.MatchWidthOrHeight = TavBaseOrientationController.IsLandscape
                ? 1
                : PortraitCanvasScalerMatch
        );
    }

    /// <summary>
    /// Gives back what OnEnable took; otherwise a closed popup would keep answering Escape.
    /// </summary>
    protected override void OnDisable()
    {
        backKey?.Dispose();
        resizing?.Dispose();
    }

    /// <summary>
    /// 2000 characters pass unchanged; 2001 become the first 2000 and an ellipsis. Null becomes an
    /// empty text.
    /// </summary>
    private static string Shorten(string? text) =>
        text is { Length: > MaxTextLength } ? text[..MaxTextLength] + "…" : text ?? "";

    private void SetUp(Button button, string? caption, bool isRight)
    {
        // The copy is still inactive during setup, so the search has to include inactive objects.
        button.SceneObject.GetInChildren<Text>(includeInactive: true)!.Content = Shorten(caption);
        button.Clicked.Subscribe(_ => OnPopupButtonOneTapped?.Invoke(isRight));
    }

    /// <summary>
    /// Returns whether there is a picture, by which the caller places the card. A built-in icon
    /// uses the first entry of its type; a custom one is copied from its resource.
    /// </summary>
    private bool TryShowHeader(TavGenericPopupBaseConfiguration configuration)
    {
        var picture = configuration switch
        {
            TavGenericPopupConfiguration builtIn => HeaderIconConfigs
                .Find(entry => entry.IconType == builtIn.HeaderIcon)
                ?.TargetSceneObject,
            TavGenericPopupCustomConfiguration custom => CopyHeader(
                custom.CustomHeaderIconResourcesPath
            ),
            _ => null,
        };
        // The template's pictures lie inactive, so the chosen one has to be switched on.
        picture?.SetActive(true);
        return picture != null;
    }

    /// <summary>
    /// Null for a blank path or a resource that doesn't load, which the caller treats as no header.
    /// </summary>
    private SceneObject? CopyHeader(string? path)
    {
        if (
            string.IsNullOrWhiteSpace(path)
            || World.Resources.Load<SceneObject>(path)?.Copy() is not { } picture
        )
            return null;
        picture.SetParent(Header, keepWorldPose: false);
        if (picture.Get<RectTransform>() is { } rect)
        {
            // With anchors and pivot all at (0.5, 0) and no offset, the picture stands on the
            // middle of Header's lower edge, whatever its height.
            rect.AnchorMin = rect.AnchorMax = rect.Pivot = BottomCenter;
            rect.AnchoredPosition = Vector2.Zero;
        }
        return picture;
    }
}
