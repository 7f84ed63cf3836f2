/*
 * Draws the news tile and decides when it may be seen. The wish to show, the presence of a picture
 * and the stay in the background are kept as separate states, and the animation is started only
 * when they agree. A wish that comes too early is remembered, and the owner repeats it once the
 * pictures are set. Initialization must come before any call that moves the tile, since it finds
 * the animation.
 */
using Saucepan.Engine.Objects;
using Saucepan.Engine.Ui;
using Tav.Base.Caching;

namespace Tav.MyCenter.Core.NewsPage;

/// <summary>The tile with its sticker and speech bubble. It never shows without its picture.</summary>
public sealed class NewsPageUI : Behaviour
{
    /// <summary>
    /// Also the name by which the owner fetches the persistent object, so renaming the class
    /// changes what is looked up.
    /// </summary>
    public const string ClassName = nameof(NewsPageUI);

    private NewsPageAnimationManager animation = null!;
    private byte[]? iconBytes;
    private byte[]? stickerBytes;
    /// <summary>
    /// Stays true in the background, where the tile is shrunk but due to come back.
    /// </summary>
    private bool isShowing;
    private bool isInBackground;

    public event Action? OnNewsPageEnter;

    [Persistent]
    public Button NewsPageButton { get; set; } = null!;

    [Persistent]
    public DownloadedImage Icon { get; set; } = null!;

    [Persistent]
    public SceneObject Sticker { get; set; } = null!;

    [Persistent]
    public DownloadedImage StickerIcon { get; set; } = null!;

    [Persistent]
    public Text StickerText { get; set; } = null!;

    [Persistent]
    public SceneObject SpeechBubble { get; set; } = null!;

    [Persistent]
    public Text SpeechBubbleText { get; set; } = null!;

    [Persistent]
    public Button SpeechBubbleCloseButton { get; set; } = null!;

    /// <summary>It was asked to show before its picture had come.</summary>
    public bool IsWaitingToShow { get; private set; }

    public void Initialize()
    {
        animation = SceneObject.GetInChildren<NewsPageAnimationManager>(includeInactive: true)!;
        animation.OnToggleInteractable += interactable =>
            NewsPageButton.Interactable = SpeechBubbleCloseButton.Interactable = interactable;
        // Comes after the subscription, because this first hide turns taps off through that event
        // and the buttons must hear it.
        animation.Initialize();
        NewsPageButton.Clicked.Subscribe(_ => OnNewsPageButtonTapped());
        SpeechBubbleCloseButton.Clicked.Subscribe(_ => CloseSpeechBubble());
    }

    public bool HasNewsPageIcon() => iconBytes != null;

    public void TryShowNewsPageUI(bool instantly)
    {
        if (isShowing)
            return;
        // Without a picture the wish only waits. In the background the state is noted but nothing
        // moves; the return to the foreground then shows the tile.
        isShowing = HasNewsPageIcon();
        IsWaitingToShow = !isShowing;
        if (isShowing && !isInBackground)
            animation.Show(instantly);
    }

    public void TryHideNewsPageUI(bool instantly)
    {
        if (isShowing)
            animation.Hide(instantly);
        // Cancels a waiting wish too, or a late picture would bring up a tile that has been hidden
        // since.
        IsWaitingToShow = isShowing = false;
    }

    /// <summary>Only moves the tile, whatever it was asked before.</summary>
    public void ToggleNewsPageUI(bool enable, bool instantly) =>
        animation.ToggleNewsPageUI(enable, instantly);

    public void SendToBackground()
    {
        isInBackground = true;
        if (isShowing)
            ToggleNewsPageUI(enable: false, instantly: true);
    }

    public void ReturnToForeground()
    {
        isInBackground = false;
        if (isShowing)
            ToggleNewsPageUI(enable: true, instantly: true);
    }

    /// <summary>
    /// Null takes the picture away, and a later wish to show has to wait again.
    /// </summary>
    public void SetNewsPageButtonIcon(byte[]? bytes) => Icon.Show(iconBytes = bytes);

    public void SetStickerIcon(byte[]? bytes) => StickerIcon.Show(stickerBytes = bytes);

    public void SetUpUI(bool stickerEnabled, string stickerText, string speechBubbleText)
    {
        SetUpSticker(stickerEnabled, stickerText);
        SetUpSpeechBubble(speechBubbleText);
    }

    /// <param name="text">Empty leaves the template's.</param>
    public void SetUpSticker(bool enabled, string text)
    {
        if (enabled && stickerBytes == null)
            TavMyCenter.TavMyCenterLogger.LogError(
                ClassName,
                "NewsPage sticker is enabled on backend but no sticker icon is set"
            );
        // Reads the bytes set earlier, so the sticker's picture must be set before this call;
        // otherwise an enabled sticker stays hidden and an error is logged.
        Sticker.SetActive(enabled && stickerBytes != null);
        if (text != "")
            StickerText.Content = text;
    }

    /// <param name="text">Empty hides the bubble.</param>
    public void SetUpSpeechBubble(string text)
    {
        SpeechBubbleText.Content = text;
        SpeechBubble.SetActive(text != "");
    }

    /// <summary>Lets go of both textures.</summary>
    public void Dispose()
    {
        SetNewsPageButtonIcon(null);
        SetStickerIcon(null);
    }

    private void OnNewsPageButtonTapped()
    {
        NewsPageAnalytics.Send(NewsPageAnalytics.NewsPage_Enter_EventName);
        OnNewsPageEnter?.Invoke();
    }

    private void CloseSpeechBubble()
    {
        NewsPageAnalytics.Send(NewsPageAnalytics.NewsPopup_Close_EventName);
        // Lasts until the texts are set up again, which happens with each delivery of pictures.
        SpeechBubble.SetActive(false);
    }
}
