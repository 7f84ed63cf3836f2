namespace Saucepan.Game.Flow.Loading;

/// <summary>
/// Lets go of what the last scenes left in memory while the loading cover is still there. It happens beside the game, so
/// that the cover doesn't stutter.
/// </summary>
public sealed class ResourceOptimizationSystem : SystemBehaviour
{
    private const int QuietFrames = 60;

    [Inject]
    public SceneLoadingSystem SceneLoadingSystem { get; set; } = null!;

    protected override void OnEnable() =>
        SceneLoadingSystem
            .FadingState.Where(static state => state == FadeState.FadingIn)
            .ThrottleFirstFrame(QuietFrames)
            .DelayFrame(1)
            .Subscribe(static _ =>
                GC.Collect(GC.MaxGeneration, GCCollectionMode.Optimized, blocking: false)
            )
            .AddTo(Disposer);
}
