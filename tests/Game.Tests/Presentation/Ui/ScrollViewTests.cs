/*
 * Exercises ScrollView and ScrollViewComponent as an endless list whose cells are reused. The
 * constructor nests list, content and cells, links the grid and the content to the two components,
 * and shows the whole only when it is complete. The tests then drag with one finger and judge by
 * where the cells lie on the screen and by the content's anchored position.
 */
using Saucepan.Engine.Objects;
using Saucepan.Engine.Ui;
using Saucepan.Game.Presentation.Ui.Scrolling;

namespace Saucepan.Game.Tests.Presentation.Ui;

public sealed class ScrollViewTests : IDisposable
{
    private readonly TestScreen screen = new();
    private readonly SceneObject[] cells = new SceneObject[5];
    private readonly ScrollView view;

    /// <summary>Five cells of 100, 10 apart, behind a window of 300.</summary>
    public ScrollViewTests()
    {
        var component = new ScrollViewComponent();
        view = new ScrollView();
        var list = screen.Element("List", default, new(100, 300), null, view, component);
        // The top left corner now sits at the middle of the screen, so the window spans x 640 to
        // 740 and y 100 to 400. The points touched and probed below follow from that.
        list.Get<RectTransform>()!.Pivot = new(0, 1);
        var content = screen.Element("Content", default, new(100, 540), list);
        var rect = content.Get<RectTransform>()!;
        (rect.AnchorMin, rect.AnchorMax, rect.Pivot) = (new(0, 1), new(0, 1), new(0, 1));
        component.GridLayoutGroup = content.Add(
            new GridLayout { Columns = 1, Spacing = new(0, 10) }
        );
        view.Content = rect;
        for (var i = 0; i < cells.Length; i++)
            cells[i] = screen.Element($"Cell{i}", default, new(100), content);
        screen.Show(list);
    }

    [Fact]
    public void Cells_that_leave_one_end_come_back_at_the_other()
    {
        var start = new Vector2(690, 250);
        screen.Press(start);
        var seen = new HashSet<int>();
        // One round of five cells with their spaces is 550 long, so 1200 takes the list round more
        // than twice.
        for (var pulled = 20; pulled <= 1200; pulled += 20)
        {
            screen.Move(start + new Vector2(0, pulled));
            // The window stays filled from top to bottom, but for the spaces between the cells.
            for (var y = 105; y < 385; y += 20)
                if (!cells.Any(cell => Covers(cell, new(690, y)) || Covers(cell, new(690, y + 11))))
                    Assert.Fail($"There is a gap at {y} after pulling {pulled}");
            // The probe near the top edge may hit a space, which gives -1 and is filtered out
            // below.
            seen.Add(Array.FindIndex(cells, cell => Covers(cell, new(690, 380))));
        }
        Assert.Equal([0, 1, 2, 3, 4], seen.Where(i => i >= 0).Order());
    }

    [Theory]
    [InlineData(10, 30, true)]
    [InlineData(20, 20, false)]
    public void A_steep_swipe_over_a_cell_scrolls_and_a_shallow_one_is_the_cells_own(
        float x,
        float y,
        bool scrolls
    )
    {
        var before = view.Content!.AnchoredPosition;
        // The finger starts on the top cell, which therefore competes with the list for the swipe.
        // Three up to one across scrolls; an even diagonal does not.
        screen.Press(new(690, 350));
        screen.Move(new Vector2(690, 350) + new Vector2(x, y));
        screen.Move(new Vector2(690, 350) + new Vector2(x, y) * 2);

        Assert.Equal(scrolls, view.Content.AnchoredPosition != before);
    }

    [Fact]
    public void A_list_that_has_run_down_is_tidied_without_a_visible_move()
    {
        screen.Press(new(690, 150));
        for (var i = 1; i <= 4; i++)
            screen.Move(new(690, 150 + i * 15));
        screen.Release(new(690, 210));
        Assert.True(view.Velocity.Y > 100);

        var top = 0f;
        // The list coasts until its content is put back to exactly zero. Keeping the cell's height
        // from before each tick lets the last assertion show that the reset did not shift what is
        // seen; 300 ticks bound the wait.
        for (var i = 0; i < 300 && view.Content!.AnchoredPosition != Vector2.Zero; i++)
        {
            top = cells[2].Transform.Position.Y;
            screen.Tick();
        }

        Assert.Equal(Vector2.Zero, view.Content!.AnchoredPosition);
        Assert.Equal(top, cells[2].Transform.Position.Y, 0.1f);
    }

    public void Dispose() => screen.Dispose();

    private static bool Covers(SceneObject cell, Vector2 point) =>
        cell.Get<RectTransform>()!.Contains(new(point, 0));
}
