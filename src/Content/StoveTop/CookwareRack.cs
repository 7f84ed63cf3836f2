using Orrin.Scene;
using Saucepan.Content.Models;
using Saucepan.Content.Models.Cookware;
using Saucepan.Content.Models.Kit;
using Saucepan.Content.Ui;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Scenes;
using Saucepan.Engine.Ui;
using Saucepan.Game.Heat;
using Saucepan.Game.Heat.Stove;
using Saucepan.Game.Presentation.Animation;
using Saucepan.Game.Presentation.Viewpoints;

namespace Saucepan.Content.StoveTop;

/// <summary>The five picture buttons of "StovePanel", each a selector named after its heat type: "FrySelector".</summary>
internal static class CookwareRack
{
    private static readonly (HeatType Type, Artwork Picture)[] Buttons =
    [
        (HeatType.Fry, Picture(PanWithEgg, 42, 38)),
        (HeatType.Boil, Picture(PotWithWater, 30, 0)),
        (HeatType.Steam, Picture(PotWithSteamer, 18, 0)),
        (HeatType.Deepfry, Picture(() => FryerWithChips(.135f), 22, 25)),
        (
            HeatType.DeepfryPot,
            Picture(() => Part.Join(FryerWithChips(.04f), Bubbles("FFE9A0", .13f)), 34, 25)
        ),
    ];

    public static void Build(Scene scene)
    {
        var canvas = Controls.Screen("StoveCanvas");
        var rack = ToolRack.Add(
            canvas,
            PanelTags.StovePanel,
            CameraTargetTag.Stove,
            Buttons.Length
        );
        rack.Add<EntityBehaviour>();
        foreach (var (i, (type, picture)) in Buttons.Index())
        {
            var button = ToolRack
                .AddButton(rack, $"{type}Selector", picture)
                .At(ScreenPlan.Tool(i, Buttons.Length));
            button.Add(new SwitchPanComponent { HeatType = type });
            button.Add<EntityBehaviour>();
        }
        scene.Add(canvas);
    }

    public static Artwork Picture(Func<Part> shape, float downDegrees, float turnDegrees)
    {
        var prop = new Prop("Button", shape) { Shade = .5f };
        return MeshDrawing.Of(
            () => prop.Mesh!,
            Turn.Euler(downDegrees, 0, 0) * Turn.Euler(0, turnDegrees, 0)
        );
    }

    // The drawing sorts whole triangles, so what lies on a broad floor is lifted clear of it.
    private static Part PanWithEgg() =>
        Part.Join(
            Pots.MakePan(),
            Part.Egg(.08f, .006f, .07f).At(0, .05f, 0).Painted(Palette.White),
            Part.Egg(.033f, .018f, .033f).At(0, .068f, 0).Painted(new Paint("FFB01F", .6f))
        );

    private static Part PotWithWater() =>
        Part.Join(
            Pots.MakePot(),
            Pots.Surface(.116f).At(0, .135f, 0).Painted("6CC4F0"),
            Bubbles("DDF4FF", .17f)
        );

    private static Part PotWithSteamer() =>
        Part.Join(
            Pots.MakePot(),
            Pots.MakeSteamer().At(0, .135f, 0),
            Pots.SteamerLid().At(0, .225f, 0)
        );

    private static Part FryerWithChips(float basketHeight) =>
        Part.Join([
            Pots.MakeFryer(),
            Pots.Surface(.122f).At(0, .095f, 0).Painted("F09A1E"),
            Pots.Basket().At(0, basketHeight, 0),
            .. Enumerable
                .Range(0, 7)
                .Select(i =>
                    Part.Box(.024f, .11f, .024f, .005f)
                        .TurnZ(-22)
                        .At(.045f, basketHeight + .06f, 0)
                        .TurnY(i * 51)
                        .Painted("FFD65C")
                ),
        ]);

    private static Part Bubbles(string color, float height) =>
        Part.Join(
                Part.Egg(.026f, .026f, .026f).At(-.06f, height, .01f),
                Part.Egg(.02f, .02f, .02f).At(.05f, height + .01f, .04f),
                Part.Egg(.03f, .03f, .03f).At(.01f, height + .06f, -.03f),
                Part.Egg(.016f, .016f, .016f).At(-.05f, height + .09f, -.03f)
            )
            .Painted(new Paint(color, .7f));
}
