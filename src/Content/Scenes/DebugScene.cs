/*
 * Builds the debug scene's two pieces, a small frame-rate meter and a panel of five buttons with
 * device and version text. Build runs top down: the panel is made first because DebugSystem takes
 * its version text and the meter takes the panel itself. Tapping the meter runs Opener, which
 * flips the panel between shown and hidden.
 */
using Orrin.Scene;
using Saucepan.Content.Ui;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Scenes;
using Saucepan.Engine.Ui;
using Saucepan.Game.Debugging;
using Saucepan.Game.Presentation.Ui.Buttons;

namespace Saucepan.Content.Scenes;

/// <summary>
/// The developers' corner: a small frame-rate meter that opens a panel when it is tapped. In the builds that players get,
/// both take themselves away.
/// </summary>
internal static class DebugScene
{
    public static readonly SceneDefinition Definition = new(SceneSets.Debug, Build);

    private static readonly (string Name, string Text)[] Buttons =
    [
        ("ResetAll", "reset all"),
        ("ClearData", "clear data"),
        ("ReloadScene", "reload scene"),
        ("ToggleQualityLevel", "quality"),
        ("ToggleLevel", "level"),
    ];

    private static readonly List<FPSColor> Rates =
    [
        new(Color.Hex("3F8F3A"), 29),
        new(Color.Hex("C77A12"), 20),
        new(Color.Hex("D23B2A"), 0),
    ];

    private static void Build(Scene scene)
    {
        var tools = scene.Add(Controls.Screen("DebugTools", ScreenLayer.Console));
        var panel = AddPanel(tools, out var version);
        tools.Add(new DebugSystem { VersionText = version });
        AddMeter(tools, panel);
    }

    private static SceneObject AddPanel(SceneObject tools, out Text version)
    {
        var panel = Controls.Plate(tools, "DebugPanel", new(new(0), new(12, 40), new(280, 412)));
        // Starts hidden; Opener sits on the meter rather than in here, so it still gets taps while
        // this is inactive.
        panel.SetActive(false);
        for (var i = 0; i < Buttons.Length; i++)
        {
            var button = Controls.BarButton(
                panel,
                Buttons[i].Name,
                Buttons[i].Text,
                ButtonColor.Sky,
                new(220, 38)
            );
            // Offsets run down from the panel's top edge: the first button is at -40, the fifth at
            // -40 - 4 * 44 = -216. A step of 44 with a height of 38 leaves gaps of 6.
            button.At(new(.5f, 1), new(0, -40 - i * 44));
            button.Add<ButtonComponent>();
            button.Add<EntityBehaviour>();
        }
        version = Controls.Write(panel, "", 14, new(new(.5f, 0), new(0, 12), new(240, 18)));
        var info = Controls.Write(panel, "", 12, new(new(.5f, 0), new(0, 34), new(240, 130)));
        info.Alignment = new(0, 1);
        panel.Add(new DeviceInfoSystem { messageText = info });
        return panel;
    }

    private static void AddMeter(SceneObject tools, SceneObject panel)
    {
        var meter = Controls.Element(tools, "FrameRate", new(new(0), new(12, 8), new(88, 22)));
        meter.Add(new Image { Color = Color.White.WithAlpha(.7f) });
        meter.Add(new Button());
        meter.Add(new Opener { Panel = panel });
        meter.Add(
            new FpsSystem
            {
                coloring = Rates,
                lowestFPSLabel = Label(-28),
                averageFPSLabel = Label(0),
                highestFPSLabel = Label(28),
            }
        );

        // The three labels are 28 wide and stand 28 apart, so they touch without overlapping and
        // take 84 of the meter's 88.
        Text Label(float x) => Controls.Write(meter, "", 14, new(new(.5f), new(x, 0), new(28, 20)));
    }

    private sealed class Opener : Behaviour
    {
        [Persistent]
        public SceneObject? Panel { get; set; }

        /// <summary>
        /// Needs a Button on the same object and Panel set before the first tap; either one missing
        /// ends in a null reference.
        /// </summary>
        protected override void OnStart() =>
            Get<Button>()!.Clicked.Subscribe(_ => Panel!.SetActive(!Panel.ActiveSelf));
    }
}
