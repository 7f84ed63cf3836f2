using Orrin.Scene;
using Saucepan.Content.Dining.Feeding;
using Saucepan.Content.Touches;
using Saucepan.Engine.Animation;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Physics;
using Saucepan.Engine.Scenes;
using Saucepan.Game.Dining.Characters;
using Saucepan.Game.Dining.Walking;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Foundation.Layering;
using Saucepan.Game.Presentation.Animation;
using Saucepan.Game.Presentation.Sound;

namespace Saucepan.Content.Dining;

/// <summary>The guests as templates, under paths like "Characters/Pim".</summary>
internal static class CharacterTemplates
{
    public static void Register(Resources resources)
    {
        foreach (var guest in Guest.Everyone)
            resources.Register($"Characters/{guest.Id}", () => MakeGuest(guest));
    }

    private static SceneObject MakeGuest(Guest guest)
    {
        var made = guest.Model.Make();
        // All of it, because the camera of the pad at the fridge sees only this layer.
        foreach (var part in made.GetAllInChildren<Transform>(includeInactive: true))
            part.SceneObject.Layer = Layers.Find("Character");
        made.Add(
            new CharacterComponent
            {
                ID = guest.Id,
                FoodLikes = [.. guest.Likes],
                FoodDislikes = [.. guest.Dislikes],
                State = { Value = CharacterState.Patrolling },
            }
        );
        made.Add(
            new CustomerComponent
            {
                OrderedRecipe = RecipeType.None,
                PortraitCameraAnchor = AddPortraitAnchor(made),
            }
        );
        made.Add(new WalkerComponent { MovementSpeed = guest.Manner.Speed });
        made.Add(
            new Animator
            {
                Controller = made.World.Resources.Load<AnimatorController>(
                    $"RuntimeControllers/{guest.Id}MainAnimator"
                ),
            }
        );
        made.Add(
            new AnimationEvents
            {
                // The spawning adds the puff at the door to the first entry.
                ParticleEvents = [new() { ParticleName = "Knock" }],
            }
        );
        made.Add(
            new CapsuleCollider
            {
                Center = new(0, .55f, 0),
                Radius = .24f,
                Height = 1.1f,
                IsTrigger = true,
            }
        );
        FeedingRules.Equip(made);
        // Their own answers wait until they have nothing else to do, and some begin silently.
        made.Add(new TouchAnswer { Squash = .06f });
        made.Add<VoiceClipListener>();
        made.Add<StageToggle>();
        made.Add<EntityBehaviour>();
        return made;
    }

    /// <summary>The pose of a camera that sees head and hands of the seated guest. Clips turn its mount to the face.</summary>
    private static Transform AddPortraitAnchor(SceneObject guest)
    {
        var anchor = new SceneObject(
            "PortraitCameraAnchor",
            new SceneObject("PortraitMount", guest)
        ).Transform;
        anchor.LocalPosition = new(0, .98f, 1.45f);
        anchor.LocalRotation = Turn.LookCamera(new Vector3(0, .83f, 0) - anchor.LocalPosition);
        return anchor;
    }
}
