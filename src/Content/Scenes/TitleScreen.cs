using Orrin.Scene;
using Saucepan.Content.Touches;
using Saucepan.Content.Ui;
using Saucepan.Engine.Animation;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Ticks;
using Saucepan.Engine.Tweens;
using Saucepan.Engine.Ui;
using Saucepan.Game.Flow.Languages;
using Saucepan.Game.Presentation.Animation.Actions;
using Saucepan.Game.Presentation.Animation.Handlers;

namespace Saucepan.Content.Scenes;

/// <summary>What lies on the title's screen: the logo, and the button that starts the game.</summary>
internal static class TitleScreen
{
    /// <summary>The intro begins while the loading cover is still there; so long nothing moves.</summary>
    public const float CoveredSeconds = LoadingCover.StaySeconds + .2f;

    public const float EntrySeconds = CoveredSeconds + 1.7f;

    private static readonly AnimatorController Appearance = MakeController();

    public static SceneObject Make(string logo)
    {
        var screen = Controls.Screen("TitleScreen", order: 1);
        var sign = Controls.Element(
            screen,
            "Logo",
            new(new(0.5f, 1), new(0, -245), new(620, 440), new(0.5f))
        );
        var picture = Controls.Element(sign, "Picture", RectTransform.Filling());
        picture.Add(new Image { Artwork = Drawings.Get(logo) });
        picture.Add(new TouchAnswer { Squash = .1f });
        var start = Controls.BarButton(
            screen,
            "Start",
            "Let's cook!",
            ButtonColor.Green,
            new(440, 128)
        );
        start.At(new(0.5f, 0), new(0, 104));
        var text = start.Find("Face/Text")!;
        // The sign is for those who can't read; the words make room for it.
        Controls.Picture(
            start.Find("Face")!,
            "Play",
            "play",
            new(new(0, 0.5f), new(44, 8), new(62))
        );
        text.Get<RectTransform>()!.AnchorMin = new(0.19f, 0);
        start.Add<PopsUpWhenTouchable>();
        Translate(text, "start");
        screen.Add(new Animator { Controller = Appearance });
        return screen;
    }

    /// <summary>For parents whose disk is full or locked, between the logo and the start button.</summary>
    public static SceneObject MakeUnsavedNote()
    {
        var screen = Controls.Screen("Unsaved", order: 2);
        screen.SetActive(false);
        var note = Controls.Picture(
            screen,
            "Note",
            "pill",
            new(new(0.5f, 0), new(0, 222), new(560, 96))
        );
        var text = Controls.Write(note, "", 26, RectTransform.Filling(36, 15, 36, 7));
        text.Wraps = true;
        Translate(text.SceneObject, "unsaved");
        return screen;
    }

    private static void Translate(SceneObject text, string key)
    {
        text.Add(new TextComponent()).StringKey.Value = key;
        text.Add(new EntityBehaviour());
    }

    /// <summary>The two states that every part of the title has.</summary>
    public static AnimatorController Controller(string name, Clip entry, Clip idle)
    {
        var controller = new AnimatorController(name);
        var layer = controller.Layer("Base Layer");
        var resting = layer.State("Idle", idle);
        resting.Watch(new OnStateEnterHandler { Actions = [new PublishState()] });
        var arriving = layer.State("Entry", entry);
        arriving.To(resting);
        layer.Begin(arriving);
        return controller;
    }

    private static AnimatorController MakeController()
    {
        const float at = CoveredSeconds;
        var entry = new Clip("Appear", EntrySeconds)
            .Move(
                "Logo",
                (0, 0, 600, 0),
                (at + .3f, 0, 600, 0),
                (at + .75f, 0, -26, 0),
                (at + 1, 0, 8, 0),
                (at + 1.2f, 0, 0, 0)
            )
            .Scale("Start", (0, 1, 1, 1));
        var idle = new Clip("Rest", 2.4f, loops: true)
            .Move("Logo", (0, 0, 0, 0), (1.2f, 0, 7, 0), (2.4f, 0, 0, 0))
            .Scale("Start", (0, 1, 1, 1), (.6f, 1.05f, 1.05f, 1), (1.2f, 1, 1, 1), (2.4f, 1, 1, 1));
        return Controller("Title screen", entry, idle);
    }

    /// <summary>Rules let the child start only some time after all else has come. A child presses as soon as it sees the button.</summary>
    private sealed class PopsUpWhenTouchable : Behaviour, ILateUpdated
    {
        private const float Seconds = .35f;

        private float since;

        public void OnLateUpdate()
        {
            since = Get<Image>()!.RaycastTarget ? since + Clock.Delta : 0;
            // The clip has just set the scale.
            if (since < Seconds)
                Transform.LocalScale *= Ease.OutBack.At(since / Seconds);
        }
    }
}
