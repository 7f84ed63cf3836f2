/*
 * Checks what vessels do with the food inside them: catching, carrying and releasing it, and
 * steaming when it is cooked. The first test builds each kind of vessel away from the scene's own
 * furniture, drops strawberries into it and compares the absorber's count with the number dropped.
 * The steam tests use the plate of the scene and read its steam quantity together with the
 * particle systems of the food on it.
 */
using Saucepan.Engine.Objects;
using Saucepan.Engine.Particles;
using Saucepan.Engine.Physics;
using Saucepan.Game.Foundation.DeviceTiers;
using Saucepan.Game.Heat;
using Saucepan.Game.Interaction.Absorbing;

namespace Saucepan.Play.Interaction;

public sealed class VesselTests : IDisposable
{
    private static readonly Vector3 Place = new(2, 0.3f, 0);

    private readonly SingleScene game = new("Samples/Hands");

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData("Pot", 10)]
    [InlineData("Pan", 6)]
    [InlineData("DeepFryer", 8)]
    [InlineData("Wok", 6)]
    [InlineData("Strainer", 6)]
    [InlineData("PizzaStone", 4)]
    [InlineData("Oven", 6)]
    [InlineData("CuttingBoard", 5)]
    [InlineData("Blender", 6)]
    [InlineData("BBQ", 6)]
    [InlineData("Plate", 4)]
    [InlineData("SandwichPlate", 3)]
    [InlineData("Bowl", 8)]
    [InlineData("TrashCan", 12)]
    public void A_vessel_catches_carries_settles_and_lets_go(string kind, int count)
    {
        var vessel = game.Make($"Vessels/{kind}", Place);
        var absorber = vessel.Get<AbsorberComponent>()!;
        var food = Drop(vessel, count);
        game.Child.WaitUntil(() => food.TrueForAll(IsAtRest), "all to come to rest", 8);
        Assert.Equal(count, absorber.Count);

        // To the sink and back, as quickly as a child waits for it.
        for (var tick = 1; tick <= 60; tick++)
        {
            // The sine rises from 0 to 1 at tick 30 and returns to 0 at tick 60. The vessel thus
            // goes 0.8 to the left and 0.15 up, and ends where it began.
            var way = MathF.Sin(MathF.PI * tick / 60);
            vessel.Transform.Position = Place + new Vector3(-0.8f * way, 0.15f * way, 0);
            game.Tick();
        }
        Assert.Equal(count, absorber.Count);
        game.Child.WaitUntil(() => food.TrueForAll(IsAtRest), "all to rest again", 8);
        // Once at rest, the pieces must keep exactly the same poses for 30 ticks, so even slight
        // creeping fails.
        var places = food.ConvertAll(piece => piece.Transform.WorldPose);
        game.Tick(30);
        Assert.Equal(places, food.ConvertAll(piece => piece.Transform.WorldPose));

        // One piece is put 3 units above the vessel. Three ticks later the absorber must have let
        // it go, for instance 9 left of 10 in the pot.
        food[0].Get<Body>()!.Place(Place + new Vector3(0, 3, 0));
        game.Tick(3);
        Assert.Equal(count - 1, absorber.Count);
    }

    [Fact]
    public void Cooked_food_steams_on_a_plate_and_the_steam_fades()
    {
        var plate = game.Find("DottedPlate");
        var steam = plate.Get<SteamParticlesComponent>()!;
        var raw = game.Make("Foods/Mushroom", plate.Transform.Position + new Vector3(0, 0.1f, 0));
        game.Child.WaitUntil(() => plate.Get<AbsorberComponent>()!.Count == 1, "the raw one", 2);
        Assert.Equal(0, steam.CurrentQuantity.Value);

        // The carrot is made far from the plate and moved there once it is cooked, so it never
        // lies on the plate raw.
        var done = game.Make("Foods/Carrot", new(2, 2, 0));
        done.Get<HeatableComponent>()!.CookedPercent.Value = 0.6f;
        done.Transform.Position = plate.Transform.Position + new Vector3(0, 0.15f, 0);
        game.Child.WaitUntil(() => steam.CurrentQuantity.Value == 20, "the steam", 2);
        // Counting starts at full steam. One call is left out of the sum, so 105 calls are
        // expected until the quantity reaches 0.
        var steps = 0;
        steam.CurrentQuantity.Subscribe(_ => steps++);
        game.Child.WaitUntil(() => steam.CurrentQuantity.Value == 0, "the steam to fade", 55);
        Assert.Equal(104, steps - 1);
        Assert.True(raw.IsAlive());
    }

    [Theory]
    [InlineData(DevicePerformance.High, 5)]
    [InlineData(DevicePerformance.Medium, 1)]
    public void Much_hot_food_steams_as_one_cloud(DevicePerformance device, int limit)
    {
        game.Container.Resolve<QualitySettingsSystem>().Performance.Value = device;
        var plate = game.Find("DottedPlate");
        var steam = plate.Get<SteamParticlesComponent>()!;
        var items = plate.Get<AbsorberComponent>()!.Items;
        // The loop adds one food more than the limit. Before each addition there must be a puff
        // for each food so far and no common cloud: with a limit of 5, the sixth strawberry is the
        // one that merges them.
        for (var i = 0; i <= limit; i++)
        {
            Assert.False(steam.OverallParticle!.IsPlaying);
            Assert.Equal(i, Puffs(plate));
            var food = game.Make("Foods/Strawberry", new(2, 1 + i, 0));
            food.Get<HeatableComponent>()!.CookedPercent.Value = 1;
            // The food goes straight into the list instead of falling, so neither physics nor
            // timing affects the count.
            items.Add(food);
        }
        Assert.True(steam.OverallParticle!.IsPlaying);
        Assert.Equal(0, Puffs(plate));
        Assert.Equal(20, steam.CurrentQuantity.Value);

        items.RemoveAt(0);
        Assert.False(steam.OverallParticle.IsPlaying);
        // The removed food takes its share with it: 20 * 5 / 6 is about 16.7 for a limit of 5, and
        // 10 for a limit of 1.
        Assert.Equal(20f * limit / (limit + 1), steam.CurrentQuantity.Value, 1e-4f);
    }

    /// <summary>
    /// Counts the foods on the plate whose own particle system is playing; food without one is
    /// passed over.
    /// </summary>
    private static int Puffs(SceneObject plate) =>
        plate
            .Get<AbsorberComponent>()!
            .Items.Count(food => food.GetInChildren<ParticleSystem>() is { IsPlaying: true });

    private List<SceneObject> Drop(SceneObject vessel, int count)
    {
        var food = new List<SceneObject>();
        var top = vessel.Get<AbsorberComponent>()!.InteractionArea.Value!.Get<Collider>()!.Bounds;
        for (var i = 0; i < count; i++)
        {
            // A turn of 2.4 radians, about 137 degrees, puts successive pieces on different sides
            // of the middle. With 0.06 of height between them they start as a loose spiral and not
            // inside one another: the first at 0.03 above the floor of the area, the second at
            // 0.09.
            var angle = i * 2.4f;
            var place = new Vector3(MathF.Cos(angle), 0, MathF.Sin(angle)) * 0.035f;
            place.Y = 0.03f + 0.06f * i;
            food.Add(game.Make("Foods/Strawberry", top.Center with { Y = top.Min.Y } + place));
        }
        return food;
    }

    /// <summary>
    /// Kinematic food counts as resting too, since a vessel may hold a piece without its body
    /// falling asleep. A piece without a body is never at rest.
    /// </summary>
    private static bool IsAtRest(SceneObject piece) =>
        piece.Get<Body>() is { IsAsleep: true } or { IsKinematic: true };
}
