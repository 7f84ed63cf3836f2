/*
 * Assembles a draggable bowl of cheese, the empty bowl that takes its place, and the templates for
 * the handful and the melting shreds. Prepare readies the bowl's own model; Make then builds the
 * item and hands the templates to its CheeseComponent. One material per bowl colours filling,
 * handful and shreds, while the melting animation is shared by all bowls. The geometry comes from
 * CheeseModels, whose joint names the clips here must use.
 */
using Orrin.Scene;
using Saucepan.Content.Models;
using Saucepan.Content.Models.Kit;
using Saucepan.Engine.Animation;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Game.Dish.Condiments;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Fluids.Dots;
using Saucepan.Game.Interaction.Tools;
using Saucepan.Game.Presentation.Animation;
using Saucepan.Game.Recipes.Pizza;

namespace Saucepan.Content.Recipes.Pizza;

/// <summary>A bowl of grated cheese, with its handful and its shreds.</summary>
internal sealed class CheeseBowl(string name, int level, string color, string glaze)
{
    private const int ShredsInHandful = 14;
    /// <summary>
    /// A scale that is as good as hidden without being zero. Melt also uses it as the floor for
    /// what it computes.
    /// </summary>
    private const float Gone = .001f;

    private static readonly AnimatorController Melting = MakeMelting();

    private readonly Material material = new(name) { Color = Color.Hex(color) };
    private readonly Prop bowl = new("Bowl", () => MakeBowl(glaze)) { Shade = .5f };

    public void Prepare() => bowl.Prepare();

    /// <summary>The full bowl, and the empty one that shows in its place once it is used.</summary>
    public SceneObject[] Make()
    {
        var item = new RecipeItem(name, level, MakeGoods).MakeDraggable(
            RecipeType.Pizza,
            ContainerType.Cheese
        );
        // This relies on MakeDraggable having put a DragComponent on the item; without one, the
        // next line would fail.
        var drag = item.Get<DragComponent>()!;
        drag.ReleaseOffset = new(0, .06f, 0);
        drag.DestroyTargetAfterReleaseTrue = true;
        drag.BackToOriginAfterReleaseTrue = false;
        var handful = Tinted(CheeseModels.Handful);
        handful.Add<EntityBehaviour>();
        item.Add(
            new CheeseComponent
            {
                CheeseTemplate = handful,
                CheeseSpriteTemplates = Array.ConvertAll(CheeseModels.Shreds, MakeShred),
                CheeseCount = ShredsInHandful,
            }
        );
        // It comes from the same prop as the full bowl, so the two look alike. It is returned
        // beside the item and not parented to it, so it doesn't go when the item does.
        var empty = bowl.Make();
        empty.Name = "EmptyBowl";
        item.Add(new LeavesEmptyBowl { Empty = empty.Get<MeshRenderer>()! });
        return [item, empty];
    }

    /// <summary>
    /// The filling is a child of the bowl and moves with it. At height .046 the inner wall has a
    /// radius of about .062, and the strands of the filling have their middles within .05, so they
    /// stay inside the rim.
    /// </summary>
    private SceneObject MakeGoods()
    {
        var goods = bowl.Make();
        var filling = Tinted(CheeseModels.Filling);
        filling.SetParent(goods, keepWorldPose: false);
        filling.Transform.LocalPosition = new(0, .046f, 0);
        return goods;
    }

    private SceneObject Tinted(Prop cheese)
    {
        var made = cheese.Make();
        made.Get<MeshRenderer>()!.SharedMaterial = material;
        return made;
    }

    /// <summary>
    /// The joints are made in the order of CheeseModels.Joints, which is the order of the mesh's
    /// pieces. Another order would let the clip for the tuft move the pool.
    /// </summary>
    private SceneObject MakeShred(Mesh mesh)
    {
        var shred = new SceneObject("Shred");
        var look = new SceneObject("Look", shred);
        look.Add(
            new JointedRenderer
            {
                SharedMesh = mesh,
                SharedMaterial = material,
                Joints = Array.ConvertAll(
                    CheeseModels.Joints,
                    joint => new SceneObject(joint, look).Transform
                ),
                CastsShadow = false,
            }
        );
        shred.Add(new MeshRenderer { SharedMaterial = material, CastsShadow = false });
        shred.Add(new Animator { Controller = Melting });
        shred.Add<PizzaCheeseComponent>();
        shred.Add(new DropCover { Shape = CheeseModels.Melted });
        shred.Add<EntityBehaviour>();
        return shred;
    }

    /// <summary>
    /// The profile runs from the middle of the underside up the outer wall to the rim at .054, then
    /// down the inside to the middle. Both the band and the pattern are placed by a height on the
    /// outer wall.
    /// </summary>
    private static Part MakeBowl(string glaze)
    {
        var bowl = new Pottery(
            .005f,
            new(0, 0),
            new(.038f, 0),
            new(.064f, .022f),
            new(.073f, .054f),
            new(.065f, .054f),
            new(.055f, .024f),
            new(0, .012f)
        );
        var band = bowl.Outside(.044f);
        bowl.Pattern(
            12,
            bowl.Outside(.029f),
            [new(-.005f, 0), new(0, -.005f), new(.005f, 0), new(0, .005f)],
            Palette.Cream
        );
        return bowl.Glazed(at => new(at < band ? glaze : Palette.Cream, .5f));
    }

    private static AnimatorController MakeMelting()
    {
        var controller = new AnimatorController("Cheese");
        var melt = controller.Bool("Melt");
        var layer = controller.Layer("Base Layer");
        // The tuft falls from .07 in .26 seconds, turning upright and losing its stretch on the
        // way, then hops by .005 and rests at .45.
        var raw = layer.State(
            "Raw",
            new Clip("Fall", .45f)
                .Move(
                    "Tuft",
                    (0, 0, .07f, 0),
                    (.26f, 0, 0, 0),
                    (.35f, 0, .005f, 0),
                    (.45f, 0, 0, 0)
                )
                .Turn("Tuft", (0, 25, -70, 0), (.26f, 0, 0, 0))
                .Scale("Tuft", (0, .4f, 1.6f, .4f), (.26f, 1, 1, 1))
                .Scale("Pool", (0, Gone, Gone, Gone))
                .Scale("Blisters", (0, Gone, Gone, Gone))
        );
        var melting = layer.State("MeltCheese", new Clip("Melt", 4.8f).Pose(Melt));
        // There is no blending either way, so the states switch at once. Going to the melt doesn't
        // show, because its first pose is the last of the fall: a tuft at full scale, with pool
        // and blisters too narrow to see.
        raw.To(melting, melt.IsOn).Blending(0);
        melting.To(raw, melt.IsOff).Blending(0);
        return controller;
    }

    /// <summary>The tuft sinks into a spreading pool; then blisters come up, swell a few times and settle.</summary>
    private static void Melt(Poser poser)
    {
        var slumped = Shape.Soft(0, .55f, poser.Share);
        // The tuft vanishes in one step at .6 of the clip. It has been down to a fifth of its
        // height since .55, and the pool, which is complete at .7, is wide enough to hide the
        // change.
        var wide = poser.Share > .6f ? Gone : 1 + .15f * slumped;
        poser.Scale("Tuft", wide, 1 - .8f * slumped, wide);
        // The root makes the pool's area grow evenly with Soft, not its radius: a quarter of the
        // way gives half the width.
        var spread = MathF.Max(Gone, MathF.Sqrt(Shape.Soft(0, .7f, poser.Share)));
        poser.Scale("Pool", spread, 1, spread);
        var risen = Shape.Soft(.4f, .75f, poser.Share);
        // The squared sine is 0 at every seventh of the clip and 1 midway between. At 11/14 the
        // blisters have risen fully and the swelling is 1.1, so they stand 2.1 times as high. The
        // last factor fades from .8 on and leaves them at 1.
        var swelling =
            1.1f * MathF.Pow(float.SinPi(poser.Share * 7), 2) * Shape.Soft(1, .8f, poser.Share);
        poser.Scale("Blisters", spread, MathF.Max(Gone, risen * (1 + swelling)), spread);
    }

    private sealed class LeavesEmptyBowl : Behaviour
    {
        [Persistent]
        public MeshRenderer Empty { get; set; } = null!;

        /// <summary>
        /// Empty must be set before this runs, which is why Make gives it in the initializer.
        /// </summary>
        protected override void OnEnable() => Empty.Enabled = false;

        /// <summary>
        /// The empty bowl may already be gone, as when a whole scene is taken down; then nothing is
        /// assigned.
        /// </summary>
        protected override void OnDisable() => Empty.OrNull()?.Enabled = true;
    }
}
