/*
 * Builds the stove's row of picture buttons from a static table that pairs each heat type with a
 * small model. Build makes the canvas, has ToolRack add a rack for as many tools as the table has
 * entries, puts one button on it per entry and hands the canvas to the scene last. The pictures
 * are joined from parts by the private methods, and Picture wraps each in a prop and sets the
 * angle it is seen from.
 */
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
    /// <summary>
    /// The order here is the order on the rack, as an entry's index gives its button's place. The
    /// heat type is also part of the button's name, so DeepfryPot makes "DeepfryPotSelector".
    /// </summary>
    private static readonly (HeatType Type, Artwork Picture)[] Buttons =
    [
        (HeatType.Fry, Picture(PanWithSlices, 42, 38)),
        (HeatType.Boil, Picture(PotWithWater, 30, 0)),
        (HeatType.Steam, Picture(PotWithSteamer, 18, 0)),
        (HeatType.Deepfry, Picture(() => FryerWithChips(Palette.Yellow, .135f), 22, 25)),
        (
            HeatType.DeepfryPot,
            Picture(
                () => Part.Join(FryerWithChips(Palette.Coral, .04f), Bubbles("FFE9A0", .13f)),
                34,
                25
            )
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
            // Comes after SwitchPanComponent, because an EntityBehaviour is added once its object
            // is complete.
            button.Add<EntityBehaviour>();
        }
        scene.Add(canvas);
    }

    public static Artwork Picture(Func<Part> shape, float downDegrees, float turnDegrees)
    {
        // The mesh is asked for inside a function, not here, as this runs while the static table
        // is being filled.
        var prop = new Prop("Button", shape) { Shade = .5f };
        return MeshDrawing.Of(
            () => prop.Mesh!,
            Turn.Euler(downDegrees, 0, 0) * Turn.Euler(0, turnDegrees, 0)
        );
    }

    // The drawing sorts whole triangles, so what lies on a broad floor is lifted clear of it.
    private static Part PanWithSlices() =>
        Part.Join(
            Pots.MakePan(),
            Slice(Palette.Tomato, "FF8A70").At(-.045f, .05f, .02f),
            Slice(Palette.Leaf, "E4F2B4").At(.042f, .05f, .036f),
            Slice(Palette.Orange, "FFB45A").At(.014f, .05f, -.05f)
        );

    /// <summary>
    /// The flesh is narrower than the skin, .031 against .042, and lies .008 higher, so the skin
    /// shows as a ring around it.
    /// </summary>
    private static Part Slice(string skin, string flesh) =>
        Part.Join(
            Part.Egg(.042f, .008f, .042f).Painted(skin),
            Part.Egg(.031f, .008f, .031f).At(0, .008f, 0).Painted(flesh)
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

    /// <summary>
    /// Each chip is tilted, moved out from the middle and only then turned about the y axis, so
    /// that all lean alike relative to the centre. Seven steps of 51° end at 306°, which leaves a
    /// last gap of 54°.
    /// </summary>
    private static Part FryerWithChips(string color, float basketHeight) =>
        Part.Join([
            Pots.MakeFryer(color),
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

    /// <summary>
    /// The height is that of the lowest bubble's centre, not of the liquid; the highest is .09
    /// above it, so .17 reaches .26.
    /// </summary>
    private static Part Bubbles(string color, float height) =>
        Part.Join(
                Part.Egg(.026f, .026f, .026f).At(-.06f, height, .01f),
                Part.Egg(.02f, .02f, .02f).At(.05f, height + .01f, .04f),
                Part.Egg(.03f, .03f, .03f).At(.01f, height + .06f, -.03f),
                Part.Egg(.016f, .016f, .016f).At(-.05f, height + .09f, -.03f)
            )
            .Painted(new Paint(color, .7f));
}
