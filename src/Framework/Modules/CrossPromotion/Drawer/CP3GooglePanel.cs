using Saucepan.Engine.Objects;
using Saucepan.Engine.Ui;

namespace Tav.CrossPromotion3;

/// <summary>The panel as a drawer: its handle peeps over the lower edge, and a tap pulls the icons up.</summary>
public sealed class CP3GooglePanel : CP3PanelBase
{
    public const string IconTemplate = "CP3GooglePanelIcon";

    private readonly CP3GooglePanelStateManager stateManager = new();
    private IDisposable? backKey;
    private bool isAskedToShow;
    private bool takesTaps;

    [Persistent]
    public CP3GoolePanelAnimatorController AnimatorController { get; set; } = null!;

    [Persistent]
    public Button OpenButton { get; set; } = null!;

    [Persistent]
    public List<Button> CloseButtons { get; set; } = [];

    public override string CP3IconType => IconTemplate;

    /// <summary>It rises with the new icons only if the game last asked it to show.</summary>
    public override void RefreshPanel(Dictionary<CP3IconData, byte[]> icons)
    {
        var wasAskedToShow = isAskedToShow;
        HandleOnRefreshPanel(icons, wasAskedToShow);
        // The game didn't ask for the closing that a refresh needs.
        isAskedToShow = wasAskedToShow;
        AnimatorController.SetAnimationComponent([.. ActivePanelIcons]);
    }

    public override void TryAnimateInPanel(bool instantly)
    {
        isAskedToShow = true;
        if (!HasData)
            return;
        LoadIconsForShowing();
        ActivePanelIcons.ForEach(static icon => icon.ShowIconInstantly());
        ToggleIconsInput(takesTaps = true);
        TryChangeState<CP3GooglePanelShowPanelState>(instantly);
    }

    public override void TryAnimateOutPanel(bool instantly)
    {
        isAskedToShow = false;
        TryChangeState<CP3GooglePanelClosePanelState>(instantly);
        ToggleIconsInput(takesTaps = false);
    }

    protected override void HandleOnInitialize()
    {
        OpenButton.Clicked.Subscribe(_ => OnClickOpenButton());
        foreach (var button in CloseButtons)
            button.Clicked.Subscribe(_ => OnClickCloseButton());
        TryChangeState<CP3GooglePanelIdleState>(instantly: true);
    }

    /// <returns>False if it is in that state already; its move goes on then.</returns>
    private bool TryChangeState<T>(bool instantly)
        where T : CP3GooglePanelStateBase, new()
    {
        if (stateManager.CurrentStateType == typeof(T))
            return false;
        stateManager.ChangeState(new T { Controller = AnimatorController, Instantly = instantly });
        // Escape shuts the open drawer; on the bare title it would end the game.
        backKey?.Dispose();
        backKey =
            typeof(T) == typeof(CP3GooglePanelShowIconsState)
                ? World.Keyboard.Back.Serve(ScreenLayer.CrossPromotion, OnClickCloseButton)
                : null;
        return true;
    }

    private void OnClickOpenButton()
    {
        if (!takesTaps || !TryChangeState<CP3GooglePanelShowIconsState>(instantly: false))
            return;
        ToggleIconsInput(true);
        CP3AnalyticsHelper.SendOpenPanelEvent();
    }

    private void OnClickCloseButton()
    {
        if (!takesTaps)
            return;
        ToggleIconsInput(false);
        TryChangeState<CP3GooglePanelCloseIconsState>(instantly: false);
    }
}
