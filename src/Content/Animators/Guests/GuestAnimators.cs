using Saucepan.Engine.Animation;
using Saucepan.Engine.Scenes;

namespace Saucepan.Content.Animators.Guests;

/// <summary>
/// The guests' controllers: all do the same things, each in their own temper. The main one serves in the dining room,
/// the other one while they watch what is cooked.
/// </summary>
public static class GuestAnimators
{
    private static readonly Dictionary<string, Temper> Tempers = new()
    {
        ["Pim"] = new(Tempo: 1.22f, Bounce: 1.35f, Sway: .9f),
        ["Tumbo"] = new(Tempo: .82f, Bounce: .75f, Sway: 1.6f),
        ["Lulo"] = new(Tempo: .88f, Bounce: .9f, Sway: 1.15f),
        ["Quessa"] = new(Tempo: 1.05f, Bounce: .85f, Sway: .7f),
        ["Moku"] = new(),
    };

    public static void Register(Resources resources)
    {
        foreach (var (name, temper) in Tempers)
        {
            resources.Register($"RuntimeControllers/{name}MainAnimator", () => Main(name, temper));
            resources.Register(
                $"RuntimeControllers/{name}FridgeAnimator",
                () => Watching(name, temper)
            );
        }
    }

    private static AnimatorController Main(string name, Temper temper)
    {
        var guest = new AnimatorController($"{name}Main");
        AddPostures(guest, temper);
        var walks = guest.Layer("Movement");
        var walking = guest.Bool("Walking");
        guest.Float("MovementDirection");
        var still = walks.State("None");
        var walk = walks.State("Walk", Postures.Walk(temper));
        still.To(walk, walking.IsOn).Blending(.2f);
        walk.To(still, walking.IsOff).Blending(.25f);

        AddNeck(guest);
        guest.Float("Mouth");
        guest.Layer("Mouth").State("Open", Eating.Open());
        BodyLayer.Add(guest, temper);
        guest.Layer("Additive Movement", adds: true).State("Breathe", Postures.Breathe(temper));
        return guest;
    }

    private static AnimatorController Watching(string name, Temper temper)
    {
        var guest = new AnimatorController($"{name}Fridge");
        guest.Layer("Base Layer").State("SitIdle", Postures.SitIdle(temper));
        guest.Bool("WatchingFridge");
        guest.Int("CurrentAffectionLevel");
        var reacts = guest.Bool("ReactingToSelection");
        var body = guest.Layer("Body", adds: true);
        var none = body.State("None");
        var judge = body.State("ChooseIngredients", Gestures.Judge(temper)).Told();
        none.To(judge, reacts.IsOn);
        judge.To(none);
        guest.Layer("Additive Movement", adds: true).State("Breathe", Postures.Breathe(temper));
        return guest;
    }

    private static void AddPostures(AnimatorController guest, Temper temper)
    {
        var isSitting = guest.Bool("Sitting");
        guest.Int("SeatPosition");
        var follows = guest.Bool("FollowFood");
        var layer = guest.Layer("Base Layer");
        var idle = layer.State("Idle", Postures.Idle(temper));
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
        follow.To(seated, isSitting.IsOff);
        stand.To(idle);
    }

    private static void AddNeck(AnimatorController guest)
    {
        guest.Float("NeckX");
        guest.Float("NeckY");
        var kind = guest.Int("FoodType");
        var follows = guest.Parameters.First(static p => p.Name == "FollowFood");
        var neck = guest.Layer("Neck");
        var free = neck.State("None");
        var follow = neck.Nested("Follow");
        var food = follow.State("Food", Eating.Watch("Food"));
        var drink = follow.State("Drink", Eating.Watch("Drink"));
        follow.Begin(drink, kind.Is(1));
        free.To(follow, follows.IsOn).Blending(.3f);
        food.To(free, follows.IsOff).Blending(.4f);
        drink.To(free, follows.IsOff).Blending(.4f);
    }
}
