using Saucepan.Engine.Objects;
using Saucepan.Engine.Ui;
using Saucepan.Game.Flow.Stages;
using Tav.Base;
using Tav.Starter2;

namespace Saucepan.Game.Flow.Navigation;

/// <summary>
/// Makes the back key press the button of the first panel that shows. Where there is no way out on the screen, it ends
/// the program.
/// </summary>
public sealed class BackButtonSystem : SystemBehaviour, ILateUpdated
{
    [Persistent]
    public StageToggle? ExitPanel { get; set; }

    [Persistent]
    public StageToggle? ExitToggle { get; set; }

    [Persistent]
    public StageToggle? ResetRecipePanel { get; set; }

    [Persistent]
    public StageToggle? ResetRecipeToggle { get; set; }

    [Persistent]
    public StageToggle? BackToOverviewPanel { get; set; }

    /// <summary>The fridge's way back to the overview.</summary>
    [Persistent]
    public StageToggle? OverviewPanel { get; set; }

    [Persistent]
    public StageToggle? BackToOverviewToggle { get; set; }

    [Persistent]
    public StageToggle? BackPanel { get; set; }

    [Persistent]
    public StageToggle? BackToggle { get; set; }

    [Persistent]
    public StageToggle? UndoPanel { get; set; }

    [Persistent]
    public StageToggle? UndoToggle { get; set; }

    /// <summary>A screen of the framework, or the opening film, lay over the game at the end of the last tick.</summary>
    public bool TavOnScreen { get; private set; } = true;

    public void OnLateUpdate() => TavOnScreen = TavBase.IsOnScreen || TavStarter.IsPresent;

    protected override void OnEnable() =>
        World.Keyboard.Back.Serve(ScreenLayer.Game, GoBack).AddTo(Disposer);

    private void GoBack()
    {
        if (!ExitPanel.IsAlive())
        {
            if (!TavOnScreen)
                World.RequestQuit();
            return;
        }
        (StageToggle? Panel, StageToggle? Button)[] ways =
        [
            (ExitPanel, ExitToggle),
            (ResetRecipePanel, ResetRecipeToggle),
            (BackToOverviewPanel, BackToOverviewToggle),
            (OverviewPanel, BackToOverviewToggle),
            (BackPanel, BackToggle),
            (UndoPanel, UndoToggle),
        ];
        foreach (var (panel, button) in ways)
        {
            if (!panel.IsAlive() || !panel.IsOn)
                continue;
            if (button.IsAlive())
                button.IsOn = true;
            return;
        }
    }
}
