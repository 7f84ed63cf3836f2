/*
 * Colours an option's text and background as a pair, depending on whether it is selected.
 * TavGameSettingsMultiOptionButton applies it to all its options on a change, so the previous
 * choice loses its highlight.
 */
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Ui;

namespace Tav.GameSettings.Core.UI;

/// <summary>The looks of a selected and an unselected option.</summary>
public static class TavGameSettingToggleButtonColorHelper
{
    public static readonly Color ToggledBackgroundColor = new(0.77f, 0.92f, 1, 1);
    public static readonly Color ToggledTextColor = new(0, 0.51f, 0.8f, 1);
    public static readonly Color UntoggledBackgroundColor = new(1, 1, 1, 1);
    public static readonly Color UntoggledTextColor = new(0, 0, 0, 0.25f);

    public static void SetTextAndBackgroundColors(Text text, Graphic background, bool selected)
    {
        text.Color = selected ? ToggledTextColor : UntoggledTextColor;
        background.Color = selected ? ToggledBackgroundColor : UntoggledBackgroundColor;
    }
}
