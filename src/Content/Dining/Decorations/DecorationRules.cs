using Orrin.Scene;
using Saucepan.Content.Models.Furniture;
using Saucepan.Content.Rooms;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Physics;
using Saucepan.Engine.Scenes;
using Saucepan.Game.Dish.Decorations;
using Saucepan.Game.Foundation.Layering;

namespace Saucepan.Content.Dining.Decorations;

/// <summary>Laying the table, for the scene that stays while the child cooks: what is paid for must outlast the room.</summary>
internal static class DecorationRules
{
    /// <summary>
    /// For the left seat, from the middle of the cloth; the right seat's are mirrored. Tall things stand behind or beside
    /// the dish, and only the flat cutlery lies before the coins. Side dishes stand where neither the open menu nor a bowl of
    /// salad hides them.
    /// </summary>
    private static readonly (DecorationItemType Kind, Vector3 Place)[] Places =
    [
        (DecorationItemType.Cloth, Seats.Plate),
        (DecorationItemType.Plate, Seats.Plate),
        (DecorationItemType.Side, new(-.1f, 0, -.31f)),
        (DecorationItemType.Candle, new(-.213f, 0, -.455f)),
        (DecorationItemType.Bread, new(-.345f, 0, -.335f)),
        (DecorationItemType.Drink, new(-.468f, 0, .215f)),
        (DecorationItemType.Napkin, new(-.36f, 0, .33f)),
        (DecorationItemType.Snack, new(-.238f, 0, .43f)),
        (DecorationItemType.Cutlery, new(-.088f, 0, .465f)),
    ];

    public static void Build(Scene scene)
    {
        var templates = DecorationCatalog.All.ToDictionary(
            decoration => decoration,
            decoration => decoration.Make()
        );
        DecorationPanel.Build(scene, templates);

        var table = scene.Add("Decorations");
        table.Transform.Position = FloorPlan.Table + Vector3.UnitY * DiningSet.TableHeight;
        AddGroups(table, DecorationPoint.Left, templates);
        AddGroups(table, DecorationPoint.Right, templates);
        DecorationEffects.AddSparkles(table, isWide: false);
        DecorationEffects.AddSparkles(table, isWide: true);

        scene.Add("CarriedDecorations").Add<DragDecorationSystem>();
        var systems = scene.Add("DecorationSystems");
        systems.Add(
            new ShowDecorationPanelSystem
            {
                RayWall = AddRayWall(table),
                UISmokeParticle = DecorationEffects.AddSmoke(table),
            }
        );
        systems.Add<InstallDecorationItemSystem>();
        systems.Add<ArrangeDecorationSystem>();
        systems.Add<PlaceDecorationSystem>();
        systems.Add<DeductCoinsAfterPlacedDecorationSystem>();
        systems.Add(
            new DecorationVFXSystem { DismissParticleTemplate = DecorationEffects.MakePuff() }
        );
    }

    private static void AddGroups(
        SceneObject table,
        DecorationPoint point,
        Dictionary<Decoration, SceneObject> templates
    )
    {
        foreach (var (kind, place) in Places)
        {
            var group = new SceneObject($"{point}{kind}", table);
            group.Transform.LocalPosition =
                point == DecorationPoint.Left ? place : place with { X = -place.X };
            // These look alike from both sides, and point to the middle.
            if (
                point == DecorationPoint.Right
                && kind is DecorationItemType.Cutlery or DecorationItemType.Napkin
            )
                group.Transform.LocalEulerAngles = new(0, 180, 0);
            group.Add(
                new DecorationGroupComponent
                {
                    Point = point,
                    Type = kind,
                    ItemTemplates =
                    [
                        .. templates
                            .Where(pair => pair.Key.Kind == kind)
                            .Select(pair => pair.Value),
                    ],
                }
            );
            group.Add<EntityBehaviour>();
        }
    }

    /// <summary>Just in front of the table, so that what is carried has nearly the size it will have.</summary>
    private static SceneObject AddRayWall(SceneObject table)
    {
        var wall = new SceneObject("RayWall", table) { Layer = LayerUtilities.IgnoreRaycast };
        wall.Transform.LocalPosition = new(0, .5f, DiningSet.TableRadius + .06f);
        wall.Add(new BoxCollider { Size = new(7, 4, .02f), IsTrigger = true });
        return wall;
    }
}
