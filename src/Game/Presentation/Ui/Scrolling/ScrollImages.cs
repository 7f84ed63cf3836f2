using Saucepan.Engine.Objects;
using Saucepan.Engine.Tweens;
using Tav.Plazo.Core;

namespace Saucepan.Game.Presentation.Ui.Scrolling;

/// <summary>
/// Shows pictures in a frame, one at a time: each slides in, rests, and slides out while the next one follows. The
/// scene calls <see cref="StartScroll"/> and sets the first picture moving.
/// </summary>
public sealed class ScrollImages : Behaviour
{
    [Persistent]
    private readonly List<Transform> _targets = [];

    private readonly Queue<Transform> _imagesQueue = [];
    private readonly TweenCache _tweenCache = new();

    /// <summary>Where a picture rests in the frame.</summary>
    [Persistent]
    public Transform? _startPivot;

    /// <summary>Where it has left the frame.</summary>
    [Persistent]
    public Transform? _lastPivot;

    /// <summary>Seconds of one slide.</summary>
    [Persistent]
    public float _scrollSpeed = 1;

    /// <summary>Seconds of rest in the frame.</summary>
    [Persistent]
    public float _scrollInterval = 3;

    public IList<Transform> Targets => _targets;

    /// <summary>Sends all pictures but one to wait; which one stays is left to chance.</summary>
    /// <returns>The picture that stayed where it is.</returns>
    public Transform StartScroll()
    {
        var picked = _targets[World.Looks.Next(_targets.Count)];
        foreach (var image in _targets)
            if (image != picked)
                SetToPoorPosition(image);
        return picked;
    }

    public void MoveImageIntoFrame(Transform image) =>
        Slide(image, _startPivot!).OnComplete(() => MoveImageOutOfFrame(image));

    public void MoveImageOutOfFrame(Transform image) =>
        Slide(image, _lastPivot!)
            .After(_scrollInterval)
            .OnStart(() => MoveImageIntoFrame(_imagesQueue.Dequeue()))
            .OnComplete(() => SetToPoorPosition(image));

    protected override void OnDestroy() => _tweenCache.KillAll(complete: false);

    /// <summary>As far before the frame as the exit lies behind it.</summary>
    private void SetToPoorPosition(Transform image)
    {
        image.Position = _startPivot!.Position * 2 - _lastPivot!.Position;
        _imagesQueue.Enqueue(image);
    }

    private ValueTween Slide(Transform image, Transform to)
    {
        var slide = image
            .MoveTo(image.Position with { X = to.Position.X }, _scrollSpeed)
            .Eased(Ease.Linear);
        _tweenCache.Add(slide);
        return slide.OnKill(() => _tweenCache.Remove(slide));
    }
}
