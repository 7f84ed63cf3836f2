/*
 * Builds a row of options from a template and keeps exactly one index as the current choice.
 * SetToggleData creates the options and selects the default; after that a tap or a call from the
 * game changes the choice through SetState. Listeners are attached to the options themselves, so
 * AddOnClickListener must follow SetToggleData.
 */
using Saucepan.Engine.Objects;
using Saucepan.Engine.Scenes;
using Saucepan.Engine.Ui;

namespace Tav.GameSettings.Core.UI;

/// <summary>A row of options, of which one is selected.</summary>
public sealed class TavGameSettingsMultiOptionButton : TavGameSettingsButton
{
    private readonly List<TavGameSettingsMultiOptionSetting> multiOptionToggleSettings = [];

    /// <summary>Inactive; every option is a copy of it.</summary>
    [Persistent]
    public TavGameSettingsMultiOptionSetting MultiOptionSettingTemplate { get; set; } = null!;

    /// <summary>The options share its width equally.</summary>
    [Persistent]
    public SceneObject SettingsContainer { get; set; } = null!;

    public int CurrentButtonIndex { get; private set; }

    /// <summary>
    /// Needs at least one option, because the index starts at 0 even when the list is empty.
    /// </summary>
    public string CurrentSetting =>
        multiOptionToggleSettings[CurrentButtonIndex].ButtonText.Content;

    /// <summary>
    /// Appends to the list, so it expects a fresh row.
    /// </summary>
    public void SetToggleData(string[] names, int defaultIndex)
    {
        // The cast turns a negative index into a huge one, so a single comparison covers both
        // ends: -1 becomes 4294967295. A bad default falls back to the first option.
        if ((uint)defaultIndex >= names.Length)
        {
            LogError("Default setting index is out of bounds!");
            defaultIndex = 0;
        }
        foreach (var (index, name) in names.Index())
            AddOption(name, index, names.Length);
        // Has to follow the loop, as SetState checks the index against the options created so far.
        SetState(defaultIndex);
    }

    /// <summary>For every option; it is selected by the time the action runs.</summary>
    public override void AddOnClickListener(Action action)
    {
        foreach (var option in multiOptionToggleSettings)
            option.Button.Clicked.Subscribe(_ => action());
    }

    public void SetState(int index)
    {
        // Unlike a bad default, a bad index here leaves the current choice as it was.
        if ((uint)index >= multiOptionToggleSettings.Count)
        {
            LogError("Current setting index is out of bounds!");
            return;
        }
        CurrentButtonIndex = index;
        foreach (var (place, option) in multiOptionToggleSettings.Index())
            TavGameSettingToggleButtonColorHelper.SetTextAndBackgroundColors(
                option.ButtonText,
                option.ButtonImage,
                place == index
            );
    }

    private static void LogError(string message) =>
        TavGameSettings.TavGameSettingsLogger.LogError(
            nameof(TavGameSettingsMultiOptionButton),
            message
        );

    private void AddOption(string name, int index, int count)
    {
        var copy = MultiOptionSettingTemplate.SceneObject.Copy();
        copy.Name = $"Option{index}";
        copy.SetParent(SettingsContainer, keepWorldPose: false);
        copy.SetActive(true);
        var rect = copy.Get<RectTransform>()!;
        // Option 1 of 3 spans from 1/3 to 2/3 of the width. The cast matters: in whole numbers 1 /
        // 3 would be 0.
        rect.AnchorMin = new((float)index / count, 0);
        rect.AnchorMax = new((index + 1f) / count, 1);
        var option = copy.Get<TavGameSettingsMultiOptionSetting>()!;
        option.ButtonText.Content = name;
        // Subscribed at creation, ahead of the listeners from AddOnClickListener, which read
        // CurrentButtonIndex and expect the new choice.
        option.Button.Clicked.Subscribe(_ => SetState(index));
        multiOptionToggleSettings.Add(option);
    }
}

/// <summary>One option of a <see cref="TavGameSettingsMultiOptionButton"/>.</summary>
public sealed class TavGameSettingsMultiOptionSetting : Behaviour
{
    [Persistent]
    public Button Button { get; set; } = null!;

    [Persistent]
    public Text ButtonText { get; set; } = null!;

    [Persistent]
    public Image ButtonImage { get; set; } = null!;
}
