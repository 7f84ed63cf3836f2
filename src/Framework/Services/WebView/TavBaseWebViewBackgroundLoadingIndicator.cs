/*
 * Animates a loading text with a task that rewrites it at a fixed pace until Hide stops it.
 */
using System.Collections;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Ticks;
using Saucepan.Engine.Ui;

namespace Tav.Base.WebView.Core;

/// <summary>A text with running dots behind the page, until the first page starts to load.</summary>
public sealed class TavBaseWebViewBackgroundLoadingIndicator : Behaviour
{
    internal const int NumberOfDots = 3;
    internal const float TimeBetweenDots = 0.35f;

    private TavBaseTask? animation;

    [Persistent]
    public Text LoadingText { get; set; } = null!;

    public void Show(string text)
    {
        // Stops an animation that is still running; otherwise two would write to the same text.
        Hide();
        // The text's own dots go, so "Loading..." becomes "Loading" and the animation supplies the
        // dots.
        LoadingText.Content = text.Replace(".", "");
        SceneObject.SetActive(true);
        animation = new(Animate(LoadingText.Content));
    }

    public void Hide()
    {
        animation?.Stop();
        SceneObject.SetActive(false);
    }

    private IEnumerator Animate(string baseText)
    {
        // The remainder by 4 runs 1, 2, 3, 0, so "Loading" gets one, two, three and then no dots,
        // each for 0.35 seconds. The loop has no end of its own.
        for (var step = 1; ; step++)
        {
            yield return Wait.ForSeconds(TimeBetweenDots);
            LoadingText.Content = baseText + new string('.', step % (NumberOfDots + 1));
        }
    }
}
