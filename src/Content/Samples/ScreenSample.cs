/*
 * Builds one screen of controls on top of the loaded kitchen, with each Add method laying out one
 * group on the shared canvas. Most behaviour comes from the components that are put together here;
 * the code itself adds just the click handlers and the delayed start of the slide show. Button is
 * the common way to make a round button, and the Things table feeds the list, the dial, the tools
 * and the side panel, so its order and length matter to all four.
 */
using Orrin.Scene;
using R3;
using Saucepan.Content.Cameras;
using Saucepan.Content.Rooms;
using Saucepan.Content.Ui;
using Saucepan.Engine.Animation;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Scenes;
using Saucepan.Engine.Ticks;
using Saucepan.Engine.Ui;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Foundation.DeviceTiers;
using Saucepan.Game.Interaction.Touch;
using Saucepan.Game.Presentation.Ui.Circles;
using Saucepan.Game.Presentation.Ui.Panels;
using Saucepan.Game.Presentation.Ui.Scrolling;
using Saucepan.Game.Presentation.Ui.Toggles;
using Saucepan.Game.Presentation.Viewpoints;
using static Saucepan.Content.Ui.Anchors;

namespace Saucepan.Content.Samples;

/// <summary>Everything that can be pressed, switched, turned and scrolled, before the kitchen.</summary>
public static class ScreenSample
{
    public static readonly SceneDefinition Definition = new("Samples/Screen", Build);

    /// <summary>
    /// Anchors are fractions of the parent, counted from the lower left, so offsets from this
    /// corner need a negative x to stay on the screen.
    /// </summary>
    private static readonly Vector2 LowerRight = new(1, 0);

    /// <summary>
    /// The icon's name is also the object's name, and with "icon-" before it the dial's picture.
    /// The tools use entries 2 to 4 and the side panel 0 to 3, and six entries fill the dial and
    /// the list exactly.
    /// </summary>
    private static readonly (string Icon, ButtonColor Color)[] Things =
    [
        ("home", ButtonColor.Coral),
        ("menu", ButtonColor.Teal),
        ("serving", ButtonColor.Orange),
        ("accept", ButtonColor.Green),
        ("reset", ButtonColor.Sky),
        ("back", ButtonColor.Yellow),
    ];

    private static void Build(Scene scene)
    {
        World.Current.Scenes.Load(House.Kitchen);
        CameraWork.Build(scene, CameraTargetTag.Overview);
        var screen = scene.Add(Controls.Screen("Screen"));
        AddButtons(screen);
        AddCard(screen);
        AddList(screen);
        AddDial(screen);
        AddTools(screen);
        AddSidePanel(screen);
        AddSlideShow(screen);
        AddPlatformLabels(screen);
    }

    private static void AddButtons(SceneObject screen)
    {
        AskTwice(
            Button(screen, "Exit", "exit", ButtonColor.Coral).At(TopLeft, new(170, -62)),
            SecondTap.Leaves
        );
        Button(screen, "Menu", "menu", ButtonColor.Teal).At(TopLeft, new(66, -62));
        AskTwice(
            Button(screen, "Reset", "reset", ButtonColor.Plum).At(TopLeft, new(390, -62)),
            SecondTap.ThrowsAway
        );
        Button(screen, "Undo", "undo", ButtonColor.Sky).At(LowerRight, new(-90, 312));
        Button(screen, "Back", "back", ButtonColor.Yellow).At(LowerRight, new(-90, 206));
        Controls.Beckon(
            Button(screen, "Next", "next", ButtonColor.Green, 0.8f).At(LowerRight, new(-90, 88))
        );
        // Switched off to show how a button looks that cannot be pressed.
        Button(screen, "Serving", "serving", ButtonColor.Orange)
            .At(LowerRight, new(-210, 80))
            .Get<Button>()!
            .Interactable = false;
        Controls.Coins(screen, "1,250");
    }

    private static SceneObject Button(
        SceneObject parent,
        string name,
        string icon,
        ButtonColor color,
        float scale = 0.6f
    )
    {
        var button = Controls.RoundButton(parent, name, icon, color, scale);
        button.Add<EntityBehaviour>();
        return button;
    }

    private static void AskTwice(SceneObject button, SecondTap second)
    {
        var isConfirming = Controls.AskTwice(button, second).IsConfirming;
        // Each click flips the flag: the first asks for confirmation and the second takes the
        // question back.
        button.Get<Button>()!.Clicked.Subscribe(_ => isConfirming.Value = !isConfirming.Value);
    }

    private static void AddCard(SceneObject screen)
    {
        var card = Controls.Plate(
            screen,
            "Card",
            new(Vector2.Zero, new(24, 24), new(280, 300), Vector2.Zero)
        );
        Controls.Write(card, "Garden Salad", 33, new(new(0.5f, 1), new(0, -30), new(220, 44)));
        // The stars stand at x -48, 0 and 48; the first two are yellow and the last is pale, as
        // for two out of three.
        for (var i = 0; i < 3; i++)
            HopWhenTapped(
                Controls.Picture(
                    card,
                    "Star",
                    "star",
                    new(new(0.5f, 1), new((i - 1) * 48, -78), new(46)),
                    i < 2 ? ButtonColor.Yellow.Face : "#EAD9BC"
                )
            );
        Controls.Bar(card, "Level", new(new(0.5f), new(0, -4), new(200, 24)), 0.6f);
        Controls
            .BarButton(card, "Cook", "Let's cook!", ButtonColor.Green, new(210, 74))
            .At(new(0.5f, 0), new(0, 71));
    }

    private static void HopWhenTapped(SceneObject picture)
    {
        // Lets the picture be hit by touches, without which the tap below would have nothing to
        // react to.
        picture.Get<Image>()!.RaycastTarget = true;
        picture.Add<EntityBehaviour>();
        picture.Add(new InteractableComponent { TouchAreas = [picture.Transform] });
        picture.Add(new Animator { Controller = ButtonMovements.Controller });
        // The trigger's name must be a parameter of the controller given to the Animator above.
        picture.Add(new TapAnimationComponent { Trigger = "IsHinting" });
    }

    /// <summary>The guests' portraits take turns in a frame.</summary>
    private static void AddSlideShow(SceneObject screen)
    {
        var plate = Controls.Plate(
            screen,
            "Slides",
            new(Vector2.Zero, new(24, 340), new(170, 184), Vector2.Zero)
        );
        var frame = Controls.Element(plate, "Frame", RectTransform.Filling(14, 26, 14, 12));
        frame.Add<RectMask>();
        // Slides go from the middle to x -150. A picture 124 wide then ends at -88, beyond the
        // frame's edge at about -71, so the mask hides it completely.
        var slides = frame.Add(
            new ScrollImages
            {
                _startPivot = Controls.Element(frame, "Start", Slot(0)).Transform,
                _lastPivot = Controls.Element(frame, "Last", Slot(-150)).Transform,
            }
        );
        // All portraits start on the same spot. The first move waits a frame, and the check for
        // life covers a screen that was closed in the meantime.
        foreach (var guest in (string[])["pim", "tumbo", "lulo", "quessa"])
            slides.Targets.Add(
                Controls.Picture(frame, guest, "portrait-" + guest, Slot(0)).Transform
            );
        // The places are in the world, so the canvas must have fitted itself to the screen first.
        Observable
            .NextFrame()
            .Where(_ => slides.IsAlive())
            .Subscribe(_ => slides.MoveImageOutOfFrame(slides.StartScroll()));

        static RectTransform Slot(float x) => new(new(0.5f), new(x, 0), new(124));
    }

    /// <summary>A label for each platform, of which only the running one's stays.</summary>
    private static void AddPlatformLabels(SceneObject screen)
    {
        var plate = Controls.Plate(
            screen,
            "Platform",
            new(new(0.5f, 1), new(60, -62), new(200, 90))
        );
        // The labels all fill the same rectangle, which works because no more than one is left to
        // be read.
        foreach (var platform in Enum.GetValues<RuntimePlatform>())
        {
            var label = Controls
                .Write(plate, platform.ToString(), 30, RectTransform.Filling(14, 26, 14, 12))
                .SceneObject;
            label.Add<EntityBehaviour>();
            label.Add(new PlatformDependentComponent { ActivePlatforms = [platform] });
        }
    }

    /// <summary>A list that never ends.</summary>
    private static void AddList(SceneObject screen)
    {
        var plate = Controls.Plate(screen, "List", new(new(0.5f), new(-130, -30), new(190, 474)));
        var view = Controls.Element(plate, "View", RectTransform.Filling(14, 26, 14, 12, TopLeft));
        view.Add<EntityBehaviour>();
        view.Add<RectMask>();
        // Draws nothing, but gives the view a surface of its own between and beside the buttons.
        view.Add(new Image { Color = Color.Clear });
        // The height is 6 * (123 + 4) = 762, with a gap after the last button too, so the distance
        // stays even where the end meets the beginning. Another entry in Things needs another 127.
        var content = Controls.Element(
            view,
            "Content",
            new(TopLeft, new(25, 0), new(112, 762), TopLeft)
        );
        var grid = content.Add(
            new GridLayout
            {
                Columns = 1,
                CellSize = new(112, 123),
                Spacing = new(0, 4),
            }
        );
        foreach (var (icon, color) in Things)
            Button(content, icon, icon, color, 0.7f);
        view.Add(new ScrollView { Content = content.Get<RectTransform>() });
        // Gets the grid as well, since the list repeats by its cells, while the ScrollView above
        // knows just the content.
        view.Add(new ScrollViewComponent { GridLayoutGroup = grid });
    }

    /// <summary>A dial whose things stay upright.</summary>
    private static void AddDial(SceneObject screen)
    {
        var dial = Controls.Element(screen, "Dial", new(new(0.5f), new(170, -40), new(380)));
        dial.Add<EntityBehaviour>();
        dial.Add(new Image { Artwork = Drawings.Get("disc") });
        // The hub is a fixed middle for the layout and for the turning. It belongs to the dial and
        // not to the ring, so it stays put when the ring turns.
        var hub = Controls.Element(dial, "Hub", new(new(0.5f), Vector2.Zero, new(1)));
        var ring = Controls.Element(dial, "Ring", new(new(0.5f), Vector2.Zero, new(380)));
        ring.Add<EntityBehaviour>();
        // Six things at 60 degrees close the circle. The spacing of the RotatePanelComponent below
        // is the same step, so the two must change together.
        ring.Add(
            new CircularLayoutComponent
            {
                Center = hub.Transform,
                Distance = 108,
                Angle = 60,
            }
        );
        // The pivot is a little above the picture's middle, by .05 * 119 or about 6 units, and
        // this is the point that the layout puts on the circle.
        var iconMiddle = new Vector2(0.5f, 0.55f);
        foreach (var (icon, _) in Things)
            Controls.Picture(
                ring,
                icon,
                "icon-" + icon,
                new(new(0.5f), Vector2.Zero, new(108, 119), iconMiddle)
            );
        var panel = dial.Add(new RotatePanelComponent { range = new(-180, 180), spacing = 60 });
        panel.Center.Value = hub.Transform;
        panel.Target.Value = ring.Transform;
    }

    /// <summary>Three tools, of which one is in the hand; the chosen one is raised.</summary>
    private static void AddTools(SceneObject screen)
    {
        var tools = Controls.Element(screen, "Tools", new(new(0.5f, 0), new(20, 20), new(1)));
        tools.Add<EntityBehaviour>();
        var group = tools.Add<StageToggleGroup>();
        for (var i = 0; i < 3; i++)
        {
            var name = $"Tool{i + 1}";
            var button = Button(tools, name, Things[i + 2].Icon, Things[i + 2].Color)
                .At(new(0.5f), new((i - 1) * 106, 50));
            // Tool1 starts in the hand. The shared group ties the three toggles together, so that
            // choosing one releases another.
            var toggle = button.Add(new StageToggle { group = group, IsOn = i == 0 });
            button.Add(new Animator { Controller = ButtonMovements.Raising });
            button.Add(new ToggleAnimationComponent { ToggleName = name, Trigger = "IsOn" });
            // Sets the toggle on instead of flipping it, so tapping the chosen tool again leaves
            // it chosen.
            button.Get<Button>()!.Clicked.Subscribe(_ => toggle.IsOn = true);
        }
    }

    /// <summary>A panel that waits behind the right edge, with an arrow that turns when it comes out.</summary>
    private static void AddSidePanel(SceneObject screen)
    {
        // A point on the right edge of the screen, from which the panel's offsets are measured.
        var edge = Controls.Element(screen, "Edge", new(new(1, 0.5f), new(0, 60), new(1)));
        edge.Add<EntityBehaviour>();
        edge.Add(new StageToggle { IsOn = true });
        var panel = Controls.Plate(edge, "Box", new(new(0.5f), Vector2.Zero, new(300, 260)));
        panel.Add<EntityBehaviour>();
        panel.Add<StageToggle>();
        // The panel is 300 wide and centred on its place. At x 106 its left 44 units stay in view
        // with the handle on them, and at -130 it is out, with 20 units still past the edge.
        panel.Add(new UIMoveComponent { Range = new(-130, 106), Duration = 0.4f });
        var handle = Button(panel, "Handle", "open", ButtonColor.Teal, 0.5f)
            .At(new(0, 0.5f), new(6, 4));
        // Only the icon inside the handle is the target, so the button's face keeps still while
        // the arrow turns.
        panel.Add(new UITween { button = handle.Get<Button>(), target = handle.Find("Face/Icon") });
        // Two columns and two rows: thing 3 lands at (-34 + 96, 54 - 98) = (62, -44). The columns'
        // middle is 14 right of the panel's, away from the handle.
        for (var i = 0; i < 4; i++)
            Button(panel, $"Thing{i + 1}", Things[i].Icon, Things[i].Color, 0.52f)
                .At(new(0.5f), new(-34 + i % 2 * 96, 54 - i / 2 * 98));
    }
}
