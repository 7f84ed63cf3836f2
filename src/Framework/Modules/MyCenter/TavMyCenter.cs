using Saucepan.Engine.Ticks;
using Tav.Base;
using Tav.Base.EventAggregator;

namespace Tav.MyCenter;

/// <summary>The parents' center: a small button on the title screen, and the pages behind it.</summary>
public sealed class TavMyCenter() : ScreenlessModuleProxy("TavMyCenter")
{
    private static readonly PerWorld<TavMyCenter> instance = new(() => new());

    private bool isLoaded;

    public static TavMyCenter Instance => instance.Value;

    /// <summary>The game wants the button that opens the center to be seen.</summary>
    public bool IsButtonWanted { get; private set; }

    /// <summary>The game wants the news beside the button to be seen.</summary>
    public bool IsNewsWanted { get; private set; }

    public override void Initialize()
    {
        instance.Value = this;
        base.Initialize();
    }

    public override void Launch()
    {
        if (!isLoaded)
        {
            isLoaded = true;
            TavBaseEventAggregator.GetEvent<OnAllServicesCanEnable>().Publish();
        }
        base.Launch();
    }

    public void ShowMyCenter() => IsButtonWanted = IsNewsWanted = isLoaded;

    public void CloseMyCenter() { }

    public void UnloadMyCenter()
    {
        if (!isLoaded)
            return;
        isLoaded = IsButtonWanted = IsNewsWanted = false;
        TavBaseEventAggregator.GetEvent<OnAllServicesDisabled>().Publish();
    }

    public void AnimateInNewsPage(bool instantly) => IsNewsWanted = isLoaded;

    public void AnimateOutNewsPage(bool instantly) => IsNewsWanted = false;
}
