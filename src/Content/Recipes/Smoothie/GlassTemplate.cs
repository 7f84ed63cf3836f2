using Orrin.Scene;
using Saucepan.Content.Condiments;
using Saucepan.Content.Models.Cookware;
using Saucepan.Content.Recipes.Sticks;
using Saucepan.Content.Serving;
using Saucepan.Content.Touches;
using Saucepan.Engine.Animation;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Physics;
using Saucepan.Engine.Ticks;
using Saucepan.Game.Dish.Condiments;
using Saucepan.Game.Dish.Dishware;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Foundation.Layering;
using Saucepan.Game.Presentation.Animation;
using Saucepan.Game.Presentation.Effects;
using Saucepan.Game.Recipes.Smoothie;
using Saucepan.Game.Recipes.Sticks;

namespace Saucepan.Content.Recipes.Smoothie;

/// <summary>A glass on the shelf, what it holds once it is chosen, and its copy for the cleaning.</summary>
internal sealed class GlassTemplate(SmoothieGlass model, int level)
{
    private const string WallMaterial = "DrinkingGlass";

    /// <summary>It stays on the table as large as it was served.</summary>
    private const float ServedScale = SmoothieStageSystem.ServedScale;

    private static readonly AnimatorController Controller = LockMovements.Make(AddSelection);

    /// <summary>
    /// The tall kinds stand behind the cream, and the first ones that a child has to the right, where the bottles are.
    /// Each leans outwards, by degrees about x and z.
    /// </summary>
    private static readonly (ContainerType Kind, Vector2 At, Vector2 Lean)[] Points =
    [
        (ContainerType.Umbrella, new(.037f, -.029f), new(-8, -19)),
        (ContainerType.Sparkler, new(-.037f, -.029f), new(-8, 15)),
        (ContainerType.Stirrer, new(.037f, .031f), new(6, -22)),
        (ContainerType.VegetableSticks, new(-.036f, .031f), new(6, 22)),
    ];

    private readonly DrinkModel drink = new(model);

    /// <summary>The usual glass would turn red juice pale pink.</summary>
    public static void Register(World world) =>
        world.Resources.Register(
            $"Materials/{WallMaterial}",
            static () =>
                new Material(WallMaterial, Shader.Stained)
                {
                    IsTransparent = true,
                    Color = Color.White.WithAlpha(.12f),
                }
        );

    public void Prepare()
    {
        model.Prop.Prepare();
        drink.Prepare();
    }

    public SceneObject OnDisplay()
    {
        var glass = new RecipeItem(model.Prop.Name, level, MakeModel).Make(
            RecipeType.Smoothie,
            default,
            0
        );
        // Only the trim turns grey: the clear pieces share their material with all glasses.
        glass
            .Get<DesaturatedShaderComponent>()!
            .Renderers.RemoveAll(static piece => piece.Get<GlassesComponent>() != null);
        // Sticks and sauce go into it.
        glass.Get<BoxCollider>()!.IsTrigger = true;
        glass.Get<Animator>()!.Controller = Controller;
        glass.Add(
            new DishwareProxyComponent
            {
                DishwareType = DishwareType.Glass,
                MeshRenderer = LiningOf(glass),
                SimpleDishwareTemplate = MakeSimpleCopy(),
            }
        );
        glass.Add(new GlassContents { Template = MakeContents() });
        DrawnTouchAnswer.AddToVessel(glass);
        return ChoiceLook.AddTo(glass, new(.058f));
    }

    /// <summary>One drink, one cream, one straw, and the points for sticks.</summary>
    public SceneObject MakeContents()
    {
        var contents = new SceneObject("Contents");
        contents.Add(new DrinkLook { Cream = CreamModel.AddTo(contents, drink.AddTo(contents)) });
        StrawLook.AddTo(contents, model.FloorHeight);
        var height = MathF.Max(SmoothieGlass.RimHeight, model.FloorHeight + StickModels.GlassDepth);
        foreach (var (kind, at, lean) in Points)
        {
            var group = new SceneObject($"{kind}Points", contents);
            group.Transform.LocalPosition = new(at.X, height, at.Y);
            var (bare, onCream) = (
                AddPoint(group, kind, 0, lean),
                AddPoint(group, kind, .016f, lean)
            );
            onCream.SceneObject.Add(
                new CondimentComponent { ContainerType = ContainerType.WhipCreamCan }
            );
            group.Add(new StickGroupComponent { Points = [bare, onCream] });
            group.Add<EntityBehaviour>();
        }
        return contents;
    }

    public SceneObject MakeModel()
    {
        var glass = model.Prop.Make();
        foreach (var (i, clear) in glass.Children.Index())
        {
            // It would hide the sauce behind it if it were drawn first.
            clear.Get<MeshRenderer>()!.SortingOrder = Mark.StreamOrder + 1 + i;
            clear.Add(
                new GlassesComponent
                {
                    HighMaterialPaths = [WallMaterial],
                    LowMaterialPaths = [WallMaterial],
                }
            );
            clear.Add<EntityBehaviour>();
        }
        return glass;
    }

    private static MeshRenderer LiningOf(SceneObject glass) =>
        glass.FindDeep("Lining")!.Get<MeshRenderer>()!;

    /// <summary>A stick drops from the point onto an unseen rest, and leans as that does.</summary>
    private static StickPointComponent AddPoint(
        SceneObject group,
        ContainerType kind,
        float height,
        Vector2 lean
    )
    {
        var point = new SceneObject("Point", group);
        point.Transform.LocalPosition = new(0, height + .004f, 0);
        var rest = new SceneObject(StuckStick.Rest, point) { Layer = LayerUtilities.IgnoreRaycast };
        rest.Transform.LocalPosition = new(0, -.008f, 0);
        rest.Transform.LocalEulerAngles = new(lean.X, 0, lean.Y);
        rest.Add(new SphereCollider { Radius = .003f });
        point.Add<EntityBehaviour>();
        return point.Add(new StickPointComponent { Type = kind });
    }

    private SceneObject MakeSimpleCopy()
    {
        var glass = MakeModel();
        glass.Transform.LocalScale = new(ServedScale);
        return DishwareTemplate.MakeSimpleCopy("Glass", glass, LiningOf(glass));
    }

    /// <summary>The selected glass hops ever faster, each time with a higher ring, until its three seconds are over.</summary>
    private static void AddSelection(AnimatorController controller)
    {
        var layer = controller.Layer(SelectableFoodLayers.SelectedLayer);
        layer.State(
            nameof(SelectableFoodStates.Unselecting),
            new Clip("Rest", 1).Scale("Halo", (0, 0, 0, 0))
        );
        var hops = SmoothieSounds.Rings;
        var hopping = new Clip("Hopping", 3).Pose(poser =>
        {
            var hop = MathF.Abs(float.SinPi(HopsAt(poser.Share)));
            var stretch =
                (hop - .45f) * .16f * MathF.Min(1, 12 * MathF.Min(poser.Share, 1 - poser.Share));
            var halo = poser.Share < 1 ? 1 + .15f * hop : 0;
            poser.Move("Goods", 0, hop * (.045f - .025f * poser.Share), 0);
            poser.Scale("Goods", 1 - stretch / 2, 1 + stretch, 1 - stretch / 2);
            poser.Scale("Halo", halo, halo, halo);
        });
        for (var hop = 0; hop < hops; hop++)
        {
            var time = 3 * (MathF.Sqrt(1 + 8f * hop / hops) - 1) / 2;
            hopping
                .Event(time, nameof(AnimationEvents.PlayAudio), SmoothieSounds.Ring(hop))
                .Event(time, nameof(AnimationEvents.PlayParticles), LockMovements.Sparkles);
        }
        layer.State(nameof(SelectableFoodStates.Selecting), hopping);

        float HopsAt(float share) => hops * (share + share * share) / 2;
    }
}
