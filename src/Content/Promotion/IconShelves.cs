using Saucepan.Engine.Objects;
using Saucepan.Engine.Ui;

namespace Saucepan.Content.Promotion;

/// <summary>
/// Fits any number of icons into a cabinet: up to eight stand in pairs on its boards, and more get smaller and do
/// without boards.
/// </summary>
public sealed class IconShelves : Behaviour, ILateUpdated
{
    public const int MostRows = 4;
    public const float RowHeight = 108;

    private const int Pair = 2;

    private int arranged = -1;

    [Persistent]
    public List<SceneObject> Boards { get; set; } = [];

    /// <summary>It is made as high as the rows need. None where the height is fixed.</summary>
    [Persistent]
    public RectTransform? Cabinet { get; set; }

    /// <summary>What the cabinet needs above and below its rows.</summary>
    [Persistent]
    public float Rim { get; set; }

    void ILateUpdated.OnLateUpdate()
    {
        var count = 0;
        for (var i = 0; i < SceneObject.Children.Count; i++)
            if (SceneObject.Children[i].ActiveSelf)
                count++;
        if (count != arranged)
            Arrange(arranged = count);
    }

    private void Arrange(int count)
    {
        var columns = Math.Max(Pair, (int)Math.Ceiling(Math.Sqrt((double)count * Pair / MostRows)));
        var rows = (count + columns - 1) / columns;
        var scale = (float)Pair / columns;
        var grid = Get<GridLayout>()!;
        grid.Columns = columns;
        grid.Arrange();
        Transform.LocalScale = new(scale);
        foreach (var (row, board) in Boards.Index())
            board.SetActive(columns == Pair && row < rows);
        Cabinet?.SizeDelta = Cabinet.SizeDelta with { Y = Rim + rows * RowHeight * scale };
    }
}
