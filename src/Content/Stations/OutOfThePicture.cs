using Orrin;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Ticks;
using Saucepan.Game.Flow.Navigation;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Presentation.Viewpoints;

namespace Saucepan.Content.Stations;

/// <summary>Shrinks a thing away during a recipe's stages at a view, where a wide window would show half of it at its edge.</summary>
internal sealed class OutOfThePicture(CameraTargetTag view) : Behaviour, IUpdated
{
    private const float Seconds = .25f;

    /// <summary>Not 0, which no collider can be scaled to.</summary>
    private const float Smallest = .001f;

    [Inject]
    public CameraEntities Cameras { get; set; } = null!;

    [Inject]
    public StageNavigationEntities Stages { get; set; } = null!;

    /// <summary>A view at which it hides in the open kitchen too.</summary>
    public CameraTargetTag? AlsoAt { get; init; }

    public void OnUpdate()
    {
        var hides =
            Cameras.Rig?.CameraTarget.Value?.Type is { } seen
            && (
                seen == AlsoAt
                || seen == view && Stages.CurrentStepStage.Value.Step is Step.Step1 or Step.Step3
            );
        var size = Transform.LocalScale.X;
        var next = Math.Clamp(size + (hides ? -Clock.Delta : Clock.Delta) / Seconds, Smallest, 1);
        if (next != size)
            Transform.LocalScale = new(next);
    }
}
