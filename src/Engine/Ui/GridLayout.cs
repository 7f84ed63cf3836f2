using Saucepan.Engine.Objects;

namespace Saucepan.Engine.Ui;

/// <summary>Places its children in rows of equal cells, from the upper left corner.</summary>
public sealed class GridLayout : Component, ILateUpdated
{
    [Persistent]
    public Vector2 CellSize { get; set; } = new(100);

    [Persistent]
    public Vector2 Spacing { get; set; }

    /// <summary>Cells in a row. 0: all in one row.</summary>
    [Persistent]
    public int Columns { get; set; }

    protected override void OnEnable() => Arrange();

    void ILateUpdated.OnLateUpdate() => Arrange();

    public void Arrange()
    {
        var place = 0;
        for (var i = 0; i < SceneObject.Children.Count; i++)
        {
            var child = SceneObject.Children[i];
            if (!child.ActiveSelf || child.Get<RectTransform>() is not { } cell)
                continue;
            var column = Columns > 0 ? place % Columns : place;
            var row = Columns > 0 ? place / Columns : 0;
            cell.AnchorMin = cell.AnchorMax = new(0, 1);
            cell.SizeDelta = CellSize;
            var corner = new Vector2(column, -row) * (CellSize + Spacing);
            cell.AnchoredPosition = corner + new Vector2(cell.Pivot.X, cell.Pivot.Y - 1) * CellSize;
            place++;
        }
    }
}
