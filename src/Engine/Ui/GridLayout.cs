using Saucepan.Engine.Objects;

namespace Saucepan.Engine.Ui;

/// <summary>Where a grid's first cell lies.</summary>
public enum GridCorner
{
    UpperLeft,
    UpperRight,
    LowerLeft,
    LowerRight,
}

/// <summary>One of the screen's two directions.</summary>
public enum Axis
{
    Horizontal,
    Vertical,
}

/// <summary>What decides how many cells a grid has in a line.</summary>
public enum GridConstraint
{
    /// <summary>As many as fit into its rectangle.</summary>
    Flexible,
    FixedColumnCount,
    FixedRowCount,
}

/// <summary>Room that stays free along the edges of a rectangle.</summary>
public readonly record struct Padding(float Left, float Bottom, float Right, float Top);

/// <summary>Places its active children in equal cells; unless told otherwise, in one row from the upper left corner.</summary>
public class GridLayout : Component, ILateUpdated
{
    private readonly List<RectTransform> cells = [];

    [Persistent]
    public Vector2 CellSize { get; set; } = new(100);

    [Persistent]
    public Vector2 Spacing { get; set; }

    [Persistent]
    public Padding Padding { get; set; }

    [Persistent]
    public GridCorner StartCorner { get; set; }

    /// <summary>Horizontal fills row after row, vertical column after column.</summary>
    [Persistent]
    public Axis StartAxis { get; set; }

    /// <summary>Where the cells stand in the rectangle: (0, 1) is its upper left corner.</summary>
    [Persistent]
    public Vector2 ChildAlignment { get; set; } = new(0, 1);

    [Persistent]
    public GridConstraint Constraint { get; set; } = GridConstraint.FixedRowCount;

    [Persistent]
    public int ConstraintCount { get; set; } = 1;

    /// <summary>Short for a fixed column count. 0: all in one row.</summary>
    public int Columns
    {
        get => Constraint == GridConstraint.FixedColumnCount ? ConstraintCount : 0;
        set =>
            (Constraint, ConstraintCount) =
                value > 0
                    ? (GridConstraint.FixedColumnCount, value)
                    : (GridConstraint.FixedRowCount, 1);
    }

    /// <summary>A last line that isn't full is aligned on its own instead of under the lines before it.</summary>
    protected virtual bool AlignsLastLine => false;

    protected override void OnEnable() => Arrange();

    void ILateUpdated.OnLateUpdate() => Arrange();

    public void Arrange()
    {
        FindCells();
        if (cells.Count == 0)
            return;
        var room =
            (Get<RectTransform>()?.Size ?? Vector2.Zero)
            - new Vector2(Padding.Left + Padding.Right, Padding.Top + Padding.Bottom);
        var (columns, rows) = CountCells(room);
        var byRows = StartAxis == Axis.Horizontal;
        var perLine = byRows ? columns : rows;
        var used = Oriented(
            Math.Min(perLine, cells.Count),
            Math.Min(byRows ? rows : columns, LinesOf(perLine))
        );
        var remainder = AlignsLastLine ? cells.Count % perLine : 0;
        var start = StartOf(used, room);
        var lastStart = StartOf(
            byRows ? used with { X = remainder } : used with { Y = remainder },
            room
        );
        for (var i = 0; i < cells.Count; i++)
        {
            var place = Oriented(i % perLine, i / perLine);
            if (StartCorner is GridCorner.UpperRight or GridCorner.LowerRight)
                place.X = used.X - 1 - place.X;
            if (StartCorner is GridCorner.LowerLeft or GridCorner.LowerRight)
                place.Y = used.Y - 1 - place.Y;
            Place(
                cells[i],
                (i < cells.Count - remainder ? start : lastStart) + place * (CellSize + Spacing)
            );
        }
    }

    private void FindCells()
    {
        cells.Clear();
        for (var i = 0; i < SceneObject.Children.Count; i++)
            if (
                SceneObject.Children[i] is { ActiveSelf: true } child
                && child.Get<RectTransform>() is { } cell
            )
                cells.Add(cell);
    }

    private (int Columns, int Rows) CountCells(Vector2 room)
    {
        var count = Math.Max(1, ConstraintCount);
        return Constraint switch
        {
            GridConstraint.FixedColumnCount => (count, LinesOf(count)),
            GridConstraint.FixedRowCount => (LinesOf(count), count),
            _ => (Fitting(room.X, CellSize.X, Spacing.X), Fitting(room.Y, CellSize.Y, Spacing.Y)),
        };
    }

    private static int Fitting(float room, float cell, float spacing) =>
        cell + spacing <= 0
            ? int.MaxValue
            : Math.Max(1, (int)MathF.Floor((room + spacing + 0.001f) / (cell + spacing)));

    private int LinesOf(int perLine) => (cells.Count - 1) / perLine + 1;

    private Vector2 Oriented(int along, int across) =>
        StartAxis == Axis.Horizontal ? new(along, across) : new(across, along);

    /// <summary>Where a block of that many columns and rows begins, measured right and down from the upper left corner.</summary>
    private Vector2 StartOf(Vector2 block, Vector2 room) =>
        new Vector2(Padding.Left, Padding.Top)
        + (room - (block * (CellSize + Spacing) - Spacing))
            * new Vector2(ChildAlignment.X, 1 - ChildAlignment.Y);

    private void Place(RectTransform cell, Vector2 corner)
    {
        cell.AnchorMin = cell.AnchorMax = new(0, 1);
        cell.SizeDelta = CellSize;
        cell.AnchoredPosition =
            new Vector2(corner.X, -corner.Y)
            + new Vector2(cell.Pivot.X, cell.Pivot.Y - 1) * CellSize;
    }
}
