using Saucepan.Engine.Objects;
using Saucepan.Engine.Particles;
using Saucepan.Game.Foundation;
using Saucepan.Game.Interaction.Absorbing;
using Saucepan.Game.Presentation.Animation;

namespace Saucepan.Game.Heat.Stove;

internal static class OilSmoke
{
    /// <summary>One puff for all that lands within half a second: in its middle, and larger for more pieces.</summary>
    public static IDisposable PuffWhereFoodLands(
        AbsorberComponent absorber,
        ParticleSystem smoke,
        Func<bool> isHot
    ) =>
        absorber
            .Items.ObserveAdd()
            .Where(_ => isHot())
            .Select(static added => added.Value)
            .Chunk(Observable.Interval(StaticVariables.TS_0_5))
            .Where(static landed => landed.Length > 0)
            .Subscribe(landed => Puff(smoke, landed));

    private static void Puff(ParticleSystem smoke, SceneObject[] landed)
    {
        var sum = Vector3.Zero;
        foreach (var item in landed)
            sum += item.Transform.Position;
        smoke.SceneObject.SetActive(true);
        smoke.Play();
        smoke.Transform.Position = sum / landed.Length;
        smoke.Transform.LocalScale = new(Math.Clamp(landed.Length, 1, 3));
    }
}
