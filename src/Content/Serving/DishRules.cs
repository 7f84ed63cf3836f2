using Orrin.Scene;
using Saucepan.Content.Models.Furniture;
using Saucepan.Content.Rooms;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Physics;
using Saucepan.Engine.Scenes;
using Saucepan.Game.Dish;
using Saucepan.Game.Dish.Adding;
using Saucepan.Game.Dish.Clearing;
using Saucepan.Game.Dish.Portions;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Foundation.Layering;

namespace Saucepan.Content.Serving;

/// <summary>The systems that put a dish together, serve it and clear it away.</summary>
internal static class DishRules
{
    /// <summary>For the scene that stays: a dish exists from its order on, before the kitchen is there.</summary>
    public static void Build(Scene scene)
    {
        var systems = scene.Add("DishSystems");
        systems.Add<AddDishSystem>();
        systems.Add<DivideDishSystem>();
        systems.Add<PortionDetailSystem>();
        systems.Add<DishPartSelectionSystem>();
        systems.Add<EmptyDishSystem>();
        systems.Add<GarnishFeedingFXAnimationSystem>();
        systems.Add<ClearDishSystem>();
        systems.Add<ResetDishSystem>();
        AddOneShot<ClearDishComponent>(scene, "ClearDish");
        AddOneShot<ResetDishComponent>(scene, "ResetDish");
        AddTableTop(scene);
    }

    private static void AddOneShot<T>(Scene scene, string name)
        where T : Component, new()
    {
        var thing = scene.Add(name);
        thing.Add<T>();
        thing.Add<StageToggle>();
        thing.Add<EntityBehaviour>();
    }

    /// <summary>The room's table is only looked at; this is what portions and whatever falls there meet.</summary>
    private static void AddTableTop(Scene scene)
    {
        const int sides = 24;
        var top = new SceneObject("TableTop") { Layer = Layers.Find("Static") };
        top.Transform.Position = FloorPlan.Table + Vector3.UnitY * DiningSet.TableHeight;
        var rim = Enumerable
            .Range(0, sides)
            .Select(i =>
                Vector3.Transform(
                    Vector3.UnitZ * DiningSet.TableRadius,
                    Turn.Euler(0, 360f * i / sides, 0)
                )
            );
        top.Add(
            new HullCollider { Points = [.. rim, .. rim.Select(point => point with { Y = -.08f })] }
        );
        scene.Add(top);
    }
}
