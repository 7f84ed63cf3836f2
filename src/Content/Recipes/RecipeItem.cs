/*
 * Builds the scene object for a tool or food that a recipe offers from a certain level on. Make
 * wraps the goods in an item, measures them, and uses that one box to place the touch collider,
 * the padlock and the sparkles. It then adds the level requirement, the grey look and the
 * animation that belong to the lock. MakeDraggable starts from the same item and adds what a
 * finger needs to carry it off a board.
 */
using Orrin.Scene;
using Saucepan.Content.Models.Cookware;
using Saucepan.Content.Touches;
using Saucepan.Content.Ui;
using Saucepan.Engine.Animation;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Particles;
using Saucepan.Engine.Physics;
using Saucepan.Game.Dish.Condiments;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Flow.Unlocks;
using Saucepan.Game.Foundation.Layering;
using Saucepan.Game.Interaction.Tools;
using Saucepan.Game.Interaction.Touch;
using Saucepan.Game.Presentation.Animation;
using Saucepan.Game.Presentation.Effects;
using Saucepan.Game.Presentation.Ui.Toggles;

namespace Saucepan.Content.Recipes;

/// <summary>Something that stands ready for one recipe, from a level on. Until then it waits behind a lock.</summary>
/// <param name="Name">Together with the recipe's it is the id under which the child's progress is kept.</param>
internal sealed record RecipeItem(string Name, int Level, Func<SceneObject> Goods)
{
    /// <summary>
    /// Shared by all items; what belongs to a single one, such as its renderer, goes into its
    /// UnlockableFXComponent.
    /// </summary>
    private static readonly UnlockableFX Effect = new UnlockableRecipeItemFX { Name = "Padlock" };

    private static readonly Material Star = new("Star", Shader.Flat)
    {
        Texture = Drawings.Get("star").At(64, 64, 1),
    };

    /// <summary>The goods are a tool that takes the finger itself. The item only switches its colliders.</summary>
    public bool HasOwnTouch { get; init; }

    /// <summary>A template that knows its place in the world.</summary>
    public SceneObject Make(RecipeType recipe, Vector3 place, float turnedY)
    {
        // The goods become a child, so the item's own origin stays at the foot of whatever stands
        // on it.
        var item = new SceneObject(Name) { Layer = LayerUtilities.KitchenLayer };
        var goods = Goods();
        goods.Name = "Goods";
        goods.SetParent(item, keepWorldPose: false);
        // Some tools turn round the middle of their handle.
        goods.Transform.LocalPosition = new(0, -BoxAround(goods).Min.Y, 0);
        // Measured again, because the goods have just been lifted: with a lowest point at -.05
        // they rise by .05, and this box begins at height 0.
        var box = BoxAround(goods);
        var padlock = Padlock.Prop.Make();
        // Under the item and not under the goods, so the lock is neither measured with them nor
        // turned grey with them.
        padlock.SetParent(item, keepWorldPose: false);
        // Just in front of the goods: if their front is at .05, the lock hangs at .062.
        padlock.Transform.LocalPosition = new(0, .032f, box.Max.Z + .012f);

        // RackRow.Cover copies this collider and relies on its being there, so an item with its
        // own touch can't go through that method.
        if (!HasOwnTouch)
            item.Add(new BoxCollider { Center = box.Center, Size = box.Size });
        item.Add(new InteractableComponent { TouchAreas = [item.Transform] });
        item.Add(new RecipeTagComponent { RecipeName = recipe });
        // The place is only recorded. The item's transform is left alone here.
        item.Add(
            new TransformDataComponent
            {
                DefaultPosition = place,
                DefaultRotation = new(0, turnedY, 0),
            }
        );
        item.Add(new LevelRequirementComponent { RequiredLevel = Level });
        item.Add<UnlockableComponent>();
        item.Add(
            new UnlockableFXComponent
            {
                UnlockableFX = Effect,
                Renderer = goods.GetInChildren<MeshRenderer>(includeInactive: true),
            }
        );
        // The renderers are listed by hand from the goods alone, which keeps the padlock and the
        // sparkles out of the list.
        item.Add(
            new DesaturatedShaderComponent
            {
                desaturationLevel = 1,
                AutoAddRenderers = false,
                Renderers = [.. goods.GetAllInChildren<MeshRenderer>(includeInactive: true)],
            }
        );
        item.Add<DesaturationClipListener>();
        item.Add<LockedUntilSeen>();
        // The animation names its particles by LockMovements.Sparkles, and this entry ties that
        // name to the system made for this item.
        item.Add(
            new AnimationEvents
            {
                ParticleEvents =
                [
                    new()
                    {
                        ParticleName = LockMovements.Sparkles,
                        ParticleSystems = [AddSparkles(item, box)],
                    },
                ],
            }
        );
        item.Add(new Animator { Controller = LockMovements.Controller });
        // Name must be unique within a recipe, or two items would share one id. Renaming an item
        // also cuts it off from progress kept under the old id.
        item.Add(new EntityBehaviour { Id = $"{recipe.AsString()}/{Name}" });
        return item;
    }

    /// <summary>For a board: a finger takes something from it, and may let that go over whatever lies on "DropSurface".</summary>
    public SceneObject MakeDraggable(RecipeType recipe, ContainerType type)
    {
        // This method knows no place on the board, so position and turn are recorded as zero.
        var item = Make(recipe, default, 0);
        item.Add<ChoiceLook>();
        item.Add(new TouchAnswer { Sound = TouchSounds.Clink });
        item.Add(new CondimentComponent { ContainerType = type });
        item.Add(
            new DragComponent
            {
                HoldsOrigin = true,
                DragOffset = new(0, .09f, .05f),
                Angle = new(0, 90),
                draggerMask = Layers.Mask("Static"),
                releaseMask = Layers.Mask("DropSurface"),
                UseTap = false,
            }
        );
        return item;
    }

    /// <summary>
    /// Needs at least one renderer, or the first index throws. Hidden ones count too.
    /// </summary>
    public static Bounds BoxAround(SceneObject goods)
    {
        // The box grows from the first renderer and not from an empty box, which would pull the
        // origin into it.
        var renderers = goods.GetAllInChildren<MeshRenderer>(includeInactive: true);
        return renderers.Skip(1).Aggregate(renderers[0].Bounds, (box, r) => box.Enclose(r.Bounds));
    }

    /// <summary>
    /// Puts the sparkles at the front face of the box, a little above its middle: the centre plus
    /// half the depth.
    /// </summary>
    private static ParticleSystem AddSparkles(SceneObject item, Bounds box)
    {
        var sparkles = new SceneObject(LockMovements.Sparkles, item);
        sparkles.Transform.LocalPosition = box.Center + new Vector3(0, .02f, box.Extents.Z);
        // The steady rate is 0, so only the bursts emit: 26 stars at once and 14 more after .12
        // seconds, 40 in all. It doesn't start by itself but waits for the animation event.
        return sparkles.Add(
            new ParticleSystem
            {
                PlaysOnEnable = false,
                Loops = false,
                Duration = 1,
                EmissionRate = 0,
                Bursts = [new(0, 26), new(.12f, 14)],
                EmissionShape = { Kind = EmissionKind.Ball, Radius = .03f },
                StartLifetime = (.5f, 1),
                StartSpeed = (.12f, .42f),
                StartSize = (.012f, .03f),
                StartRotation = (0, 72),
                Spin = (-160, 160),
                SizeOverLifetime = [.4f, 1, .8f, 0],
                Gravity = .35f,
                StartColor = new(Color.Hex("FFD84D"), Color.Hex("FFFBE0")),
                SharedMaterial = Star,
            }
        );
    }
}
