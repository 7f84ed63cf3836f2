using Saucepan.Game.Fluids.Water;

namespace Saucepan.Game.Tests.Fluids;

public sealed class WaterVolumeTests
{
    // A width of 0.25 makes the base area π/2; at 45° the bottom is just covered by π/8, and half covered by π/32.
    [Theory]
    [InlineData(MathF.PI / 20, 0, .5f, .1f, .1f)]
    [InlineData(MathF.PI / 4, 45, .5f, .25f, .75f)]
    [InlineData(MathF.PI / 8, 45, .5f, 0, .5f)]
    [InlineData(MathF.PI / 32, 45, .25f, 0, .25f)]
    [InlineData(.01919f, 45, .125f, 0, .125f)]
    public void A_tilted_volume_stands_deeper_on_the_low_side_and_uncovers_the_high_one(
        float volume,
        float degrees,
        float length,
        float shallow,
        float deep
    )
    {
        var depths = WaterVolume.DepthsOf(volume, degrees, .25f);
        Assert.Equal(
            0,
            Vector3.Distance(
                new(length, shallow, deep),
                new(depths.CurL, depths.CurH1, depths.CurH2)
            ),
            .003f
        );
        Assert.Equal((shallow + deep) / 2, depths.At(length / 2), .003f);
    }
}
