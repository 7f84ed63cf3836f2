using Saucepan.Engine.Objects;
using Saucepan.Engine.Physics;
using Saucepan.Engine.Ticks;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Foundation.Layering;
using Saucepan.Game.Foundation.Movement;
using Saucepan.Game.Interaction.Absorbing;
using Saucepan.Game.Interaction.Containers;
using Saucepan.Game.Interaction.Food;
using Saucepan.Game.Interaction.Retrieval;
using Saucepan.Game.Inventory;
using Saucepan.Game.Presentation.Ui.Toggles;

namespace Saucepan.Game.Tests.Interaction;

/// <summary>A square bowl, 30 cm wide, that catches what falls into it.</summary>
public sealed class VesselTests : IDisposable
{
    private readonly Kitchen kitchen = new(scene =>
    {
        var bowl = Kitchen.Add("Bowl", Vector3.Zero, scene);
        bowl.Layer = LayerUtilities.KitchenLayer;
        bowl.Add(new Body { IsKinematic = true });
        bowl.Add(new BoxCollider { Center = new(0, 0.005f, 0), Size = new(0.3f, 0.01f, 0.3f) });
        for (var side = 0; side < 4; side++)
        {
            var turn = Turn.Euler(0, side * 90, 0);
            bowl.Add(
                new BoxCollider
                {
                    Center = Vector3.Transform(new Vector3(0, 0.1f, 0.155f), turn),
                    Rotation = turn,
                    Size = new(0.32f, 0.2f, 0.01f),
                }
            );
        }
        var area = new SceneObject("Area", bowl);
        area.Add(
            new BoxCollider
            {
                Center = new(0, 0.1f, 0),
                Size = new(0.29f, 0.18f, 0.29f),
                IsTrigger = true,
            }
        );
        bowl.Add(new StageToggle { IsOn = true });
        var absorber = bowl.Add(new AbsorberComponent { Type = AbsorbType.Bowl });
        absorber.InteractionArea.Value = area.Transform;
        absorber.Container.Value = new SceneObject("Inside", bowl).Transform;
        var volume = bowl.Add<ContainerComponent>();
        volume.Origin = bowl.Transform;
        volume.Shape = new(new(0, 0.15f), new(0.2f, 0.15f));
    });

    private AbsorberComponent Bowl => kitchen.Find<AbsorberComponent>("Bowl");

    public void Dispose() => kitchen.Dispose();

    [Fact]
    public void Caught_food_is_carried_along_and_comes_to_rest()
    {
        Bowl.SuppressIngredients = true;
        var food = Drop(10);
        kitchen.Host.RunFor(3);
        Assert.Equal(food, Bowl.Items.Order(ByName));
        Assert.All(food, piece => Assert.True(piece.Get<Body>()!.IsKinematic));
        var before = food.Select(piece => piece.Transform.LocalPosition).ToArray();
        for (var tick = 0; tick < 30; tick++)
        {
            Bowl.Transform.Position += new Vector3(0.02f, 0.005f, 0);
            kitchen.Host.Tick();
        }
        Assert.Equal(before, food.Select(piece => piece.Transform.LocalPosition));
        Assert.Equal(10, Bowl.Count);
    }

    [Fact]
    public void Food_that_lay_on_a_taken_piece_falls_down()
    {
        Bowl.SuppressIngredients = true;
        var (below, above) = (Add("Below", 0.04f), Add("Above", 0.11f));
        kitchen.Host.RunFor(2);
        Assert.Equal(0.1f, above.Transform.Position.Y, 5e-3f);
        below.Transform.Position = new(0.6f, 0.04f, 0);
        kitchen.Host.RunFor(2);
        Assert.Equal(0.04f, above.Transform.Position.Y, 5e-3f);
        Assert.Equal([above], Bowl.Items);
        Assert.Equal([above, below], Bowl.AllItems.Order(ByName));
    }

    [Fact]
    public void Food_that_lay_on_an_eaten_piece_falls_down()
    {
        Bowl.SuppressIngredients = true;
        var (below, above) = (Add("Below", 0.04f), Add("Above", 0.11f));
        kitchen.Host.RunFor(2);
        Assert.True(above.Get<Body>()!.IsKinematic);
        below.Destroy();
        kitchen.Host.RunFor(2);
        Assert.Equal(0.04f, above.Transform.Position.Y, 5e-3f);
    }

    [Theory]
    [InlineData(0.019f, true)]
    [InlineData(0.020f, false)]
    public void Settling_is_judged_by_the_mean_speed_of_a_tenth_of_a_second(float speed, bool rests)
    {
        Bowl.SuppressIngredients = true;
        var piece = Add("Piece", 0.1f).Get<Body>()!;
        piece.UseGravity = false;
        for (var tick = 0; tick < 7; tick++)
        {
            piece.Velocity = new(speed + tick * 1e-6f, 0, 0);
            kitchen.Host.Tick();
        }
        Assert.Equal(rests, piece.IsKinematic);
    }

    [Theory]
    [InlineData("Food", 0.5f)]
    [InlineData("FoodBase", 1)]
    public void Food_takes_its_stored_size_but_a_base_keeps_its_own(string layer, float size)
    {
        var piece = Add("Piece", 0.1f);
        piece.Layer = Layers.Find(layer);
        piece.Add(new TransformDataComponent { LocalScale = new(0.25f) });
        Bowl.Scale.Value = 2;
        kitchen.Host.RunFor(1);
        Assert.Equal(size, piece.Transform.LocalScale.X, 1e-4f);
    }

    [Fact]
    public void What_a_feature_takes_over_is_not_torn_back()
    {
        var piece = Add("Piece", 0.1f);
        kitchen.Host.RunFor(1);
        var tray = Kitchen.Add("Tray", new(0.6f, 0, 0), kitchen.Scene);
        piece.SetParent(tray);
        kitchen.Host.Tick(3);
        Assert.Empty(Bowl.Items);
        Assert.Equal(tray, piece.Parent);
    }

    [Fact]
    public void What_goes_back_into_a_tray_is_forgotten_and_switching_off_empties_the_bowl()
    {
        var (first, second) = (Add("First", 0.04f), Add("Second", 0.11f));
        kitchen.Host.RunFor(1);
        kitchen.Events.Publish(new AddToInventoryEvent { Entities = [EntityOf(first)] });
        Assert.Equal([second], Bowl.AllItems);
        Bowl.InteractionArea.Value!.SceneObject.SetActive(false);
        Assert.Empty(Bowl.Items);
        Assert.Empty(Bowl.AllItems);
        Assert.Equal(Bowl.Container.Value!.SceneObject, second.Parent);
    }

    [Fact]
    public void Food_beside_a_bowl_goes_with_the_kitchen()
    {
        var piece = Add("Piece", 0.04f);
        kitchen.Host.RunFor(1);
        piece.Get<Body>()!.Place(new(0.6f, 0.04f, 0));
        kitchen.Host.Tick(3);
        Assert.Empty(Bowl.Items);
        kitchen.Leave();
        kitchen.Host.Tick(3);
        Assert.False(piece.IsAlive());
    }

    [Fact]
    public void Food_brought_back_into_the_bowl_counts_again()
    {
        var piece = Add("Piece", 0.04f);
        kitchen.Host.RunFor(1);
        var collider = piece.Get<Collider>()!;
        kitchen.Events.Publish(new ObjectRetrievalStarted { Collider = collider });
        Assert.Empty(Bowl.Items);
        kitchen.Events.Publish(new ObjectRetrievalCompleted { Collider = collider });
        kitchen.Host.Tick();
        Assert.Equal([piece], Bowl.Items);
    }

    [Theory]
    [InlineData(0.1f, 0.15f, true)]
    [InlineData(0.1f, 0.1502f, false)]
    [InlineData(0, 0, true)]
    [InlineData(-0.001f, 0, false)]
    [InlineData(0.2f, 0, true)]
    [InlineData(0.201f, 0, false)]
    public void A_piece_is_in_a_container_up_to_its_edges(float height, float aside, bool isIn)
    {
        var piece = Kitchen.AddFood("Piece", new(aside, height, 0), kitchen.Scene);
        piece.Get<Body>()!.IsKinematic = true;
        kitchen.Host.Tick();
        var container = kitchen.Find<ContainerComponent>("Bowl");
        Assert.Equal(isIn, container.IsInContainer(piece.Get<Collider>()!));
        piece.Layer = LayerUtilities.IgnorePhysicsLayer;
        Assert.False(container.IsInContainer(piece.Get<Collider>()!));
    }

    [Theory]
    [InlineData("flight")]
    [InlineData("portion")]
    public void A_piece_that_was_taken_over_stays_put_when_the_one_below_goes(string taker)
    {
        Bowl.SuppressIngredients = true;
        var (below, above) = (Add("Below", 0.04f), Add("Above", 0.11f));
        kitchen.Host.RunFor(2);
        if (taker == "flight")
            EntityOf(above)
                .DOMove(Bowl.Transform, Vector3.One, 1, startDelay: 5, null, [], 0, false);
        else
            above.SetParent(new SceneObject("Portion", above.Parent));

        below.Destroy();
        kitchen.Host.RunFor(1);

        Assert.Equal(0.1f, above.Transform.Position.Y, 5e-3f);
    }

    [Fact]
    public void Laid_food_does_not_slide_off()
    {
        var piece = Add("Piece", 0.04f);
        kitchen.Host.RunFor(0.5);
        Bowl.Laid.Publish(new(piece));
        // The bowl has corners, which no longer belong to its volume.
        for (var tick = 0; tick < 30; tick++)
        {
            piece.Get<Body>()!.Velocity = new(1, 0, 1);
            kitchen.Host.Tick();
        }
        Assert.True(Bowl.IsInside(piece), $"{piece.Transform.Position}");
    }

    [Theory]
    [InlineData(Settling.Briefly, 0.3, true)]
    [InlineData(Settling.UntilSteady, 0.3, false)]
    [InlineData(Settling.UntilSteady, 1, true)]
    public void Food_that_never_lies_steady_is_stopped_in_the_end(
        Settling settling,
        double seconds,
        bool isStopped
    )
    {
        var piece = Add("Piece", 0.04f);
        kitchen.Host.RunFor(0.5);
        var body = piece.Get<Body>()!;
        Bowl.Laid.Publish(new(piece, settling));
        for (var tick = 0; tick < seconds * Clock.TicksPerSecond; tick++)
        {
            if (!body.IsKinematic)
                body.Velocity = new(1, 0, 0);
            kitchen.Host.Tick();
        }
        Assert.Equal(isStopped, body.IsKinematic);
    }

    [Fact]
    public void Food_laid_high_on_a_heap_is_held_too()
    {
        var piece = Kitchen.AddFood("Piece", new(0, 0.1f, 0), kitchen.Scene, 0.01f);
        piece.Get<Body>()!.UseGravity = false;
        kitchen.Host.Tick(2);
        piece.Transform.Position = new(0, 0.198f, 0);
        Bowl.Laid.Publish(new(piece));
        kitchen.Host.Tick(2);
        Assert.Equal([piece], Bowl.Items);
    }

    [Fact]
    public void Thirteen_pieces_go_to_their_layers_six_by_six()
    {
        var absorber = new AbsorberComponent();
        var spread = new PhysicsLayerEffectorComponent { Layers = Layers.Mask("Food00", "Food01") };
        Kitchen.Add("Wide", new(1, 0, 0), kitchen.Scene, absorber, spread);
        var layers = new List<int>();
        for (var i = 0; i < 13; i++)
        {
            var piece = Kitchen.AddFood($"{i}", new(1, 0.1f, 0), kitchen.Scene);
            absorber.Items.Add(piece);
            layers.Add(piece.Layer - LayerUtilities.FoodLayer00);
        }
        Assert.Equal([0, 0, 0, 0, 0, 0, 1, 1, 1, 1, 1, 1, 0], layers);
    }

    private static readonly Comparer<SceneObject> ByName = Comparer<SceneObject>.Create(
        static (a, b) => string.CompareOrdinal(a.Name, b.Name)
    );

    private static Orrin.IEntity EntityOf(SceneObject thing) =>
        thing.Get<Orrin.Scene.EntityBehaviour>()!.Entity;

    private List<SceneObject> Drop(int count) =>
        Enumerable
            .Range(0, count)
            .Select(i =>
                Kitchen.AddFood(
                    $"Piece{i}",
                    new(i % 3 * 0.08f - 0.08f, 0.05f + i * 0.05f, i % 2 * 0.1f - 0.05f),
                    kitchen.Scene,
                    0.04f
                )
            )
            .ToList();

    private SceneObject Add(string name, float height) =>
        Kitchen.AddFood(name, new(0, height, 0), kitchen.Scene);
}
