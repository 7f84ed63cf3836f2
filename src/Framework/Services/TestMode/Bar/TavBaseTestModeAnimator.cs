using System.Collections;
using Saucepan.Engine.Ticks;

namespace Tav.Base;

internal static class TavBaseTestModeAnimator
{
    /// <summary>Shows a fan's buttons one after another, or hides them from the last to the first.</summary>
    public static IEnumerator StartButtonAnimation(
        List<TavBaseTestModeButton> buttons,
        bool areVisible,
        Action? callback
    )
    {
        var (duration, interval) = areVisible ? (0.35f, 0.2) : (0.15f, 0.15);
        foreach (var button in areVisible ? buttons : Enumerable.Reverse(buttons))
        {
            yield return Wait.ForSeconds(interval);
            button.AnimateButton(areVisible, duration);
        }
        yield return Wait.ForSeconds(duration);
        callback?.Invoke();
    }
}
