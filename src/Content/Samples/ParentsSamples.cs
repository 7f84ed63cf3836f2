/*
 * Registers two sample scenes and the named resources that the example components of the center
 * and the settings use. BuildCenter lays out a plate of buttons that drive TavMyCenter and the
 * example component, and its last button leads on to the settings scene. BuildSettings shows a
 * hint and adds the settings example. Both scenes start from the same canvas, made by Screen.
 */
using Saucepan.Content.Parents;
using Saucepan.Content.Ui;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Scenes;
using Saucepan.Engine.Ticks;
using Saucepan.Engine.Ui;
using Tav.GameSettings.Example;
using Tav.MyCenter;
using Tav.MyCenter.Example;

namespace Saucepan.Content.Samples;

/// <summary>The parents' center with placeholder services, and the settings with every kind of button.</summary>
internal static class ParentsSamples
{
    private const string Settings = "Samples/GameSettings";

    private static readonly Vector2 ButtonSize = new(330, 84);

    public static void Register(World world)
    {
        world.Scenes.Register(new("Samples/ParentsCenter", BuildCenter));
        world.Scenes.Register(new(Settings, BuildSettings));
        var resources = world.Resources;
        // The pictures and templates are handed over as functions, so registering them builds
        // nothing here.
        resources.Register("Vegetarian", () => Drawings.Get("setting-leaf"));
        resources.Register("Eye Protection", () => Drawings.Get("setting-eye"));
        resources.Register(
            ServiceExampleBase.OverlayTemplate,
            () => ParentsControls.Page("Example", ScreenLayer.Service, "").Screen
        );
        resources.Register(PrimaryServiceExample.Template, MakePrimaryCard);
        resources.Register(
            SecondaryServiceExample.Template,
            () => ParentsControls.CardContent("Example", "pot", "")
        );
    }

    private static SceneObject MakePrimaryCard()
    {
        var card = CenterTemplates.MakeCard();
        // The content goes under the card's Face and drops its world pose, so it is laid out
        // relative to the Face.
        ParentsControls
            .CardContent("Example", "app-icon", "")
            .SetParent(card.Find("Face"), keepWorldPose: false);
        return card;
    }

    private static void BuildCenter(Scene scene)
    {
        var screen = Screen(scene);
        // Added before the button table, because four of its entries bind to methods of this very
        // instance.
        var example = screen.Add<TavMyCenterExample>();
        var leave = screen.Add<ExampleChangeSceneButton>();
        // Eight buttons in two columns take 2 * 330 + 12 = 672 by 4 * 84 + 3 * 12 = 372, which
        // fits the plate of 780 by 480. Another row adds 96 to the height.
        var plate = Controls.Plate(screen, "Buttons", new(new(0.5f), new(0, -50), new(780, 480)));
        plate.Add(
            new GridLayout
            {
                Columns = 2,
                CellSize = ButtonSize,
                Spacing = new(12),
                ChildAlignment = new(0.5f),
            }
        );
        (string Name, Action Act)[] buttons =
        [
            ("Show", () => TavMyCenter.Instance.ShowMyCenter()),
            ("Hide", () => TavMyCenter.Instance.HideMyCenter()),
            ("Add big", example.AddPrimaryService),
            ("Remove big", example.RemovePrimaryService),
            ("Add small", example.AddSecondaryService),
            ("Remove small", example.RemoveSecondaryService),
            ("Open", () => TavMyCenter.Instance.TryOpenMyCenter()),
            ("Next sample", () => leave.GoToSceneScene(Settings)),
        ];
        // The name serves as object name and as label, and "Open" is also compared here to pick
        // the main button, so renaming it in the table alone loses that look. TavMyCenter.Instance
        // is read at the click, not while the scene is built.
        foreach (var (name, act) in buttons)
            ParentsControls
                .BarButton(plate, name, name, ButtonSize, isMain: name == "Open")
                .Get<Button>()!
                .Clicked.Subscribe(_ => act());
    }

    private static void BuildSettings(Scene scene)
    {
        var screen = Screen(scene);
        ParentsControls.Paragraph(
            Controls.Plate(screen, "Hint", new(new(0.5f), Vector2.Zero, new(700, 220))),
            "Open the parents' center in the corner: its settings have a button of every kind.",
            RectTransform.Filling(50, 40, 50, 30),
            30
        );
        screen.Add<TavGameSettingsExample>();
    }

    private static SceneObject Screen(Scene scene)
    {
        // The sample sits on the Game layer, while the overlay template registered above uses the
        // Service layer.
        var screen = scene.Add(FrameworkScreens.Canvas("Sample", ScreenLayer.Game));
        FrameworkScreens.Backdrop(screen);
        return screen;
    }
}
