/*
 * Checks where a grid puts its cells, above all that an unfinished last row or column is aligned
 * by itself and not with the full ones. The expected corners also set the number of cells. The
 * cells are made first, then the grid with its settings is added, and the positions are read back
 * as text.
 */
using Saucepan.Engine.Objects;
using Saucepan.Engine.Ui;
using Tav.Base;
using static Saucepan.Engine.Ui.Axis;
using static Saucepan.Engine.Ui.GridConstraint;
using static Saucepan.Engine.Ui.GridCorner;

namespace Saucepan.Framework.Tests.Core.Layout;

public sealed class GridTests
{
    /// <param name="corners">Of the cells, right and down from the grid's upper left corner.</param>
    [Theory]
    [InlineData(FixedColumnCount, 3, Horizontal, UpperLeft, "10,30 40,30 70,30 40,60")]
    [InlineData(FixedColumnCount, 3, Horizontal, UpperLeft, "25,45 55,45")]
    [InlineData(FixedColumnCount, 2, Horizontal, LowerRight, "55,60 25,60 55,30 25,30")]
    [InlineData(FixedRowCount, 2, Vertical, UpperLeft, "25,30 25,60 55,45")]
    [InlineData(Flexible, 0, Horizontal, UpperLeft, "10,30 40,30 70,30 25,60 55,60")]
    public void The_last_line_is_aligned_on_its_own(
        GridConstraint constraint,
        int count,
        Axis axis,
        GridCorner corner,
        string corners
    )
    {
        using var game = new FrameworkGame();
        var home = game.World.Scenes.Persistent.Add("Grid");
        home.Add<RectTransform>();
        var cells = Array.ConvertAll(
            corners.Split(' '),
            _ => new SceneObject("Cell", home).Add<RectTransform>()
        );
        home.Add(
            new TavCustomGridLayoutGroup
            {
                CellSize = new(20),
                Spacing = new(10),
                Padding = new(0, 0, 0, Top: 10),
                ChildAlignment = new(0.5f),
                Constraint = constraint,
                ConstraintCount = count,
                StartAxis = axis,
                StartCorner = corner,
            }
        );
        Assert.Equal(
            corners,
            string.Join(' ', cells.Select(cell => $"{cell.OffsetMin.X},{-cell.OffsetMax.Y}"))
        );
    }
}
