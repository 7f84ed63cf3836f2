/*
 * Shows four buttons that call the analytics example's methods, to try plain events, events with
 * parameters and timed events by hand. Build puts the example component on the screen's own
 * object, and the local Add ties a button to one of its methods.
 */
using Saucepan.Content.Parents;
using Saucepan.Content.Ui;
using Saucepan.Engine.Scenes;
using Saucepan.Engine.Ui;
using Tav.Analytics.Example;

namespace Saucepan.Content.Samples;

/// <summary>Sends sample events to every adapter.</summary>
internal static class AnalyticsSample
{
    public static readonly SceneDefinition Definition = new("Samples/Analytics", Build);

    private static void Build(Scene scene)
    {
        var screen = scene.Add(FrameworkScreens.Canvas("Sample", ScreenLayer.Game));
        FrameworkScreens.Backdrop(screen);
        var example = screen.Add<TavAnalyticsExample>();
        var plate = Controls.Plate(screen, "Buttons", new(new(0.5f), Vector2.Zero, new(780, 460)));
        ParentsControls.Paragraph(
            plate,
            "Under ./backend these events go to the folder \"analytics\" in the data folder. With the shipped configuration nothing is recorded.",
            new(new(0.5f), new(0, 130), new(660, 110))
        );
        // The buttons are 330 by 88, so columns at -172 and 172 leave a gap of 14, and rows 110
        // apart leave one of 22.
        Add("Plain event", new(-172, 0), example.LogEventWithoutParameters);
        Add("With parameters", new(172, 0), example.LogEventWithParameters);
        Add("Start timer", new(-172, -110), example.StartTimedEvent);
        Add("Stop timer", new(172, -110), example.StopTimedEvent);

        // The name serves both as the object's name and as the label.
        void Add(string name, Vector2 place, Action send) =>
            ParentsControls
                .BarButton(plate, name, name, new(330, 88))
                .At(new(0.5f), place)
                .Get<Button>()!
                .Clicked.Subscribe(_ => send());
    }
}
