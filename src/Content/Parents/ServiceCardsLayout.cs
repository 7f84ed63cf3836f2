using Saucepan.Engine.Objects;
using Saucepan.Engine.Ui;

namespace Saucepan.Content.Parents;

/// <summary>
/// Puts the center's lists side by side and makes their cards as large as the window allows. Of too many cards the last
/// one in sight is cut in half, which shows that the row scrolls. A tall window has two rows if all fit.
/// </summary>
public sealed class ServiceCardsLayout : Behaviour, ILateUpdated
{
    private const float Margin = 14;
    private const float Narrowest = 204;
    private const float Widest = 340;

    // A card's height: room for the caption, and a picture as high as it is wide.
    private const float CaptionHeight = 110;

    protected override void OnEnable() => Arrange();

    void ILateUpdated.OnLateUpdate() => Arrange();

    private void Arrange()
    {
        var lists = SceneObject.Children;
        var room = SceneObject.Parent!.Get<RectTransform>()!.Size;
        var usable = room.X - 2 * Margin;
        var fitting = MathF.Max(1, MathF.Floor(usable / Narrowest));
        var rows = room.Y > room.X && CountColumns(1) > 2 && CountColumns(2) <= fitting ? 2 : 1;
        var columns = CountColumns(rows);
        var width = MathF.Min(
            Widest,
            usable / (columns <= fitting ? Math.Max(1, columns) : fitting - 0.5f)
        );
        var card = new Vector2(
            MathF.Floor(width),
            MathF.Floor(MathF.Min(width + CaptionHeight, room.Y / rows - 40))
        );

        var total = MathF.Max(room.X, columns * card.X + 2 * Margin);
        Get<RectTransform>()!.SizeDelta = new(total, rows * card.Y);
        var left = (total - columns * card.X) / 2;
        for (var i = 0; i < lists.Count; i++)
        {
            var (list, grid) = (lists[i].Get<RectTransform>()!, lists[i].Get<GridLayout>()!);
            var own = ColumnsOf(lists[i], rows);
            list.AnchoredPosition = new(left, 0);
            list.SizeDelta = new Vector2(own, rows) * card;
            (grid.CellSize, grid.Columns) = (card, own);
            grid.Arrange();
            left += list.SizeDelta.X;
        }
    }

    private int CountColumns(int rows) =>
        ColumnsOf(SceneObject.Children[0], rows) + ColumnsOf(SceneObject.Children[1], rows);

    private static int ColumnsOf(SceneObject list, int rows) =>
        (CountCards(list) + rows - 1) / rows;

    private static int CountCards(SceneObject list)
    {
        var count = 0;
        for (var i = 0; i < list.Children.Count; i++)
            if (list.Children[i].ActiveSelf)
                count++;
        return count;
    }
}
