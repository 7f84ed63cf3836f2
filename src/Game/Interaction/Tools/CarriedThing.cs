using Saucepan.Engine.Diagnostics;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Particles;
using Saucepan.Engine.Physics;
using Saucepan.Game.Foundation.Layering;

namespace Saucepan.Game.Interaction.Tools;

/// <summary>What a tool carries. Nothing touches it meanwhile, and rays go through it to the surface below.</summary>
internal sealed class CarriedThing : IDisposable
{
    private readonly List<(SceneObject Thing, int Layer)> layers = [];
    private readonly List<Body> bodies = [];
    private readonly List<Renderer> renderers = [];
    private readonly SerialDisposable activation = new();
    private SceneObject? target;

    public void Take(SceneObject newTarget)
    {
        target = newTarget;
        LiftAll(newTarget);
        // Features may set the target first and switch it on afterwards; until then nothing is found in it.
        activation.Disposable = newTarget.ActiveInHierarchy
            ? null
            : newTarget.Activity().Activated.Take(1).Subscribe(_ => LiftAll(newTarget));
    }

    public void FreeBodies()
    {
        foreach (var body in bodies)
            if (body.IsAlive())
                body.IsKinematic = false;
    }

    public void FreeLayers(bool isBack)
    {
        foreach (var (thing, layer) in layers)
        {
            if (!thing.IsAlive())
                continue;
            thing.Layer = layer;
            if (isBack && Log.IsDevelopmentBuild)
                Log.Warning($"RESETTING LAYER FOR {thing.Name}");
        }
    }

    public void Forget()
    {
        activation.Disposable = null;
        layers.Clear();
        bodies.Clear();
    }

    public void Release()
    {
        FreeBodies();
        FreeLayers(isBack: false);
        Forget();
    }

    public void Dispose() => activation.Dispose();

    /// <summary>The point of the thing that shall lie under the finger.</summary>
    public Vector3 FindGrip(Camera camera, Vector2 offset)
    {
        var box = FindBox();
        if (offset == Vector2.Zero)
            return box.Center;
        var (lowest, highest) = (new Vector3(float.MaxValue), new Vector3(float.MinValue));
        for (var i = 0; i < 8; i++)
        {
            var side = new Vector3(i & 1, i >> 1 & 1, i >> 2) * 2 - Vector3.One;
            var corner = camera.WorldToScreen(box.Center + box.Extents * side);
            (lowest, highest) = (Vector3.Min(lowest, corner), Vector3.Max(highest, corner));
        }
        var center = camera.WorldToScreen(box.Center);
        var half = (highest - lowest) / 2;
        return camera.ScreenToWorld(
            new(center.X + offset.X * half.X, center.Y + offset.Y * half.Y, center.Z)
        );
    }

    public Bounds FindBox()
    {
        if (target!.Get<Renderer>() is { } own)
            return own.Bounds;
        var solid = renderers.FindAll(static renderer => renderer is not ParticleSystem);
        if (solid.Count == 0)
            return default;
        var middle = Vector3.Zero;
        foreach (var renderer in solid)
            middle += renderer.Bounds.Center / solid.Count;
        var box = new Bounds(middle, Vector3.Zero);
        foreach (var renderer in solid)
            box = box.Enclose(renderer.Bounds);
        return box;
    }

    private void LiftAll(SceneObject root)
    {
        root.GetAllInChildren(Emptied(bodies));
        foreach (var body in bodies)
            body.IsKinematic = true;
        root.GetAllInChildren(Emptied(renderers));
        foreach (var renderer in renderers)
            Lift(renderer.SceneObject);
        foreach (var collider in root.GetAllInChildren<Collider>())
            Lift(collider.SceneObject);
    }

    private void Lift(SceneObject thing)
    {
        foreach (var (known, _) in layers)
            if (known == thing)
                return;
        layers.Add((thing, thing.Layer));
        thing.Layer = LayerUtilities.IgnorePhysicsLayer;
    }

    private static List<T> Emptied<T>(List<T> list)
    {
        list.Clear();
        return list;
    }
}
