using Saucepan.Engine.Objects;
using Saucepan.Engine.Ui;

namespace Saucepan.Content.Pages;

/// <summary>A mark at the edge that tells how far a page is scrolled, and that there is more.</summary>
internal sealed class ScrollThumb : Behaviour, ILateUpdated
{
    private const float Margin = 14;

    [Persistent]
    public ScrollView View { get; set; } = null!;

    void ILateUpdated.OnLateUpdate()
    {
        var (window, content) = (View.Get<RectTransform>()!.Size.Y, View.Content!.Size.Y);
        var rect = Get<RectTransform>()!;
        Get<Image>()!.Enabled = content > window + 1;
        var share = Math.Clamp(1 - View.VerticalNormalizedPosition, 0, 1);
        rect.AnchoredPosition = rect.AnchoredPosition with
        {
            Y = -Margin - share * (window - rect.Size.Y - 2 * Margin),
        };
    }
}
