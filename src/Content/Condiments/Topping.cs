using Saucepan.Content.Models;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Physics;
using Saucepan.Game.Dish.Condiments;
using Saucepan.Game.Foundation.Layering;
using Saucepan.Game.Interaction.Fingers;
using Saucepan.Game.Interaction.Tools;

namespace Saucepan.Content.Condiments;

/// <summary>A garnish or a sweet that is dropped onto the dish, once. It is food, so the dishware catches and serves it.</summary>
internal sealed record Topping(ContainerType Type, Prop Model) : Condiment(Type, Model)
{
    /// <summary>Of the source. Only fruit loops hand it on to their copy.</summary>
    public Color? Color { get; init; }

    public override SceneObject Make()
    {
        var copy = Model.Make();
        copy.Name = $"Loose{Model.Name}";
        copy.Layer = LayerUtilities.FoodLayer;
        // It lies on the sauce.
        copy.Get<MeshRenderer>()!.SortingOrder = 1;
        copy.Add(new Body { Mass = .006f, AngularDrag = 12 });
        copy.Add(
            new HullCollider
            {
                Points = HullCollider.Outermost(copy.Get<MeshRenderer>()!.SharedMesh!.Vertices),
            }
        );
        copy.Add<DraggableComponent>();
        var source = MakeSourceOf(copy);
        // Just above the food, because it is laid where it is seen.
        source.Get<DragComponent>()!.ReleaseOffset = new(0, .015f, 0);
        if (Color is { } color)
            source.Get<MeshRenderer>()!.Material!.Color = color;
        return source;
    }
}
