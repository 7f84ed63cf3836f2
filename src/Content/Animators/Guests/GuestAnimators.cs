/*
 * Builds two animator controllers for each of four manners and registers a factory for each, under
 * a path that starts with the character. Main and Watching share the posture and walk layers; Main
 * goes on to the neck, mouth and body, Watching to the fridge states, and both finish with an
 * additive breathing layer. The helpers pass parameters to one another through the controller, so
 * their order counts: AddNeck looks up one that AddPostures has declared.
 */
using Saucepan.Content.Animators.Guests.Manners;
using Saucepan.Content.Animators.Guests.TableManners;
using Saucepan.Engine.Animation;
using Saucepan.Engine.Scenes;

namespace Saucepan.Content.Animators.Guests;

/// <summary>
/// The guests' controllers: all have the same states, each with clips in its own manner. The main one serves in the dining room,
/// the other one while they watch what is cooked.
/// </summary>
public static class GuestAnimators
{
    public static void Register(Resources resources)
    {
        foreach (var manner in new[] { Manner.Pim, Manner.Tumbo, Manner.Lulo, Manner.Quessa })
        {
            var path = $"RuntimeControllers/{manner.Temper.Who}";
            // Each lambda keeps its own manner, because C# gives every turn of a foreach a fresh
            // variable. With one shared variable, all the factories would build the last guest.
            resources.Register(path + "MainAnimator", () => Main(manner));
            resources.Register(path + "FridgeAnimator", () => Watching(manner));
        }
    }

    private static AnimatorController Main(Manner manner)
    {
        var temper = manner.Temper;
        var guest = new AnimatorController($"{temper.Who}Main");
        AddPostures(guest, temper);
        AddWalk(guest, manner);
        AddNeck(guest);
        guest.Float("Mouth");
        guest.Layer("Mouth").State("Open", Eating.Open(TableManner.Of(temper.Who)));
        BodyLayer.Add(guest, manner);
        guest.Layer("Additive Movement", adds: true).State("Breathe", Postures.Breathe(temper));
        return guest;
    }

    private static AnimatorController Watching(Manner manner)
    {
        var temper = manner.Temper;
        var guest = new AnimatorController($"{temper.Who}Fridge");
        AddPostures(guest, temper);
        AddWalk(guest, manner);
        guest.Int("CurrentAffectionLevel");
        var body = guest.Layer("Body", adds: true);
        FridgeStates.Add(guest, body, body.State("None"), manner);
        guest.Layer("Additive Movement", adds: true).State("Breathe", Postures.Breathe(temper));
        return guest;
    }

    private static void AddWalk(AnimatorController guest, Manner manner)
    {
        var walks = guest.Layer("Movement");
        var walking = guest.Bool("Walking");
        guest.Float("MovementDirection");
        var still = walks.State("None");
        var walk = walks.State("Walk", manner.Walk());
        still.To(walk, walking.IsOn).Blending(.2f);
        walk.To(still, walking.IsOff).Blending(.25f);
    }

    private static void AddPostures(AnimatorController guest, Temper temper)
    {
        var isSitting = guest.Bool("Sitting");
        guest.Int("SeatPosition");
        var follows = guest.Bool("FollowFood");
        var layer = guest.Layer("Base Layer");
        var idle = layer.State("Idle", Postures.Idle(temper));
        // Sit has a single way out, to SitIdle. A guest whose Sitting goes off during the hop is
        // therefore seated first, and stands up from there.
        var sit = layer.State("Sit", Postures.Sit(temper)).Told();
        var seated = layer.State("SitIdle", Postures.SitIdle(temper)).Told();
        var follow = layer.State("Follow", Postures.Follow(temper)).Told();
        var stand = layer.State("Stand", Postures.Stand(temper)).Told();
        // Who is on the chair already when we first see them needn't hop up.
        layer.Begin(seated, isSitting.IsOn);
        idle.To(sit, isSitting.IsOn).Blending(.1f);
        sit.To(seated);
        seated.To(stand, isSitting.IsOff).Blending(.1f);
        seated.To(follow, follows.IsOn).Blending(.35f);
        follow.To(seated, follows.IsOff).Blending(.4f);
        // Follow has no way to Stand. If Sitting goes off while FollowFood is still on, this leads
        // back to SitIdle, which has one; without it the guest would stay in Follow until
        // FollowFood went off too.
        follow.To(seated, isSitting.IsOff);
        stand.To(idle);
    }

    private static void AddNeck(AnimatorController guest)
    {
        guest.Float("NeckX");
        guest.Float("NeckY");
        var kind = guest.Int("FoodType");
        // First throws if the parameter is missing, so a controller without the posture layer
        // cannot get a neck.
        var follows = guest.Parameters.First(static p => p.Name == "FollowFood");
        var neck = guest.Layer("Neck");
        var free = neck.State("None");
        var follow = neck.Nested("Follow");
        var food = follow.State("Food", Eating.Watch("Food"));
        var drink = follow.State("Drink", Eating.Watch("Drink"));
        // The choice is made on entering Follow, where a FoodType of 1 begins at Drink. Nothing
        // joins Food and Drink, so a FoodType that changes meanwhile shows only after a return
        // through None.
        follow.Begin(drink, kind.Is(1));
        free.To(follow, follows.IsOn).Blending(.3f);
        food.To(free, follows.IsOff).Blending(.4f);
        drink.To(free, follows.IsOff).Blending(.4f);
    }
}
