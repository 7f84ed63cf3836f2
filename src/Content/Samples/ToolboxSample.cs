using Saucepan.Content.Parents;
using Saucepan.Content.Sounds.Synthesis;
using Saucepan.Content.Ui;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Scenes;
using Saucepan.Engine.Sounds;
using Saucepan.Engine.Ui;
using Tav.Base;
using Tav.Base.Language;
using Tav.Base.Tweening;
using Tav.Base.Utilities;
using Tav.Starter2.AndroidNative;
using Tav.VectorGraphics;
using static Saucepan.Content.Samples.SampleCards;
using static Saucepan.Content.Ui.Anchors;

namespace Saucepan.Content.Samples;

/// <summary>The framework's toolbox, to be tried by hand: motions, links, dialogs, the overlay, a mesh and a sound.</summary>
public static class ToolboxSample
{
    public static readonly SceneDefinition Definition = new("Samples/Toolbox", Build);

    private const string Links =
        "Read <a href=\"recipes\">the long story of our little saucepan</a> or open the <a href=settings>settings</a>. Text can be <b>bold</b>, <i>slanted</i> and <color=#E8402A>red</color>.\n"
        + "中文也可以换行，请阅读<a href=chinese>我们小锅的故事和菜谱</a>。";

    private static readonly Lazy<SoundClip> Chime = new(() =>
        Master.Mono(
            new Wave(1.2)
                .Add(Instruments.Kalimba(784, .3f))
                .Add(Instruments.Kalimba(1175, .3f), .14)
                .Soft(outSeconds: .3f),
            Master.Effect
        )
    );

    private static void Build(Scene scene)
    {
        var screen = scene.Add(FrameworkScreens.Canvas("Toolbox", ScreenLayer.Service));
        // Sound settings and catalogues come with the framework.
        _ = TavBase.Instance;
        FrameworkScreens.Backdrop(screen);
        var safe = Controls.Element(screen, "SafeArea", RectTransform.Filling());
        screen.Add(new TavSafeAreaScaler { panelList = [safe.Get<RectTransform>()] });
        var status = AddStatus(safe, "");
        var cards = AddGrid(safe);
        Action<string> tell = text => status.Content = text;
        tell(TavBaseDeviceInformationHelper.IsTablet() ? "This is a tablet." : "Try everything!");
        AddMotions(Card(cards, "Motions"), tell);
        AddLinks(Card(cards, "Links"), tell);
        AddScreens(Card(cards, "Dialogs and overlay"), tell);
        AddMesh(Card(cards, "Mesh, sound, snippet"), tell);
    }

    /// <summary>Two in a row; an odd last one stands in the middle.</summary>
    private static void AddButtons(
        SceneObject card,
        ButtonColor color,
        params (string Name, Action Act)[] buttons
    )
    {
        var grid = Controls.Element(card, "Buttons", RectTransform.Filling(30, 38, 30, 76));
        grid.Add(
            new TavCustomGridLayoutGroup
            {
                CellSize = new(164, 58),
                Spacing = new(4, 2),
                ChildAlignment = new(0.5f, 0),
            }
        );
        foreach (var (name, act) in buttons)
            Controls
                .BarButton(grid, name, name, color, new(164, 58))
                .Get<Button>()!
                .Clicked.Subscribe(_ => act());
    }

    private static void AddMotions(SceneObject card, Action<string> tell)
    {
        var home = new Vector2(-110, -108);
        var star = Controls
            .Picture(
                card,
                "Star",
                "star",
                new(Top, home, new(60), new(0.5f)),
                ButtonColor.Yellow.Face
            )
            .Get<RectTransform>()!;
        var ease = TavTweenEaseType.BounceOut;
        var shake = star.SceneObject.Add(
            new TavTweenRectTransformTesting
            {
                testType = TavTweenMotionType.SHAKE,
                testMagnitudeForShake = 30,
            }
        );
        AddButtons(
            card,
            ButtonColor.Teal,
            (
                "Move",
                () =>
                {
                    star.TavMoveLocal(home with { X = -home.X }, ease, null);
                    star.TavMoveLocal(home, ease, () => tell($"Moved with {ease}."));
                }
            ),
            (
                "Grow",
                () =>
                {
                    star.TavScale(new(100), 0.5f, ease, null);
                    star.TavScale(new(60), 0.5f, ease, null);
                }
            ),
            (
                "Turn",
                () =>
                {
                    star.TavRotate(new(0, 0, 288), ease, null);
                    star.TavRotate(Vector3.Zero, ease, null);
                }
            ),
            ("Shake", shake.RunTest),
            ("Stop", shake.StopAll),
            (
                "Next ease",
                () =>
                    tell(
                        $"{ease = (TavTweenEaseType)(((int)ease + 1) % Enum.GetValues<TavTweenEaseType>().Length)}"
                    )
            )
        );
    }

    private static void AddLinks(SceneObject card, Action<string> tell)
    {
        var label = new UIClickableText
        {
            text = Links,
            FontSize = 25,
            Alignment = new(0, 1),
            hyperlinkColor = ParentsControls.Link,
            boldHyperlinks = true,
        };
        Controls
            .Element(card, "LinkText", RectTransform.Filling(40, 40, 40, 82))
            .Add(label)
            .OnLinkClicked += target => tell("Link: " + target);
    }

    private static void AddScreens(SceneObject card, Action<string> tell) =>
        AddButtons(
            card,
            ButtonColor.Sky,
            (
                "Message",
                () =>
                    TavNativePopup.DisplayMessage(
                        "Soup is ready",
                        "Please come to the table.",
                        "OK",
                        () => tell("Closed.")
                    )
            ),
            (
                "Question",
                () =>
                    TavNativePopup.DisplayDialog(
                        "Another helping?",
                        "There is plenty left in the pot.",
                        "Yes",
                        "No",
                        yes => tell($"Answer: {yes}")
                    )
            ),
            ("Permission", () => AskForPermission(tell)),
            (
                "Overlay",
                () =>
                {
                    HoldOverlay("First", 1.5f, tell);
                    HoldOverlay("Second", 3, tell);
                }
            ),
            (
                "Shape",
                () => tell(TavBaseOrientationController.IsLandscape ? "Landscape" : "Portrait")
            ),
            ("Later", () => TavBaseInvokeHelper.Invoke(tell, "One second later.", 1)),
            ("Cancel", TavBaseInvokeHelper.CleanInvokes),
            (
                "Old scaler",
                () =>
                {
                    card.Add<TavSetCanvasBoundsIPhoneX>().Destroy();
                    tell("It only warns in the log.");
                }
            )
        );

    private static void AskForPermission(Action<string> tell)
    {
        var texts = TavAndroidNativePopUpLocalisation.GetPopUpLocalisation();
        var popup = new TavAndroidNativePopUpManager();
        popup.Initialize(texts.Heading, texts.MainText, texts.Yes, texts.No);
        popup.UserResponseValue += response => tell($"Permission: {response}");
        popup.TriggerNativePopUp();
    }

    private static void HoldOverlay(string holder, float seconds, Action<string> tell)
    {
        TavLoadingPopup.ShowPopup(holder);
        TavBaseInvokeHelper.Invoke(
            () =>
            {
                TavLoadingPopup.ClosePopup(holder);
                tell($"{holder} holder let go.");
            },
            seconds
        );
    }

    private static void AddMesh(SceneObject card, Action<string> tell)
    {
        var flower = SVGConverter.LoadSVGImage(SVGSerializer.SerializeMesh(VectorFlower.Data));
        var picture = Controls.Element(card, "Flower", new(Top, new(0, -78), new(140)));
        picture.Add(new Image { Artwork = flower.ToArtwork(), PreserveAspect = true });
        var shake = picture.Add(
            new TavTweenTransformTesting
            {
                testType = TavTweenTransformTesting.TestType.SHAKE,
                testMagnitudeForShake = 10,
            }
        );
        Controls
            .Write(card, "One moment…", 25, new(Top, new(0, -224), new(300, 36)))
            .SceneObject.Add<TavBaseLanguageTextSnippetParentsLock>();
        AddButtons(
            card,
            ButtonColor.Orange,
            (
                "Chime",
                () =>
                {
                    PlayChime(tell);
                    shake.RunTest();
                }
            ),
            ("Silence", () => TavBaseSFXPlayer.Instance.StopCurrentSFX())
        );
    }

    private static void PlayChime(Action<string> tell)
    {
        var player = TavBaseSFXPlayer.Instance;
        var id = player.PlaySFX(Chime.Value, ignoreGameSFXState: true);
        player.OnSFXPlaybackComplete += TellOnce;

        void TellOnce(int ended)
        {
            player.OnSFXPlaybackComplete -= TellOnce;
            if (ended == id)
                tell("The chime has ended.");
        }
    }
}
