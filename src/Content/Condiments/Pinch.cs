using Saucepan.Content.Models;
using Saucepan.Engine.Objects;
using Saucepan.Game.Dish.Condiments;

namespace Saucepan.Content.Condiments;

/// <summary>A little heap that is sprinkled where it is let go, once.</summary>
internal sealed record Pinch(ContainerType Type, Prop Model, Mark Mark) : Condiment(Type, Model)
{
    public override SceneObject Make()
    {
        var copy = Model.Make();
        copy.Name = $"Carried{Name}";
        var source = MakeSourceOf(copy);
        Mark.AddTo(source, delay: 0);
        return source;
    }
}
