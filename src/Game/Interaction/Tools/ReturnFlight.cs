using Saucepan.Engine.Objects;
using Saucepan.Engine.Tweens;

namespace Saucepan.Game.Interaction.Tools;

/// <summary>The flight of a thing back to where its tool was taken up.</summary>
internal sealed class ReturnFlight(DragComponent tool) : IDisposable
{
    private readonly SerialDisposable end = new();
    private Tween? tweener;

    public bool IsOn { get; private set; }

    public void Begin(Transform thing, Action arrive)
    {
        tweener?.Kill();
        tweener = thing.MoveTo(tool.StartPosition, tool.Duration).Eased(Ease.InQuad);
        IsOn = true;
        end.Disposable = Observable
            .Timer(TimeSpan.FromSeconds(tool.Duration))
            .Subscribe(_ => arrive());
    }

    /// <summary>Also when it is cut short: the thing is where it belongs.</summary>
    public void End()
    {
        IsOn = false;
        end.Disposable = null;
        tweener?.Kill(complete: true);
        if (!tool.PunchScaleWhenGoBack || tool.TouchObject.OrNull() is not { } touched)
            return;
        var scale = touched.Transform.LocalScale;
        tweener = touched
            .Transform.PunchScale(new(0.4f), 0.2)
            .OnKill(() => touched.Transform.LocalScale = scale);
    }

    public void Dispose() => end.Dispose();
}
