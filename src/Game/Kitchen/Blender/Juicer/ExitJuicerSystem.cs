using Saucepan.Game.Flow.Streams;
using Saucepan.Game.Kitchen.Blender.Processing;
using Saucepan.Game.Presentation.Viewpoints;

namespace Saucepan.Game.Kitchen.Blender.Juicer;

/// <summary>Going to the overview stops the juicer and clears it.</summary>
public sealed class ExitJuicerSystem : SystemBehaviour
{
    private Group juicers = null!;

    [Inject]
    public StreamSystem StreamSystem { get; set; } = null!;

    protected override void OnInitialize() =>
        juicers = CreateGroup(typeof(JuicerComponent), typeof(FoodProcessorComponent));

    protected override void OnEnable() =>
        StreamSystem
            .CameraTargetStream.DistinctUntilChanged()
            .Where(static target => target.Type == CameraTargetTag.Overview)
            .Subscribe(_ => ClearJuicers())
            .AddTo(Disposer);

    private void ClearJuicers()
    {
        foreach (var juicer in juicers.Entities)
        {
            juicer.Require<JuicerComponent>().Power.Value = 0;
            juicer.Require<FoodProcessorComponent>().ClearAmounts();
        }
    }
}
