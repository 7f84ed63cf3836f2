/*
 * Keeps a two-state setting and paints its two halves as opposites. A tap and a direct call take
 * the same path: both go through SetToggledState, which stores the state and recolours the halves.
 */
using Saucepan.Engine.Objects;
using Saucepan.Engine.Ui;

namespace Tav.GameSettings.Core.UI;

/// <summary>A row with an "on" half and an "off" half. A tap anywhere flips it.</summary>
public sealed class TavGameSettingsToggleButton : TavGameSettingsButton
{
    [Persistent]
    public Image OnBg { get; set; } = null!;

    [Persistent]
    public Text OnText { get; set; } = null!;

    [Persistent]
    public Image OffBg { get; set; } = null!;

    [Persistent]
    public Text OffText { get; set; } = null!;

    public bool IsToggledOn { get; private set; } = true;

    public override void Initialize()
    {
        base.Initialize();
        AddOnClickListener(() => SetToggledState(!IsToggledOn));
    }

    /// <summary>
    /// Initialize does not call this itself, so the owner has to pass in the starting value. With
    /// false, the "on" half is painted with false and the "off" half with true.
    /// </summary>
    public void SetToggledState(bool state)
    {
        IsToggledOn = state;
        TavGameSettingToggleButtonColorHelper.SetTextAndBackgroundColors(OnText, OnBg, state);
        TavGameSettingToggleButtonColorHelper.SetTextAndBackgroundColors(OffText, OffBg, !state);
    }
}
