using Orrin.Scene;
using Saucepan.Content.Cutting;
using Saucepan.Content.Models;
using Saucepan.Content.Models.Foods;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Physics;
using Saucepan.Engine.Ticks;
using Saucepan.Game.Cutting;
using Saucepan.Game.Cutting.Pieces;
using Saucepan.Game.Cutting.Slices;
using Saucepan.Game.Cutting.Slicing;
using Saucepan.Game.Dish;
using Saucepan.Game.Fluids.Water;
using Saucepan.Game.Foundation.Layering;
using Saucepan.Game.Heat;
using Saucepan.Game.Interaction.Fingers;
using Saucepan.Game.Interaction.Food;
using Saucepan.Game.Presentation.Animation;
using Saucepan.Game.Presentation.Effects;
using Saucepan.Game.Presentation.Ui.Toggles;

namespace Saucepan.Content.Cooking;

/// <summary>Loose food to pick up, throw and cook, under "Foods/Carrot" and so on.</summary>
internal static class Ingredients
{
    /// <summary>Kilograms in a cubic metre of the box around a food, which it fills by half.</summary>
    private const float Density = 500;

    /// <summary>
    /// Cubic centimetres. Trays throw away what is under half of this, so every cut leaves a piece that is kept.
    /// </summary>
    private const float SmallestToCut = 10;

    private static readonly Ingredient[] All =
    [
        .. FoodCatalog.Foods.Select(food => new Ingredient(food)),
    ];

    public static void Register(World world)
    {
        foreach (var ingredient in All)
        {
            var (name, cooked) = (ingredient.Name, ingredient.Cooked);
            world.Resources.Register($"Materials/{name}", () => FoodSurface.Make(name, cooked));
            world.Resources.Register($"Foods/{name}", ingredient.MakeTemplate);
        }
    }

    public static IMakeable Of(FoodType type) => Array.Find(All, food => food.Type == type)!;

    public static IMakeable Of(string name) => Array.Find(All, food => food.Name == name)!;

    /// <summary>For a food that is not in the catalogue.</summary>
    public static IMakeable Of(Food model) => new Ingredient(model);

    /// <summary>Nothing at first; water leaves food pale, fat makes it golden, fire brown and at last black.</summary>
    /// <param name="cooked">What water turns it into, as far as its opacity says.</param>
    public static ColorComponent Colors(Color flesh, Color cooked = default) =>
        new()
        {
            BaseColor = { Value = Color.White.WithAlpha(0) },
            BlenderColor = { Value = flesh },
            ParticleColor = Color.Lerp(flesh, Color.White, .15f),
            BoiledOverlayColor = Color.Lerp(Color.Hex("F3E6CF"), cooked.WithAlpha(1), cooked.A),
            SteamedOverlayColor = Color.Lerp(Color.Hex("F6ECDA"), cooked.WithAlpha(1), cooked.A),
            FriedOverlayColor = Color.Hex("D99A52"),
            GrilledOverlayColor = Color.Hex("B4713F"),
            BurntOverlayColor = Color.Hex("4A3730"),
        };

    private sealed class Ingredient(Food model) : IMakeable
    {
        private readonly Lazy<Color> flesh = new(() => model.BlendColor);
        private readonly Lazy<Vector3[]> hull = new(() =>
            HullCollider.Outermost(model.Mesh.Vertices)
        );
        private readonly Lazy<float> cubicMetres = new(() => ShapeSystem.VolumeOfMesh(model.Mesh));

        public string Name => model.Name;

        public FoodType Type => model.Type;

        public string? Cooked => model.Cooked;

        public void Prepare()
        {
            _ = (flesh.Value, hull.Value, cubicMetres.Value);
            model.Sliced?.Prepare();
        }

        public SceneObject MakeTemplate()
        {
            var template = Make();
            if (template.Get<FixedSliceableComponent>() is { DefaultCuts: > 0 } sliceable)
                FoodTemplates.Current.Add(sliceable);
            return template;
        }

        public SceneObject Make()
        {
            var shape = model.Mesh;
            var food = new SceneObject(Name) { Layer = LayerUtilities.FoodLayer };
            var look = food.Add(
                new MeshRenderer
                {
                    SharedMesh = shape,
                    SharedMaterial = food.World.Resources.Load<Material>($"Materials/{Name}"),
                }
            );
            // Its own, and its copies get theirs: each piece browns by itself.
            _ = look.Material;
            var room = shape.Bounds.Size;
            food.Add(new Body { Mass = Density * room.X * room.Y * room.Z, AngularDrag = 2 });
            food.Add(new HullCollider { Points = hull.Value });
            food.Add<DraggableComponent>();
            food.Add(new FoodTypeComponent { Type = Type });
            // The pot's intensity is 1/128 for each level: done in 20, 10 and 7 seconds.
            food.Add(new HeatableComponent { BoilSpeed = 6.4f, SteamSpeed = 6.4f });
            food.Add(Colors(flesh.Value, Cooked == null ? default : Color.Hex(Cooked)));
            var volume = cubicMetres.Value * ShapeSystem.CubicCentimetres;
            food.Add(
                new SliceComponent
                {
                    StartingVolume = volume,
                    Volume = { Value = volume },
                    minSize = MathF.Max(volume / 10, SmallestToCut),
                    particles = CutEffects.Of(food.World, model),
                }
            );
            food.Add<Sliceable>();
            food.Add(model.Sliced?.MakeComponent() ?? new() { CutKnife = KnifeType.None });
            food.Add<ShapeComponent>();
            food.Add<VolumeComponent>();
            food.Add<GlossyComponent>();
            food.Add<BuoyancyComponent>();
            food.Add<TasteComponent>();
            // No LocalScale: the tray notes the size that the food has when it is first stored.
            food.Add(new TransformDataComponent { DefaultRotation = model.BestSide });
            food.Add<GravityScaleComponent>().Scale.Value = 1;
            food.Add<EntityBehaviour>();
            return food;
        }
    }
}
