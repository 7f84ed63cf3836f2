using Saucepan.Engine.Animation;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Pointing;
using Saucepan.Game.Dining.Eating;
using Saucepan.Game.Dining.Menu;
using Saucepan.Game.Flow.Ordering;
using Saucepan.Game.Flow.Saving;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Presentation.Animation;
using Saucepan.Game.Presentation.Enablers;
using Saucepan.Game.Presentation.Ui.Panels;

namespace Saucepan.Game.Dish.Decorations;

/// <summary>Offers the decorations while guests wait to order and the menu is closed, from the second meal on.</summary>
public sealed class ShowDecorationPanelSystem : SystemBehaviour
{
    public const string DecorationPanel = "DecorationPanel";
    public const string DecorationTray = "DecorationPanel/Tray";

    /// <summary>Seconds in which the tray closes before the panel goes.</summary>
    private const double HideSeconds = .5;
    private const double SecondsBeforeDemonstration = 2;
    private const double DemonstrationSeconds = 1.5;

    private StageToggle panel = null!;
    private StageToggle tray = null!;
    private bool isFirstPopupDecorationPanel;
    private IDisposable? hiding;

    [Inject]
    public StageToggleEntities StageToggleEntities { get; set; } = null!;

    [Inject]
    public GameDataSystem GameDataSystem { get; set; } = null!;

    /// <summary>The unseen surface over which a decoration is carried.</summary>
    [Persistent]
    public SceneObject? RayWall { get; set; }

    /// <summary>Switched on when the panel comes for the first time.</summary>
    [Persistent]
    public SceneObject? UISmokeParticle { get; set; }

    private Observable<EnablerPreferenceChangedEvent> OnFoodMenuOpen =>
        MenuIsTold(AnimatorCommands.Maximizing);

    private Observable<EnablerPreferenceChangedEvent> OnFoodMenuClose =>
        MenuIsTold(AnimatorCommands.Minimizing);

    protected override void OnEnable()
    {
        isFirstPopupDecorationPanel = GameDataSystem.IsFirstMeal.Value;
        UISmokeParticle?.SetActive(false);
        RayWall?.SetActive(false);
        Observable
            .Zip(
                StageToggleEntities.GetStageToggleAsync(DecorationPanel, firstOrDefault: true),
                StageToggleEntities.GetStageToggleAsync(DecorationTray, firstOrDefault: true)
            )
            .Subscribe(toggles => SetUp(toggles[0], toggles[1]))
            .AddTo(Disposer);
    }

    private Observable<EnablerPreferenceChangedEvent> MenuIsTold(AnimatorCommands command) =>
        EventSystem
            .OnEvent<EnablerPreferenceChangedEvent>()
            .Where(changed => changed.Tells(EnablableType.FoodMenu, command));

    private void SetUp(StageToggle panelToggle, StageToggle trayToggle)
    {
        (panel, tray) = (panelToggle, trayToggle);
        tray.isOn.Subscribe(_ => UpdateHint()).AddTo(Disposer, panel, tray);
        OnEvent<ReadyToOrderEvent>(_ => Show());
        OnFoodMenuClose.Subscribe(_ => Show()).AddTo(Disposer);
        OnEvent<RecipeOrderedEvent>(_ => Hide());
        OnFoodMenuOpen.Subscribe(_ => Hide()).AddTo(Disposer);
        EventSystem
            .OnEvent<FinishedEatingMealEvent>()
            .SelectMany(static meal => meal.IsBlocked.Where(static isBlocked => !isBlocked))
            .Take(1)
            .Subscribe(_ => GameDataSystem.IsFirstMeal.Value = false)
            .AddTo(Disposer);
    }

    private void UpdateHint() =>
        panel.Get<Animator>()!.SetBool(AnimatorParameters.IsHinting, !tray.IsOn);

    private void Show()
    {
        if (GameDataSystem.IsFirstMeal.Value || RayWall == null || UISmokeParticle == null)
            return;
        hiding?.Dispose();
        RayWall.SetActive(true);
        panel.IsOn = true;
        // The animator forgets its parameters while the panel is switched off.
        UpdateHint();
        if (!isFirstPopupDecorationPanel)
            return;

        isFirstPopupDecorationPanel = false;
        UISmokeParticle.SetActive(true);
        After(SecondsBeforeDemonstration, Demonstrate).AddTo(panel).AddTo(tray);
    }

    /// <summary>A tray that the child has opened, or has touched meanwhile, is the child's to close.</summary>
    private void Demonstrate()
    {
        if (tray.IsOn)
            return;
        tray.IsOn = true;
        var openSeconds = World.Clock.Seconds + tray.Get<UIMoveComponent>()!.Duration;
        var touches = Observable
            .EveryUpdate()
            .Prepend(Unit.Default)
            .Select(_ => World.Pointer.Fingers.FirstOrDefault(IsOnTray))
            .WhereNotNull()
            .Do(finger =>
            {
                // It was meant to open the tray, and would close it.
                if (World.Clock.Seconds < openSeconds)
                    finger.CancelClick();
            });
        Observable
            .Timer(TimeSpan.FromSeconds(DemonstrationSeconds))
            .TakeUntil(tray.isOn.Skip(1))
            .TakeUntil(touches)
            .Subscribe(_ => tray.IsOn = false)
            .AddTo(Disposer, panel, tray);
    }

    private bool IsOnTray(PointerEvent finger) =>
        finger.PressHit.Object?.LiesUnder(tray.SceneObject) == true;

    private void Hide()
    {
        if (RayWall == null || UISmokeParticle == null)
            return;
        tray.IsOn = false;
        RayWall.SetActive(false);
        UISmokeParticle.SetActive(false);
        hiding?.Dispose();
        hiding = After(HideSeconds, () => panel.IsOn = false).AddTo(panel);
    }
}
