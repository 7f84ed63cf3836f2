using Raylib_cs;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Ticks;
using Camera = Saucepan.Engine.Drawing.Camera;

namespace Saucepan.Desktop.Drawing;

/// <summary>Draws what one camera sees: shadows first, then solid things, then what one can see through.</summary>
internal sealed class CameraPainter(MeshStore meshes, TextureStore textures, QuadPainter quads)
    : IDisposable
{
    // Things smaller than this on the picture, in pixels, are drawn with their coarse mesh.
    private const float CoarseBelow = 170;

    private readonly SurfacePainter surfaces = new(textures);
    private readonly ShadowMap shadowMap = new();
    private readonly Dictionary<Camera, float> reaches = [];
    private readonly List<Renderer> seen = [];
    private readonly List<(float Key, Renderer Renderer)> solid = [];
    private readonly List<(float Key, Renderer Renderer)> clear = [];
    private readonly FaceQuads faces = new();
    private readonly Carrying carrying = new();

    public int DrawCalls { get; private set; }

    public int Triangles { get; private set; }

    public void ResetFigures() => (DrawCalls, Triangles) = (0, 0);

    /// <param name="area">The part of the framebuffer that the camera fills, in pixels.</param>
    public void Draw(World world, Camera camera, float blend, uint framebuffer, Area area)
    {
        var sight = new CameraSight(camera, blend);
        carrying.Follow(world, camera);
        Gather(world.Picture, camera, sight, area.Height);
        var light = world.Picture.Light;
        var sunWay = light == null ? Vector3.UnitY : -light.Transform.Forward;
        var hasShadows = light is { ThrowsShadows: true } && solid.Count > 0;
        if (hasShadows)
            DrawShadows(world.Picture, camera, sight, sunWay, blend);

        if (framebuffer == 0)
            Rlgl.DisableFramebuffer();
        else
            Rlgl.EnableFramebuffer(framebuffer);
        Rlgl.Viewport((int)area.X, (int)area.Y, (int)area.Width, (int)area.Height);
        Clear(camera, area);
        surfaces.Begin(
            new(
                sight.ToPicture,
                sight.Position,
                sunWay,
                light?.Sun ?? Vector3.One,
                light?.Sky ?? new(0.5f),
                light?.Ground ?? new(0.5f),
                hasShadows ? shadowMap : null,
                (float)(world.Clock.Seconds % 1000) + blend * Clock.Delta
            )
        );
        Rlgl.EnableDepthTest();
        Rlgl.EnableBackfaceCulling();
        Rlgl.DisableColorBlend();
        foreach (var (_, renderer) in solid)
            Draw(renderer, blend, sight, area.Height);
        Rlgl.EnableColorBlend();
        Rlgl.SetBlendMode(BlendMode.AlphaPremultiply);
        foreach (var (_, renderer) in clear)
            DrawClear(renderer, blend, sight, area.Height);
        Rlgl.DisableVertexArray();
        Rlgl.DisableDepthTest();
    }

    public void Dispose()
    {
        surfaces.Dispose();
        shadowMap.Dispose();
    }

    private static void Clear(Camera camera, Area area)
    {
        Rlgl.EnableScissorTest();
        Rlgl.Scissor((int)area.X, (int)area.Y, (int)area.Width, (int)area.Height);
        Rlgl.EnableDepthMask();
        var ground = camera.Background;
        OpenGl.SetClearColor(ground.R, ground.G, ground.B, ground.A);
        OpenGl.Clear(OpenGl.DepthBuffer | (ground.A > 0 ? OpenGl.ColorBuffer : 0));
        Rlgl.DisableScissorTest();
    }

    private void Gather(Picture picture, Camera camera, in CameraSight sight, float height)
    {
        seen.Clear();
        solid.Clear();
        clear.Clear();
        foreach (var renderer in picture.Renderers)
        {
            if (!camera.Sees(renderer.SceneObject.Layer))
                continue;
            var bounds = renderer.Bounds;
            if (!sight.Frustum.Touches(bounds))
                continue;
            seen.Add(renderer);
            var distance = Vector3.Distance(bounds.Center, sight.Position);
            if (IsClear(renderer))
                // Later in order, or nearer, is drawn later.
                clear.Add((renderer.SortingOrder * 1000f - distance, renderer));
            else
                solid.Add((distance, renderer));
        }
        solid.Sort(ByKey);
        clear.Sort(ByKey);
    }

    private static readonly Comparison<(float Key, Renderer Renderer)> ByKey = static (a, b) =>
        a.Key.CompareTo(b.Key);

    private static bool IsClear(Renderer renderer) =>
        renderer is IFacing
        || renderer.SharedMaterial
            is { IsTransparent: true }
                or { Shader: Engine.Drawing.Shader.Sauce }
        || renderer.ValueOf(ShaderValue.Color, Vector4.One).W < 1;

    private void DrawShadows(
        Picture picture,
        Camera camera,
        in CameraSight sight,
        Vector3 sunWay,
        float blend
    )
    {
        var (center, radius) = sight.BallUpTo(ReachOf(camera, sight));
        shadowMap.Aim(sunWay, center, radius);
        var lit = new Frustum(shadowMap.Sight);
        shadowMap.Begin();
        foreach (var renderer in picture.Renderers)
        {
            if (!renderer.CastsShadow || !camera.Sees(renderer.SceneObject.Layer))
                continue;
            if (
                renderer.Shape is not { } mesh
                || IsClear(renderer)
                || !lit.Touches(renderer.Bounds)
            )
                continue;
            Count(mesh = mesh.Coarse ?? mesh);
            shadowMap.Draw(new(renderer, meshes.Get(mesh), PoseOf(renderer, blend), blend));
        }
        ShadowMap.End();
    }

    /// <summary>
    /// How far away the last thing stands that matters for shadows. It follows slowly, so that nothing jumps when
    /// something comes into view.
    /// </summary>
    private float ReachOf(Camera camera, in CameraSight sight)
    {
        var wanted = 0.5f;
        foreach (var renderer in seen)
        {
            if (renderer.SharedMaterial is { Shader: Engine.Drawing.Shader.Flat })
                continue;
            var nearest = renderer.Bounds.ClosestPoint(sight.Position);
            wanted = MathF.Max(wanted, sight.DepthOf(nearest) * 1.2f);
        }
        wanted = MathF.Min(wanted, camera.Far);
        var reach = reaches.GetValueOrDefault(camera, wanted);
        return reaches[camera] = reach + (wanted - reach) * 0.1f;
    }

    private void Draw(Renderer renderer, float blend, in CameraSight sight, float height)
    {
        if (renderer.Shape is not { } mesh)
            return;
        // The coarse twin knows nothing of what the game painted.
        if (
            mesh is { Coarse: { } coarse, Paint.Length: 0 }
            && sight.SizeOf(renderer.Bounds) * height < CoarseBelow
        )
            mesh = coarse;
        Count(mesh);
        surfaces.Draw(new(renderer, meshes.Get(mesh), PoseOf(renderer, blend), blend));
    }

    private void DrawClear(Renderer renderer, float blend, in CameraSight sight, float height)
    {
        if (renderer is not IFacing facing)
        {
            Draw(renderer, blend, sight, height);
            return;
        }
        faces.Clear();
        facing.Face(new(sight.Position, sight.Right, sight.Up, blend), faces);
        if (faces.Count == 0)
            return;
        Rlgl.DisableDepthMask();
        Rlgl.DisableBackfaceCulling();
        quads.Begin(sight.ToPicture);
        quads.Draw(faces.Corners, facing.Picture is { } texture ? textures.Get(texture).Id : 0);
        Rlgl.EnableBackfaceCulling();
        Rlgl.EnableDepthMask();
        DrawCalls++;
        Triangles += faces.Count / 2;
    }

    private Matrix4x4 PoseOf(Renderer renderer, float blend) =>
        carrying.PoseOf(renderer) ?? renderer.PoseAt(blend);

    private void Count(Engine.Drawing.Mesh mesh)
    {
        DrawCalls++;
        Triangles += mesh.Triangles.Length / 3;
    }
}
