/*
 * Puts together the guest Pim, ready to be served: his model on seat 0, the components that make
 * him a customer who eats, his animator, and a collider for taps. Make does it all in one pass and
 * adds him to the scene at the end, when he is complete. The entity it returns is the caller's
 * handle on him.
 */
using Orrin.Scene;
using Saucepan.Content.Models.Characters;
using Saucepan.Content.Rooms;
using Saucepan.Engine.Animation;
using Saucepan.Engine.Physics;
using Saucepan.Engine.Scenes;
using Saucepan.Game.Dining.Characters;
using Saucepan.Game.Dining.Eating;
using Saucepan.Game.Presentation.Animation;

namespace Saucepan.Content.Dining;

/// <summary>Pim on the left chair, looking around and swinging his feet.</summary>
internal static class PimAtTable
{
    public static EntityBehaviour Make(Scene scene)
    {
        var pim = Pim.Model.Make();
        DiningRoom.PutOnSeat(pim.Transform, 0);
        var character = pim.Add(new CharacterComponent { ID = CharacterID.Pim });
        // The character's state and the animator's own flag are set separately, so both must say
        // that he sits.
        character.State.Value = CharacterState.Sitting;
        pim.Add(new CustomerComponent());
        pim.Add(new EaterComponent());
        var animator = pim.Add(
            new Animator
            {
                Controller = pim.World.Resources.Load<AnimatorController>(
                    "RuntimeControllers/PimMainAnimator"
                ),
            }
        );
        animator.SetBool(AnimatorParameters.Sitting, true);
        // Now and then he does something by himself, and always when he is tapped.
        pim.Add(
            new ParameterRandomizer
            {
                Delay = 12,
                Interval = 12,
                ParameterName = AnimatorParameters.RandomReactionString,
            }
        );
        // Centred at half its height, so it reaches from his origin up to 1.1. As a trigger it can
        // be hit without pushing anything away.
        pim.Add(
            new CapsuleCollider
            {
                Center = new(0, .55f, 0),
                Radius = .24f,
                Height = 1.1f,
                IsTrigger = true,
            }
        );
        var guest = pim.Add(new EntityBehaviour());
        scene.Add(pim);
        return guest;
    }
}
