using Orrin.Scene;
using Saucepan.Content.Ui;
using Saucepan.Engine.Animation;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Ticks;
using Saucepan.Engine.Ui;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Presentation.Animation;
using Saucepan.Game.Presentation.Enablers;

namespace Saucepan.Content.Hints;

/// <summary>What a hand shows now; null while there is nothing to show. Asked every tick, so it allocates nothing.</summary>
internal delegate Gesture? Aim(HintView view);

/// <summary>
/// The hand of a hint. Its animator says when it shows, and its <see cref="Aim"/> where. Of the hands that would show
/// together only the most urgent is seen.
/// </summary>
public sealed class HintHand : Behaviour, ILateUpdated
{
    private const float GrowSeconds = .12f;

    /// <summary>A child who does it so often at a stage has seen how it works, and the way on has its turn.</summary>
    private const int MostOptionalTimes = 2;

    /// <summary>The most urgent first.</summary>
    private static readonly AnimatorController[] Urgency =
    [
        HandMovements.Holding,
        HandMovements.Prompt,
        HandMovements.Required,
        HandMovements.Optional,
        HandMovements.Recurring,
        HandMovements.Inviting,
    ];

    private static readonly PerWorld<HintHand?> Seen = new();

    private Aim aim = null!;
    private Animator animator = null!;
    private CanvasGroup group = null!;
    private Transform lean = null!;
    private int rank;
    private StepStage stage;
    private int appearances;
    private float secondsSeen;

    /// <summary>Null while it is not seen.</summary>
    public Gesture? Shown { get; private set; }

    /// <param name="parent">At or below the canvas of a <see cref="HintView"/>.</param>
    /// <param name="movements">One of <see cref="HandMovements"/>.</param>
    /// <param name="types">The enablers' commands that it answers to.</param>
    internal static RectTransform Add(
        SceneObject parent,
        string name,
        AnimatorController movements,
        Aim aim,
        params EnablableType[] types
    )
    {
        var middle = new Vector2(.5f);
        var hint = Controls.Element(parent, name, new(Vector2.Zero, Vector2.Zero, Vector2.Zero));
        var dash = new Vector2(20, HandMovements.DashLength);
        Controls
            .Picture(hint, "Dashes", "hint-dash", new(middle, Vector2.Zero, dash))
            .Get<Image>()!
            .Repeats = true;
        Controls.Picture(hint, "Ring", "hint-ring", new(middle, Vector2.Zero, new(84)));
        var finger = Controls.Element(hint, "Finger", new(middle, Vector2.Zero, Vector2.Zero));
        var lean = Controls.Element(finger, "Lean", new(middle, Vector2.Zero, Vector2.Zero));
        // Its pivot is the tip of the finger.
        Controls.Picture(
            lean,
            "Hand",
            "hand",
            new(middle, Vector2.Zero, new(104, 117), pivot: new(.39f, .88f))
        );
        hint.Add(
            new HintHand
            {
                aim = aim,
                animator = hint.Add(new Animator { Controller = movements }),
                group = hint.Add(new CanvasGroup { Alpha = 0, BlocksRaycasts = false }),
                lean = lean.Transform,
                rank = Array.IndexOf(Urgency, movements),
            }
        );
        if (types.Length > 0)
        {
            List<Enablable> answered = [.. types.Select(static type => new Enablable(0, type))];
            hint.Add(new EnablableComponent { Preference = new() { Types = answered } });
            hint.Add<EntityBehaviour>();
        }
        return hint.Get<RectTransform>()!;
    }

    /// <summary>Shows the hand of that type after so many seconds.</summary>
    internal static EnablerPreferenceReactiveProperty Show(EnablableType type, float delay) =>
        new(new() { Enablables = [new(type, AnimatorCommands.Hinting, new(delay, delay))] });

    internal static EnablerPreferenceReactiveProperty Hide(EnablableType type) =>
        new(new() { Enablables = [new(type, AnimatorCommands.Disabling)] });

    public void OnLateUpdate()
    {
        var isHinting = animator.CurrentState(0).NameHash == HandMovements.Hinting;
        var isTouched =
            World.Pointer.Fingers.Count > 0 && animator.Controller != HandMovements.Holding;
        secondsSeen = isHinting ? secondsSeen + (Shown == null ? 0 : Clock.Delta) : 0;
        var gesture = isHinting && !isTouched ? Ask() : null;
        animator.SetBool(HandMovements.IsBusy, isTouched || isHinting && gesture == null);
        var isReady =
            animator.CurrentState(HandMovements.PatienceLayer).NameHash == HandMovements.Ready;
        if (gesture is { } wanted && isReady && TryTakeTurn())
            Place(wanted);
        else if (Shown != null)
            Vanish();
    }

    protected override void OnDisable()
    {
        if (Shown != null)
            Vanish();
    }

    private Gesture? Ask()
    {
        var view = SceneObject.GetInParents<HintView>()!;
        if (stage != view.Stages.CurrentStepStage.Value)
            (stage, appearances) = (view.Stages.CurrentStepStage.Value, 0);
        var timesDone = appearances - (Shown == null ? 0 : 1);
        var hasHadItsTurn =
            // A knife or a knob is optional work once there is something to accept.
            animator.Controller == HandMovements.Prompt
                && secondsSeen > 2 * HandMovements.RoundSeconds
                && view.OffersAccept
            || animator.Controller == HandMovements.Optional && timesDone == MostOptionalTimes;
        return hasHadItsTurn ? null : view.Ask(aim);
    }

    private bool TryTakeTurn()
    {
        if (Shown != null)
            return true;
        if (Seen.Value?.rank <= rank)
            return false;
        Seen.Value?.Vanish();
        Seen.Value = this;
        appearances++;
        animator.Play(HandMovements.Hinting, 0, normalizedTime: 0);
        return true;
    }

    private void Place(Gesture gesture)
    {
        // In narrow windows the canvas is smaller than the screen's pixels.
        var scale = Transform.LossyScale.X;
        var way = (gesture.To - gesture.From) / scale;
        var size = animator.GetFloat(HandMovements.Size);
        // Until the next tick the pose is that of the last time.
        group.Alpha = Shown == null ? 0 : 1;
        Shown = gesture;
        Transform.Position = new((gesture.From + gesture.To) / 2, 0);
        lean.LocalEulerAngles = new(0, 0, LeanAt(gesture));
        animator.SetInt(HandMovements.Kind, (int)gesture.Kind);
        animator.SetFloat(HandMovements.WayX, way.X);
        animator.SetFloat(HandMovements.WayY, way.Y);
        animator.SetFloat(HandMovements.Radius, gesture.Radius / scale);
        animator.SetFloat(HandMovements.Size, MathF.Min(size + Clock.Delta / GrowSeconds, 1));
    }

    private void Vanish()
    {
        (Shown, Seen.Value, group.Alpha) = (null, null, 0);
        animator.SetFloat(HandMovements.Size, 0);
    }

    /// <summary>In degrees. It comes from the lower right, unless the screen ends there.</summary>
    private float LeanAt(Gesture gesture)
    {
        var isLow = MathF.Min(gesture.From.Y, gesture.To.Y) < 175;
        var isRight = MathF.Max(gesture.From.X, gesture.To.X) > World.Screen.Size.Value.X - 220;
        return (isLow ? 115 : 40) * (isRight ? -1 : 1);
    }
}
