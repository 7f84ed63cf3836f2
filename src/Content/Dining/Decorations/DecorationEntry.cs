using Orrin.Scene;
using Saucepan.Content.Animators;
using Saucepan.Content.Touches;
using Saucepan.Content.Ui;
using Saucepan.Engine.Animation;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Pointing;
using Saucepan.Engine.Ui;
using Saucepan.Game.Dish.Decorations;
using Saucepan.Game.Foundation.Layering;
using Saucepan.Game.Interaction.Tools;
using Saucepan.Game.Presentation.Animation;
using Saucepan.Game.Presentation.Effects;
using Saucepan.Game.Presentation.Sound;
using static Saucepan.Content.Ui.Anchors;
using static Saucepan.Game.Dish.Decorations.DragDecorationSystem;

namespace Saucepan.Content.Dining.Decorations;

/// <summary>The template of the tray's entries: a picture on a card, the price below it, and stars on its upper edge.</summary>
internal static class DecorationEntry
{
    public const float Width = 106;

    /// <summary>How far a touched picture leaps up out of its card.</summary>
    public const float LeapHeight = 44;

    /// <summary>Flatter pulls scroll. From the row's far end the table lies at about 30 degrees.</summary>
    private const float FlattestPull = 25;
    private const float RefusalSeconds = .8f;
    private const float LeapSeconds = .65f;
    private const float RiseSeconds = .22f;

    public static SceneObject Make()
    {
        var entry = new SceneObject("DecorationEntry");
        entry.Add(RectTransform.Filling());
        entry.Add(new Image { Color = Color.Clear });

        var card = Controls.Picture(entry, "Card", "tray", new(Middle, new(0, 16), new(98)));
        var icon = Controls
            .Element(card, "Icon", new(Middle, new(0, 1), new(86)))
            .Add(new Image { RaycastTarget = false });
        var price = Controls.Element(entry, "Price", new(Middle, new(0, -56), new(80, 38)));
        var coin = Controls.Picture(price, "PriceCoin", "coin", new(Middle, new(-14, 0), new(38)));
        var digits = Controls.Write(price, "0", 29, new(Middle, new(26, 1), new(40, 38)));
        digits.RaycastTarget = false;
        digits.Alignment = new(0, .5f);
        var stars = Controls.Element(entry, "Stars", new(Middle, new(0, 60), Vector2.Zero));

        entry.Add(
            new DecorationItemComponent
            {
                ItemIcon = icon,
                CoinPrice = digits,
                Stars =
                [
                    .. Enumerable
                        .Range(-1, 3)
                        .Select(i =>
                            Controls.Picture(
                                stars,
                                "Star",
                                "star-gold",
                                new(Middle, new(29 * i, 0), new(33))
                            )
                        ),
                ],
            }
        );
        entry.Add(
            new DesaturatedShaderComponent
            {
                Graphics = [card.Get<Image>()!, icon, coin.Get<Image>()!],
            }
        );
        entry.Add(
            new DragComponent
            {
                Angle = new(FlattestPull, 90),
                draggerMask = 1 << LayerUtilities.IgnoreRaycast,
                releaseMask = 1 << LayerUtilities.IgnoreRaycast,
                HoldsOrigin = true,
                UseTap = false,
                BackToOriginAfterReleaseTrue = false,
            }
        );
        entry.Add<SwipeForwarder>();
        entry.Add<AudioBehaviour>();
        entry.Add(new TouchAnswer { Look = icon.Transform, Squash = .3f });
        entry.Add<TapAnswer>();
        entry.Add(new Animator { Controller = MakeMovements() });
        entry.Add<EntityBehaviour>();
        return entry;
    }

    private static AnimatorController MakeMovements()
    {
        var controller = new AnimatorController("Decoration entry");
        controller.Bool(DecorationVFXSystem.IsLocked);
        var means = controller.Layer("Base Layer");
        means.State("CannotAfford");
        means.State(
            "Afford",
            new Clip("Bob", 1.4f, loops: true).Pose(pose =>
                pose.Move("Icon", 0, 2 + 3.5f * Rhythm.Swing(pose.Share), 0)
            )
        );

        // It adds to the bobbing, so that the picture comes down where that has got to.
        var answers = controller.Layer("Answers", adds: true);
        var idle = answers.State("Idle");
        answers.State("Leaping", new Clip("Leap", LeapSeconds).Pose(Leap)).To(idle).After(1);
        answers
            .State(
                "Confirming",
                new Clip("Refuse", RefusalSeconds)
                    .Event(0, nameof(AudioBehaviour.PlayAudio), TouchSounds.Locked)
                    .Pose(Refuse)
            )
            .To(idle)
            .After(1);
        return controller;
    }

    /// <summary>Out of its card towards the table, where it wants to be pulled.</summary>
    private static void Leap(Poser pose)
    {
        pose.Move("Icon", 0, LeapHeight * Rhythm.Hold(pose.Time, 0, LeapSeconds, RiseSeconds), 0);
        pose.Turn("Icon", 0, 0, 9 * Rhythm.Shake(pose.Time, 0, LeapSeconds, 2));
    }

    /// <summary>Shakes its head, and points out what is missing.</summary>
    private static void Refuse(Poser pose)
    {
        var shake = Rhythm.Shake(pose.Time, 0, RefusalSeconds, 3);
        pose.Move("Card", 7 * shake, 0, 0);
        pose.Turn("Card", 0, 0, -7 * shake);
        var swell = 1 + .35f * MathF.Abs(Rhythm.Swing(pose.Share));
        pose.Scale(pose[DecorationVFXSystem.IsLocked] > 0 ? "Stars" : "Price", swell, swell, 1);
    }

    /// <summary>What can be had leaps when it is touched; what can't refuses a tap just as it refuses a pull.</summary>
    private sealed class TapAnswer : Component, IPointerDown, IPointerBeginDrag, IPointerClick
    {
        private Animator Animator => Get<Animator>()!;

        private bool CanBeBought => Animator.CurrentState(0).Is("Afford");

        public void OnPointerDown(PointerEvent pointer)
        {
            if (!CanBeBought)
                return;
            // Quick taps keep it up, or it would never get far.
            var isUp = Animator.CurrentState(AnswerLayer).Is("Leaping");
            Animator.CrossFade(
                Animator.Hash("Leaping"),
                .1f,
                AnswerLayer,
                isUp ? RiseSeconds / LeapSeconds : 0
            );
        }

        /// <summary>What the finger carries now, or the list that it moves, is answer enough.</summary>
        public void OnPointerBeginDrag(PointerEvent pointer)
        {
            if (CanBeBought)
                Animator.CrossFade(Animator.Hash("Idle"), .1f, AnswerLayer);
        }

        public void OnPointerClick(PointerEvent pointer)
        {
            if (!CanBeBought && !pointer.IsDragging)
                Animator.Play(AnimatorParameters.Confirming, AnswerLayer, 0);
        }
    }

    /// <summary>A drag goes to the entry alone; those that are too flat to take it belong to the list.</summary>
    private sealed class SwipeForwarder
        : Component,
            IPointerBeginDrag,
            IPointerDrag,
            IPointerEndDrag
    {
        private ScrollView? list;

        public void OnPointerBeginDrag(PointerEvent pointer)
        {
            list = Get<DragComponent>()!.IsRightWay(pointer)
                ? null
                : SceneObject.GetInParents<ScrollView>();
            list?.OnPointerBeginDrag(pointer);
        }

        public void OnPointerDrag(PointerEvent pointer) => list?.OnPointerDrag(pointer);

        public void OnPointerEndDrag(PointerEvent pointer) => list?.OnPointerEndDrag(pointer);
    }
}
