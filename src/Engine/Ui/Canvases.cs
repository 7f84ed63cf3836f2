using System.Runtime.InteropServices;
using Saucepan.Engine.Objects;

namespace Saucepan.Engine.Ui;

/// <summary>All canvases that are in use.</summary>
public sealed class Canvases
{
    private readonly List<Canvas> canvases = [];

    /// <summary>From the bottom up: what covers the others comes last.</summary>
    public ReadOnlySpan<Canvas> FromBottom => CollectionsMarshal.AsSpan(canvases);

    internal void Add(Canvas canvas)
    {
        canvases.Add(canvas);
        Sort();
    }

    internal void Remove(Canvas canvas) => canvases.Remove(canvas);

    /// <summary>Few and nearly always sorted already; equals keep their order of arrival.</summary>
    internal void Sort()
    {
        for (var i = 1; i < canvases.Count; i++)
        for (var j = i; j > 0 && Covers(canvases[j - 1], canvases[j]); j--)
            (canvases[j - 1], canvases[j]) = (canvases[j], canvases[j - 1]);
    }

    private static bool Covers(Canvas a, Canvas b) => Rank(a).CompareTo(Rank(b)) > 0;

    private static (CanvasMode, ScreenLayer, int, int) Rank(Canvas canvas) =>
        (canvas.Mode, canvas.Layer, canvas.Camera.OrNull()?.Order ?? 0, canvas.Order);
}
