/*
 * Drags a shaker with a finger and checks what becomes of the piece that the drag carries. When
 * Dragging turns true, the constructor's subscription makes a pinch and sets it as the tool's
 * Target; when it turns false with a target still set, it logs whether the release counted and
 * what lay below. Tests compare this log, then the pinch's layer, position and life during and
 * after the way back. They fetch the pinch from Target before letting go, because Target is
 * cleared later.
 */
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Physics;
using Saucepan.Engine.Pointing;
using Saucepan.Game.Dish;
using Saucepan.Game.Foundation.Layering;
using Saucepan.Game.Interaction.Anchors;
using Saucepan.Game.Interaction.Tools;
using Saucepan.Game.Interaction.Touch;

namespace Saucepan.Game.Tests.Interaction;

/// <summary>A shaker beside a plate; a small feature gives the finger a copy to carry.</summary>
public sealed class ToolTests : IDisposable
{
    /// <summary>
    /// Heights are half of each box, 0.1 for the shaker and 0.02 for the plate, so both stand on
    /// the counter at 0.
    /// </summary>
    private static readonly Vector3 ShakerPlace = new(-0.5f, 0.05f, 0);
    private static readonly Vector3 PlatePlace = new(0.3f, 0.01f, 0);

    private readonly Kitchen kitchen;
    private readonly List<string> log = [];

    public ToolTests()
    {
        kitchen = new(scene =>
        {
            var shaker = Kitchen.Add("Shaker", ShakerPlace, scene);
            shaker.Layer = Layers.Find("Kitchenware");
            shaker.Add(new BoxCollider { Size = new(0.1f) });
            shaker.Add(new MeshRenderer { Mesh = Kitchen.Cube(0.1f) });
            // The list has a null entry on purpose of the test: the tool has to work in spite of
            // it.
            shaker.Add(new InteractableComponent { TouchAreas = [null, shaker.Transform] });
            // The plate's layer is in the mask and the counter's is not, so a release over the
            // bare counter is logged as False.
            shaker.Add(new DragComponent { releaseMask = 1 << Layers.Find("Decoration") });
            var plate = Kitchen.Add("Plate", PlatePlace, scene);
            plate.Layer = Layers.Find("Decoration");
            plate.Add(new BoxCollider { Size = new(0.3f, 0.02f, 0.3f) });
        });
        Tool.Dragging.Subscribe(dragging =>
        {
            if (dragging)
                Tool.Target.Value = Pinch();
            else if (Tool.Target.Value != null)
                log.Add($"released {Tool.Release} over {Tool.HitObject.Value?.Name}");
        });
    }

    private DragComponent Tool => kitchen.Find<DragComponent>("Shaker");

    public void Dispose() => kitchen.Dispose();

    /// <summary>
    /// The pinch flies back to the shaker in both cases. Let go over the plate it survives and gets
    /// its food layer back; over the counter it is destroyed, still on the layer it was carried on.
    /// </summary>
    [Theory]
    [InlineData(0.3f, 0, "released True over Plate", true)]
    [InlineData(0, 0.5f, "released False over Counter", false)]
    public void A_shaker_counts_over_the_plate_and_flies_back_from_everywhere(
        float x,
        float z,
        string told,
        bool stays
    )
    {
        kitchen.Press(ShakerPlace);
        kitchen.Move(new(x, 0, z), ticks: 10);
        var pinch = Tool.Target.Value!;
        Assert.Equal(x, pinch.Transform.Position.X, 0.01f);
        Assert.Equal(LayerUtilities.IgnorePhysicsLayer, pinch.Layer);
        kitchen.Release();
        Assert.Equal([told], log);
        kitchen.Host.RunUntil(() => Tool.Target.Value == null, "the way back", 0.3);
        Assert.Equal(ShakerPlace.X, pinch.Transform.Position.X, 0.01f);
        // Whether the pinch is alive is checked one tick after the target is cleared.
        kitchen.Host.Tick();
        Assert.Equal(stays, pinch.IsAlive());
        Assert.Equal(
            stays ? LayerUtilities.FoodLayer : LayerUtilities.IgnorePhysicsLayer,
            pinch.Layer
        );
    }

    [Fact]
    public void Without_a_way_back_it_stays_where_it_was_dropped()
    {
        Tool.BackToOriginAfterReleaseTrue = false;
        kitchen.Press(ShakerPlace);
        kitchen.Move(PlatePlace, ticks: 10);
        var pinch = Tool.Target.Value!;
        kitchen.Release();
        // With no flight back the target is cleared in the release's own tick, and the piece is
        // left to fall.
        Assert.Null(Tool.Target.Value);
        Assert.Equal(LayerUtilities.FoodLayer, pinch.Layer);
        kitchen.Host.RunFor(1);
        Assert.Equal(PlatePlace.X, pinch.Transform.Position.X, 0.01f);
        // The plate's top is at 0.02 and half a pinch is 0.01, so it rests at 0.03.
        Assert.Equal(0.03f, pinch.Transform.Position.Y, 3e-3f);
    }

    /// <summary>
    /// 14 px within half a second is a tap; one pixel more, or 1.1 s, makes it an ordinary drag.
    /// </summary>
    [Theory]
    [InlineData(14, 0.5, true)]
    [InlineData(15, 0.5, false)]
    [InlineData(14, 1.1, false)]
    public void A_short_pull_is_a_tap_that_puts_it_into_the_middle(
        float pixels,
        double seconds,
        bool isTap
    )
    {
        // The plate goes to the middle of the view, far from the finger near the shaker. The
        // release can count there only if the tap itself puts the piece into the middle.
        kitchen.Scene.Find("Plate")!.Transform.Position = new(0, 0.01f, 0);
        var start = kitchen.OnScreen(ShakerPlace);
        kitchen.Press(ShakerPlace);
        // The first move uses up the drag threshold, so the pixels under test come on top of it.
        kitchen.World.Pointer.Move(0, start + new Vector2(Pointer.DragThreshold, 0));
        kitchen.Host.Tick();
        kitchen.World.Pointer.Move(0, start + new Vector2(Pointer.DragThreshold + pixels, 0));
        // The tick above has already taken 1/30 s, so the two together last `seconds`.
        kitchen.Host.RunFor(seconds - 1 / 30.0);
        kitchen.Release();
        Assert.StartsWith($"released {isTap}", Assert.Single(log));
    }

    [Fact]
    public void A_steep_pull_starts_nothing()
    {
        // 0.05 across and 0.3 down is 20 px against 120. A pull at 45 degrees, as in the counter
        // case above, does start a drag.
        kitchen.Drag(ShakerPlace, ShakerPlace + new Vector3(0.05f, 0, 0.3f));
        Assert.Empty(log);
    }

    [Fact]
    public void A_pause_ends_the_drag_and_nothing_counts()
    {
        kitchen.Press(ShakerPlace);
        kitchen.Move(PlatePlace, ticks: 10);
        kitchen.World.Pause(true);
        kitchen.World.Pause(false);
        // The finger is over the plate, yet Release is false: a drag ended by a pause doesn't
        // count, wherever it is.
        Assert.Equal("released False over Plate", log[0]);
        Assert.False(Tool.Dragging.Value);
        kitchen.Host.RunFor(1);
        Assert.Null(Tool.Target.Value);
    }

    [Fact]
    public void A_tool_switched_off_in_the_middle_drops_what_it_carries()
    {
        kitchen.Press(ShakerPlace);
        kitchen.Move(new(0, 0, 0.1f), ticks: 10);
        var pinch = Tool.Target.Value!;
        kitchen.Find<InteractableComponent>("Shaker").IsInteractable.Value = false;
        // Switching off takes effect at once, without a tick: the piece is given back to physics
        // where it is and doesn't fly home.
        Assert.Null(Tool.Target.Value);
        Assert.Equal(LayerUtilities.FoodLayer, pinch.Layer);
        Assert.False(pinch.Get<Body>()!.IsKinematic);
        kitchen.Release();
        kitchen.Drag(ShakerPlace, PlatePlace);
        // Covers two things: the target was gone before Dragging could report an end, and the
        // second drag, with the tool still off, started nothing.
        Assert.Empty(log);
    }

    [Fact]
    public void A_tool_switched_off_during_the_way_back_leaves_nothing_behind()
    {
        kitchen.Drag(ShakerPlace, new(0, 0, 0.1f));
        var pinch = Tool.Target.Value!;
        // One tick into the flight, so the tool is switched off while the pinch is still on its
        // way. The pinch must be destroyed even so.
        kitchen.Host.Tick();
        kitchen.Find<InteractableComponent>("Shaker").IsInteractable.Value = false;
        kitchen.Host.RunFor(0.3);
        Assert.False(pinch.IsAlive());
    }

    [Fact]
    public void After_a_feature_ended_the_drag_the_finger_moves_nothing_any_more()
    {
        kitchen.Press(ShakerPlace);
        kitchen.Move(new(0, 0, 0.1f), ticks: 10);
        var pinch = Tool.Target.Value!;
        // Ends the drag from outside while the finger is still down. The later move over the plate
        // must not turn Release to true.
        Tool.Dragging.Value = false;
        kitchen.Move(PlatePlace, ticks: 3);
        Assert.False(Tool.Release);
        kitchen.Host.RunFor(0.3);
        Assert.False(pinch.IsAlive());
    }

    [Fact]
    public void Grabbed_again_on_its_way_back_the_new_one_is_not_torn_away()
    {
        kitchen.Drag(ShakerPlace, new(0, 0, 0.1f));
        kitchen.Press(ShakerPlace);
        // Press and move take 11 ticks, about 0.37 s, longer than the 0.3 s in which a flight back
        // is over. The end of the first flight therefore falls into the second drag and must not
        // clear its target.
        kitchen.Move(new(0, 0, 0.1f), ticks: 10);
        Assert.NotNull(Tool.Target.Value);
        Assert.True(Tool.Dragging.Value);
    }

    [Fact]
    public void A_target_that_is_switched_on_after_it_was_set_is_carried_all_the_same()
    {
        kitchen.Press(ShakerPlace);
        kitchen.Move(new(-0.4f, 0, 0));
        var late = Pinch();
        late.SetActive(false);
        // The move has already started a drag and made a pinch; it is replaced by one that is
        // inactive when it is set.
        Tool.Target.Value!.Destroy();
        Tool.Target.Value = late;
        late.SetActive(true);

        // Layer and kinematic flag change when the object is switched on, with no tick in between.
        Assert.Equal(LayerUtilities.IgnorePhysicsLayer, late.Layer);
        Assert.True(late.Get<Body>()!.IsKinematic);
        kitchen.Move(PlatePlace, ticks: 10);
        kitchen.Release();
        kitchen.Host.RunFor(0.3);
        Assert.Equal(LayerUtilities.FoodLayer, late.Layer);
        Assert.False(late.Get<Body>()!.IsKinematic);
    }

    [Fact]
    public void A_target_set_at_the_press_goes_home_when_the_window_is_minimised()
    {
        Tool.DestroyTargetAfterReleaseFalse = false;
        // Here the target exists from the press on, before the finger has moved at all.
        Tool.OnPointerDown.Subscribe(_ => Tool.Target.Value = Pinch());
        kitchen.Press(ShakerPlace);
        var pinch = Tool.Target.Value!;

        kitchen.World.Pause(true);
        kitchen.World.Pause(false);

        // Nothing was hit yet, so the name after "over" is empty.
        Assert.Equal(["released False over "], log);
        kitchen.Host.RunUntil(() => Tool.Target.Value == null, "the way back", 0.3);
        // The pinch is kept because destroying after a failed release is turned off, so its final
        // place can be compared.
        Assert.Equal(0, Vector3.Distance(Tool.StartPosition, pinch.Transform.Position), 1e-3);
        Assert.Equal(LayerUtilities.FoodLayer, pinch.Layer);
    }

    [Fact]
    public void Pieces_let_go_over_an_anchor_fall_into_a_heap_there()
    {
        var place = Kitchen.Add("Anchor", new(0.2f, 0.02f, 0.3f), kitchen.Scene);
        place.Layer = LayerUtilities.InputAnchorLayer;
        place.Add(new BoxCollider { Size = new(0.2f), IsTrigger = true });
        place.Add(
            new InputAnchorComponent
            {
                InputAnchor = place.Transform,
                Radius = 0.05f,
                SpreadY = new(0.01f, 0.03f),
                InputAction = new(),
            }
        );
        // Without this layer in the mask a release over the anchor wouldn't count.
        Tool.releaseMask |= 1 << LayerUtilities.InputAnchorLayer;
        Tool.BackToOriginAfterReleaseTrue = false;
        kitchen.Press(ShakerPlace);
        kitchen.Move(new(0.2f, 0, 0.3f), ticks: 10);
        var group = Tool.Target.Value!;
        for (var i = 0; i < 3; i++)
            new SceneObject("Piece", group).Add(new FoodTypeComponent { Type = FoodType.Carrot });
        // The anchor's box reaches from x = 0.1 to 0.3, so the finger moves within it, leaves it
        // at 0 and comes back before letting go.
        kitchen.Move(new(0.21f, 0, 0.3f));
        kitchen.Move(new(0, 0, 0.3f));
        kitchen.Move(new(0.2f, 0, 0.3f));
        kitchen.Release();
        kitchen.Host.RunFor(0.3);
        foreach (var piece in group.Children)
        {
            var fromAnchor = piece.Transform.Position - place.Transform.Position;
            // The bounds are SpreadY and Radius of the anchor, widened by 0.0001 for rounding.
            Assert.InRange(fromAnchor.Y, 0.0099f, 0.0301f);
            Assert.InRange(new Vector2(fromAnchor.X, fromAnchor.Z).Length(), 0, 0.0501f);
        }
    }

    /// <summary>
    /// Makes a new object at each call, 0.2 above the shaker, so a test that drags twice gets two
    /// different pinches.
    /// </summary>
    private SceneObject Pinch() =>
        Kitchen.AddFood("Pinch", ShakerPlace + new Vector3(0, 0.2f, 0), kitchen.Scene, 0.02f);
}
