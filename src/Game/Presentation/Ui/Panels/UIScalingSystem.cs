using Saucepan.Engine.Ui;
using Saucepan.Game.Foundation.DeviceTiers;

namespace Saucepan.Game.Presentation.Ui.Panels;

/// <summary>Canvases keep their width on narrow and unusual screens, and their height on all others.</summary>
public sealed class UIScalingSystem : SystemBehaviour
{
    private Group canvases = null!;

    protected override void OnInitialize() =>
        canvases = CreateGroup(typeof(CanvasScaler), typeof(Canvas));

    protected override void OnEnable()
    {
        ForEach(canvases, Scale);
        World
            .Screen.Size.Subscribe(_ =>
            {
                foreach (var entity in canvases.Entities)
                    Scale(entity);
            })
            .AddTo(Disposer);
    }

    private static void Scale(IEntity canvas) =>
        canvas.Require<CanvasScaler>().MatchWidthOrHeight = Devices.AspectRatio
            is AspectRatio.UNKNOWN
                or AspectRatio.FOUR_BY_THREE
            ? 0
            : 1;
}
