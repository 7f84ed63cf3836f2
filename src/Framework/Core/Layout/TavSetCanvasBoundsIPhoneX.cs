using Saucepan.Engine.Diagnostics;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Ui;

namespace Tav.Base;

/// <summary>Came before <see cref="TavSafeAreaScaler"/>. Screens that still have it load, but their panels aren't moved.</summary>
public sealed class TavSetCanvasBoundsIPhoneX : Behaviour
{
    [Persistent]
    public List<RectTransform?> panelList { get; set; } = [];

    protected override void OnStartUp() =>
        Log.Error($"This class is obsolote. Please, use {nameof(TavSafeAreaScaler)} instead.");
}
