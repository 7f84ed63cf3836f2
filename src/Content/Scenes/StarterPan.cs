using Saucepan.Content.Film;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Ui;
using Tav.Starter2.Core;

namespace Saucepan.Content.Scenes;

/// <summary>
/// Takes the place of the logo or the film while that fades, and goes with the wall, under which the loading cover shows
/// the same pan. So the wall is never empty.
/// </summary>
internal sealed class StarterPan : Behaviour, ILateUpdated
{
    private float lastLogoAlpha;
    private bool isLogoLeaving;

    [Persistent]
    public Image[] Logos { get; set; } = [];

    [Persistent]
    public Image Wall { get; set; } = null!;

    [Persistent]
    public CanvasGroup Pan { get; set; } = null!;

    [Persistent]
    public VideoPlayer Film { get; set; } = null!;

    public void OnLateUpdate()
    {
        var logoAlpha = 0f;
        foreach (var logo in Logos)
            if (logo.Enabled)
                logoAlpha = logo.Color.A;
        isLogoLeaving |= logoAlpha < lastLogoAlpha && lastLogoAlpha < 1;
        isLogoLeaving |= Film.Time >= FilmTimes.End - FilmCurtain.FadeSeconds / 4;
        lastLogoAlpha = logoAlpha;
        // Only in the second half of the fade, so that two pots are hardly seen through each other.
        var coming = isLogoLeaving ? Math.Max(0, 1 - 2 * logoAlpha) : 0;
        // It goes last: fading with the wall, it would turn pale while the wall still veils the pan below.
        Pan.Alpha = coming * Math.Min(1, 4 * Wall.Color.A);
    }
}
