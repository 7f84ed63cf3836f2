using Orrin.Scene;
using Saucepan.Content.Cooking;
using Saucepan.Content.Models.Foods;
using Saucepan.Content.Touches;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Physics;
using Saucepan.Game.Dish;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Foundation.Layering;
using Saucepan.Game.Interaction.Fingers;
using Saucepan.Game.Interaction.Touch;
using Saucepan.Game.Presentation.Animation;
using Saucepan.Game.Recipes.Salad;

namespace Saucepan.Content.Recipes.Salad;

/// <summary>A lettuce as it is offered on the board, and as it is taken apart.</summary>
internal static class LettuceTemplates
{
    /// <summary>Metres in one drag event: 100 pixels a second towards the bowl tear a leaf off.</summary>
    private const float PickForce = .0025f;

    public static SceneObject OnDisplay(Lettuce model, int level)
    {
        var head = new RecipeItem(model.Name, level, () => AddLook(new(), model.Whole)).Make(
            RecipeType.Salad,
            default,
            0
        );
        head.Add<LettuceComponent>();
        head.Add<TouchAnswer>();
        return ChoiceLook.AddTo(head, new(.07f));
    }

    public static SceneObject Working(Lettuce model)
    {
        var head = new SceneObject(model.Name);
        AddLook(new("Heart", head), model.Heart)
            .Add(
                new LettuceHeart
                {
                    Outline = HullCollider.Outermost(model.Heart.Vertices),
                    LeafOutline = LeafOutline(model),
                }
            );
        head.Add(
            new LettuceComponent
            {
                IsSelected = { Value = true },
                Leaves =
                [
                    .. Enumerable.Range(0, Lettuce.LeafCount).Select(i => AddLeaf(head, model, i)),
                ],
                PickForce = PickForce,
            }
        );
        head.Add<InteractableComponent>();
        head.Add<EntityBehaviour>();
        return head;
    }

    private static Transform AddLeaf(SceneObject head, Lettuce model, int index)
    {
        var leaf = new SceneObject("Leaf", head);
        var (middle, turn) = (model.LeafMiddle, Turn.Euler(0, Lettuce.TurnOfLeaf(index), 0));
        leaf.Transform.LocalPosition = Vector3.Transform(middle, turn);
        leaf.Transform.LocalRotation = turn;
        leaf.Add(new HullCollider { IsTrigger = true, Points = LeafOutline(model) });
        leaf.Add(new TouchAnswer { Squash = 0 });
        leaf.Add(new LeafBend { Stalk = -middle.Y, Length = model.Spine[3].Y });
        foreach (var (mesh, pose) in model.Pieces)
        {
            var piece = AddLook(new("LeafPiece", leaf) { Layer = LayerUtilities.FoodLayer }, mesh);
            // Light shines through a leaf, so its shaded side is never dark.
            piece.Get<MeshRenderer>()!.Values.Set(ShaderValue.Emission, .16f);
            piece.Transform.LocalPosition = pose.Position - middle;
            piece.Transform.LocalRotation = pose.Rotation;
            // Much drag: they sail down, and pieces that are put into the bowl all at once don't push each other out.
            piece.Add(
                new Body
                {
                    IsKinematic = true,
                    Mass = .006f,
                    Drag = 11,
                    AngularDrag = 9,
                }
            );
            // Off until it falls: fingers take the whole leaf, and a flying leaf pushes nothing out of the bowl.
            piece.Add(
                new SheetCollider
                {
                    Mesh = mesh,
                    Share = .6f,
                    Enabled = false,
                }
            );
            piece.Add<LettucePieceComponent>();
            piece.Add(new SoftLeaf { Straight = mesh });
            piece.Add<DraggableComponent>();
            piece.Add(new FoodTypeComponent { Type = FoodType.Lettuce });
            piece.Add(Ingredients.Colors(model.Green[1].Color));
            piece.Add<EntityBehaviour>();
        }
        return leaf.Transform;
    }

    /// <summary>Round the leaf's own middle.</summary>
    private static Vector3[] LeafOutline(Lettuce model) =>
        Array.ConvertAll(model.LeafOutline, corner => corner - model.LeafMiddle);

    private static SceneObject AddLook(SceneObject thing, Mesh mesh)
    {
        thing.Add(
            new MeshRenderer
            {
                SharedMesh = mesh,
                SharedMaterial = thing.World.Resources.Load<Material>("Materials/Lettuce"),
            }
        );
        return thing;
    }
}
