using Saucepan.Engine.Diagnostics;

namespace Saucepan.Engine.Drawing;

/// <summary>Everything that shows at the moment, for the window to draw.</summary>
public sealed class Picture
{
    // A move of more than this in one tick is a jump: it isn't drawn as a streak.
    private const float Jump = 1;

    private readonly List<Renderer> renderers = [];
    private readonly List<Camera> cameras = [];
    private readonly List<Light> lights = [];

    /// <summary>0 to 2: what the looks may cost. At 0 nothing throws a shadow.</summary>
    public int Quality { get; set; } = 2;

    /// <summary>How often the window halves every texture to save memory.</summary>
    public int TextureLimit { get; set; }

    public GraphicsDevice Graphics { get; set; } = new();

    public IReadOnlyList<Renderer> Renderers => renderers;

    /// <summary>In the order in which they draw.</summary>
    public IReadOnlyList<Camera> Cameras => cameras;

    /// <summary>The newest light shines.</summary>
    public Light? Light => lights.Count > 0 ? lights[^1] : null;

    /// <summary>The screen's controls, from back to front. Whoever keeps them rewrites the list in each tick.</summary>
    public List<ScreenQuad> Quads { get; } = [];

    internal void Add(Renderer renderer) => renderers.Add(renderer);

    internal void Remove(Renderer renderer) => renderers.Remove(renderer);

    internal void Add(Camera camera) => cameras.Add(camera);

    internal void Remove(Camera camera) => cameras.Remove(camera);

    internal void Add(Light light) => lights.Add(light);

    internal void Remove(Light light) => lights.Remove(light);

    internal void Run()
    {
        SortCameras();
        // Visibility notices may remove renderers.
        for (var i = renderers.Count - 1; i >= 0; i--)
        {
            if (i >= renderers.Count)
                continue;
            var renderer = renderers[i];
            renderer.Settle(Jump);
            try
            {
                renderer.IsVisible.Value = IsSeen(renderer);
            }
            catch (Exception fault)
            {
                Log.Fault(renderer, fault);
            }
        }
    }

    private bool IsSeen(Renderer renderer)
    {
        var layer = renderer.SceneObject.Layer;
        var bounds = renderer.Bounds;
        foreach (var camera in cameras)
            if (camera.Sees(layer) && camera.Frustum.Touches(bounds))
                return true;
        return false;
    }

    // Few and nearly always sorted already; equal orders keep their place.
    private void SortCameras()
    {
        for (var i = 1; i < cameras.Count; i++)
        for (var j = i; j > 0 && cameras[j - 1].Order > cameras[j].Order; j--)
            (cameras[j - 1], cameras[j]) = (cameras[j], cameras[j - 1]);
        foreach (var camera in cameras)
            camera.Settle(Jump);
    }
}
