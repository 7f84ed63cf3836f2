using Saucepan.Engine.Ui;
using Tav.Base.Tweening;

namespace Tav.Base;

internal static class CardSizing
{
    /// <summary>Takes from the card the height that the text, which stretches with it, doesn't need.</summary>
    public static void ShrinkAround(this RectTransform card, Text text)
    {
        var room = text.Get<RectTransform>()!.Size;
        var spare = room.Y - MathF.Ceiling(text.Measure(room.X).Y + 1);
        card.SizeDelta -= new Vector2(0, MathF.Max(0, spare));
    }

    public static void PopOpen(this RectTransform card, float seconds)
    {
        card.Transform.LocalScale = new(0.7f, 0.7f, 1);
        card.Transform.TavScale(Vector3.One, seconds, TavTweenEaseType.BackOut, null);
    }
}
