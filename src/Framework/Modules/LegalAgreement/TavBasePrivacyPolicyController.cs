/*
 * Takes one consent from the check to the answer. TryToShowPopup either allows access at once or
 * loads the popup over the background named in the runtime data. Agreeing and refusing both end in
 * OnUserFinishedPrivacyPolicyPopup, which stores the answer, reports it, removes the popup and
 * then allows access. IsShowing rests on the popup field alone, so that field has to be cleared
 * together with the screen.
 */
using Saucepan.Engine.Objects;
using Saucepan.Engine.Ticks;
using static Tav.Base.LegalAgreement.PrivacyPolicy.TavPrivacyPolicyPopupDataHelper;

namespace Tav.Base.LegalAgreement.PrivacyPolicy;

/// <summary>Shows the consent if it is due, and keeps the answer. The game goes on whatever that is.</summary>
public sealed class TavBasePrivacyPolicyController : IDisposable
{
    private const string Tag = "<color=#1E90FF>TavBasePrivacyPolicyController</color>";

    private TavPrivacyPolicyPopupUI? popup;

    public event Action? OnGameAccessAllowed;

    public bool IsShowing => popup != null;

    public void TryToShowPopup()
    {
        if (CanAccessGame())
        {
            OnGameAccessAllowed?.Invoke();
            TavLogger.Log(Tag, "Can Access Game");
            return;
        }
        var path = TavBase
            .Instance
            .RuntimeCoreData
            .baseInformationData
            .privacyPolicyBackgroundTemplatePath;
        LoadUI(World.Current.Resources.Load<SceneObject>(path));
    }

    public void LoadUI(SceneObject? customBackground)
    {
        popup = PersistentObject
            .From(nameof(TavPrivacyPolicyPopupUI))
            .Get<TavPrivacyPolicyPopupUI>()!;
        popup.OnAgreePrivacyPolicy += () => OnUserFinishedPrivacyPolicyPopup(agree: true);
        popup.OnDisagreePrivacyPolicy += () => OnUserFinishedPrivacyPolicyPopup(agree: false);
        popup.OnHrefTextTapped += OpenLink;
        popup.LoadUI(customBackground);
    }

    public void Dispose()
    {
        popup?.Dispose();
        popup = null;
    }

    /// <summary>
    /// A link whose name equals neither constant is ignored.
    /// </summary>
    private static void OpenLink(string name)
    {
        if (name is TermsHrefText or PrivacyHrefText)
            World.Current.Opener.Open(name == TermsHrefText ? TermsLinkURL : PrivacyLinkURL);
    }

    private void OnUserFinishedPrivacyPolicyPopup(bool agree)
    {
        // Dispose clears the field, so a further answer after the first is dropped instead of
        // being stored again.
        if (popup == null)
            return;
        // Has to come before the events are sent: CanTrackEvent demands a stored answer, so in the
        // other order the first answer would not be reported.
        CacheHasAgreedPrivacyPolicyData(agree);
        TavPrivacyPolicyPopupAnalytics.SendPrivacyPolicyPopupEvents();
        Dispose();
        // Comes after Dispose, so subscribers already find IsShowing false.
        OnGameAccessAllowed?.Invoke();
    }
}
