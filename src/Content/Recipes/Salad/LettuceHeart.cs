using Saucepan.Content.Models.Foods;
using Saucepan.Engine.Objects;
using Saucepan.Game.Recipes.Salad;

namespace Saucepan.Content.Recipes.Salad;

/// <summary>The middle of a head, which gets smaller with every leaf that goes.</summary>
internal sealed class LettuceHeart : Behaviour, IUpdated
{
    public void OnUpdate()
    {
        var leaves = SceneObject.Parent!.Get<LettuceComponent>()!.Leaves.Count;
        var size = float.Lerp(.45f, 1, (float)leaves / Lettuce.LeafCount);
        Transform.LocalScale = Vector3.Lerp(Transform.LocalScale, new(size), .2f);
    }
}
