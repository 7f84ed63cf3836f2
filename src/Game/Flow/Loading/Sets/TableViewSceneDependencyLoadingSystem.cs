using Saucepan.Engine.Objects;
using Saucepan.Game.Flow.Streams;
using Saucepan.Game.Foundation.DeviceTiers;

namespace Saucepan.Game.Flow.Loading.Sets;

/// <summary>Has the table's surroundings there except while something is cooked.</summary>
public sealed class TableViewSceneDependencyLoadingSystem : SystemBehaviour
{
    [Inject]
    public StreamSystem StreamSystem { get; set; } = null!;

    [Inject]
    public QualitySettingsSystem QualitySettingsSystem { get; set; } = null!;

    [Persistent]
    public MultiSceneSetup TableViewSetup { get; set; } = new();

    /// <summary>Comes on top on weak machines.</summary>
    [Persistent]
    public MultiSceneSetup LowEndTableViewSetup { get; set; } = new();

    protected override void OnEnable()
    {
        base.OnEnable();
        Load(fadesLowEnd: false);
        StreamSystem
            .RecipeStartedAndFaded.Where(static recipe => recipe != null)
            .Subscribe(_ => Unload())
            .AddTo(Disposer);
        Observable
            .Merge(StreamSystem.RecipeCompletedAndFaded, StreamSystem.RecipeRestartedAndFaded)
            .Where(static recipe => recipe != null)
            .Subscribe(_ => Load(fadesLowEnd: true))
            .AddTo(Disposer);
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        if (!EcsApplication.IsQuitting)
            Unload();
    }

    private void Load(bool fadesLowEnd)
    {
        EventSystem.Load(TableViewSetup, shouldFade: false);
        if (QualitySettingsSystem.IsLowEnd())
            EventSystem.Load(LowEndTableViewSetup, fadesLowEnd);
    }

    private void Unload()
    {
        EventSystem.Unload(TableViewSetup, shouldFade: false);
        if (QualitySettingsSystem.IsLowEnd())
            EventSystem.Unload(LowEndTableViewSetup, shouldFade: false);
    }
}
