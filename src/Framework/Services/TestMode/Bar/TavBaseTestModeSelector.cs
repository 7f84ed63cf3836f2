using Saucepan.Engine.Objects;
using Saucepan.Engine.Ticks;

namespace Tav.Base;

/// <summary>One button of a selector's fan.</summary>
[Persistent]
public sealed class TavBaseTestModeOption<TChoice>
    where TChoice : struct, Enum
{
    [Persistent]
    public TChoice Choice { get; set; }

    [Persistent]
    public TavBaseTestModeButton Button { get; set; } = null!;

    /// <summary>Lies on the selector's own button, and shows while this is the choice.</summary>
    [Persistent]
    public SceneObject? CountryFlag { get; set; }
}

/// <summary>A button that shows a choice, and fans out all the others when it is tapped.</summary>
public abstract class TavBaseTestModeSelector<TChoice> : Behaviour
    where TChoice : struct, Enum
{
    private Routine? animation;
    private bool isFanShown;
    private TChoice selected;

    /// <summary>Another choice was tapped, and the fan has closed.</summary>
    public event Action<TChoice>? OnSelected;

    [Persistent]
    public TavBaseTestModeButton SelectorButton { get; set; } = null!;

    [Persistent]
    public List<TavBaseTestModeOption<TChoice>> Options { get; set; } = [];

    public void Initialize()
    {
        SelectorButton.OnClick += () => AnimateFan(!isFanShown, null);
        foreach (var option in Options)
            option.Button.OnClick += () => Choose(option.Choice);
    }

    /// <summary>A choice without an option isn't shown.</summary>
    public void ShowSelected(TChoice choice)
    {
        selected = choice;
        foreach (var option in Options)
        {
            var isChosen = option.Choice.Equals(choice);
            option.CountryFlag?.SetActive(isChosen);
            if (isChosen && option.Button.GetConfig() is var look)
                SelectorButton.ApplyConfig(look with { ButtonText = LabelFor(look.ButtonText) });
        }
    }

    protected abstract string LabelFor(string optionLabel);

    /// <summary>Switching off stops the motions, which would leave the fan half open.</summary>
    protected override void OnDisable()
    {
        isFanShown = false;
        Options.ForEach(option => option.Button.ToggleButtonInstantly(false));
    }

    private void Choose(TChoice choice)
    {
        if (!isFanShown)
            return;
        AnimateFan(false, choice.Equals(selected) ? null : () => OnSelected?.Invoke(choice));
        ShowSelected(choice);
    }

    private void AnimateFan(bool show, Action? onComplete)
    {
        isFanShown = show;
        animation?.Stop();
        animation = StartRoutine(
            TavBaseTestModeAnimator.StartButtonAnimation(
                Options.ConvertAll(option => option.Button),
                show,
                onComplete
            )
        );
    }
}

public sealed class TavBaseTestModeTierSelector : TavBaseTestModeSelector<TavBaseTestModeTierType>
{
    protected override string LabelFor(string optionLabel) => "Tier:\n" + optionLabel;
}

public sealed class TavBaseTestModeForcedRegionSelector
    : TavBaseTestModeSelector<TavBaseTestModeForcedRegion>
{
    protected override string LabelFor(string optionLabel) => "Forced\nRegion";
}
