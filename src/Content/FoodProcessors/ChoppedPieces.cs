/*
 * Makes the lumps of a blend, both as ten pieces that hang below a machine and as a food template
 * in the world's resources. The two draw on the same four near-white shapes. Register hands over
 * the makers of the surface material and of the template, Prepare readies the shapes and the food
 * ahead of use, and Build puts a mesh and the components of the rules on each piece.
 */
using Orrin.Scene;
using Saucepan.Content.Cooking;
using Saucepan.Content.Inventory;
using Saucepan.Content.Models;
using Saucepan.Content.Models.Foods;
using Saucepan.Content.Models.Kit;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Ticks;
using Saucepan.Game.Dish;
using Saucepan.Game.Heat;
using Saucepan.Game.Kitchen.Blender.Pieces;
using Saucepan.Game.Presentation.Effects;
using Paint = Saucepan.Content.Models.Kit.Paint;

namespace Saucepan.Content.FoodProcessors;

/// <summary>The soft lumps of a blend. They are white, and the rules colour them.</summary>
internal static class ChoppedPieces
{
    /// <summary>The template of a lump as food.</summary>
    public const string Template = "Foods/Piece";

    /// <summary>
    /// More than there are shapes, so Build goes round them with i % 4: the first two shapes get
    /// three pieces each, the last two get two.
    /// </summary>
    private const int Count = 10;

    private static readonly Paint Wet = new("FFFFFF", .55f),
        Dimple = new("E4E4E4", .55f);

    private static readonly Food[] Shapes =
    [
        Lump(.04f, Field.Box(1.7f, 1.4f, 1.3f, .45f)),
        Lump(.046f, Field.Egg(1, .7f, .62f)),
        Lump(.044f, Field.Plate(1.1f, .4f, new(-.8f, -.6f), new(.8f, -.5f), new(0, .9f))),
        Lump(.047f, Field.Ball(.62f).At(-.35f, 0, 0).Join(Field.Ball(.5f).At(.45f, .15f, 0), .3f)),
    ];

    /// <summary>
    /// Must stay below Shapes. Static fields are set in the order of the text, and above it Shapes
    /// would still be null here.
    /// </summary>
    private static readonly IMakeable AsFood = Ingredients.Of(Shapes[0]);

    public static void Register(World world)
    {
        world.Resources.Register(
            $"Materials/{TrayIcons.Blended}",
            () => FoodSurface.Make(TrayIcons.Blended)
        );
        world.Resources.Register(Template, MakeTemplate);
    }

    public static void Prepare()
    {
        Array.ForEach(Shapes, static shape => _ = shape.Mesh);
        AsFood.Prepare();
    }

    /// <summary>The parent of all of them.</summary>
    public static SceneObject Build(SceneObject machine)
    {
        var pieces = new SceneObject("ChoppedPieces", machine);
        for (var i = 0; i < Count; i++)
        {
            var piece = new SceneObject("Chopped", pieces);
            piece.Add(
                new MeshRenderer
                {
                    SharedMesh = Shapes[i % Shapes.Length].Mesh,
                    SharedMaterial = Material.Food("Chopped"),
                    CastsShadow = false,
                }
            );
            piece.Add<ChoppedComponent>();
            piece.Add<ColorComponent>();
            piece.Add<HeatableComponent>();
            piece.Add<EntityBehaviour>();
        }
        return pieces;
    }

    private static SceneObject MakeTemplate()
    {
        var piece = AsFood.Make();
        piece.Add<FoodTypeCollectionComponent>();
        return piece;
    }

    /// <summary>
    /// The model is passed as a function, so nothing is sculpted until that is called. Relief and
    /// colour sample the clouds at different scales, 2.2 and 3, so the grey patches don't simply
    /// trace the dents.
    /// </summary>
    private static Food Lump(float size, Field shape) =>
        new(
            TrayIcons.Blended,
            FoodType.Piece,
            size,
            () =>
                new(
                    shape
                        .Embossed(.06f, static p => Shape.Clouds(p * 2.2f))
                        .Painted(static p => Wet.To(Dimple, Shape.Clouds(p * 3))),
                    static _ => "FFFFFF",
                    Cells: 14
                )
        );
}
