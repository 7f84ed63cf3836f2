/*
 * Drives single features of the restaurant and checks the sounds, guest voices and listener
 * position that follow. Most tests publish an event or change a component, tick, and read
 * SoundCheck's Heard list. Voices are objects attached to the guests rather than posts, so they
 * are read from AudioInstance through Voices. Seat and AddCamera build the guests and cameras.
 */
using Saucepan.Engine.Animation;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Pointing;
using Saucepan.Engine.Sounds;
using Saucepan.Game.Dining.Characters;
using Saucepan.Game.Dining.Cleaning;
using Saucepan.Game.Dining.Eating;
using Saucepan.Game.Dining.Menu;
using Saucepan.Game.Dining.Rewards;
using Saucepan.Game.Dish.Dishware;
using Saucepan.Game.Flow.Ordering;
using Saucepan.Game.Presentation.Sound;
using Saucepan.Game.Presentation.Viewpoints;

namespace Saucepan.Game.Tests.Presentation.Sound;

public sealed class FeatureSoundTests : IDisposable
{
    private readonly SoundCheck restaurant = new();

    public void Dispose() => restaurant.Dispose();

    [Fact]
    public void Coins_jingle_until_the_last_one_has_arrived()
    {
        // Eight coins start 0.1 s apart and fly for 0.5 s, so the last one lands after 7 × 0.1 +
        // 0.5 = 1.2 s.
        restaurant.Publish(new CoinsCollectedEvent(8, TweenDuration: 0.5f, TweenInterval: 0.1f));
        restaurant.RunFor(1);
        // Another guest's single coin lands while the first guest's still fly.
        restaurant.Publish(new CoinsCollectedEvent(1, 0.1f, 0.1f));
        // The single coin has landed at about 1.1 s, but coins of the first guest are still in the
        // air, so there is no Stop yet. The next tick reaches 1.2 s and brings one Stop for both.
        restaurant.RunFor(0.15);
        Assert.Equal(["coins Play", "coins Play"], restaurant.Heard);
        restaurant.Tick();
        Assert.Equal(["coins Play", "coins Play", "coins Stop"], restaurant.Heard);
    }

    [Fact]
    public void The_sponge_is_heard_while_it_wipes()
    {
        var sponge = restaurant.Restaurant.Add("Sponge", new SpongeComponent());
        for (var tick = 0; tick < 90; tick++)
        {
            // That a drag happens is enough for the sound; its data isn't needed, so null will do.
            sponge.Pointer().Drag.Publish(null!);
            restaurant.Tick();
        }
        // Ninety drags give three plays: the sound repeats at an interval, not with each drag.
        Assert.Equal(Enumerable.Repeat("cleaning/apply/sponge Play", 3), restaurant.Heard);
        // A pause of 0.4 s doesn't count as the end of wiping. The one Stop follows within the
        // next second.
        restaurant.RunFor(0.4);
        Assert.Equal(3, restaurant.Heard.Count);
        restaurant.RunFor(1);
        Assert.Equal(["cleaning/apply/sponge Stop"], restaurant.Heard[3..]);
    }

    [Fact]
    public void A_dirty_plate_sounds_when_it_is_picked_up_and_when_it_is_clean()
    {
        var dirt = new DirtComponent();
        // Set before the plate joins the restaurant, so the plate is dirty from the start and the
        // later change to clean is the one that sounds.
        dirt.IsDirty.Value = true;
        var plate = restaurant.Restaurant.Add("Plate", dirt, new SimpleDishwareComponent());
        plate.Pointer().BeginDrag.Publish(null!);
        // A tick between the two actions keeps their sounds in order, because sounds of the same
        // tick are played newest first.
        restaurant.Tick();
        dirt.IsDirty.Value = false;
        restaurant.Tick();
        Assert.Equal(["cleaning/pick/plate Play", "cleaning/apply/plate Play"], restaurant.Heard);
    }

    [Fact]
    public void A_picked_recipe_a_finished_dish_and_a_lid_that_goes_are_heard()
    {
        restaurant.Publish(new RecipeSelectedEvent(restaurant.Restaurant.StagePanel.Transform));
        restaurant.Tick();
        // The camera's move to the Feeding target is what marks the dish as finished and plays
        // "success".
        restaurant.Restaurant.Camera.CameraTarget.Value = restaurant.Restaurant.AddTarget(
            CameraTargetTag.Feeding
        );
        restaurant.Tick();
        var lid = restaurant.Restaurant.Add(
            "Lid",
            new PlayAudioWhenDisableComponent { AudioPrefix = "li", AudioSuffix = "d" }
        );
        lid.SetActive(false);
        restaurant.Tick();
        Assert.Equal(["menu/pick Play", "success Play", "lid Play"], restaurant.Heard);
    }

    [Fact]
    public void While_a_dish_is_made_only_the_guest_it_is_for_has_a_voice()
    {
        // Voices are looked up by the guest's name and a suffix. Moku gets no fridge voice, as he
        // has to be silent while Pim's dish is made.
        foreach (var voice in new[] { "PimMainAudio", "PimFridgeAudio", "MokuMainAudio" })
            restaurant.World.Resources.Register(voice, () => new SceneObject(voice));
        var (pim, moku) = (Seat("Pim"), Seat("Moku"));
        var orders = new FoodOrderComponent();
        restaurant.Restaurant.Add("Orders", orders);
        // The order belongs to Pim. The stage tests below depend on this: it decides who keeps a
        // voice during cooking.
        orders.Customer.Value = restaurant
            .Restaurant.Resolve<SeatedCustomers>()
            .Entities.First(guest => guest.GetComponent<CharacterComponent>() == pim);
        var recipe = restaurant.Recipe;

        foreach (var guest in restaurant.Restaurant.Resolve<SeatedCustomers>().Entities)
            restaurant.Publish(new CharacterPreEnteredRestaurantEvent(guest));
        restaurant.Tick();
        Assert.Equal("PimMainAudio, MokuMainAudio", Voices(pim, moku));

        restaurant.Streams.RecipeStartedAndFaded.SetAndNotify(recipe);
        restaurant.Tick();
        Assert.Equal("PimFridgeAudio, silent", Voices(pim, moku));
        // The main voice must be gone, not just replaced in AudioInstance; otherwise both objects
        // would hang under Pim.
        Assert.Single(pim.SceneObject.Children);

        restaurant.Streams.RecipeRestartedAndFaded.SetAndNotify(recipe);
        restaurant.Tick();
        Assert.Equal("PimMainAudio, MokuMainAudio", Voices(pim, moku));

        // Leaving silences the guest at once, without a tick, and Moku keeps his voice.
        restaurant.Publish(new CharacterExitedRestaurantEvent(orders.Customer.Value));
        Assert.Equal("silent, MokuMainAudio", Voices(pim, moku));
    }

    [Fact]
    public void The_listener_goes_where_the_newest_main_camera_is()
    {
        var ears = restaurant.Restaurant.Add("Ears", new AudioListener());
        AddCamera("MainCamera", new(1, 2, 3));
        // An untagged camera is passed over although it is newer than the main one.
        AddCamera("", new(9, 9, 9));
        restaurant.Tick(2);
        Assert.Equal(new(1, 2, 3), ears.Transform.Position);
        AddCamera("MainCamera", new(4, 5, 6));
        restaurant.Tick(2);
        Assert.Equal(new(4, 5, 6), ears.Transform.Position);
    }

    private void AddCamera(string tag, Vector3 position)
    {
        var eye = new SceneObject("Eye") { Tag = tag };
        // Tag, position and components are complete before the camera joins the scene, so it is
        // never seen half built.
        eye.Transform.Position = position;
        eye.Add<Camera>();
        eye.Add<EntityBehaviour>();
        Container.Current.Inject(eye);
        restaurant.World.Scenes.Persistent.Add(eye);
    }

    private CharacterComponent Seat(string name)
    {
        var character = new CharacterComponent();
        // The guest sits before joining the restaurant, and the tests then find both guests among
        // SeatedCustomers.
        character.State.Value = CharacterState.Sitting;
        restaurant.Restaurant.Add(
            name,
            character,
            new CustomerComponent(),
            new EaterComponent(),
            new Animator()
        );
        return character;
    }

    private static string Voices(params CharacterComponent[] guests) =>
        string.Join(", ", guests.Select(guest => guest.AudioInstance?.Name ?? "silent"));
}
