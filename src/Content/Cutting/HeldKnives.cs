using Saucepan.Content.Models;
using Saucepan.Content.Models.Cookware;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Scenes;
using Saucepan.Game.Cutting;
using Saucepan.Game.Cutting.Knives;

namespace Saucepan.Content.Cutting;

/// <summary>The knives that are seen in the child's hand.</summary>
internal static class HeldKnives
{
    /// <summary>They float nearer to the camera than the food, and would look huge at their true size.</summary>
    private const float Scale = .46f;

    public static HeldKnifeSystem Build(Scene scene) =>
        new()
        {
            Models =
            {
                [KnifeType.ChefsKnife] = Add(scene, Knives.ChefsKnife, new(.055f, -.014f, 0)),
                [KnifeType.BreadKnife] = Add(scene, Knives.BreadKnife, new(.09f, -.012f, 0)),
                [KnifeType.Cleaver] = Add(scene, Knives.Cleaver, new(.045f, -.034f, 0)),
            },
        };

    /// <param name="grip">The point of the blade that lies under the finger.</param>
    private static SceneObject Add(Scene scene, Prop knife, Vector3 grip)
    {
        var held = new SceneObject($"Held{knife.Name}");
        held.Transform.LocalScale = new(Scale);
        var model = knife.Make();
        // It would fall far from the knife, across the food.
        model.Get<MeshRenderer>()!.CastsShadow = false;
        model.SetParent(held, keepWorldPose: false);
        model.Transform.LocalPosition = -grip;
        held.SetActive(false);
        return scene.Add(held);
    }
}
