using Saucepan.Content.Cooking;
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
                [KnifeType.Slicer] = Add(
                    scene,
                    Knives.Slicer,
                    new(.1f, 0, 0),
                    Turn.About(Vector3.UnitX, -70),
                    .66f
                ),
                [KnifeType.Grater] = Add(
                    scene,
                    Knives.Grater,
                    new(0, 0, 0),
                    Turn.About(Vector3.UnitX, 200) * Turn.About(Vector3.UnitZ, 90),
                    .7f
                ),
            },
        };

    /// <param name="grip">The point of the blade that lies under the finger.</param>
    /// <param name="turn">Lays a tool the way that knives are modelled.</param>
    /// <param name="size">Below 1 for a tool that would hide the food.</param>
    private static SceneObject Add(
        Scene scene,
        Prop knife,
        Vector3 grip,
        Quaternion? turn = null,
        float size = 1
    )
    {
        var held = new SceneObject($"Held{knife.Name}");
        held.Transform.LocalScale = new(Scale * size);
        held.Add(new GrowsAndShrinks { GrowSeconds = 0 });
        var model = knife.Make();
        // It would fall far from the knife, across the food.
        model.Get<MeshRenderer>()!.CastsShadow = false;
        model.SetParent(held, keepWorldPose: false);
        model.Transform.LocalPosition = -grip;
        model.Transform.LocalRotation = turn ?? Quaternion.Identity;
        held.SetActive(false);
        return scene.Add(held);
    }
}
