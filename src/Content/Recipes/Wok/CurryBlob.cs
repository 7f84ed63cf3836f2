using Orrin.Scene;
using Saucepan.Content.Cooking;
using Saucepan.Content.Models;
using Saucepan.Content.Models.Kit;
using Saucepan.Engine.Animation;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Physics;
using Saucepan.Game.Fluids.Sauces;
using Saucepan.Game.Foundation.Layering;
using ColorComponent = Saucepan.Game.Presentation.Effects.ColorComponent;

namespace Saucepan.Content.Recipes.Wok;

/// <summary>A quarter of the curry as a portion carries it: a dab and a thread, which lie hidden in the pool until it is lifted.</summary>
internal static class CurryBlob
{
    public const string Dab = "Dab";

    /// <summary>From the pool's middle, along x and z.</summary>
    private const float Aside = .05f;

    /// <summary>
    /// Joints move the thread's rings apart. It is modelled as long as this, in metres, so that its normals are right, and
    /// then pressed flat.
    /// </summary>
    private const float ThreadLength = .1f;

    private static readonly Paint Glossy = new("EEDCCB", .75f);
    private static readonly Material Look = new("Blob");
    private static readonly AnimatorController Movements = MakeMovements();
    private static readonly Lazy<Mesh> Skin = new(MakeSkin);

    public static void Prepare() => _ = Skin.Value;

    /// <summary>Where a quarter from 0 to 3 lies: 1 or -1 along x and z.</summary>
    public static Vector3 Side(int quarter) => new(quarter % 2 * 2 - 1, 0, quarter / 2 * 2 - 1);

    /// <param name="food">The parent of what is served.</param>
    public static SceneObject Make(int quarter, Transform food)
    {
        var side = Side(quarter);
        var blob = new SceneObject("CurryBlob") { Layer = LayerUtilities.IgnoreRaycast };
        Transform[] joints =
        [
            .. ((string[])[Dab, "Top", "Bottom"]).Select(name =>
                new SceneObject(name, blob).Transform
            ),
        ];
        blob.Add(new SkinnedMeshRenderer { SharedMesh = Skin.Value, SharedMaterial = Look })
            .Bind(joints);
        // Its quarter of the pool, from just beyond the middle to beyond the edge.
        blob.Add(
            new BoxCollider
            {
                IsTrigger = true,
                Center = side * .016f + new Vector3(0, .004f, 0),
                Size = new(.133f, .021f, .133f),
            }
        );
        blob.Add(
            new SauceMushComponent
            {
                Identity = quarter,
                TopJoint = joints[1],
                BottomJoint = joints[2],
            }
        );
        blob.Add<ColorComponent>();
        blob.Add(new Animator { Controller = Movements });
        blob.Add<CurryThread>();
        blob.Add(new GrowsAndShrinks { WaitSeconds = CurryTemplates.SpreadSeconds });
        blob.Add<EntityBehaviour>();
        CurryTemplates.AddTarget(
            blob,
            CurryTemplates.Plated,
            new SauceMushTarget
            {
                Identity = quarter,
                Target = food,
                LocalPosition = CurryTemplates.OnPlate with { Y = .012f } + side * Aside,
                LocalScale = Vector3.One,
            }
        );
        return blob;
    }

    private static Mesh MakeSkin()
    {
        var dab = Field
            .Egg(1, .32f, 1)
            .Embossed(
                .12f,
                static p => MathF.Sin(Shape.Angle(p) * 5) * Shape.Soft(.5f, .95f, Shape.Radius(p))
            )
            .Join(Field.Egg(.5f, .26f, .5f).At(.1f, .12f, 0), .2f)
            .Join(Field.Egg(.16f, .34f, .16f).At(.55f, -.24f, .55f), .2f)
            .Join(Field.Egg(.14f, .26f, .14f).At(-.6f, -.2f, .45f), .2f)
            .Painted(Glossy);
        var thread = Part.Lathe(
                0,
                12,
                [
                    new(0, -ThreadLength),
                    .. Enumerable
                        .Range(0, 17)
                        .Select(static i => new Vector2(
                            .0058f + .016f * MathF.Pow(MathF.Abs(i / 8f - 1), 5),
                            ThreadLength * (i / 16f - 1)
                        )),
                    new(0, 0),
                ]
            )
            .Painted(Glossy);
        // The thread is kept apart by its height until its vertices have their joints.
        var mesh = new MeshBuilder("CurryBlob")
            .Add(Part.Of(dab, 26).Scaled(.052f).At(0, -.007f, 0), thread.At(0, -1, 0))
            .Build(depth: 0);
        mesh.Bones = new BoneWeights[mesh.Vertices.Length];
        foreach (var (v, vertex) in mesh.Vertices.Index())
        {
            var isThread = vertex.Y < -.5f;
            mesh.Bones[v] = isThread
                ? BoneWeights.Two(1, 2, Shape.Share((-1 - vertex.Y) / ThreadLength))
                : BoneWeights.One(0);
            mesh.Vertices[v].Y = isThread ? 0 : vertex.Y;
        }
        mesh.Changed();
        return mesh;
    }

    private static AnimatorController MakeMovements()
    {
        var controller = new AnimatorController("Blob");
        var isSelected = controller.Bool("IsSelected");
        var layer = controller.Layer("Base Layer");
        var hidden = layer.State("Idle", new Clip("Hidden", 1).Scale(Dab, (0, .6f, .1f, .6f)));
        var lifted = layer.State(
            "Selected",
            new Clip("Wobble", .9f, loops: true).Scale(
                Dab,
                (0, 1, 1, 1),
                (.45f, .95f, 1.15f, .95f),
                (.9f, 1, 1, 1)
            )
        );
        hidden.To(lifted, isSelected.IsOn).Blending(.08f);
        lifted.To(hidden, isSelected.IsOff).Blending(.15f);
        return controller;
    }
}
