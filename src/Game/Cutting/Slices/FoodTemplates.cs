using Saucepan.Engine.Ticks;
using Saucepan.Game.Cutting.Pieces;
using Saucepan.Game.Foundation.DeviceTiers;

namespace Saucepan.Game.Cutting.Slices;

/// <summary>
/// Writes into the templates of one game how many slices and shreds its device makes. A template is made when it is first
/// asked for, and gets its numbers then; food that exists already keeps its own.
/// </summary>
public sealed class FoodTemplates
{
    private static readonly PerWorld<FoodTemplates> OfWorld = new(static () => new());

    private static readonly Dictionary<DevicePerformance, float> SliceFactors = new()
    {
        [DevicePerformance.Unknown] = 2,
        [DevicePerformance.Low] = 2,
        [DevicePerformance.Medium] = 2,
        [DevicePerformance.High] = 1,
        [DevicePerformance.Highest] = 1,
    };

    private static readonly Dictionary<DevicePerformance, int> ShredNumbers = new()
    {
        [DevicePerformance.Unknown] = 2,
        [DevicePerformance.Low] = 2,
        [DevicePerformance.Medium] = 2,
        [DevicePerformance.High] = 3,
        [DevicePerformance.Highest] = 3,
    };

    private readonly List<FixedSliceableComponent> templates = [];
    private DevicePerformance tier;

    public static FoodTemplates Current => OfWorld.Value;

    public void Add(FixedSliceableComponent template)
    {
        templates.Add(template);
        Write(template);
    }

    internal void SetTier(DevicePerformance performance)
    {
        tier = performance;
        templates.ForEach(Write);
    }

    private void Write(FixedSliceableComponent template)
    {
        template.ShredNum = ShredNumbers[tier];
        template.TotalCut = (int)MathF.Ceiling(template.DefaultCuts / SliceFactors[tier]);
        template.RemainingCut = template.TotalCut;
        template.Thickness = template.DefaultThickness * template.DefaultCuts / template.TotalCut;
    }
}
