/*
 * Makes a bowl whose rice can be dragged out and dropped as a physical mound. Make builds the
 * draggable item and hangs it in the bowl as a child, so that the two can part. The condiment it
 * hands to the drag is a second object from MakeMound, with a body, a collider and RiceLanding.
 * Both take their model from the same prop, so the rice looks alike in the bowl and out of it.
 */
using Orrin.Scene;
using Saucepan.Content.Models;
using Saucepan.Content.Models.Kit;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Physics;
using Saucepan.Game.Dish.Condiments;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Foundation.Layering;
using Saucepan.Game.Interaction.Tools;
using ColorComponent = Saucepan.Game.Presentation.Effects.ColorComponent;

namespace Saucepan.Content.Recipes.Wok;

/// <summary>A bowl with a mound of rice, which the finger takes out whole.</summary>
internal sealed class RiceBowl(string name, int level, Func<Part> shape, string glaze)
{
    /// <summary>Of the mound's foot in the bowl.</summary>
    private const float Height = .034f;

    private readonly Prop mound = new(name, shape) { Shade = .3f };
    private readonly Prop bowl = new("Bowl", () => MakeBowl(glaze)) { Shade = .5f };

    public void Prepare() => Parallel.Invoke(mound.Prepare, bowl.Prepare);

    public SceneObject Make()
    {
        var item = new RecipeItem(name, level, mound.Make).MakeDraggable(
            RecipeType.Wok,
            ContainerType.Rice
        );
        var drag = item.Get<DragComponent>()!;
        drag.ReleaseOffset = new(0, .035f, 0);
        drag.BackToOriginAfterReleaseTrue = false;
        drag.RenderTouchObjectWhileDragging = false;
        drag.DestroyTargetAfterReleaseFalse = false;
        drag.InactiveTargetAfterReleaseFalse = true;
        item.Add(new DragCondimentComponent { Condiment = MakeMound() });

        // The bowl stays when its rice is gone.
        var made = bowl.Make();
        item.SetParent(made, keepWorldPose: false);
        item.Transform.LocalPosition = new(0, Height, 0);
        // The touch box spans the whole bowl, not just the rice. Its centre is converted to the
        // item's own space, so this must follow the parenting and the lift: with the bowl at the
        // origin, a centre at height .05 becomes .016.
        var (touch, box) = (item.Get<BoxCollider>()!, RecipeItem.BoxAround(made));
        (touch.Center, touch.Size) = (item.Transform.InverseTransformPoint(box.Center), box.Size);
        return made;
    }

    private SceneObject MakeMound()
    {
        var rice = new SceneObject("Rice") { Layer = LayerUtilities.FoodLayerBase };
        // The model has to stay the first child, because RiceLanding moves and squashes
        // Children[0] while the body itself stays put.
        mound.Make().SetParent(rice, keepWorldPose: false);
        rice.Add(new Body { Mass = .15f });
        rice.Add(new HullCollider { Points = HullCollider.Outermost(mound.Mesh!.Vertices) });
        rice.Add(new CondimentComponent { ContainerType = ContainerType.Rice });
        rice.Add(new ColorComponent { BlenderColor = { Value = Color.Hex("FFF6E0") } });
        rice.Add<RiceLanding>();
        rice.Add<EntityBehaviour>();
        return rice;
    }

    private static Part MakeBowl(string glaze)
    {
        // The profile runs from the middle of the foot up the outside to the rim at .044, then
        // back down the inside to the floor at .012.
        var bowl = new Pottery(
            .005f,
            new(0, 0),
            new(.036f, 0),
            new(.067f, .018f),
            new(.078f, .044f),
            new(.07f, .044f),
            new(.06f, .023f),
            new(0, .012f)
        );
        var band = bowl.Outside(.037f);
        return bowl.Glazed(at => new(at < band ? glaze : Palette.Cream, .5f));
    }
}
