/*
 * Takes guests through a visit and checks how characters are spawned. Setting each guest's
 * CharacterState moves the visit on: when all sit, the order is ready and the table target points
 * at the plate whose turn it is. A finished dish passes the turn, and the last one raises
 * FinishedEatingMealEvent, after which the guests leave unless the event is blocked. The spawning
 * test calls CharacterSpawningSystem directly, with templates registered by path.
 */
using Saucepan.Engine.Animation;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Physics;
using Saucepan.Game.Dining.Characters;
using Saucepan.Game.Dining.Eating;
using Saucepan.Game.Dining.Menu;
using Saucepan.Game.Dining.Visits;
using Saucepan.Game.Dining.Walking;
using Saucepan.Game.Flow.Streams;
using Saucepan.Game.Foundation.DeviceTiers;
using Saucepan.Game.Interaction.Movables;
using Saucepan.Game.Tests.Flow;

namespace Saucepan.Game.Tests.Dining;

public sealed class CustomerTests : IDisposable
{
    private readonly Restaurant table = new(kernel =>
    {
        kernel.Add<StreamSystem>();
        kernel.Add<QualitySettingsSystem>();
        kernel.Add<CustomerSystem>();
        kernel.Add<OrderSequenceSystem>();
        kernel.Add<MoveToTableSystem>();
    });

    public void Dispose() => table.Dispose();

    [Fact]
    public void The_plate_follows_the_turn_and_the_last_dish_sends_everybody_home_once_nobody_holds_them()
    {
        table.Add("Order", new FoodOrderComponent());
        var target = new MovableTargetComponent { TargetTag = MovableTargetTag.Table };
        table.Add("ToTable", target);
        Transform[] plates = [AddSeat(-1), AddSeat(1)];
        var (readies, meals) = (0, new List<FinishedEatingMealEvent>());
        table.Events.OnEvent<ReadyToOrderEvent>().Subscribe(_ => readies++);
        // Like the star award, it subscribes after the customers' own system.
        table
            .Events.OnEvent<FinishedEatingMealEvent>()
            .Subscribe(meal =>
            {
                // The block is set while the event is still being delivered, after the customers'
                // system has seen it, so that system may not send the guests away at once.
                meal.IsBlocked.Value = true;
                meals.Add(meal);
            });

        // The guest let in first stands at x = 1, like the seat of plates[1], and the turn starts
        // there; plates[0] follows after the first dish.
        CharacterStateReactiveProperty[] guests = [LetIn(1), LetIn(-1)];
        guests[1].Value = CharacterState.Sitting;
        table.RunFor(1);
        // One sitting guest is not enough for an order or a target.
        Assert.Equal((0, null), (readies, target.TargetTransform));
        guests[0].Value = CharacterState.Sitting;
        table.RunFor(1);
        Assert.Equal((1, plates[1]), (readies, target.TargetTransform));

        table.Events.Publish(new FinishedEatingDishEvent(null));
        Assert.Equal((0, plates[0]), (meals.Count, target.TargetTransform));
        table.Events.Publish(new FinishedEatingDishEvent(null));
        table.RunFor(1);
        Assert.All(guests, state => Assert.Equal(CharacterState.Sitting, state.Value));
        Assert.Single(meals).IsBlocked.Value = false;
        Assert.All(guests, state => Assert.Equal(CharacterState.Leaving, state.Value));
    }

    [Theory]
    [InlineData("A", 1)]
    [InlineData("A A B", 2)]
    [InlineData("A B C", 3)]
    public void Everybody_is_spawned_once_before_anybody_comes_again(string paths, int kinds)
    {
        // All three templates are registered, but the listed paths decide which are used; a path
        // listed twice counts as one kind.
        foreach (var name in "ABC")
            table.World.Resources.Register(
                $"Characters/{name}",
                () => new SceneObject($"{name}").Add<CharacterComponent>().SceneObject
            );
        var spawning = new CharacterSpawningSystem
        {
            characterTemplatePaths = [.. paths.Split(' ')],
            defaultEntrance = table.Add("Entrance").Transform,
        };
        var street = table.Add("Street", spawning);
        // Spawned characters become children of the spawner's object. Thirty divides by 1, 2 and
        // 3, so the chunks below are full rounds.
        while (street.Children.Count < 30)
            spawning.SpawnCharacter(Vector3.Zero);

        var names = street.Children.Select(child => child.Name).ToArray();
        Assert.All(names.Chunk(kinds), round => Assert.Equal(kinds, round.Distinct().Count()));
        // The seam between two rounds counts too: A B may not be followed by B A. A single kind
        // has no choice but to repeat.
        Assert.True(kinds == 1 || names.Zip(names.Skip(1)).All(pair => pair.First != pair.Second));
    }

    private Transform AddSeat(float x)
    {
        var plate = table.Add("Plate").Transform;
        table.Add("Seat", new SeatComponent { PlateAnchor = plate }).Transform.Position = new(
            x,
            0,
            0
        );
        return plate;
    }

    private CharacterStateReactiveProperty LetIn(float x)
    {
        var character = new CharacterComponent();
        var guest = table.Add(
            "Guest",
            character,
            new CustomerComponent(),
            new EaterComponent(),
            new WalkerComponent(),
            new Animator(),
            new CapsuleCollider()
        );
        // The place is set before the state, so whatever reacts to Entering finds the guest where
        // it should stand.
        guest.Transform.Position = new(x, 0, 0);
        character.State.Value = CharacterState.Entering;
        return character.State;
    }
}
