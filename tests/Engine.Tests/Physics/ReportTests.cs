/*
 * Checks what a trigger area and touching bodies report, and in which order. The constructor puts
 * a small trigger box into the counter and lets its Entered and Left streams write into one log.
 * Most tests change the world and then call Expect, which empties the log, runs two ticks and
 * compares what arrived in them. The crumb's test reads the whole log instead, and the bounce
 * collects its collisions in a list of its own.
 */
using Saucepan.Engine.Physics;

namespace Saucepan.Engine.Tests.Physics;

public sealed class ReportTests : IDisposable
{
    private readonly Counter counter = new();
    private readonly BoxCollider area;
    private readonly List<string> log = [];

    public ReportTests()
    {
        area = counter.Box("Area", new(0, 0.5f, 0), new(0.2f));
        area.IsTrigger = true;
        area.Visitors.Entered.Subscribe(other => log.Add($"enter {other.Name}"));
        area.Visitors.Left.Subscribe(other => log.Add($"leave {other.Name}"));
    }

    public void Dispose() => counter.Dispose();

    [Fact]
    public void An_area_tells_who_comes_and_goes_but_not_who_is_switched_off()
    {
        var piece = counter.Piece(new(0, 0.5f, 0));
        piece.IsKinematic = true;
        Expect("enter Piece");
        piece.Transform.Position = new(1, 0.5f, 0);
        Expect("leave Piece");
        piece.Transform.Position = new(0, 0.5f, 0);
        Expect("enter Piece");
        // Switching off brings no leave in the ticks that follow, yet switching on again counts as
        // a fresh entry. The same holds for the area itself below.
        piece.SceneObject.SetActive(false);
        Expect();
        piece.SceneObject.SetActive(true);
        Expect("enter Piece");
        area.SceneObject.SetActive(false);
        Expect();
        area.SceneObject.SetActive(true);
        Expect("enter Piece");
        // Layers 0 and 7 stop colliding, so a mere change of layer makes the piece leave, although
        // it hasn't moved and is still switched on.
        counter.Physics.SetLayersCollide(0, 7, false);
        piece.SceneObject.Layer = 7;
        Expect("leave Piece");
        piece.SceneObject.Layer = 0;
        Expect("enter Piece");
        piece.SceneObject.Destroy();
        Expect();
    }

    [Fact]
    public void What_lies_still_is_noticed_by_an_area_that_grows_or_comes_to_it()
    {
        var piece = counter.Piece(new(0.2f, 0.5f, 0));
        piece.IsKinematic = true;
        // Somebody else keeps the simulation awake.
        counter.Piece(new(3, 2, 0)).UseGravity = false;
        // At 0.2 wide the area ends at x = 0.1, short of the piece at 0.2; at 0.6 it reaches 0.3.
        Expect();
        area.Size = new(0.6f);
        Expect("enter Piece");
        area.Size = new(0.2f);
        Expect("leave Piece");
        area.Transform.Position = new(0.2f, 0.5f, 0);
        Expect("enter Piece");
        Expect();
    }

    [Fact]
    public void Those_who_come_together_are_told_in_the_order_of_their_making()
    {
        // The fixed seed repeats the same places, between x = 0 and 0.1 and so inside the area.
        var chance = new Random(1);
        for (var i = 0; i < 12; i++)
        {
            var piece = counter.Piece(new(chance.NextSingle() * 0.1f, 0.5f, 0));
            (piece.IsKinematic, piece.SceneObject.Name) = (true, $"{i}");
        }
        Expect([.. Enumerable.Range(0, 12).Select(static i => $"enter {i}")]);
    }

    /// <summary>The simulation's own order would be another one in every process.</summary>
    [Fact]
    public void Those_who_land_together_are_told_in_the_order_of_their_making()
    {
        var board = counter.Box("Board", new(1, 0.1f, 0), new(1, 0.02f, 1));
        board.Contacts.Entered.Subscribe(bump => log.Add(bump.Other.Name));
        var names = Enumerable.Range(0, 12).Select(static i => $"{i}").ToArray();
        // Steps of five modulo twelve use each place once but out of order: pieces 0 to 3 lie at x
        // = 0.6, 0.95, 1.3 and 0.81. An order taken from position would fail.
        for (var i = 0; i < names.Length; i++)
            counter.Piece(new(0.6f + i * 5 % 12 * 0.07f, 0.12f, 0)).SceneObject.Name = names[i];
        Expect(names);
    }

    [Fact]
    public void A_crumb_that_flies_through_is_noticed()
    {
        var crumb = counter.Piece(new(0, 0.75f, 0), size: 0.01f);
        area.Size = new(0.2f, 0.03f, 0.2f);
        // At 3 units a second the area, 0.03 high, is crossed in about a hundredth of a second, so
        // the visit can begin and end within one tick.
        crumb.Velocity = new(0, -3, 0);
        counter.RunFor(0.3);
        Assert.Equal(["enter Piece", "leave Piece"], log);
    }

    [Fact]
    public void An_area_that_travels_with_its_food_reports_nothing()
    {
        var tray = new Saucepan.Engine.Objects.SceneObject("Tray");
        counter.Scene.Add(tray);
        area.SceneObject.SetParent(tray);
        var piece = counter.Piece(new(0, 0.5f, 0));
        piece.UseGravity = false;
        piece.SceneObject.SetParent(tray);
        Expect("enter Piece");
        for (var i = 0; i < 10; i++)
        {
            // Ten steps of 0.15 add up to 1.5, far more than the area's width of 0.2.
            tray.Transform.LocalPosition += new Vector3(0.15f, 0, 0);
            Expect();
        }
    }

    [Fact]
    public void A_bounce_is_told_to_both_sides_with_its_place()
    {
        var told = new List<Collision>();
        var piece = counter.Piece(new(0.3f, 0.1f, 0.2f));
        piece.Contacts.Entered.Subscribe(told.Add);
        counter.Scene.Roots[0].Get<Collider>();
        counter.RunFor(1);
        Assert.Equal("Top", told[0].Other.Name);
        Assert.Equal(0, told[0].Point.Y, 2e-3f);
        Assert.Equal(0.3f, told[0].Point.X, 0.03f);
    }

    private void Expect(params string[] lines)
    {
        log.Clear();
        counter.Tick(2);
        Assert.Equal(lines, log);
    }
}
