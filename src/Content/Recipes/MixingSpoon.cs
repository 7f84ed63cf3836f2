using Orrin.Scene;
using Saucepan.Content.Cooking;
using Saucepan.Content.Models.Cookware;
using Saucepan.Content.Serving;
using Saucepan.Content.Touches;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Physics;
using Saucepan.Engine.Scenes;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Fluids.Stirring;
using Saucepan.Game.Foundation.Layering;
using Saucepan.Game.Interaction.Absorbing;
using Saucepan.Game.Interaction.Touch;
using Saucepan.Game.Presentation.Ui.Toggles;

namespace Saucepan.Content.Recipes;

/// <summary>A spoon that lies beside a dish, for the stage that shows it. The child takes it and mixes the food.</summary>
/// <param name="Name">Also that of its toggle.</param>
internal sealed record MixingSpoon(string Name, DishwareTemplate Dishware)
{
    /// <summary>Metres a second: a quick finger pushes food aside, but doesn't shoot it out of the dish.</summary>
    private const float TopSpeed = .3f;

    /// <summary>Food slides back behind the spoon, the faster the farther out it is. Otherwise a ring would be left.</summary>
    private const float Gathering = 2.6f;

    private static readonly Quaternion Leaning = Turn.Euler(0, -118, 0) * Turn.Euler(0, 0, -14);
    private static readonly Quaternion Standing = Turn.Euler(0, -150, 0) * Turn.Euler(0, 0, -58);

    public void Build(Scene scene)
    {
        var (dish, hollow) = (scene.Find(Dishware.Name)!, Dishware.Vessel.Model.Hollow);
        var spoon = new SceneObject(Name);
        spoon.Transform.Position = dish.Transform.Position;
        var tip = new SceneObject("Tip", spoon);
        tip.Transform.LocalPosition = new(hollow.Rim.X + .045f, 0, -.03f);
        tip.Add(new Body { IsKinematic = true });

        var grip = new SceneObject("Grip", tip);
        grip.Transform.LocalPosition = new(0, .012f, 0);
        grip.Transform.LocalRotation = Leaning;
        // Much thicker than it looks.
        grip.Add(
            new BoxCollider
            {
                IsTrigger = true,
                Center = new(-.125f, 0, 0),
                Size = new(.3f, .06f, .08f),
            }
        );
        var model = Spoons.WoodenSpoon.Make();
        model.SetParent(grip, keepWorldPose: false);
        model.Transform.LocalPosition = new(-.055f, 0, 0);
        grip.Add(new TouchAnswer { Look = model.Transform });

        spoon.Add(new InteractableComponent { TouchAreas = [grip.Transform] });
        spoon.Add(
            new StirrerComponent
            {
                LayerMask = LayerUtilities.CombinedFoodLayer,
                Collider = tip.Add(
                    new CapsuleCollider
                    {
                        Radius = .016f,
                        Height = .1f,
                        Center = new(0, .04f, 0),
                    }
                ),
            }
        );
        spoon.Add(
            new Handling
            {
                Grip = grip.Transform,
                Rest = tip.Transform.LocalPosition,
                Fence = Fences.Add(spoon, hollow.Rim.X + .005f, hollow.Rim.X + .005f, .25f),
                Dish = dish.GetInChildren<AbsorberComponent>(includeInactive: true)!,
            }
        );
        spoon.Add(new GrowsAndShrinks { GrowSeconds = 0 });
        spoon.Add<StageToggle>();
        spoon.Add<ActivatableComponent>();
        spoon.Add<EntityBehaviour>();
        scene.Add(spoon);
    }

    /// <summary>Held, it stands up and the food is kept in the dish. Let go, it returns to its place.</summary>
    private sealed class Handling : Behaviour, IUpdated
    {
        public Transform Grip { get; init; } = null!;
        public Vector3 Rest { get; init; }
        public SceneObject Fence { get; init; } = null!;
        public AbsorberComponent Dish { get; init; } = null!;

        public void OnUpdate()
        {
            var (isHeld, tip) = (Get<InteractableComponent>()!.IsSelected.Value, Grip.Parent!);
            Grip.LocalRotation = Turn.Towards(Grip.LocalRotation, isHeld ? Standing : Leaning, 12);
            var isTaken = isHeld && !Fence.ActiveSelf;
            Fence.SetActive(isHeld);
            if (isTaken)
                LetReachOut();
            if (!isHeld)
            {
                tip.LocalPosition =
                    Vector3.Distance(tip.LocalPosition, Rest) < .002f
                        ? Rest
                        : Vector3.Lerp(tip.LocalPosition, Rest, .3f);
                return;
            }
            foreach (var item in Dish.Items)
                if (
                    item.OrNull()?.Get<Body>() is { } food
                    && !World.Pointer.Fingers.Any(finger => finger.Carried == item)
                )
                    KeepInHeap(food);
        }

        /// <summary>A cabbage that reaches over the rim would be thrown out of the fence in which it finds itself.</summary>
        private void LetReachOut()
        {
            foreach (var item in Dish.Items)
                if (item.OrNull()?.GetInChildren<Collider>() is { } food)
                    foreach (var wall in Fence.GetAllInChildren<Collider>())
                        World.Physics.IgnoreCollision(
                            wall,
                            food,
                            World.Physics.Overlap(wall, food)
                        );
        }

        private void KeepInHeap(Body food)
        {
            // What has come to rest in a dish lies fast.
            food.IsKinematic = false;
            var inwards = (Transform.Position - food.Transform.Position) with { Y = 0 };
            var velocity = food.Velocity + inwards * Gathering;
            food.Velocity = velocity * (TopSpeed / MathF.Max(velocity.Length(), TopSpeed));
        }
    }
}
