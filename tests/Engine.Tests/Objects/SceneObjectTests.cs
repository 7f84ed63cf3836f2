/*
 * Checks the life of scene objects: starting up, switching, destruction, moving between parents,
 * and searching. Teller writes each of its callbacks into a list that the test gives it, so the
 * order of the calls across a tree can be compared as text. Objects are built either directly, and
 * then belong to no scene until they are added, or through the active Scene of the host.
 */
using Saucepan.Engine.Hosting;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Scenes;
using Saucepan.Engine.Values;

namespace Saucepan.Engine.Tests.Objects;

public sealed class SceneObjectTests : IDisposable
{
    private readonly GameHost host = new();

    public void Dispose() => host.Dispose();

    private Scene Scene => host.World.Scenes.Active;

    [Fact]
    public void All_of_a_tree_starts_up_before_the_first_is_enabled_and_all_of_it_rests_together()
    {
        var heard = new List<string>();
        var table = new SceneObject("Table");
        table.Add(new Teller(heard));
        new SceneObject("Plate", table).Add(new Teller(heard));
        // Nothing has been told up to here, as the tree was outside any scene. Joining one starts
        // up the whole tree first, so OnEnable can rely on its neighbours.
        Scene.Add(table);
        Assert.Equal(["Table up", "Plate up", "Table on", "Plate on"], heard);

        heard.Clear();
        table.Children[0].SetActive(false);
        table.SetActive(false);
        table.SetActive(true);
        // Plate is already off when Table goes off, so it has nothing to tell. It stays off when
        // Table comes back, because its own switch is still off.
        Assert.Equal(["Plate off", "Table off", "Table on"], heard);
        Assert.False(table.Children[0].ActiveInHierarchy);
    }

    [Fact]
    public void Destruction_waits_for_the_end_of_the_tick_and_tells_while_everything_can_still_be_used()
    {
        var heard = new List<string>();
        var plate = Scene.Add("Plate");
        var teller = plate.Add(new Teller(heard));
        var food = new SceneObject("Food", plate).Add(new Teller(heard));
        var held = new ReactiveValue<Component>(food);

        plate.Destroy();
        // Destroy only marks the tree; the host's tick carries it out.
        Assert.True(food.IsAlive());
        host.Tick();

        // The last four entries leave out the start. The whole tree is disabled before the first
        // OnDestroy, parents before children, and in OnDestroy the objects still count as alive.
        Assert.Equal(
            ["Plate off", "Food off", "Plate gone, alive True", "Food gone, alive True"],
            heard[^4..]
        );
        // A kept reference isn't emptied. OrNull turns the dead component into null, while its
        // name can still be read.
        Assert.Null(held.Value.OrNull());
        Assert.Equal("Food", held.Value.Name);
        Assert.DoesNotContain(plate, Scene.Roots);

        // Nothing wakes the dead, and nobody moves in with them.
        plate.SetActive(false);
        plate.SetActive(true);
        var spoon = Scene.Add("Spoon");
        spoon.SetParent(plate);
        Assert.False(teller.IsActiveAndEnabled);
        // A destroyed parent is refused and the spoon stays a root.
        Assert.Null(spoon.Parent);
    }

    [Fact]
    public void Moving_to_another_parent_keeps_the_place_in_the_world()
    {
        var board = Scene.Add("Board");
        board.Transform.Position = new(1, 2, 3);
        board.Transform.EulerAngles = new(0, 90, 0);
        board.Transform.LocalScale = new(2);
        var knife = Scene.Add("Knife");
        knife.Transform.Position = new(5, 0, 0);

        // The place and size in the world are kept, so under a board of scale 2 the local scale
        // becomes 0.5.
        knife.SetParent(board);
        Assert.Equal(5, knife.Transform.Position.X, 4);
        Assert.Equal(0.5f, knife.Transform.LocalScale.X, 4);
        board.Transform.Position += Vector3.UnitY;
        Assert.Equal(1, knife.Transform.Position.Y, 4);

        // The board is now at (1, 3, 3), as it was raised by 1 above.
        knife.Transform.LocalPosition = Vector3.UnitZ;
        // The board's +z points along the world's +x, twice as far.
        Assert.True(Vector3.Distance(new(3, 3, 3), knife.Transform.Position) < 1e-4f);
        Assert.True(
            Vector3.Distance(Vector3.UnitZ, board.Transform.InverseTransformPoint(new(3, 3, 3)))
                < 1e-4f
        );
    }

    [Fact]
    public void What_moves_below_a_template_leaves_its_scene_and_sleeps()
    {
        var knife = Scene.Add("Knife");
        // The template was never added to a scene, and what is put below it takes over that state.
        knife.SetParent(new SceneObject("Template"));
        Assert.Null(knife.Scene);
        // Coming loose from the template doesn't bring the knife back into its former scene.
        knife.SetParent(null);
        Assert.False(knife.ActiveInHierarchy);
    }

    /// <summary>
    /// Turns are compared and not angles, since several triples describe the same turn. With x at
    /// 90, as in the third case, y and z turn about the same axis and can't be told apart.
    /// </summary>
    [Theory]
    [InlineData(10, 20, 30)]
    [InlineData(350, 181, 5)]
    [InlineData(90, 40, 0)]
    [InlineData(0, 0, 270)]
    public void Angles_survive_the_way_through_a_turn(float x, float y, float z)
    {
        var there = Turn.Euler(x, y, z);
        var back = Turn.Euler(Turn.ToEuler(there));
        Assert.True(Turn.AngleBetween(there, back) < 0.1f);
    }

    [Fact]
    public void Searches_take_the_object_itself_then_go_depth_first()
    {
        var heard = new List<string>();
        var rack = Scene.Add("Rack");
        var hook = new SceneObject("Hook", rack);
        var pan = new SceneObject("Pan", hook).Add(new Teller(heard));
        var pot = new SceneObject("Pot", rack).Add(new Teller(heard));
        hook.SetActive(false);

        // Hook is off, so Pan below it is passed over and Pot is the first.
        Assert.Same(pot, rack.GetInChildren<Teller>());
        // With inactive ones included, Pan comes first because the search goes down into Hook
        // before it goes on to Pot.
        Assert.Same(pan, rack.GetInChildren<Teller>(includeInactive: true));
        Assert.Equal([pan, pot], rack.GetAllInChildren<Teller>(includeInactive: true));
        Assert.Same(pan.SceneObject, rack.FindDeep("Pan"));
        // Paths start at a root and lead through inactive objects as well.
        Assert.Same(pan.SceneObject, host.World.Scenes.FindObject("Rack/Hook/Pan"));
    }

    private sealed class Teller(List<string> heard) : Behaviour
    {
        protected override void OnStartUp() => heard.Add($"{Name} up");

        protected override void OnEnable() => heard.Add($"{Name} on");

        protected override void OnDisable() => heard.Add($"{Name} off");

        /// <summary>
        /// Whether it is alive is asked at the moment of the call; asked after the tick, the answer
        /// would be different.
        /// </summary>
        protected override void OnDestroy() => heard.Add($"{Name} gone, alive {this.IsAlive()}");
    }
}
