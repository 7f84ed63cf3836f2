using Saucepan.Engine.Objects;
using Saucepan.Engine.Ui;
using Tav.Starter2.Core;
using static Saucepan.Content.Film.FilmMotion;

namespace Saucepan.Content.Film;

/// <summary>The starter's wall lies above every camera. It fades away as the film begins, and comes back as it ends.</summary>
internal sealed class FilmCurtain : Behaviour, ILateUpdated
{
    public const float FadeSeconds = .3f;

    [Persistent]
    public VideoPlayer Player { get; set; } = null!;

    [Persistent]
    public Image Wall { get; set; } = null!;

    public void OnLateUpdate()
    {
        var time = (float)Player.Time;
        var open =
            Share(time, 0, FadeSeconds) - Share(time, FilmTimes.End - FadeSeconds, FilmTimes.End);
        // Once the film is over or given up, the wall is the starter's to fade.
        Enabled = Player.Enabled;
        Wall.Color = Wall.Color.WithAlpha(Enabled ? 1 - open : 1);
    }
}
