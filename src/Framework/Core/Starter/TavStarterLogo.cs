/*
 * Shows one of two logo images, chosen by language, as a chain of callbacks: 1.6 seconds fading
 * in, 2 staying, 1.6 fading out, so about 5.2 in all before OnLogoComplete. Initialize must run
 * before Play, because it picks the fader that the other steps use.
 */
using System.Collections;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Ticks;
using Tav.Base.Language;
using Tav.Base.Language.Services;

namespace Tav.Starter2.Core;

/// <summary>The logo comes, stays a moment, and goes.</summary>
public sealed class TavStarterLogo : Behaviour
{
    public const float FadeDuration = 1.6f;
    public const float StayDuration = 2;

    private TavStarterFader fader = null!;

    public event Action? OnLogoComplete;

    [Persistent]
    public TavStarterFader faderChinese { get; set; } = null!;

    [Persistent]
    public TavStarterFader faderEnglish { get; set; } = null!;

    public void Initialize()
    {
        // Both are hidden, since only the chosen one is shown again by Play.
        faderChinese.Hide();
        faderEnglish.Hide();
        fader = GetFaderVersion();
    }

    public TavStarterFader GetFaderVersion() =>
        TavBaseLanguageChecker.GetLanguage()
            is TavBaseLanguage.ChineseSimplified
                or TavBaseLanguage.ChineseTraditional
            ? faderChinese
            : faderEnglish;

    public void Play()
    {
        fader.Show();
        // FadeIn sets the alpha to 0 at once, so the image just enabled does not flash up.
        fader.FadeIn(FadeDuration, () => StartRoutine(StayThenFadeOut()));
    }

    public void FadeOut() => fader.FadeOut(FadeDuration, HandleOnFadeOutComplete);

    private IEnumerator StayThenFadeOut()
    {
        yield return Wait.ForSeconds(StayDuration);
        FadeOut();
    }

    private void HandleOnFadeOutComplete()
    {
        fader.Hide();
        OnLogoComplete?.Invoke();
    }
}
