/*
 * Builds the on-screen rack from which a tool is picked, for whichever station it is given. Build
 * makes a canvas, a panel and a button for each tool, joins the buttons' toggles in one group, and
 * attaches the caller's ToolButtonComponent to each. SwitchOnAtArrival ties the panel and the
 * first button to the camera's arrival. The methods at the end model the little pictures on the
 * buttons, which Pictures finds by the tool's name.
 */
using Orrin.Scene;
using Saucepan.Content.Models;
using Saucepan.Content.Models.Kit;
using Saucepan.Content.StoveTop;
using Saucepan.Content.Ui;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Scenes;
using Saucepan.Engine.Ui;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Heat;
using Saucepan.Game.Presentation.Ui.Panels;
using Saucepan.Game.Presentation.Viewpoints;

namespace Saucepan.Content.Roasting;

/// <summary>The three picture buttons of the oven or the barbecue, with paths like "OvenPlate/Container/ToolButton".</summary>
internal static class RoastingRack
{
    /// <summary>
    /// The keys must equal the names passed to Build, case included. A name that is missing here
    /// throws when its button is made.
    /// </summary>
    private static readonly Dictionary<string, Artwork> Pictures = new()
    {
        ["Grill"] = CookwareRack.Picture(GrillWithSausage, 55, 20),
        ["Plate"] = CookwareRack.Picture(PlateWithPotatoes, 50, 20),
        ["Skewer"] = CookwareRack.Picture(FullSkewer, 15, 0),
    };

    /// <param name="tools">From the top. The first is ready when the child comes, so food never lies on nothing.</param>
    public static void Build(
        Scene scene,
        CameraTargetTag station,
        params (string Name, ToolButtonComponent Button)[] tools
    )
    {
        // The station's tag begins the names of canvas, panel and holders, so renaming a tag
        // changes the paths by which these objects can be found.
        var canvas = scene.Add(Controls.Screen($"{station}Canvas"));
        var rack = ToolRack.Add(canvas, $"{station}Panel", station, tools.Length);
        // Made before the loop, because the toggle of each button joins this same group.
        var group = rack.Add<StageToggleGroup>();
        SwitchOnAtArrival(rack, station);
        rack.Add<EntityBehaviour>();
        foreach (var (i, (name, choice)) in tools.Index())
        {
            var holder = Controls.Element(rack, $"{station}{name}", RectTransform.Filling());
            // The place on the screen depends on the index and on how many tools there are, so the
            // order of the arguments is the order on the rack.
            var button = ToolRack
                .AddButton(
                    Controls.Element(holder, "Container", RectTransform.Filling()),
                    "ToolButton",
                    Pictures[name]
                )
                .At(ScreenPlan.Tool(i, tools.Length));
            // Relies on ToolRack.AddButton having put a StageToggle on the button. Without one
            // this line throws.
            button.Get<StageToggle>()!.group = group;
            // The component comes ready from the caller and goes onto this button, so each tool
            // needs an instance of its own.
            button.Add(choice);
            // The other buttons get no arrival rule, so a fresh visit begins with the first tool.
            if (i == 0)
                SwitchOnAtArrival(button, station);
            button.Add<EntityBehaviour>();
        }
    }

    /// <summary>The object's toggle goes on whenever the camera comes to rest at the station in the open kitchen.</summary>
    public static void SwitchOnAtArrival(SceneObject thing, CameraTargetTag station)
    {
        // The one operation listed switches on. Nothing here switches the toggle off when the
        // camera leaves.
        thing.Add(new InteractivePanel { operations = [new(true, station, CameraState.Idle)] });
        thing.Add(new StageTagComponent { State = StepStage.AllOf(Step.Step2) });
    }

    // The drawing sorts whole triangles, so the food is lifted clear of what it lies on.
    private static Part GrillWithSausage()
    {
        // The five bars lie at x −.1 to .1 in steps of .05, because Range takes a start and a
        // count. The turned end bars lie at z .1 and −.1, which closes a square frame. The
        // sausage's underside is at about .07 − .028 = .042, well above the bars' top at .008.
        var bar = Part.Tube(6, new(0, 0, -.1f, .008f), new(0, 0, .1f, .008f));
        var end = bar.TurnY(90).At(0, 0, .1f);
        return Part.Join(
            Part.Join([
                    end,
                    end.At(0, 0, -.2f),
                    .. Enumerable.Range(-2, 5).Select(i => bar.At(i * .05f, 0, 0)),
                ])
                .Painted(new Paint(Palette.Steel, .6f)),
            Part.Tube(
                    10,
                    new(-.07f, .07f, .03f, .026f),
                    new(0, .07f, .055f, .028f),
                    new(.07f, .07f, .03f, .026f)
                )
                .Painted(new Paint("E8663F", .5f))
        );
    }

    /// <summary>
    /// The rim reaches .03 and the potatoes' undersides are at about .06, so they clear it. Colour
    /// goes by height: above .02 is the steel rim, below it the dish.
    /// </summary>
    private static Part PlateWithPotatoes() =>
        Part.Join(
            Part.Sweep(
                    .25f,
                    .2f,
                    .04f,
                    .005f,
                    new(-1, 0),
                    new(-.01f, 0),
                    new(0, .03f),
                    new(-.014f, .03f),
                    new(-.024f, .008f),
                    new(-1, .008f)
                )
                .Painted(static (p, _) => p.Y > .02f ? Palette.Steel : "7FB4C9"),
            Part.Egg(.045f, .03f, .034f).At(-.05f, .09f, .04f).Painted("F5C056"),
            Part.Egg(.04f, .028f, .032f).At(.03f, .09f, .08f).Painted("E9A23E")
        );

    /// <summary>
    /// The stick is two short pieces that end at x −.1 and .1, just inside the outer foods, which
    /// reach to about −.108 and .104. Move those inwards and the gap shows. It is laid out level
    /// and tilted as a whole at the end.
    /// </summary>
    private static Part FullSkewer() =>
        Part.Join(
                Part.Tube(6, new(-.16f, 0, 0, .008f), new(-.1f, 0, 0, .008f))
                    .Painted(Palette.Steel),
                Part.Tube(6, new(.1f, 0, 0, .008f), new(.17f, 0, 0, .002f)).Painted(Palette.Steel),
                Part.Egg(.038f, .044f, .044f).At(-.07f, 0, 0).Painted(new Paint("F2503A", .5f)),
                Part.Box(.058f, .076f, .07f, .014f, steps: 2).Painted("FFD65C"),
                Part.Egg(.036f, .044f, .044f).At(.068f, 0, 0).Painted(Palette.Leaf)
            )
            .TurnZ(42);
}
