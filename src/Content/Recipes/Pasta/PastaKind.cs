/*
 * Describes the kinds of pasta and builds, for each, the item on the board and the piece that its
 * package pours. MakeItem wraps a selector from Package in a RecipeItem and gives it a piece from
 * MakePiece. The piece serves as the pattern for what is poured, and its PieceLook picks a mesh
 * when a piece starts up. Shapes is a function, so listing the kinds in All builds no geometry;
 * Prepare does that ahead of use.
 */
using Orrin;
using Orrin.Scene;
using Saucepan.Content.Cooking;
using Saucepan.Content.Models;
using Saucepan.Content.Models.Foods;
using Saucepan.Content.Models.Kit;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Physics;
using Saucepan.Game.Dish;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Fluids.Water;
using Saucepan.Game.Foundation.Layering;
using Saucepan.Game.Heat;
using Saucepan.Game.Interaction.Fingers;
using Saucepan.Game.Interaction.Food;
using Saucepan.Game.Presentation.Ui.Toggles;
using Saucepan.Game.Recipes.Pasta;

namespace Saucepan.Content.Recipes.Pasta;

/// <summary>One kind of pasta: its pieces, and the package that they come from.</summary>
/// <param name="Color">Of the package.</param>
/// <param name="Shapes">Each piece takes one of them.</param>
internal sealed record PastaKind(
    string Name,
    int Level,
    PastaBoxType Box,
    string Color,
    Func<Part[]> Shapes
)
{
    /// <summary>As they stand on the board, from the back left to the front right.</summary>
    public static readonly PastaKind[] All =
    [
        new("Spirals", 1, PastaBoxType.Plastic, Palette.DeepLeaf, static () => [Noodles.Spiral()]),
        new("Nests", 2, PastaBoxType.Paper, Palette.Orange, static () => [Noodles.Nest()]),
        new(
            "Stars",
            3,
            PastaBoxType.Plastic,
            "9B7BD8",
            static () => [Noodles.Star("FFCB4A"), Noodles.Star("F5743A"), Noodles.Star("86BE45")]
        ),
        new("Penne", 0, PastaBoxType.Paper, "3F8FD6", static () => [Noodles.Penne()]),
        new("Bows", 0, PastaBoxType.Plastic, Palette.Pink, static () => [Noodles.Bow()]),
    ];

    /// <summary>
    /// Static fields are set in the order of the text, so this isn't there yet while the kinds in
    /// All are constructed. Only MakePiece reads it, and that runs later.
    /// </summary>
    private static readonly SurfaceMaterial Sticky = new(Friction: .8f);

    /// <summary>
    /// Built at first use and then kept, one mesh for each shape. A copy of the record made by a
    /// with expression would share these meshes, even if it were given other Shapes.
    /// </summary>
    private readonly Lazy<Mesh[]> meshes = new(() =>
        Array.ConvertAll(Shapes(), shape => new MeshBuilder(Name).Add(shape).Build())
    );

    public Mesh[] Meshes => meshes.Value;

    public PastaPackage Package { get; } = new(Box, Color, Shapes);

    public void Prepare()
    {
        // Reading the property is what builds the meshes; the value itself isn't needed here.
        _ = Meshes;
        Package.Prepare();
    }

    /// <summary>The package as it stands on the board.</summary>
    public SceneObject MakeItem() =>
        new RecipeItem(Name, Level, () => Package.MakeSelector(Name, MakePiece()))
        {
            // The selector brings its own touch answer, with the rattle for a sound.
            HasOwnTouch = true,
        }.Make(RecipeType.Pasta, default, 0);

    private SceneObject MakePiece()
    {
        var piece = new SceneObject($"{Name}Piece") { Layer = LayerUtilities.FoodLayer };
        var material = Material.Food(Name);
        // Stars is the one kind with several meshes, so it alone gets the first value.
        material.Values.Set(
            ShaderValue.Done,
            Engine.Drawing.Color.Hex(Meshes.Length > 1 ? "FFEDB828" : "FFE49A70")
        );
        piece.Add(new MeshRenderer { SharedMesh = Meshes[0], SharedMaterial = material });
        // Kinematic, it isn't moved by gravity or pushes until that flag is cleared.
        piece.Add(
            new Body
            {
                IsKinematic = true,
                Mass = .004f,
                AngularDrag = 4,
            }
        );
        // The hull comes from the first mesh, whichever one a piece will show. Shapes of one kind
        // should therefore share an outline, as the three stars do, which differ in the value
        // passed to Noodles.Star.
        piece.Add(
            new HullCollider
            {
                Points = HullCollider.Outermost(Meshes[0].Vertices, 20),
                Material = Sticky,
            }
        );
        piece.Add<PastaPieceComponent>();
        piece.Add<DraggableComponent>();
        piece.Add<FoodTypeComponent>();
        // Done 19 seconds after the knob's first turn, and after 9 at the second level.
        piece.Add(new HeatableComponent { BoilSpeed = 8.4f });
        piece.Add(Ingredients.Colors(Engine.Drawing.Color.Hex("FFD870")));
        piece.Add<BuoyancyComponent>();
        piece.Add<TransformDataComponent>();
        piece.Add<GravityScaleComponent>().Scale.Value = 1;
        piece.Add(new PieceLook { Meshes = Meshes });
        piece.Add<EntityBehaviour>();
        return piece;
    }

    /// <summary>Picks one of the kind's meshes, and shines as it gets done.</summary>
    private sealed class PieceLook : ComponentBehaviour
    {
        /// <summary>
        /// Must hold at least one mesh, since OnStartUp takes one by index.
        /// </summary>
        [Persistent]
        public Mesh[] Meshes = [];

        protected override void OnStartUp()
        {
            // The shine is set on the renderer's own values and not on the shared material, so
            // each piece can differ. A cooked value of .5 gives a smoothness of .8.
            var look = Get<MeshRenderer>()!;
            look.SharedMesh = Meshes[World.Looks.Next(Meshes.Length)];
            Get<HeatableComponent>()!
                .CookedPercent.Subscribe(cooked =>
                    look.Values.Set(ShaderValue.Smoothness, 1.6f * cooked)
                )
                .AddTo(this);
        }
    }
}
