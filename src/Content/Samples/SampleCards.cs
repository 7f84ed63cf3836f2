/*
 * Supplies the common frame of the card samples: a caller adds the status line and the grid to its
 * screen, then passes the grid to Card for each card and fills what it gets back.
 */
using Saucepan.Content.Ui;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Ui;
using Tav.Base;

namespace Saucepan.Content.Samples;

/// <summary>The screen of a sample that shows four cards of buttons above a line of status.</summary>
internal static class SampleCards
{
    public static Text AddStatus(SceneObject screen, string content)
    {
        var status = Controls.Write(
            screen,
            content,
            28,
            new(Anchors.Bottom, new(0, 14), new(760, 44))
        );
        status.SceneObject.Name = "Status";
        return status;
    }

    public static SceneObject AddGrid(SceneObject screen)
    {
        // The lowest 56 units stay free for the status line.
        var cards = Controls.Element(screen, "Cards", RectTransform.Filling(bottom: 56));
        cards.Add(
            new TavCustomGridLayoutGroup
            {
                Columns = 2,
                CellSize = new(398, 366),
                ChildAlignment = new(0.5f),
            }
        );
        return cards;
    }

    public static SceneObject Card(SceneObject cards, string heading)
    {
        // The plate gets an empty rectangle because the grid gives each card its cell of 398 by
        // 366.
        var card = Controls.Plate(cards, heading, new());
        Controls.Write(card, heading, 30, new(Anchors.Top, new(0, -26), new(320, 44)));
        return card;
    }
}
