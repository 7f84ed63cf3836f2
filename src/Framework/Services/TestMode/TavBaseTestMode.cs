using Saucepan.Engine.Objects;
using Saucepan.Engine.Ticks;

namespace Tav.Base;

/// <summary>The developers' mode for test devices. The configuration switches it on.</summary>
public sealed class TavBaseTestMode : Behaviour
{
    private const string Tag = "<color=yellow>TavBaseTestMode</color>";

    private static readonly PerWorld<TavBaseTestMode?> instance = new();

    public static TavBaseTestMode Instance =>
        instance.Value ??= PersistentObject.With<TavBaseTestMode>();

    /// <summary>Told at the end of the initialisation, and whenever the mode is switched.</summary>
    public event Action<bool>? OnTestModeToggled;

    /// <summary>The bar of the mode was closed.</summary>
    public event Action? OnTestModeHidden;

    public bool IsEnabled { get; private set; }

    public void Initialize()
    {
        TavLogger.Log(Tag, "Initializing!");
        Toggle(TavBase.Instance.RuntimeCoreData.baseInformationData.forceTestModeOn);
    }

    public void Toggle(bool enabled)
    {
        IsEnabled = enabled;
        OnTestModeToggled?.Invoke(enabled);
    }

    public void Hide() => OnTestModeHidden?.Invoke();
}
