/*
 * Describes the stick bottles for glasses and sandwiches, and builds each as an item with three
 * sticks to drag. Make hands MakeGoods to a RecipeItem; MakeGoods sets up the bottle, calls
 * AddStick for each colour, and gives them all one template from MakeCopy, the stick that falls
 * and lands. What differs between the two recipes hangs on Kind, through IsForGlassKind. Once a
 * copy has landed, its StuckStick switches off the collider and starts the sparks, if there are
 * some.
 */
using Orrin.Scene;
using Saucepan.Content.Condiments;
using Saucepan.Content.Models;
using Saucepan.Content.Models.Cookware;
using Saucepan.Content.Touches;
using Saucepan.Content.Ui;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Particles;
using Saucepan.Engine.Physics;
using Saucepan.Game.Dish.Condiments;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Foundation.Layering;
using Saucepan.Game.Interaction.Tools;
using Saucepan.Game.Presentation.Animation;
using Saucepan.Game.Recipes.Sticks;

namespace Saucepan.Content.Recipes.Sticks;

/// <summary>Three sticks of one kind in a bottle, each in a colour of its own.</summary>
internal sealed record StickBottle(
    ContainerType Kind,
    Prop Stick,
    int Level,
    string BottleColor,
    params string[] Colors
)
{
    /// <summary>Metres from its middle to the unseen plate at which a finger with a stick points.</summary>
    public const float BeforeSandwich = .12f;

    /// <summary>
    /// StickBoard sets them out in this order, with x rising. Being in this list doesn't make a
    /// bottle one for glasses: only its Kind does. Three colours each suit AddStick, which takes
    /// index 1 for the middle of the fan.
    /// </summary>
    public static readonly StickBottle[] ForGlass =
    [
        new(
            ContainerType.Umbrella,
            StickModels.Umbrella,
            0,
            Palette.Sky,
            "FF6F91",
            "FFC93C",
            "5AB8F0"
        ),
        new(
            ContainerType.Stirrer,
            StickModels.Stirrer,
            0,
            Palette.Yellow,
            "B57BE8",
            "4FD0B0",
            "FF7F50"
        ),
        new(
            ContainerType.VegetableSticks,
            StickModels.VegetableStick,
            1,
            Palette.LightCoral,
            "FF8A1F",
            "A8DB60",
            "F04A32"
        ),
        new(
            ContainerType.Sparkler,
            StickModels.Sparkler,
            2,
            Palette.Mint,
            "FFC93C",
            "FF6FB0",
            "6FA8FF"
        ),
    ];

    public static readonly StickBottle[] ForSandwich =
    [
        new(
            ContainerType.OliveStick,
            StickModels.Olive,
            0,
            Palette.LightCoral,
            "8FA832",
            "5A3A58",
            "B8B840"
        ),
        new(
            ContainerType.FlagStick,
            StickModels.Flag,
            1,
            Palette.Yellow,
            "E8402A",
            "3F9BE8",
            "5FBE4C"
        ),
        new(
            ContainerType.CheeseStick,
            StickModels.Cheese,
            2,
            Palette.Mint,
            "FFC93C",
            "FF9E2E",
            "FFF0B8"
        ),
    ];

    /// <summary>
    /// Static fields are set in the order they are written, so this is still null while the bottles
    /// above are constructed. It may be read only later, as AddSparks does.
    /// </summary>
    private static readonly Material Spark = new("Spark", Shader.Flat)
    {
        Texture = Drawings.Get("sparkle").At(48, 48, 1),
    };

    /// <summary>
    /// A field initialiser can't read an instance property, hence the static test instead of
    /// IsForGlass. A copy made using "with" would keep this bottle, even if its Kind or BottleColor
    /// changed.
    /// </summary>
    private readonly Prop bottle = StickModels.Bottle(
        BottleColor,
        IsForGlassKind(Kind) ? .08f : .04f
    );

    private bool IsForGlass => IsForGlassKind(Kind);

    public void Prepare()
    {
        bottle.Prepare();
        Stick.Prepare();
    }

    /// <summary>The puff where a stick lands: crumbs of bread, or flecks of cream.</summary>
    public static SceneObject MakePuff()
    {
        var puff = new SceneObject("StickPuff");
        puff.Transform.LocalEulerAngles = new(-90, 0, 0);
        // With no steady emission, a Play gives one burst of 14 flecks. The longest-lived are gone
        // after .45 seconds, within the Duration of .5.
        puff.Add(
            new ParticleSystem
            {
                PlaysOnEnable = false,
                Loops = false,
                Duration = .5f,
                EmissionRate = 0,
                Bursts = [new(0, 14)],
                EmissionShape =
                {
                    Kind = EmissionKind.Cone,
                    Radius = .005f,
                    Angle = 55,
                },
                StartLifetime = (.25f, .45f),
                StartSpeed = (.15f, .35f),
                StartSize = (.003f, .007f),
                Gravity = 1.2f,
                StartColor = new(Color.Hex("FFF3D8"), Color.Hex("E9B67A")),
                SharedMaterial = MarkPictures.Dab,
            }
        );
        return puff;
    }

    public SceneObject Make()
    {
        // The recipe follows from the kind, so a bottle can't be offered under one recipe and
        // behave as the other's.
        var recipe = IsForGlass ? RecipeType.Smoothie : RecipeType.Sandwich;
        var item = new RecipeItem($"{Stick.Name}s", Level, MakeGoods) { HasOwnTouch = true }.Make(
            recipe,
            default,
            0
        );
        item.Add<ChoiceLook>();
        return item;
    }

    /// <summary>
    /// This rests on the numeric order of ContainerType: kinds for glasses must stand at Stirrer or
    /// after it, those for sandwiches before it. Reordering the enum would give bottles the other
    /// recipe's size, touch areas and drop places.
    /// </summary>
    private static bool IsForGlassKind(ContainerType kind) => kind >= ContainerType.Stirrer;

    private SceneObject MakeGoods()
    {
        var goods = new SceneObject();
        var cup = bottle.Make();
        cup.SetParent(goods, keepWorldPose: false);
        var bunch = new SceneObject("Sticks", goods);
        // Only the sticks shown in the bottle shrink. The template from MakeCopy isn't a child of
        // the bunch, so it keeps the model's own size.
        bunch.Transform.LocalScale = new(IsForGlass ? .7f : .9f);
        bunch.Transform.LocalPosition = new(0, .008f, 0);
        var copy = MakeCopy();
        goods.Add(
            new StickDecorationGroup
            {
                Bottle = cup,
                Stick = [.. Colors.Select((_, i) => AddStick(bunch, i, copy))],
            }
        );
        goods.Add<EntityBehaviour>();
        return goods;
    }

    private StickDecorationComponent AddStick(SceneObject bunch, int index, SceneObject copy)
    {
        var stick = Stick.Make();
        stick.Name += index + 1;
        stick.Layer = LayerUtilities.DecorationLayer;
        stick.SetParent(bunch, keepWorldPose: false);
        // A fan, whose middle stick stands highest and farthest back.
        var side = index - 1;
        // The outer sticks lean outwards: for a glass, index 0 has side -1 and turns by 9 degrees
        // towards negative x, and index 2 turns by -9 the other way.
        var turn = Turn.Euler(side == 0 ? -5 : 2, 0, side * (IsForGlass ? -9 : -15));
        var depth =
            (IsForGlass ? StickModels.GlassDepth : StickModels.BreadDepth)
            + (side == 0 ? .022f : 0);
        stick.Transform.LocalRotation = turn;
        // Moving the stick along its own turned axis makes the point that lies depth below its
        // origin land at (side × .004, 0, 0). The three therefore fan out from nearly one spot,
        // however they lean.
        stick.Transform.LocalPosition =
            Vector3.Transform(Vector3.UnitY * depth, turn) + new Vector3(side * .004f, 0, 0);
        stick.Get<MeshRenderer>()!.Material!.Color = Color.Hex(Colors[index]);
        // The middle one's area is the whole bottle's, and lies behind the others'. Seen from above, it must reach
        // lower than the bottle's foot.
        var (top, bottom) = (IsForGlass ? .135f : .075f, -depth - .03f);
        // Along each stick's own x, the outer areas reach from -.035 to .007 and from -.007 to
        // .035, while the middle one covers -.045 to .045. In z the outer ones start at .005 and
        // the middle one ends at 0, so they don't overlap in depth.
        stick.Add(
            new BoxCollider
            {
                IsTrigger = true,
                Center = new(side * .014f, (top + bottom) / 2, side == 0 ? -.01f : .015f),
                Size = new(side == 0 ? .09f : .042f, top - bottom, .02f),
            }
        );
        stick.Add(new CondimentComponent { ContainerType = Kind });
        // Any part of the glass will do as well, since the stick snaps to its point.
        var places = Layers.Mask("DropSurface") | (IsForGlass ? Layers.Mask("Kitchenware") : 0);
        // For a sandwich the finger points at the plate, so the release point is moved back by
        // BeforeSandwich to the sandwich's middle. Whatever places that plate must use the same
        // constant.
        stick.Add(
            new DragComponent
            {
                HoldsOrigin = true,
                DragOffset = new(0, 0, .06f),
                ReleaseOffset = IsForGlass ? new(0, .11f, 0) : new(0, -.02f, -BeforeSandwich),
                Angle = new(0, 90),
                draggerMask = DragMasks.Carry,
                releaseMask = places,
                UseTap = false,
                RenderTouchObjectWhileDragging = false,
                BackToOriginAfterReleaseTrue = false,
                DestroyTargetAfterReleaseFalse = false,
            }
        );
        // The look is the whole bunch, so touching one stick moves all three.
        stick.Add(new TouchAnswer { Look = bunch.Transform });
        stick.Add<EntityBehaviour>();
        return stick.Add(
            new StickDecorationComponent
            {
                StickTemplate = copy,
                DipAngle = IsForGlass ? new(-2, 2) : new(-12, 12),
            }
        );
    }

    /// <summary>It falls straight, and only its origin bumps into things, so its lower end goes in.</summary>
    private SceneObject MakeCopy()
    {
        // The body starts kinematic, so gravity doesn't pull it until that is switched off. With
        // x, z and turning frozen, it can then move only up or down.
        var copy = Stick.Make();
        copy.Add(
            new Body
            {
                IsKinematic = true,
                Mass = .002f,
                FrozenAxes = FrozenAxes.MoveX | FrozenAxes.MoveZ | FrozenAxes.Turn,
            }
        );
        // On bread the sphere's lowest point is .012 - .008 = .004 above the origin, so the origin
        // sinks in that far before contact. On a glass the sphere sits around the origin and
        // touches .003 below it.
        copy.Add(
            new SphereCollider
            {
                Radius = IsForGlass ? .003f : .008f,
                Center = new(0, IsForGlass ? 0 : .012f, 0),
            }
        );
        // StuckStick fetches a Collider from this same object when the stick lands, so the copy
        // must keep one.
        copy.Add<StuckStick>();
        if (Kind == ContainerType.Sparkler)
            AddSparks(copy);
        return copy;
    }

    private static void AddSparks(SceneObject sparkler)
    {
        // The sparks must be on the copy or below it, where StuckStick looks for a ParticleSystem
        // to play. Other kinds have none, and it passes over them.
        var tip = new SceneObject("Sparks", sparkler);
        tip.Transform.LocalPosition = new(0, StickModels.SparkHeight, 0);
        // Nothing is lit until Play is called. At 110 sparks a second, living .275 seconds on
        // average, about 30 are in the air at once.
        tip.Add(
            new ParticleSystem
            {
                PlaysOnEnable = false,
                EmissionRate = 110,
                EmissionShape = { Kind = EmissionKind.Ball, Radius = .003f },
                StartLifetime = (.15f, .4f),
                StartSpeed = (.04f, .2f),
                StartSize = (.009f, .022f),
                StartRotation = (0, 90),
                SizeOverLifetime = [1, .8f, 0],
                Gravity = .15f,
                StartColor = new(Color.Hex("FFB01F"), Color.Hex("FFF6B0")),
                SharedMaterial = Spark,
            }
        );
    }
}
