/*
 * Follows a side panel with UIMoveComponent between its closed place at 89 and its open place at
 * -236.25, a slide of one second. The constructor prepares a parent with its own toggle and the
 * panel below it, both still asleep, and collects the sound events. Each test adds what it needs,
 * calls Open to wake everything and then works the toggles or taps the panel.
 */
using Saucepan.Engine.Objects;
using Saucepan.Engine.Ui;
using Saucepan.Game.Dish.Decorations;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Foundation.Layering;
using Saucepan.Game.Inventory;
using Saucepan.Game.Kitchen.Fridge;
using Saucepan.Game.Presentation.Sound;
using Saucepan.Game.Presentation.Ui.Panels;

namespace Saucepan.Game.Tests.Presentation.Ui;

public sealed class SidePanelTests : IDisposable
{
    private readonly TestScreen screen = new();
    private readonly List<string> sounds = [];
    private readonly StageToggle parent = new() { IsOn = true };
    private readonly StageToggle toggle = new();
    private readonly UIMoveComponent slide = new() { DismissOnClick = true };
    private readonly SceneObject panel;

    public SidePanelTests()
    {
        // Subscribed before anything is shown, because the first closing sound already comes when
        // the panel wakes.
        screen.Events.OnEvent<AudioEvent>().Subscribe(sound => sounds.Add(sound.EventName));
        var edge = screen.Element("Edge", default, new(800), null, parent);
        panel = screen.Element("Panel", default, new(100), edge, toggle, slide);
    }

    private float Place => panel.Get<RectTransform>()!.AnchoredPosition.X;

    [Fact]
    public void A_panel_slides_between_its_ends_in_its_time()
    {
        Open();
        Assert.Equal(89, Place);

        toggle.IsOn = true;
        screen.RunFor(0.5);
        Assert.InRange(Place, -235, 88);
        screen.RunFor(0.5);
        Assert.Equal(-236.25f, Place);
        Assert.Equal(["toolBox/close", "toolBox/open"], sounds);
    }

    [Fact]
    public void Closed_while_it_opens_it_jumps_open_and_takes_its_full_time_back()
    {
        Open();
        toggle.IsOn = true;
        screen.RunFor(0.3);

        // At 0.3 s the panel is only part of the way out. Closing puts it at the open end first
        // and then runs the full second, so it is still short of 89 after 0.9 s.
        toggle.IsOn = false;
        Assert.Equal(-236.25f, Place);
        screen.RunFor(0.9);
        Assert.InRange(Place, 80, 88.9f);
        screen.RunFor(0.1);
        Assert.Equal(89, Place);
    }

    [Fact]
    public void Its_parent_shuts_it_at_once_and_a_tap_opens_and_shuts_it()
    {
        Open();
        screen.Tap(panel);
        screen.RunFor(1);
        Assert.Equal(-236.25f, Place);

        parent.IsOn = false;
        // One tick is far too short for a slide, so 89 here means that the panel jumped.
        screen.Tick();
        Assert.Equal((false, 89), (toggle.IsOn, Place));
    }

    [Fact]
    public void Picking_an_item_shuts_it_but_trying_on_a_decoration_does_not()
    {
        var shelf = screen.Element("Slot", default, new(50), panel, new InventoryItemComponent());
        shelf.Layer = LayerUtilities.WorldUILayer;
        // Of three toggles below one slot, the one ahead of the cloth must shut the panel, but
        // neither the cloth's own nor the one behind it may.
        var (item, decoration, after) = (new StageToggle(), new StageToggle(), new StageToggle());
        screen.Element("Item", default, new(10), shelf, item);
        screen.Element("Cloth", default, new(10), shelf, decoration, new DecorationItemComponent());
        screen.Element("After", default, new(10), shelf, after);
        screen.Element("Tray", default, new(10), panel, new InventoryComponent());
        Open();
        toggle.IsOn = true;

        decoration.IsOn = after.IsOn = true;
        screen.Tick(3);
        Assert.True(toggle.IsOn);
        item.IsOn = true;
        // The panel closes a tick after the pick, not within the setter.
        Assert.True(toggle.IsOn);
        screen.Tick();
        Assert.False(toggle.IsOn);
        // With inventory components below it the panel sounds as an inventory, where the bare
        // panel sounds as a toolBox.
        Assert.Equal(["inventory/close", "inventory/open", "inventory/close"], sounds);
    }

    public void Dispose() => screen.Dispose();

    /// <summary>
    /// Wakes the parent and all below it, so children have to be added before this call. The second
    /// that follows lets the first slide to the closed place finish.
    /// </summary>
    private void Open()
    {
        screen.Show(panel.Parent!);
        screen.RunFor(1);
    }
}
