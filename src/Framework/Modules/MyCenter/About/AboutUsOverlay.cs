/*
 * Turns the taps on the about page into events and leaves their effect to the owner,
 * TavMyCenterAboutUsSubService. Initialize has to run first: it wires the buttons, finds the
 * version popup and hides the page. Show and Hide then switch the page, loading the icon's artwork
 * and letting go of it again. The close button and the escape key both end in Hide, which raises
 * OnOverlayHidden for the owner.
 */
using Saucepan.Engine.Objects;
using Saucepan.Engine.Ui;
using Tav.Base.Utilities;
using Tav.MyCenter.Core.UI;

namespace Tav.MyCenter.SubServices.About.UI;

/// <summary>The about page: the game's icon and version, and five links.</summary>
public sealed class AboutUsOverlay : ModalScreen
{
    private const float PaleAlpha = 0.55f;

    private AboutUsVersionInfoPopup versionPopup = null!;
    private string appIconPath = "";

    public event Action? OnBrandIntroductionButtonPressed;

    public event Action? OnWriteReviewButtonPressed;

    public event Action? OnPrivacyPolicyButtonPressed;

    public event Action? OnNewsLetterButtonPressed;

    public event Action? OnBtnTermOfServicePressed;

    public event Action? OnOverlayHidden;

    [Persistent]
    public TavMyCenterUIButton CloseButton { get; set; } = null!;

    [Persistent]
    public TavMyCenterUIButton BrandIntroductionButton { get; set; } = null!;

    [Persistent]
    public TavMyCenterUIButton WriteReviewButton { get; set; } = null!;

    [Persistent]
    public TavMyCenterUIButton PrivacyPolicyButton { get; set; } = null!;

    [Persistent]
    public TavMyCenterUIButton NewsLetterButton { get; set; } = null!;

    [Persistent]
    public TavMyCenterUIButton TermOfServiceButton { get; set; } = null!;

    [Persistent]
    public Image AppIcon { get; set; } = null!;

    [Persistent]
    public Button VersionButton { get; set; } = null!;

    [Persistent]
    public Text VersionText { get; set; } = null!;

    /// <summary>A page that was opened from here lies over it.</summary>
    public bool WebViewIsShowing { get; set; }

    public void Initialize()
    {
        foreach (
            var button in SceneObject.GetAllInChildren<TavMyCenterUIButton>(includeInactive: true)
        )
            button.Initialize();
        // This raises OnOverlayHidden as well, so the owner subscribes only after Initialize.
        Hide();
        CloseButton.AddOnClickListener(Hide);
        BrandIntroductionButton.AddOnClickListener(() =>
            OnBrandIntroductionButtonPressed?.Invoke()
        );
        WriteReviewButton.AddOnClickListener(() => OnWriteReviewButtonPressed?.Invoke());
        PrivacyPolicyButton.AddOnClickListener(() => OnPrivacyPolicyButtonPressed?.Invoke());
        NewsLetterButton.AddOnClickListener(() => OnNewsLetterButtonPressed?.Invoke());
        TermOfServiceButton.AddOnClickListener(() => OnBtnTermOfServicePressed?.Invoke());
        // The icon's object stays off until SetAppIconImage is given a path that is not blank.
        AppIcon.SceneObject.SetActive(false);
        // The search has to include inactive objects, because Hide has just switched the page off.
        versionPopup = SceneObject.GetInChildren<AboutUsVersionInfoPopup>(includeInactive: true)!;
        versionPopup.Initialize();
        VersionButton.Clicked.Subscribe(_ => versionPopup.Show());
        VersionText.Content = World.Options.Version;
    }

    /// <summary>
    /// Only notes the path. Show loads the artwork, so a call while the page is open changes the
    /// picture at the next Show.
    /// </summary>
    public void SetAppIconImage(string pathInResources)
    {
        appIconPath = pathInResources;
        if (!string.IsNullOrWhiteSpace(pathInResources))
            AppIcon.SceneObject.SetActive(true);
    }

    public void SetBackendDataIndicatorStateToReceived() =>
        versionPopup.SetIndicatorToBackendDataReceivedColor();

    /// <summary>Privacy policy and terms always have one: the game's own.</summary>
    public void FadeLinksWithoutAddress(TavMyCenterAboutData data)
    {
        // An address gives alpha 1 and an empty one 0.55, so a later call with fuller data brings
        // a pale link back. Only the look changes: the button still raises its event.
        Fade(BrandIntroductionButton, data.brandIntroductionURL);
        Fade(NewsLetterButton, data.newsletterURL);
        Fade(WriteReviewButton, data.appReviewURL);

        static void Fade(Component link, string url) =>
            link.Get<CanvasGroup>()!.Alpha = url.Length > 0 ? 1 : PaleAlpha;
    }

    public void Show()
    {
        SceneObject.SetActive(true);
        AppIcon.Artwork = World.Resources.Load<Artwork>(appIconPath);
        // When no artwork was found, the image is switched off instead of being drawn without one.
        AppIcon.Enabled = AppIcon.Artwork != null;
    }

    public void Hide()
    {
        SceneObject.SetActive(false);
        // Lets go of the artwork while the page is hidden; the path is kept, and Show loads it
        // again.
        AppIcon.Artwork = null;
        OnOverlayHidden?.Invoke();
    }

    /// <summary>
    /// Closes one layer per press, from the top down. An open version popup goes first and the page
    /// stays. With a web page lying over it the press does nothing here, as the page would
    /// otherwise vanish underneath.
    /// </summary>
    protected override void OnEscape()
    {
        if (versionPopup.SceneObject.ActiveSelf)
            versionPopup.SceneObject.SetActive(false);
        else if (!WebViewIsShowing)
            Hide();
    }
}
