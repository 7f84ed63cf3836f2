using Saucepan.Game.Flow.Navigation;
using Saucepan.Game.Interaction.Tools;
using Saucepan.Game.Presentation.Viewpoints;

namespace Saucepan.Game.Fluids.Pouring;

public static class PouringExtensions
{
    /// <summary>Nothing is carried on into the next stage.</summary>
    public static IDisposable EndWhenCameraRests(this DragComponent drag, IEventSystem events) =>
        events
            .OnEvent<StageNavigationEvent>()
            .Where(e => e.CameraState == CameraState.Idle && drag.Target.Value != null)
            .Subscribe(_ => drag.Dragging.Value = false);
}
