/*
 * Fades a group of images together by giving them one common alpha. Initialize collects the images
 * and has to run before AnimateIn or AnimateOut, which otherwise work on an empty list and change
 * nothing.
 */
using Saucepan.Engine.Objects;
using Saucepan.Engine.Tweens;
using Saucepan.Engine.Ui;

namespace Tav.Base.LegalAgreement.PrivacyPolicy;

/// <summary>Fades the images below it: the consent's background.</summary>
public sealed class TavPrivacyPolicyPopupUIAnimation : Behaviour
{
    private const float AnimateInDuration = 0.5f;
    private const float AnimateOutDuration = 0.3f;

    private List<Image> images = [];

    public void Initialize() =>
        images = [.. SceneObject.GetAllInChildren<Image>(includeInactive: true)];

    public void AnimateIn() => Fade(0, 1, AnimateInDuration);

    public void AnimateOut() => Fade(1, 0, AnimateOutDuration);

    private void Fade(float from, float to, float seconds)
    {
        // Sets the start value right away, so the images don't keep their old alpha until the
        // tween's first step.
        SetAlpha(from);
        ValueTween.Of(from, to, seconds, SetAlpha).EndingWith(this);
    }

    /// <summary>
    /// Alpha is replaced, not scaled: an image designed with 0.5 ends AnimateIn at 1.
    /// </summary>
    private void SetAlpha(float alpha)
    {
        foreach (var image in images)
            image.Color = image.Color.WithAlpha(alpha);
    }
}
