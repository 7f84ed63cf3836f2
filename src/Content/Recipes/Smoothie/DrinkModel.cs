using Orrin.Scene;
using Saucepan.Content.Models;
using Saucepan.Content.Models.Cookware;
using Saucepan.Content.Models.Kit;
using Saucepan.Engine.Animation;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Physics;
using Saucepan.Game.Fluids.Liquids;
using Saucepan.Game.Foundation.Layering;
using Saucepan.Game.Presentation.Animation;
using Saucepan.Game.Presentation.Effects;

namespace Saucepan.Content.Recipes.Smoothie;

/// <summary>The drink in one glass. At rest it is full; its rings slide along the wall to the level "Percent".</summary>
internal sealed class DrinkModel
{
    /// <summary>The parameter for the share that is gone. It keeps up with the sips, behind which "Percent" lags.</summary>
    public const string Drunk = "Drunk";

    private const float Gap = .0008f;

    private static readonly Prop Foam = new("Top", MakeFoam) { Shade = 0, CastsShadow = false };

    /// <summary>Of the glass that <see cref="Foam"/> is made for.</summary>
    private const float FoamRadius = .06f;

    private readonly SmoothieGlass glass;
    private readonly RingBones rings;
    private readonly Lazy<Mesh> mesh;
    private readonly AnimatorController controller = new("Drink");

    public DrinkModel(SmoothieGlass glass)
    {
        this.glass = glass;
        rings = new(glass.FloorHeight, SmoothieGlass.FullHeight, 14);
        mesh = new(() => rings.MakeMesh("Drink", MakeBody()));
        controller.Float("Percent");
        controller.Float(Drunk);
        controller.Layer("Base Layer").State("Level", new Clip("Level", 1).Pose(PoseLevel));
    }

    public void Prepare() => _ = (mesh.Value, Foam.Mesh);

    public LiquidComponent AddTo(SceneObject parent)
    {
        var drink = new SceneObject("Drink", parent);
        var look = rings.AddTo(drink, mesh.Value, new("Drink", Shader.Liquid));
        // Streaks that keep their place in a glass that moves.
        look.Values.Set(ShaderValue.Whirl, 1);
        look.Values.Set(ShaderValue.Emission, .12f);
        var top = Foam.Make();
        top.SetParent(drink, keepWorldPose: false);
        top.Transform.LocalPosition = new(0, SmoothieGlass.FullHeight, 0);
        // Sauce lands on it, and sinks with it.
        top.Layer = LayerUtilities.KitchenLayer;
        top.Add(new Body { IsKinematic = true });
        top.Add(new BoxCollider { Center = new(0, -.004f, 0), Size = new(.1f, .01f, .06f) });
        drink.Add<ColorComponent>();
        drink.Add(new Animator { Controller = controller });
        drink.Add<EntityBehaviour>();
        return drink.Add(new LiquidComponent { Renderer = look, Top = top.Transform });
    }

    private void PoseLevel(Poser poser)
    {
        var level = MathF.Min(poser["Percent"], 1 - poser[Drunk]);
        var (height, sunk) = (0f, 0f);
        for (var i = 0; i < rings.Names.Length; i++)
        {
            var full = rings.HeightOf(i);
            height = float.Lerp(glass.FloorHeight, full, level);
            sunk = height - full;
            var width = glass.RadiusAt(height) / glass.RadiusAt(full);
            poser.Move(rings.Names[i], 0, sunk, 0);
            poser.Scale(rings.Names[i], width, 1, width);
        }
        poser.Move("Top", 0, sunk, 0);
        poser.Scale(
            "Top",
            glass.RadiusAt(height) / FoamRadius,
            1,
            glass.RadiusAt(height) / FoamRadius
        );
    }

    /// <summary>Its middle is a little lower than its edge, or a sweet on the cream's peak would take it for the top.</summary>
    private Part MakeBody() =>
        Part.Lathe(
                0,
                36,
                [
                    .. Enumerable
                        .Range(0, rings.Names.Length)
                        .Select(rings.HeightOf)
                        .Select(height => new Vector2(glass.RadiusAt(height) - Gap, height)),
                    new(glass.RadiusAt(SmoothieGlass.FullHeight) - .003f, SmoothieGlass.FullHeight),
                    new(0, SmoothieGlass.FullHeight - .0005f),
                ]
            )
            .Painted("FFFFFF");

    private static Part MakeFoam() =>
        Part.Join([
                Part.Lathe(
                    .001f,
                    36,
                    new(FoamRadius - .0004f, -.004f),
                    new(FoamRadius - .0004f, .002f),
                    new(FoamRadius - .006f, .002f),
                    new(FoamRadius - .01f, -.001f),
                    // Hidden just below the drink. Sauce lies on it, and sinks with it.
                    new(0, -.0015f)
                ),
                .. Enumerable
                    .Range(0, 26)
                    .Select(static i =>
                    {
                        var size = .002f + .0028f * Shape.Scatter(i);
                        var inwards = .006f + .024f * MathF.Pow(Shape.Scatter(i + 50), 3);
                        return Part.Egg(size, size, size, 8)
                            .At(0, .0005f, FoamRadius - inwards)
                            .TurnY(i * 137.5f);
                    }),
            ])
            .Painted("FFFFFF");
}
