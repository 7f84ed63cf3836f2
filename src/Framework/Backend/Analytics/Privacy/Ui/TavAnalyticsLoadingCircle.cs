using R3;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Ui;

namespace Tav.Analytics.Core.UI;

/// <summary>A ring of dots that seems to turn, because each hands its colour on to the next.</summary>
public sealed class TavAnalyticsLoadingCircle : Behaviour, IDisposable
{
    private IDisposable? turning;

    /// <summary>Seconds for a step.</summary>
    [Persistent]
    public float Framerate { get; set; } = 0.1f;

    /// <summary>Each dot keeps its own alpha.</summary>
    [Persistent]
    public Color Color { get; set; } = Color.White;

    [Persistent]
    public List<Image> Images { get; set; } = [];

    public void Dispose() => turning?.Dispose();

    protected override void OnEnable()
    {
        Step();
        turning = Observable
            .Interval(TimeSpan.FromSeconds(Math.Round(Framerate, 3)))
            .Subscribe(_ => Step());
    }

    protected override void OnDisable() => Dispose();

    private void Step()
    {
        var alpha = Images.LastOrDefault()?.Color.A ?? 0;
        foreach (var image in Images)
            (image.Color, alpha) = (Color.WithAlpha(alpha), image.Color.A);
    }
}
