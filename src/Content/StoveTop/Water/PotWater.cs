/*
 * Assembles a pot's water on one child object of the pot's mesh, where the simulation, its
 * trigger, its drag and its look find one another by Get. Build takes the meshes from WaterModel
 * and the effects from WaterEffects, and needs a TemperatureComponent on the root beforehand. The
 * stream, splash and welling steam hang on the upright root, while the surface and its boiling
 * tilt with the pot. From then on WaterLook shows or hides these parts as the water's volume and
 * shape change.
 */
using Orrin.Scene;
using Saucepan.Content.Cooking;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Particles;
using Saucepan.Game.Fluids.Water;
using Saucepan.Game.Foundation.Layering;
using Saucepan.Game.Heat;
using Saucepan.Game.Interaction.Absorbing;

namespace Saucepan.Content.StoveTop.Water;

/// <summary>Fills the pot with water that waves, boils, carries food and can be poured out.</summary>
internal static class PotWater
{
    /// <summary>Of its surface, above the pot's foot.</summary>
    public const float Height = .122f;

    /// <summary>
    /// Reading both properties builds the lazy meshes here, so that the first Build doesn't have
    /// to.
    /// </summary>
    public static void Prepare() => _ = (WaterModel.Pool, WaterModel.Stream);

    /// <param name="root">Stays upright.</param>
    /// <param name="pot">Shows the pot's mesh, and tilts.</param>
    public static SceneObject Build(SceneObject root, SceneObject pot, AbsorberComponent absorber)
    {
        var temperature = root.Get<TemperatureComponent>()!;
        var surface = Cookware.Child(pot, "Water", Height);
        surface.Layer = LayerUtilities.IgnoreRaycast;
        surface.Add(WaterModel.MakeRenderer(WaterModel.Pool));
        // Must come before AddBoiling, which looks this component up on the surface.
        var water = surface.Add(
            new WaterComponent
            {
                Container = pot.Transform,
                // Waves in every other tick, and a stream that lasts as long as the tipping.
                CalculateInterval = 1 / 15f,
                WaveRadius = .062f,
                MaxWaveHeight = .0076f,
                MaxWaveSpeed = 3.4f,
            }
        );
        // Up to the rim, so that a piece that bobs doesn't leave it.
        surface.Add(Cylinders.Trigger(.113f, -WaterModel.Depth, .028f));
        // The filling is the drawn body's depth, .08, times the base area for its width, 2 * .1162
        // = .2324. A new Radius or Depth in WaterModel therefore changes mesh and volume together.
        surface.Add(
            new PotWaterComponent
            {
                Water = water,
                Temperature = temperature,
                WaterStartVolume = WaterModel.Depth * WaterVolume.BaseArea(2 * WaterModel.Radius),
            }
        );
        surface.Add(new WaterResistance { Absorber = absorber });
        // WaterLook stretches the stream along its own y, which points straight down only under an
        // upright parent. It also reads the root's place through the stream, to stop the flow
        // while the pot travels.
        surface.Add(
            new WaterLook
            {
                Temperature = temperature,
                Boiling = AddBoiling(root, surface, absorber),
                Stream = Cookware
                    .Child(root, "Stream")
                    .Add(WaterModel.MakeRenderer(WaterModel.Stream)),
                Splash = Cookware.Attach(WaterEffects.MakeSplash(), root).Get<ParticleSystem>()!,
                Steam = Cookware
                    .Attach(WaterEffects.MakeWellingSteam(), root)
                    .Get<ParticleSystem>()!,
            }
        );
        surface.Add<EntityBehaviour>();
        return surface;
    }

    private static SceneObject AddBoiling(
        SceneObject root,
        SceneObject surface,
        AbsorberComponent absorber
    )
    {
        var boiling = Cookware.Child(surface, "Boiling");
        // Heights count from the surface: foam .007 above it, steam .02 above it, rising bubbles
        // at -.08, on the floor. These two are kept in variables because they go into two lists.
        var foam = Add(WaterEffects.MakeSurfaceBubbles(), .007f);
        var steam = Add(WaterEffects.MakeSteam(), .02f);
        root.Add(
            new HotFluidParticleComponent
            {
                StaticParticles =
                [
                    Add(WaterEffects.MakeRisingBubbles(), -WaterModel.Depth),
                    foam,
                    steam,
                ],
                LifeTimeSizeParticles = [foam, steam],
                SurfaceParticleNum = 3,
                SurfaceParticleTemplate = WaterEffects.MakeFoamRoundFood(),
                BottomParticleNum = 3,
                BottomParticleTemplate = WaterEffects.MakeBubblesFromFood(),
                Temperature = root.Get<TemperatureComponent>(),
                Water = surface.Get<WaterComponent>(),
                Absorb = absorber,
            }
        );
        return boiling;

        ParticleSystem Add(SceneObject effect, float height) =>
            Cookware.Attach(effect, boiling, height).Get<ParticleSystem>()!;
    }
}
