/*
 * Prepares each entity that has water and a mesh: it sets the starting volume and, if the
 * container has a mesh too, adds a level, waves and a spin. Levels are updated from OnUpdate,
 * while waves and spin run on timers of the water's own interval, through RepeatWhile. The level
 * and the waves share one WaterMesh and so write to the same vertices. Subscriptions and list
 * entries are tied to both the system's Disposer and the water.
 */
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Ticks;
using Saucepan.Game.Foundation.Values;

namespace Saucepan.Game.Fluids.Water;

/// <summary>Gives water a volume and a level surface, waves and a spin.</summary>
public sealed class WaterSystem : SystemBehaviour, IUpdated
{
    private const float LeastWaveHeight = 0.005f;
    private const float LeastRotateSpeed = 0.1f;

    private readonly List<WaterLevel> levels = [];
    private Group waters = null!;

    public void OnUpdate()
    {
        foreach (var level in levels)
            level.Update();
    }

    protected override void OnInitialize() =>
        waters = CreateGroup(typeof(WaterComponent), typeof(MeshRenderer));

    protected override void OnEnable() => ForEach(waters, SetUpWater);

    private void SetUpWater(IEntity entity)
    {
        var water = entity.Require<WaterComponent>();
        var mesh = new WaterMesh(entity.Require<MeshRenderer>().Mesh!);
        // DepthsOf divides by the same base area, so upright water stands at its rest height. With
        // width 0.25 and depth 0.1 the area is 1.571 and the volume 0.157, which gives a depth of
        // 0.1 again.
        water.Volume.Value = mesh.Depth * WaterVolume.BaseArea(mesh.Width);
        // Water without a container mesh keeps its volume but gets no level, waves or spin.
        if (water.Container.OrNull()?.Get<MeshRenderer>()?.SharedMesh is not { } container)
            return;

        var level = new WaterLevel(water, mesh, container);
        levels.Add(level);
        Disposable.Create(() => levels.Remove(level)).AddTo(Disposer, water);
        SetUpWaves(water, mesh);
        RepeatWhile(
            water,
            water.RotateSpeed.Select(static speed => MathF.Abs(speed) > LeastRotateSpeed),
            _ => Spin(water)
        );
    }

    private void SetUpWaves(WaterComponent water, WaterMesh mesh)
    {
        var wavePoints = new Vector2[water.WavePointNum];
        for (var i = 0; i < wavePoints.Length; i++)
        {
            // Spreads the centres evenly on a circle of half the radius: four of them lie at 0,
            // 90, 180 and 270 degrees.
            var (sin, cos) = MathF.SinCos(MathF.Tau * i / wavePoints.Length);
            wavePoints[i] = new Vector2(cos, sin) * mesh.Radius / 2;
        }
        var hasWaves = water.WaveHeight.Select(static height => height > LeastWaveHeight);
        RepeatWhile(water, hasWaves, seconds => mesh.Wave(water, wavePoints, seconds));
        // The last wave step leaves the vertices displaced, so the rest shape is put back when the
        // waves end.
        hasWaves
            .DistinctUntilChanged()
            .Where(static waves => !waves)
            .Subscribe(_ => mesh.Rest())
            .AddTo(Disposer, water);
    }

    private static void Spin(WaterComponent water)
    {
        // MaxRotateSpeed must not be negative, or Clamp throws because its limits are reversed.
        var speed = Math.Clamp(
            MathExtensions.SmoothStep(water.RotateSpeed.Value, 0, Clock.Delta * water.RotateDrag),
            -water.MaxRotateSpeed,
            water.MaxRotateSpeed
        );
        if (MathF.Abs(speed) > 0.01f)
            water.Transform.Rotate(new(0, speed, 0));
        // Feeds the condition in SetUpWater: once the speed has sunk to LeastRotateSpeed, this
        // write ends the timer that calls Spin.
        water.RotateSpeed.Value = speed;
    }

    /// <summary>At the water's interval, while it is active. The step is told the seconds of this run.</summary>
    private void RepeatWhile(WaterComponent water, Observable<bool> runs, Action<float> step) =>
        runs.DistinctUntilChanged()
            .Select(isOn => isOn ? Steps(water) : Observable.Empty<float>())
            .Switch()
            .Subscribe(step)
            .AddTo(Disposer, water);

    /// <summary>
    /// Counts intervals, not clock time. Inactive ticks are dropped before the sum, so a wave goes
    /// on where it stopped, but a new run starts from 0.
    /// </summary>
    private static Observable<float> Steps(WaterComponent water) =>
        Observable
            .Interval(TimeSpan.FromSeconds(water.CalculateInterval))
            .Where(_ => water.SceneObject.ActiveInHierarchy)
            .Scan(0f, (seconds, _) => seconds + water.CalculateInterval);
}
