/*
 * Builds two forms of a bread from one model. OnDisplay gives a shrunken whole one to choose,
 * while Working gives a root that holds the whole bread at full size and its two halves, which
 * stay inactive until the cut. Both carry a BreadComponent, but only the working one fills in the
 * halves and the crumbs, and it starts out selected.
 */
using Orrin.Scene;
using Saucepan.Content.Cooking;
using Saucepan.Content.Models.Foods;
using Saucepan.Content.Touches;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Particles;
using Saucepan.Engine.Physics;
using Saucepan.Engine.Scenes;
using Saucepan.Engine.Ticks;
using Saucepan.Game.Cutting.Bread;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Foundation.Layering;
using Saucepan.Game.Presentation.Particles;

namespace Saucepan.Content.Recipes.Sandwich;

/// <summary>A bread as it is offered on the board, and as it is cut.</summary>
internal static class BunTemplates
{
    /// <summary>So much smaller it is on the board, which has room for five.</summary>
    private const float SizeOnDisplay = .74f;

    public static SceneObject OnDisplay(Bun model, int level)
    {
        var bun = new RecipeItem(model.Name, level, MakeGoods).Make(
            RecipeType.Sandwich,
            default,
            0
        );
        // MakeGoods gives its object no name, so this lookup relies on RecipeItem.Make to provide
        // a child called "Goods".
        bun.Add(new BreadComponent { FullBread = bun.Find("Goods") });
        bun.Add<TouchAnswer>();
        // Only the goods are scaled, not the item round them, so the size for the look has to be
        // multiplied by the same factor.
        var size = model.Whole.Bounds.Extents * SizeOnDisplay;
        return ChoiceLook.AddTo(bun, new(size.X, size.Z));

        SceneObject MakeGoods()
        {
            var goods = AddLook(new(), model.Whole);
            goods.Transform.LocalScale = new(SizeOnDisplay);
            return goods;
        }
    }

    public static SceneObject Working(Bun model)
    {
        var bun = new SceneObject(model.Name);
        var whole = AddLook(new("FullBread", bun), model.Whole);
        var upper = AddHalf(new("UpperHalf", bun), model.Upper, model);
        // With a gap, so that the cut shows at once.
        upper.Transform.LocalPosition = new(0, model.CutHeight + .005f, 0);
        // It is laid on the sauce.
        upper.Get<MeshRenderer>()!.SortingOrder = 1;
        // Narrower than the half, whose round edge a box would stick out of.
        var box = model.Upper.Bounds;
        // The height is kept and the sides shrink: a half .1 across gets a box of .085, which
        // leaves .0075 free on either side. The box starts disabled and has to be enabled before
        // anything can rest against it.
        upper.Add(
            new BoxCollider
            {
                Enabled = false,
                Center = box.Center,
                Size = box.Size * new Vector3(.85f, 1, .85f),
            }
        );
        var lower = AddHalf(
            new("LowerHalf", bun) { Layer = LayerUtilities.FoodLayerBase },
            model.Lower,
            model
        );
        lower.Add(new HullCollider { Points = HullCollider.Outermost(model.Lower.Vertices) });
        bun.Add(
            new BreadComponent
            {
                IsSelected = { Value = true },
                FullBread = whole,
                UpperHalfBread = upper,
                LowerHalfBread = lower,
                CutBreadParticleTemplate = MakeCrumbs(bun.World, model),
            }
        );
        // The root and both halves each get an EntityBehaviour of their own, so systems can
        // address them separately.
        bun.Add<EntityBehaviour>();
        return bun;
    }

    /// <summary>
    /// Being kinematic, a half stays where it is put; mass and drag only matter once that is turned
    /// off. Switching it off comes last, when all its components are in place, so at first just the
    /// whole bread is seen.
    /// </summary>
    private static SceneObject AddHalf(SceneObject half, Mesh mesh, Bun model)
    {
        AddLook(half, mesh);
        half.Add(
            new Body
            {
                IsKinematic = true,
                Mass = .03f,
                Drag = 3,
                AngularDrag = 12,
            }
        );
        half.Add(Ingredients.Colors(model.Crumb.Color));
        half.Add<EntityBehaviour>();
        half.SetActive(false);
        return half;
    }

    private static SceneObject AddLook(SceneObject thing, Mesh mesh)
    {
        thing.Add(
            new MeshRenderer
            {
                SharedMesh = mesh,
                SharedMaterial = thing.World.Resources.Load<Material>("Materials/Bread"),
            }
        );
        return thing;
    }

    private static SceneObject MakeCrumbs(World world, Bun model)
    {
        // The loaded effect is copied first, because the changes below depend on this bread's cut
        // height, size and crumb colour and must not reach the next one.
        var crumbs = world.Resources.Load<SceneObject>("Effects/CutCrumbs")!.Copy();
        crumbs.Transform.LocalPosition = new(0, model.CutHeight, 0);
        // The component's list is emptied because the colours are set directly in the loop, which
        // reaches inactive children too. The radius is half the bread's size, so crumbs come from
        // its whole width.
        crumbs.Get<ParticleColorComponent>()!.Particles = [];
        foreach (var burst in crumbs.GetAllInChildren<ParticleSystem>(includeInactive: true))
        {
            burst.PlaysOnEnable = true;
            burst.EmissionShape.Radius = model.Size / 2;
            burst.StartSize = (.004f, .008f);
            burst.StartColor = new(model.Crumb.Color, Color.Hex("D98A3D"));
        }
        return crumbs;
    }
}
