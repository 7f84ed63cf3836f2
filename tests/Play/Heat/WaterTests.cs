/*
 * Heats, spins and tilts a pot of water in a simulated playthrough and checks what has become of
 * it. Both tests start from OpenStove, which brings a game to the stove with the boiling pot
 * chosen; they then set heat, speed or angle directly and let simulated seconds pass before they
 * read a result. Effects carry over from one step to the next, so the order of the steps matters.
 */
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Particles;
using Saucepan.Game.Fluids.Water;
using Saucepan.Game.Foundation.DeviceTiers;
using Saucepan.Game.Heat;
using Saucepan.Play.Recipes;

namespace Saucepan.Play.Heat;

public sealed class WaterTests
{
    [Theory]
    [InlineData(DevicePerformance.Low, 1)]
    [InlineData(DevicePerformance.High, 3)]
    public void Waves_and_bubbles_come_and_go_with_the_heat(DevicePerformance tier, int foams)
    {
        using var game = OpenStove(tier);
        var (mesh, boiling) = (
            game.Water().Get<MeshRenderer>()!.SharedMesh!,
            game.Find("BoilingPot").Get<HotFluidParticleComponent>()!
        );
        // ToArray copies the surface at rest, so the comparison after cooling isn't made with the
        // very vertices that moved.
        var (rest, bubbles) = (mesh.Vertices.ToArray(), boiling.LifeTimeSizeParticles[0]);
        var (coldSize, coldLife) = (bubbles.StartSize.Max, bubbles.StartLifetime.Max);
        // Drops the berries in a square around the middle: i = 0 lands at (-.04, -.04) and i = 3
        // at (.04, .04), as i / 2 drops the remainder.
        for (var i = 0; i < 4; i++)
            game.Make(
                "Foods/Strawberry",
                game.Water().Transform.Position
                    + new Vector3(i % 2 * .08f - .04f, .1f, i / 2 * .08f - .04f)
            );
        game.Child.Wait(1);
        Assert.Equal((0, 0), (bubbles.ParticleCount, Shown(boiling.BottomParticlePool)));
        game.Picture($"{tier}-1-cold");

        game.Stove().stoveHeat.Value = 3;
        // Foam begins at the bottom: .6 s is enough for it to show there, but too short for the
        // surface.
        game.Child.Wait(.6);
        Assert.Equal(
            (0, foams),
            (Shown(boiling.SurfaceParticlePool), Shown(boiling.BottomParticlePool))
        );
        game.Child.Wait(1.5);
        game.Picture($"{tier}-2-simmering");
        game.Child.Wait(10);
        game.Picture($"{tier}-3-boiling");
        Assert.Equal(foams, Shown(boiling.SurfaceParticlePool));
        Assert.Equal(
            (2 * coldSize, coldLife / 2),
            (bubbles.StartSize.Max, bubbles.StartLifetime.Max)
        );
        Assert.InRange(mesh.Bounds.Max.Y, .005f, .01f);
        // Still water has normals with Y = 1. A unit normal with Y between .5 and .9 leans by
        // about 26 to 60 degrees, so these are real waves.
        Assert.Contains(mesh.Normals, normal => normal.Y is > .5f and < .9f);

        game.Stove().stoveHeat.Value = 0;
        game.Child.Wait(7);
        Assert.Equal(rest, mesh.Vertices);
        Assert.Equal((0, 0), (bubbles.ParticleCount, Shown(boiling.SurfaceParticlePool)));

        static int Shown(FoodEffectPool pool) =>
            pool.Effects.Count(effect => effect.SceneObject.ActiveSelf);
    }

    [Fact]
    public void Water_spins_down_runs_off_only_over_the_rim_and_the_steamer_takes_its_place()
    {
        using var game = OpenStove(DevicePerformance.High);
        var water = game.Water();
        water.RotateSpeed.Value = 10;
        game.Child.Wait(1);
        Assert.InRange(water.RotateSpeed.Value, 3, 4);
        Assert.InRange(water.Transform.LocalEulerAngles.Y, 45, 62);
        water.RotateSpeed.Value = 0;

        var (full, pivot) = (water.Volume.Value, game.Find("Hinge/Pot").Transform);
        Assert.Equal(full, VolumeAt(60));
        // The pot stands upright again before the shape may change; otherwise it would still be
        // tilted by 60 degrees when spilling becomes possible.
        pivot.LocalEulerAngles = default;
        water.ShapeChangeAvailable = true;
        Assert.Equal(full, VolumeAt(5));
        var left = VolumeAt(30);
        Assert.InRange(left, .1f * full, .6f * full);
        Assert.False(water.IsFlowing.Value);
        Assert.Equal(left, VolumeAt(10));
        Assert.Equal(0, VolumeAt(89.5f));

        game.ChooseCookware(HeatType.Steam);
        Assert.False(water.SceneObject.ActiveSelf);
        var cloud = game.Find("SteamerCloud").Get<ParticleSystem>()!;
        // The spread runs the query once and in order, so the count without heat is taken before
        // the stove is turned up to 3.
        int[] puffs =
        [
            .. Enumerable
                .Range(0, 2)
                .Select(level =>
                {
                    game.Stove().stoveHeat.Value = 3 * level;
                    game.Child.Wait(1);
                    return cloud.ParticleCount;
                }),
        ];
        Assert.Equal(0, puffs[0]);
        Assert.InRange(puffs[1], 50, 100);

        // Not a mere reading: it tilts the pot and gives the water 3 s to run off, so each call
        // goes on with what the last one left.
        float VolumeAt(float degrees)
        {
            pivot.LocalEulerAngles = new(degrees, 0, 0);
            game.Child.Wait(3);
            return water.Volume.Value;
        }
    }

    private static Playthrough OpenStove(DevicePerformance tier)
    {
        var game = new Playthrough(new() { Device = TestDevices.Of(tier) });
        game.GoToStove();
        game.ChooseCookware(HeatType.Boil);
        return game;
    }
}
