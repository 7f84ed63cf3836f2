using Orrin.Scene;
using Saucepan.Content.Dining.Rewards;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Scenes;
using Saucepan.Game.Dining.Characters;
using Saucepan.Game.Dining.Eating;
using Saucepan.Game.Presentation.Animation;
using Saucepan.Game.Presentation.Particles;

namespace Saucepan.Content.Dining.Feeding;

/// <summary>The rules of feeding, and what a guest needs for it.</summary>
internal static class FeedingRules
{
    public static void Build(Scene scene)
    {
        var systems = scene.Add("FeedingSystems");
        // Wide, so that the neck settles and doesn't swing past the food that it follows.
        systems.Add(
            new EatingSystem { FoodXRange = new(-.6f, .6f), FoodYRange = new(-.45f, .45f) }
        );
        systems.Add<FeedingSystem>();
        systems.Add<RotateDrinkToMouthSystem>();
        systems.Add<CrossFeedingAnimationSystem>();
    }

    /// <summary>For a template that is a customer already, and has its clip events.</summary>
    public static void Equip(SceneObject guest)
    {
        guest.Add(
            new EaterComponent
            {
                Lips = guest.FindDeep("LipsAnchor")!.Transform,
                Mouth = guest.FindDeep("MouthAnchor")!.Transform,
                // The portion's own size comes on top. What lies on the plate is just out of reach.
                // Sideways it is wide, because the head turns back as the food comes near.
                XEatRange = new(.11f, .42f),
                YEatRange = new(.035f, .3f),
                BiteParticle = MakeCrumbs(),
            }
        );
        guest.Add<Flush>();
        guest.Get<AnimationEvents>()!.ParticleEvents.AddRange(FaceEffects.Add(guest));
        var customer = guest.Get<CustomerComponent>()!;
        customer.CoinTemplate = Coin.Make();
        customer.CoinAnchor = new SceneObject("CoinAnchor", guest).Transform;
        customer.CoinAnchor.LocalPosition = new(0, .7f, .42f);
    }

    private static SceneObject MakeCrumbs()
    {
        var crumbs = new SceneObject("Crumbs");
        var spray = crumbs.AddSpray(
            "puff",
            new(0, .03f, .04f),
            new(0, 1, .5f),
            65,
            new()
            {
                Bursts = [new(.04f, 12), new(.45f, 7), new(.85f, 5)],
                StartLifetime = (.4f, .55f),
                StartSpeed = (.35f, .8f),
                StartSize = (.014f, .03f),
                Gravity = 3.6f,
            }
        );
        spray.PlaysOnEnable = true;
        crumbs.Add(new ParticleColorComponent { Particles = [spray] });
        crumbs.Add<EntityBehaviour>();
        return crumbs;
    }
}
