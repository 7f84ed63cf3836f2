using System.Collections;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Pointing;
using Saucepan.Engine.Ticks;
using Saucepan.Engine.Ui;

namespace Tav.Base;

/// <summary>The tester's control bar. It only reports what was chosen; <see cref="TavBaseTestMode"/> acts on it.</summary>
public sealed class TavBaseTestModeControls : Behaviour, TavConsole.ITavConsoleListener
{
    private const float InSeconds = 0.6f;
    private const float OutSeconds = 0.3f;
    private const float RedBarAboveBottom = 30;

    private List<TavBaseTestModeButton> allButtons = [];
    private Routine? animation;

    public event Action? OnClickTestModeToggle;

    public event Action? OnClickTestModeCloseButton;

    public event Action<TavBaseTestModeTierType>? OnTierSelected;

    public event Action<TavBaseTestModeForcedRegion>? OnForcedRegionSelected;

    [Persistent]
    public TavBaseTestModeButtonSettings ModeToggleSettings { get; set; } = null!;

    [Persistent]
    public TavBaseTestModeButton ModeToggle { get; set; } = null!;

    [Persistent]
    public TavBaseTestModeButton CloseButton { get; set; } = null!;

    [Persistent]
    public TavBaseTestModeTierSelector TierSelector { get; set; } = null!;

    [Persistent]
    public TavBaseTestModeForcedRegionSelector ForcedRegionSelector { get; set; } = null!;

    [Persistent]
    public TavBaseTestModeStrip Strip { get; set; } = null!;

    /// <summary>Says that the configuration forces test mode on. Its pivot is on its upper edge.</summary>
    [Persistent]
    public RectTransform RedBarTransform { get; set; } = null!;

    /// <summary>The bar ends inactive.</summary>
    public void Initialize()
    {
        ModeToggle.OnClick += () => OnClickTestModeToggle?.Invoke();
        CloseButton.OnClick += () => OnClickTestModeCloseButton?.Invoke();
        TierSelector.OnSelected += tier => OnTierSelected?.Invoke(tier);
        TierSelector.Initialize();
        ForcedRegionSelector.OnSelected += region => OnForcedRegionSelected?.Invoke(region);
        ForcedRegionSelector.Initialize();
        allButtons = SceneObject.GetAllInChildren<TavBaseTestModeButton>(includeInactive: true);
        foreach (var button in allButtons)
        {
            button.OnButtonBeginDrag += HandleOnBeginDrag;
            button.OnButtonDrag += Strip.Follow;
            button.OnButtonEndDrag += HandleOnEndDrag;
        }
        DisableControls(immediately: true);
        TavConsole.RegisterListener(this);
    }

    public void EnableControls(bool forcedModeOn)
    {
        SceneObject.SetActive(true);
        RedBarTransform.SceneObject.SetActive(forcedModeOn);
        Animate(animateIn: true);
    }

    public void DisableControls(bool immediately)
    {
        if (!immediately)
        {
            Animate(animateIn: false);
            return;
        }
        allButtons.ForEach(button => button.ToggleButtonInstantly(false));
        SceneObject.SetActive(false);
    }

    public void DisplayTestMode(TavBaseTestModeData record)
    {
        ModeToggle.ApplyConfig(
            record.IsTestModeEnabled
                ? ModeToggleSettings.EnabledButtonConfig
                : ModeToggleSettings.DisabledButtonConfig
        );
        TierSelector.ShowSelected(record.TestModeTierType);
        ForcedRegionSelector.ShowSelected(record.TestModeForcedRegion);
    }

    public void HandleOnConsoleToggled(bool isVisible)
    {
        Strip.HandleOnConsoleToggled(isVisible);
        RedBarTransform.Get<TopBar>()!.Enabled = !isVisible;
        var edge = isVisible ? 0 : 1;
        (RedBarTransform.AnchorMin, RedBarTransform.AnchorMax) = (new(0, edge), new(1, edge));
        RedBarTransform.AnchoredPosition = new(0, isVisible ? RedBarAboveBottom : 0);
    }

    private void Animate(bool animateIn)
    {
        animation?.Stop();
        animation = StartRoutine(AnimateButtons(animateIn));
    }

    /// <summary>They pop in one after another, and shrink all together.</summary>
    private IEnumerator AnimateButtons(bool animateIn)
    {
        var duration = animateIn ? InSeconds : OutSeconds;
        TavBaseTestModeButton[] row =
        [
            ModeToggle,
            TierSelector.SelectorButton,
            ForcedRegionSelector.SelectorButton,
            CloseButton,
        ];
        foreach (var button in row)
        {
            button.AnimateButton(animateIn, duration);
            if (animateIn)
                yield return Wait.ForSeconds(duration / 2);
        }
        if (animateIn)
            yield break;
        yield return Wait.ForSeconds(duration);
        DisableControls(immediately: true);
    }

    private void HandleOnBeginDrag(PointerEvent pointer)
    {
        allButtons.ForEach(button => button.ToggleAlpha(isTransparent: true));
        Strip.Grab(pointer);
    }

    private void HandleOnEndDrag(PointerEvent pointer)
    {
        allButtons.ForEach(button => button.ToggleAlpha(isTransparent: false));
        Strip.SnapToEdge();
    }
}
