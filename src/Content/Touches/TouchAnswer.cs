using Orrin.Scene;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Pointing;
using Saucepan.Engine.Tweens;
using Saucepan.Game.Presentation.Sound;

namespace Saucepan.Content.Touches;

/// <summary>A sound and a wobble as soon as a finger comes down, for things whose rules wait for a drag or ignore it.</summary>
internal class TouchAnswer : ComponentBehaviour, IPointerDown
{
    private const float Seconds = .4f;

    private Vector3 restScale;
    private Tween? wobble;

    [Persistent]
    public string Sound { get; set; } = TouchSounds.Pop;

    /// <summary>What wobbles, if not the object itself. No clip may scale it.</summary>
    [Persistent]
    public Transform? Look { get; set; }

    /// <summary>The share of its height by which it gives way.</summary>
    [Persistent]
    public float Squash { get; set; } = .2f;

    /// <summary>Whether a rule answers this press itself.</summary>
    public Func<bool>? Unless { get; init; }

    public void OnPointerDown(PointerEvent pointer)
    {
        if (Unless?.Invoke() == true)
            return;
        EventSystem?.PlaySound(Sound);
        wobble?.Kill();
        // A drag ends it, because rules scale what they carry and what it returns to.
        wobble = ValueTween
            .Of(0, 1, Seconds, share => Show(pointer.IsDragging ? 1 : share))
            .Eased(Ease.Linear)
            .EndingWith(this);
    }

    protected override void OnStart() => restScale = (Look ??= Transform).LocalScale;

    protected virtual void Scale(Vector3 scale) => Look!.LocalScale = restScale * scale;

    private void Show(float share)
    {
        var give = Squash * float.SinPi(3 * share) * (1 - share);
        Scale(new(1 + give / 2, 1 - give, 1 + give / 2));
        if (share == 1)
            wobble?.Kill();
    }
}
