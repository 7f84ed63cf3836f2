using Orrin.Scene;
using Saucepan.Content.Cooking;
using Saucepan.Content.Models.Cookware;
using Saucepan.Content.Touches;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Physics;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Fluids.Liquids;
using Saucepan.Game.Interaction.Absorbing;
using Saucepan.Game.Interaction.Anchors;
using Saucepan.Game.Kitchen.Blender.Processing;

namespace Saucepan.Content.FoodProcessors;

/// <summary>What the rules ask of both the blender and the juicer.</summary>
internal static class FoodProcessor
{
    /// <summary>From the jar's floor. A piece is done 0.175 m above its target, so full power takes about three seconds.</summary>
    private const float TargetDepth = .265f;

    /// <summary>The underside of so large a ball is as good as flat.</summary>
    private const float ClipRadius = 6;

    /// <summary>For a machine that catches food already.</summary>
    /// <param name="shrink">The size that food has in the jar.</param>
    /// <param name="otherLiquids">They show the liquid's colours, too.</param>
    public static Whirl Furnish(
        SceneObject machine,
        Hollow jar,
        float shrink,
        params Renderer[] otherLiquids
    )
    {
        var absorber = machine.Get<AbsorberComponent>()!;
        absorber.Scale.Value = shrink;
        machine.Find("InputAnchor")!.Get<InputAnchorComponent>()!.InputAction = new JarDropAction(
            absorber
        )
        {
            config = VesselTemplate.Drop.config,
        };
        machine.Add(
            new FoodProcessorComponent
            {
                Absorber = absorber,
                ItemTarget = AddPoint(machine, "ItemTarget", jar.FloorHeight - TargetDepth),
                ClipPlane = AddPoint(machine, "ClipPlane", jar.FloorHeight + .02f),
                Center = AddPoint(machine, "ClipCenter", jar.FloorHeight + ClipRadius),
                Radius = ClipRadius,
            }
        );
        var whirl = new Whirl(machine.Find("Machine")!, jar);
        machine.Add(
            new ProcessedLiquidComponent
            {
                Absorber = absorber,
                LiquidRenderers = [whirl.Liquid, .. otherLiquids],
            }
        );
        var glass = machine.FindDeep("Jar")!.Get<MeshRenderer>()!;
        machine.Add(new LidSounds { Jar = glass });
        DrawnTouchAnswer.AddToVessel(machine);
        ClearGlass(glass);
        return whirl;
    }

    /// <summary>Touch areas "Power1" and so on. They stand still, and reach out of the drop point's area.</summary>
    public static PowerSelectorComponent[] AddButtons(
        SceneObject machine,
        int count,
        Vector3 size
    ) =>
        [
            .. Enumerable
                .Range(1, count)
                .Select(power =>
                {
                    var area = new SceneObject($"Power{power}", machine);
                    var look = machine.FindDeep($"Button{power}")!.Transform;
                    area.Transform.Position = look.Position;
                    // The rules ignore it while the jar is empty or the motor runs.
                    area.Add(new DrawnTouchAnswer { Look = look });
                    area.Add(new BoxCollider { IsTrigger = true, Size = size });
                    area.Add<StageToggle>();
                    var button = area.Add(new PowerSelectorComponent { Power = power });
                    area.Add<EntityBehaviour>();
                    return button;
                }),
        ];

    public static Transform AddPoint(SceneObject parent, string name, float height)
    {
        var point = new SceneObject(name, parent).Transform;
        point.LocalPosition = new(0, height, 0);
        return point;
    }

    /// <summary>The usual glass would turn red juice pale pink. It is drawn last, or it would hide the spray.</summary>
    private static void ClearGlass(MeshRenderer glass)
    {
        glass.Material!.Color = Color.White.WithAlpha(.13f);
        glass.SortingOrder = 1;
    }
}
