using Saucepan.Engine.Objects;
using Saucepan.Engine.Ui;
using Tav.Starter2;

namespace Saucepan.Content.Ui;

/// <summary>
/// Hides a canvas until the starter lets the game be seen. Lying below its cover is not enough, because the film is
/// drawn below every canvas.
/// </summary>
internal sealed class HiddenByStarter : Behaviour, ILateUpdated
{
    void ILateUpdated.OnLateUpdate() => Follow();

    protected override void OnEnable() => Follow();

    private void Follow() =>
        Get<CanvasGroup>()!.Alpha = TavStarter.Instance is { state: not TavStarterState.Releasing }
            ? 0
            : 1;
}
