/*
 * Brings the downloaded apps onto a panel's icons. HandleOnRefreshPanel hides a panel that shows,
 * fills the pool, gives the first icons their data and shows the panel again; the derived panels
 * supply the showing and hiding. Pictures are loaded only on showing, so refreshing a hidden panel
 * just stores the data. Initialize has to come before all this.
 */
using Saucepan.Engine.Objects;
using Tav.Base;

namespace Tav.CrossPromotion3;

/// <summary>What both panels share: a pool of icons that only grows, and handing the apps to them.</summary>
public abstract class CP3PanelBase : Behaviour
{
    private readonly List<CP3PanelIcon> pool = [];

    /// <summary>It lays out the icons, which become its children.</summary>
    [Persistent]
    public SceneObject IconContainer { get; set; } = null!;

    /// <summary>The last refresh brought at least one icon.</summary>
    public bool HasData { get; private set; }

    /// <summary>The resource name of its icons' template.</summary>
    public virtual string CP3IconType => nameof(CP3PanelIcon);

    protected List<CP3PanelIcon> ActivePanelIcons { get; private set; } = [];

    public void Initialize() => HandleOnInitialize();

    public abstract void RefreshPanel(Dictionary<CP3IconData, byte[]> icons);

    public abstract void TryAnimateInPanel(bool instantly);

    public abstract void TryAnimateOutPanel(bool instantly);

    public List<CP3PanelIcon> GetSpecificStateIcons(CP3PanelIconState state) =>
        ActivePanelIcons.FindAll(icon => icon.IconState == state);

    protected abstract void HandleOnInitialize();

    protected void HandleOnRefreshPanel(
        Dictionary<CP3IconData, byte[]> icons,
        bool isShowingOrWaitingToShow
    )
    {
        // This comes before the list is replaced: the standard panel unloads the icons in
        // ActivePanelIcons as it hides, and these must be the old ones.
        if (isShowingOrWaitingToShow)
            TryAnimateOutPanel(instantly: true);
        HasData = icons.Count > 0;
        if (!HasData)
            return;
        // The pool has to be filled first, as slicing it past its end throws. With 6 icons pooled
        // and 4 apps, icons 4 and 5 are unloaded and 0 to 3 become active.
        PrepareForTargetIconsAmount(icons.Count);
        PrepareActiveIcons(icons);
        if (isShowingOrWaitingToShow)
            TryAnimateInPanel(instantly: false);
    }

    /// <summary>Reports the showing, and gives the icons their pictures and badges.</summary>
    protected void LoadIconsForShowing()
    {
        CP3AnalyticsHelper.SendIconsShownEvent(ActivePanelIcons.Count);
        ActivePanelIcons.ForEach(static icon => icon.ReloadIconWithCurrentData());
    }

    protected void OnAnimateOutComplete()
    {
        SceneObject.SetActive(false);
        // The icons keep their bytes, from which LoadIconsForShowing makes the pictures again.
        ActivePanelIcons.ForEach(static icon => icon.Unload());
    }

    protected void ToggleIconsInput(bool enable) =>
        ActivePanelIcons.ForEach(icon => icon.ToggleInput(enable));

    private void PrepareForTargetIconsAmount(int count)
    {
        while (pool.Count < count)
        {
            var icon = PersistentObject.Dormant(CP3IconType).Get<CP3PanelIcon>()!;
            icon.SceneObject.SetParent(IconContainer, keepWorldPose: false);
            icon.Initialize();
            pool.Add(icon);
        }
        foreach (var spare in pool.Skip(count))
            spare.Unload();
    }

    private void PrepareActiveIcons(Dictionary<CP3IconData, byte[]> icons)
    {
        ActivePanelIcons = pool[..icons.Count];
        // The dictionary's own order decides each app's place, counted from 0, which the tap
        // events later report.
        foreach (var (index, (data, bytes)) in icons.Index())
            ActivePanelIcons[index].SetIconData(data, bytes, index);
    }
}
