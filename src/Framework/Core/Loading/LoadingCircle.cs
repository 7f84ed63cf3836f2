using System.Collections;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Ticks;
using Saucepan.Engine.Ui;

namespace Tav.Base;

/// <summary>A ring of images that hand their transparency on, so that it seems to turn.</summary>
public class LoadingCircle : Behaviour
{
    private Routine? turning;

    /// <summary>Seconds from step to step.</summary>
    [Persistent]
    public float Framerate { get; set; } = 0.1f;

    [Persistent]
    public Color Color { get; set; } = Color.White;

    /// <summary>In the ring's order.</summary>
    [Persistent]
    public List<Image> Images { get; set; } = [];

    protected override void OnEnable() => turning = StartRoutine(Turn());

    protected override void OnDisable() => turning?.Stop();

    private IEnumerator Turn()
    {
        while (Images.Count > 0)
        {
            var alpha = Images[^1].Color.A;
            foreach (var image in Images)
                (alpha, image.Color) = (image.Color.A, Color.WithAlpha(alpha));
            yield return Wait.ForSeconds(Framerate);
        }
    }
}
