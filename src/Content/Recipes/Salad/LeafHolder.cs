using Saucepan.Content.Models.Cookware;
using Saucepan.Engine.Objects;

namespace Saucepan.Content.Recipes.Salad;

/// <summary>On the parent of the food in a bowl: keeps the leaves among it within the bowl's wall.</summary>
internal sealed class LeafHolder : Behaviour, IUpdated
{
    [Persistent]
    public Hollow? Bowl { get; set; }

    public void OnUpdate()
    {
        for (var i = 0; i < SceneObject.Children.Count; i++)
            SceneObject.Children[i].Get<SoftLeaf>()?.BendInto(Bowl!);
    }
}
