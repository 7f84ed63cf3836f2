using Orrin.Scene;
using Saucepan.Content.Models;
using Saucepan.Content.Models.Cookware;
using Saucepan.Content.Ui;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Scenes;
using Saucepan.Engine.Ui;
using Saucepan.Game.Cutting;
using Saucepan.Game.Cutting.Knives;
using Saucepan.Game.Presentation.Animation;
using Saucepan.Game.Presentation.Viewpoints;

namespace Saucepan.Content.Cutting;

/// <summary>The rack that slides in at the screen's right edge. Its toggle, "CuttingBoardPanel/Container", is the knife entity.</summary>
internal static class KnifeRack
{
    private static readonly Quaternion Slanted = Turn.Euler(-12, 14, 42);

    private static readonly (KnifeType Type, Prop Model, Quaternion Turn)[] Tools =
    [
        (KnifeType.ChefsKnife, Knives.ChefsKnife, Slanted),
        (KnifeType.Cleaver, Knives.Cleaver, Slanted),
        (KnifeType.Slicer, Knives.Slicer, Slanted * Turn.About(Vector3.UnitX, 65)),
        (KnifeType.Grater, Knives.Grater, Turn.Euler(12, -22, -14)),
    ];

    private static readonly Artwork[] Pictures =
    [
        .. Tools.Select(static tool => MeshDrawing.Of(() => tool.Model.Mesh!, tool.Turn)),
    ];

    public static void Prepare() => Parallel.ForEach(Tools, static tool => tool.Model.Prepare());

    public static void Build(Scene scene)
    {
        var canvas = Controls.Screen("KnifeCanvas");
        var rack = ToolRack.Add(
            canvas,
            PanelTags.CuttingBoardPanel,
            CameraTargetTag.Slice,
            Tools.Length
        );
        rack.Add(new KnifeComponent { Type = { Value = KnifeType.None } });
        rack.Add<EntityBehaviour>();
        for (var i = 0; i < Tools.Length; i++)
        {
            var holder = ToolRack
                .AddButton(rack, $"{Tools[i].Type}Holder", Pictures[i])
                .At(ScreenPlan.Tool(i, Tools.Length));
            holder.Add(new CuttingBoardComponent { Type = Tools[i].Type });
            holder.Add<EntityBehaviour>();
        }
        scene.Add(canvas);
    }
}
