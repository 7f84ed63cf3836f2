using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Game.Flow.Navigation;
using Saucepan.Game.Presentation.Viewpoints;

namespace Saucepan.Game.Kitchen.Fridge.Shelves;

/// <summary>Its object is the plane at which the targets are cut off: what lies above it is hidden.</summary>
public sealed class InventoriesClipComponent : ComponentBehaviour
{
    public Transform?[] Targets { get; init; } = [];

    /// <summary>Metres below the plane at which they are cut off again.</summary>
    public float Bottom { get; init; } = 0.85f;

    /// <summary>They stay for so long after the fridge has closed, while its door is on its way.</summary>
    public float ClosingSeconds { get; init; }
}

/// <summary>
/// The ring of shelves is taller than the fridge. It shows only while the fridge is open, and is clipped while the
/// camera flies; at rest the picture ends before the fridge does.
/// </summary>
public sealed class InventoriesClipSystem : SystemBehaviour
{
    private Group containers = null!;
    private Group clips = null!;

    protected override void OnInitialize()
    {
        containers = CreateGroup(typeof(InventoriesContainerComponent));
        clips = CreateGroup(typeof(InventoriesClipComponent));
    }

    protected override void OnEnable() =>
        ForEach(clips, entity => SetUp(entity.Require<InventoriesClipComponent>()));

    private static void Clip(Renderer renderer, InventoriesClipComponent clip, CameraState state)
    {
        var values = renderer.Values;
        if (state == CameraState.Idle)
            values.Set(ShaderValue.Clip, 0);
        if (state != CameraState.Transitioning)
            return;
        values.Set(ShaderValue.Clip, 1);
        values.Set(ShaderValue.Bottom, clip.Bottom);
        values.Set(ShaderValue.Position, new Vector4(clip.Transform.Position, 1));
        values.Set(ShaderValue.Normal, new Vector4(clip.Transform.Up, 0));
    }

    private void SetUp(InventoriesClipComponent clip)
    {
        var renderers = new List<Renderer>();
        foreach (var target in clip.Targets)
            target.OrNull()?.SceneObject.GetAllInChildren(renderers, includeInactive: true);
        containers
            .Follow(static fridge => fridge.Require<InventoriesContainerComponent>().IsOpen)
            .DistinctUntilChanged()
            .Select(
                (isOpen, changes) =>
                    isOpen || changes == 0
                        ? Observable.Return(isOpen)
                        : Observable
                            .Timer(TimeSpan.FromSeconds(clip.ClosingSeconds))
                            .Select(static _ => false)
            )
            .Switch()
            .Subscribe(isOpen => renderers.ForEach(renderer => renderer.Enabled = isOpen))
            .AddTo(Disposer, clip);
        EventSystem
            .OnEvent<StageNavigationEvent>()
            .Pairwise()
            .Where(static move =>
                move.Previous.CameraTargetTag == CameraTargetTag.Fridge
                || move.Current.CameraTargetTag == CameraTargetTag.Fridge
            )
            .Subscribe(move =>
                renderers.ForEach(renderer => Clip(renderer, clip, move.Current.CameraState))
            )
            .AddTo(Disposer, clip);
    }
}
