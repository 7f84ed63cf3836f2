/*
 * Brings a chosen guest to the door, the table or the fridge, and compares its animator states and
 * sounds with what is expected of it. The test framework makes a new instance for each case, so
 * the game and the list of sounds are not shared between cases. The constructor starts listening
 * and opens the restaurant; AtTheDoor then serves groups until the wanted guest knocks.
 * WaitForBody waits for a state on the body layer, and Watch and Portrait take pictures that move
 * the game on a little.
 */
using Orrin;
using Orrin.Scene;
using Saucepan.Engine.Animation;
using Saucepan.Engine.Objects;
using Saucepan.Game.Dining.Characters;
using Saucepan.Game.Dining.Walking;
using Saucepan.Game.Dish;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Foundation.DeviceTiers;
using Saucepan.Game.Interaction.Tools;
using Saucepan.Game.Kitchen.Fridge;
using Saucepan.Game.Presentation.Animation;
using Saucepan.Game.Presentation.Viewpoints;
using Saucepan.Play.Inventory;

namespace Saucepan.Play.Dining;

/// <summary>What each guest does and says by itself, when it is tapped, and at the fridge.</summary>
public sealed class GuestReactionTests : IDisposable
{
    private readonly Playthrough play = new(
        new() { Device = TestDevices.Of(DevicePerformance.High) }
    );
    /// <summary>
    /// Names of the sounds posted so far, in order. It keeps growing unless a test clears it.
    /// </summary>
    private readonly List<string> heard = [];

    public GuestReactionTests()
    {
        // Listens before the restaurant opens, so that the steps and knocks of the first group are
        // not missed.
        play.World.Sounds.Posted += (name, _, _) => heard.Add(name);
        play.OpenRestaurant();
    }

    public void Dispose() => play.Dispose();

    /// <summary>
    /// Each row names a guest and its answers in the order in which three taps must bring them.
    /// </summary>
    [Theory]
    [InlineData("Pim", "Spin", "Ticklish", "PuffCheeks")]
    [InlineData("Tumbo", "Hiccup", "BellyDrum", "Yawn")]
    [InlineData("Lulo", "Peekaboo", "Bashful", "Flutter")]
    [InlineData("Quessa", "TidyFlower", "Titter", "Bow")]
    public void A_guest_knocks_greets_waits_and_has_three_answers(
        string name,
        string first,
        string second,
        string third
    )
    {
        var guest = AtTheDoor(name);
        Watch($"{name}-1-knock", guest);
        // The knock may have sounded during the pictures; the list remembers it, so this then
        // returns at once.
        play.Child.WaitUntil(() => heard.Contains($"guests/{name}/knock"), "a knock", 5);
        play.LetGuestsIn();
        Assert.All(
            new[] { "step", "knock", "hello" },
            sound => Assert.Contains($"guests/{name}/{sound}", heard)
        );
        Assert.Contains("door/open", heard);
        WaitForBody(guest, "Wait");
        Watch($"{name}-2-wait", guest);
        foreach (var answer in new[] { first, second, third })
        {
            play.Child.Tap($"Guests/{name}");
            WaitForBody(guest, answer, seconds: 3);
            Watch($"{name}-3-{answer}", guest);
        }
    }

    /// <summary>
    /// Each row holds a food the guest likes, one it does not mind and one it dislikes.
    /// </summary>
    [Theory]
    [InlineData("Pim", FoodType.Corn, FoodType.Egg, FoodType.Onion)]
    [InlineData("Tumbo", FoodType.Banana, FoodType.Egg, FoodType.Lotus)]
    [InlineData("Lulo", FoodType.Kiwi, FoodType.Egg, FoodType.Beef)]
    [InlineData("Quessa", FoodType.Fish, FoodType.Corn, FoodType.Beans)]
    public void At_the_fridge_a_guest_shows_what_it_thinks_of_each_food(
        string name,
        FoodType liked,
        FoodType plain,
        FoodType disliked
    )
    {
        var guest = AtTheDoor(name);
        play.LetGuestsIn();
        // The first in the list orders next, so another guest in that place is served before the
        // order for the wok.
        if (play.Guests()[0].Name != name)
            play.ServeOne();
        play.OrderAndSkipTo("Wok", Step.Step2);
        var slot = AddFridgeSlot();
        // Taken before the guest looks at the fridge, so it must not react. The same food is taken
        // again later and then does bring a face.
        Take(slot, liked);
        play.Child.Wait(.5);
        Assert.True(Body(guest).Is("None"));

        play.Child.Tap("Viewpoints/Fridge/TouchArea");
        play.WaitAt(CameraTargetTag.Fridge);
        WaitForBody(guest, "WatchFridge", seconds: 1);
        play.Child.Wait(.6);
        Portrait($"fridge-{name}-0-watching", guest);
        (FoodType Food, string Face, string Sound)[] foods =
        [
            (liked, "Delight", "ooh"),
            (plain, "Shrug", "hmm"),
            (disliked, "Disgust", "ugh"),
        ];
        // Each food is taken while the face for the last one still shows.
        foreach (var (food, face, sound) in foods)
        {
            // Leaves only the sounds of this food for the check. Single also fails if a second
            // guest comments.
            heard.Clear();
            Take(slot, food);
            play.Child.Wait(.9);
            Assert.True(Body(guest).Is(face));
            Assert.Equal(
                $"guests/{name}/{sound}",
                Assert.Single(heard, said => said.EndsWith($"/{sound}", StringComparison.Ordinal))
            );
            Portrait($"fridge-{name}-{face}", guest);
        }
        WaitForBody(guest, "WatchFridge", seconds: 2);
        // The reaction must not linger: once the guest watches again, its affection level is back
        // at 0.
        Assert.Equal(0, guest.GetInt(AnimatorParameters.CurrentAffectionLevel));
    }

    /// <summary>
    /// Checks the posture of all walkers at each picture while a whole dish is served, instead of
    /// at chosen moments.
    /// </summary>
    [Fact]
    public void Through_a_recipe_passers_by_walk_on_and_only_guests_sit()
    {
        play.LetGuestsIn();
        var walkers = play.World.Scenes.All<WalkerComponent>();
        var ticksWalked = 0;
        play.World.On(Engine.Ticks.Phase.Picture, () => walkers.ForEach(AssertPosture), "Test");
        play.OpenMenu();
        play.Child.WaitUntil(
            () => walkers.Exists(walker => walker.PathSequence is { IsPlaying: true }),
            "a passer-by"
        );
        play.ServeOne();
        // Without this the test could pass although no walker with a fridge controller was ever
        // seen walking.
        Assert.True(ticksWalked > 0);

        void AssertPosture(WalkerComponent walker)
        {
            var (animator, state) = (
                walker.Get<Animator>()!,
                walker.Get<CharacterComponent>()!.State.Value
            );
            // Neither rule below is applied to somebody who is leaving.
            if (state == CharacterState.Leaving)
                return;
            // Holds in both directions: those at the table sit, and nobody else does.
            Assert.Equal(state.IsAtTable(), animator.CurrentState(0).Is("SitIdle"));
            Assert.Equal(
                walker.PathSequence is { IsPlaying: true },
                animator.GetBool(AnimatorParameters.Walking)
            );
            ticksWalked +=
                animator.Controller!.Name.EndsWith("Fridge", StringComparison.Ordinal)
                && animator.CurrentState(1).Is("Walk")
                    ? 1
                    : 0;
        }
    }

    /// <summary>Serves whoever comes before.</summary>
    private Animator AtTheDoor(string name)
    {
        // Returns while the guest is still knocking, so the caller has to let it in.
        while (!play.WaitForKnocking().Exists(guest => guest.Name == name))
            play.ServeGroup();
        return play.Find($"Guests/{name}").Get<Animator>()!;
    }

    private static StateInfo Body(Animator guest) =>
        guest.GetCurrentAnimatorStateInfo(CharacterLayers.Body);

    private void WaitForBody(Animator guest, string state, double seconds = 10) =>
        play.Child.WaitUntil(() => Body(guest).Is(state), $"{guest.Name} to show {state}", seconds);

    /// <summary>Three pictures of what it does now.</summary>
    private void Watch(string picture, Animator guest)
    {
        // Read once, because the state may change between pictures. A state of 2 seconds is
        // pictured at about .5, 1 and 1.5, so a further tap comes before it has run out.
        var seconds = Body(guest).Length;
        for (var i = 1; i <= 3; i++)
        {
            play.Child.Wait(seconds / 4);
            Portrait($"{picture}-{i}", guest);
        }
    }

    /// <summary>From the guest's portrait anchor.</summary>
    private void Portrait(string picture, Animator guest)
    {
        var anchor = guest.Get<CustomerComponent>()!.PortraitCameraAnchor!;
        // Moves the camera itself, not the viewpoint. Setting its local pose to zero afterwards
        // puts it back on its parent, and the extra ticks let each move take effect.
        var eye = play.Find("MainCamera").Transform;
        (eye.Position, eye.Rotation) = (anchor.Position, anchor.Rotation);
        play.Tick(2);
        play.Picture(picture);
        (eye.LocalPosition, eye.LocalRotation) = (Vector3.Zero, Quaternion.Identity);
        play.Tick();
    }

    /// <summary>
    /// The components go onto a template first. The drag component returned is that of the
    /// instance, the one the game knows.
    /// </summary>
    private DragComponent AddFridgeSlot()
    {
        var slot = new SceneObject("Slot");
        slot.Add<InventoryItemComponent>();
        slot.Add<DragComponent>();
        slot.Add<EntityBehaviour>();
        return play.Resolve<TemplateFactory>().Instantiate(slot).Get<DragComponent>()!;
    }

    /// <summary>
    /// Makes a new object at each call, so taking the same food twice still changes the target.
    /// </summary>
    private static void Take(DragComponent slot, FoodType food) =>
        slot.Target.Value = new SceneObject("Food")
            .Add(new FoodTypeComponent { Type = food })
            .SceneObject;
}
