using Orrin.Scene;
using Saucepan.Content.Models.Kit;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Particles;
using Saucepan.Engine.Physics;
using Saucepan.Game.Cutting.Pieces;
using Saucepan.Game.Cutting.Slicing;
using Saucepan.Game.Fluids.Sauces;
using Saucepan.Game.Foundation.Layering;
using Saucepan.Game.Presentation.Animation;
using Saucepan.Game.Recipes.Pizza;

namespace Saucepan.Content.Recipes.Pizza;

/// <summary>The pizza and its parts. All have their origin in the middle of the stone's floor.</summary>
internal static class PizzaTemplates
{
    /// <summary>Where toppings lie: just in the melted cheese.</summary>
    public const float Top = SheetHeight + SauceThickness + .003f;

    /// <summary>The bare sheet is hidden in the dough.</summary>
    private const float SheetHeight = DoughModel.Thickness - .0015f;

    private const float SauceThickness = .006f;

    /// <summary>Cubic centimetres of the baked dough.</summary>
    private const float Volume = 1700;

    private static readonly Material Crust = new("Dough", Shader.Dough);
    private static readonly Material Sauce = new("Sauce", Shader.Sauce);
    private static readonly Lazy<Mesh> Sheet = new(MakeSheet);

    public static void Prepare() => _ = (DoughModel.Mesh, Sheet.Value);

    /// <summary>Its collider is only there for the stone to catch it by.</summary>
    public static SceneObject MakePizza()
    {
        var pizza = new SceneObject("Pizza") { Layer = LayerUtilities.FoodLayerBase };
        pizza.Add(new Body { IsKinematic = true });
        pizza.Add(new BoxCollider { Center = new(0, .004f, 0), Size = new(.04f, .006f, .04f) });
        pizza.Add<PizzaComponent>();
        pizza.Add<EntityBehaviour>();
        return pizza;
    }

    public static SceneObject MakeDough()
    {
        var thing = new SceneObject("Dough") { Layer = LayerUtilities.FoodLayerBase };
        var dough = thing.Add<DoughComponent>();
        var root = new SceneObject("Bones", thing);
        foreach (var side in DoughModel.Sides)
        {
            var track = new SceneObject("Track", root);
            track.Transform.LocalRotation = Turn.Look(side);
            track.Transform.LocalScale = new(DoughModel.BoneTravel / dough.DragZRangeMax);
            dough.Bones.Add(new SceneObject("Edge", track).Transform);
        }
        dough.Bones.Add(new SceneObject("Centre", root).Transform);
        thing
            .Add(new SkinnedMeshRenderer { SharedMesh = DoughModel.Mesh, SharedMaterial = Crust })
            .Bind([.. dough.Bones]);

        // Much wider than the dough: a finger that has left it still pulls.
        var dragger = new SceneObject("Dragger", thing);
        dragger.Add(
            new BoxCollider
            {
                IsTrigger = true,
                Center = new(0, .02f, 0),
                Size = new(.6f, .01f, .6f),
            }
        );
        dough.Dragger = dragger.Transform;
        dough.KneadDoughParticle = AddFlourPuff(thing);

        thing.Add(new Body { IsKinematic = true });
        // The box is the square inside the round hull.
        thing.Add(new BoxCollider { Center = new(0, Top / 2, 0), Size = new(.24f, Top, .24f) });
        thing.Add(new HullCollider { Points = Disc(DoughModel.Radius, Top) });
        dough.Crust = new("Crust", thing) { Layer = LayerUtilities.IgnoreRaycast };
        foreach (var piece in DoughModel.RimPieces())
            dough.Crust.Add(new HullCollider { Points = piece });
        // Eight even slices are as small as they get.
        thing.Add(
            new SliceComponent
            {
                StartingVolume = Volume,
                Volume = { Value = Volume },
                minSize = Volume / 13,
                // Where cuts don't meet in one point, the guest would wait for the crumb between them.
                SmallestPart = Volume / 100,
            }
        );
        thing.Add<Sliceable>();
        thing.Add<EntityBehaviour>();
        return thing;
    }

    public static SceneObject MakeSauce()
    {
        var sauce = SauceSheet.Make("Sauce", Sheet.Value, Sauce);
        sauce.Add(
            new DeformableSauceComponent
            {
                BumpRange = .07f,
                // A weak device spreads only the six newest drops, and only a finished one counts.
                SpreadSpeed = .14f,
                BumpHeight = SauceThickness,
                Duration = .1f,
            }
        );
        sauce.Add(new PizzaSauceComponent { CompletePercentage = .66f });
        sauce.Add<EntityBehaviour>();
        return sauce;
    }

    /// <summary>The corners of a flat cylinder that stands on y = 0.</summary>
    public static Vector3[] Disc(float radius, float height) =>
        [
            .. Enumerable
                .Range(0, 32)
                .Select(i => new Vector3(
                    float.SinPi(i / 2 / 8f) * radius,
                    i % 2 * height,
                    float.CosPi(i / 2 / 8f) * radius
                )),
        ];

    /// <summary>Its edge lies under the rim.</summary>
    private static Mesh MakeSheet()
    {
        var sheet = RoundSheet.Make("Sauce", .155f, 26);
        sheet.Vertices = Array.ConvertAll(
            sheet.Vertices,
            static vertex => vertex with { Y = SheetHeight }
        );
        return sheet;
    }

    private static ParticleSystem AddFlourPuff(SceneObject dough)
    {
        var puff = new SceneObject("FlourPuff", dough);
        puff.Transform.LocalPosition = new(0, .025f, 0);
        puff.Transform.LocalRotation = Turn.Look(Vector3.UnitY);
        return puff.Add(
            new ParticleSystem
            {
                PlaysOnEnable = false,
                Loops = false,
                Duration = 1,
                EmissionRate = 0,
                Bursts = [new(0, 46)],
                EmissionShape = { Kind = EmissionKind.Ring, Radius = DoughModel.Radius },
                StartLifetime = (.5f, 1),
                StartSpeed = (.04f, .16f),
                StartSize = (.035f, .07f),
                SizeOverLifetime = [.6f, 1.2f, 1.5f],
                Gravity = -.12f,
                StartColor = Color.White,
                ColorOverLifetime = Gradient.FadeOut(Color.White),
            }
        );
    }
}
