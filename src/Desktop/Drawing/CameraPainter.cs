using System.Runtime.CompilerServices;
using Raylib_cs;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Particles;
using Saucepan.Engine.Ticks;
using Camera = Saucepan.Engine.Drawing.Camera;

namespace Saucepan.Desktop.Drawing;

/// <summary>Draws what one camera sees: shadows first, then solid things, then what one can see through.</summary>
internal sealed class CameraPainter : IDisposable
{
    // Nobody sees what smaller things than this do to the table they lie on.
    private const float ShadesAbove = 50;

    // Nor does anybody miss the shadows of crumbs, each of which would be a draw call. In pixels too.
    private const float ShadowsAbove = 28;

    // Metres along the sun, from the top of a high cupboard to the floor.
    private const float LongestShadow = 2.5f;

    private const int ThingsPerBatch = 8;

    private const double ReachKeptPerTick = .8;

    private readonly MeshStore meshes;
    private readonly TextureStore textures;
    private readonly QuadPainter quads;
    private readonly ControlPainter controls;
    private readonly SurfacePainter surfaces;
    private readonly SaucePainter sauces;
    private readonly LooseThings looseThings = new();
    private readonly ShadowMap shadowMap = new();
    private readonly ConditionalWeakTable<Camera, StrongBox<(float Metres, double Tick)>> reaches =
    [];
    private readonly Sorted things = new();
    private readonly FaceQuads faces = new();
    private readonly List<(ParticleSystem Mark, Matrix4x4 Pose)> markPoses = [];
    private readonly Carrying carrying = new();
    private readonly SauceStrokes strokes = new();

    public CameraPainter(
        MeshStore meshes,
        TextureStore textures,
        QuadPainter quads,
        ControlPainter controls
    )
    {
        (this.meshes, this.textures, this.quads) = (meshes, textures, quads);
        this.controls = controls;
        surfaces = new(textures, looseThings);
        sauces = new(surfaces);
        Preparation = new(meshes, surfaces, sauces, quads);
    }

    public Preparation Preparation { get; }

    public int DrawCalls { get; private set; }

    public int Triangles { get; private set; }

    public void ResetFigures() => (DrawCalls, Triangles) = (0, 0);

    /// <param name="area">The part of the scene's picture that the camera fills, in pixels.</param>
    /// <param name="isCarriedOnly">Leaves the picture clear but for what fingers carry.</param>
    public void Draw(
        World world,
        Camera camera,
        float blend,
        SmoothPicture scene,
        Area area,
        bool isCarriedOnly = false
    )
    {
        var sight = new CameraSight(camera, blend);
        carrying.Follow(world, camera);
        things.Gather(world.Picture, camera, sight, isCarriedOnly ? carrying : null);
        FindLoose(blend, sight, area.Height);
        var light = world.Picture.Light;
        var sunWay = light == null ? Vector3.UnitY : -light.Transform.Forward;
        var hasShadows =
            world.Picture.Quality > 0
            && light is { ThrowsShadows: true }
            && camera.ShowsShadows
            && things.Solid.Count > 0
            && !isCarriedOnly;
        if (hasShadows)
            DrawShadows(world.Picture, camera, sight, sunWay, blend, area.Height);

        Rlgl.EnableFramebuffer(scene.Framebuffer);
        Rlgl.Viewport((int)area.X, (int)area.Y, (int)area.Width, (int)area.Height);
        Clear(isCarriedOnly ? default : camera.Background, area);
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
        for (var i = 0; i < things.Solid.Count; i++)
        {
            Draw(things.Solid[i].Renderer, blend, sight, area.Height);
            // One core places triangles, the others fill them. Unasked, these would wait until the last is placed.
            if (OpenGl.IsSoftware && i % ThingsPerBatch == ThingsPerBatch - 1)
                OpenGl.Flush();
        }
        Rlgl.EnableColorBlend();
        Rlgl.SetBlendMode(BlendMode.AlphaPremultiply);
        foreach (var renderer in things.Sheets)
            Draw(renderer, blend, sight, area.Height);
        var clear = 0;
        while (things.IsBelowSauce(clear))
            clear += DrawClear(clear, scene, sight, blend, area.Height);
        DrawSauce(scene, sight, blend, area);
        foreach (var renderer in things.Toppings)
            Draw(renderer, blend, sight, area.Height);
        if (!isCarriedOnly)
            controls.DrawInWorld(camera, sight.ToPicture, blend);
        while (clear < things.Clear.Count)
            clear += DrawClear(clear, scene, sight, blend, area.Height);
        Rlgl.DisableVertexArray();
        Rlgl.DisableDepthTest();
    }

    /// <summary>Gives back memory that wasn't needed since the last sweep.</summary>
    public void Sweep() => sauces.Sweep();

    public void Dispose()
    {
        surfaces.Dispose();
        sauces.Dispose();
        shadowMap.Dispose();
    }

    private static void Clear(Engine.Drawing.Color ground, Area area)
    {
        Rlgl.EnableScissorTest();
        Rlgl.Scissor((int)area.X, (int)area.Y, (int)area.Width, (int)area.Height);
        Rlgl.EnableDepthMask();
        OpenGl.SetClearColor(ground.R, ground.G, ground.B, ground.A);
        OpenGl.Clear(OpenGl.DepthBuffer | (ground.A > 0 ? OpenGl.ColorBuffer : 0));
        Rlgl.DisableScissorTest();
    }

    private void FindLoose(float blend, in CameraSight sight, float height)
    {
        looseThings.Clear();
        foreach (var (_, renderer) in things.Solid)
            Consider(renderer, sight);
        foreach (var renderer in things.Toppings)
            Consider(renderer, sight);

        void Consider(Renderer renderer, in CameraSight sight)
        {
            if (sight.SizeOf(renderer.Bounds) * height > ShadesAbove)
                looseThings.Consider(renderer, PoseOf(renderer, blend));
        }
    }

    private void DrawShadows(
        Picture picture,
        Camera camera,
        in CameraSight sight,
        Vector3 sunWay,
        float blend,
        float height
    )
    {
        var (center, radius) = sight.BallUpTo(
            ReachOf(camera, camera.World.Clock.Frame + (double)blend)
        );
        shadowMap.Aim(sunWay, center, radius);
        var lit = new Frustum(shadowMap.Sight);
        shadowMap.Begin();
        for (var i = 0; i < picture.Renderers.Count; i++)
        {
            var renderer = picture.Renderers[i];
            if (!renderer.CastsShadow || !camera.Sees(renderer.SceneObject.Layer))
                continue;
            if (renderer.Shape is not { } mesh || Sorted.IsClear(renderer))
                continue;
            var bounds = renderer.Bounds;
            if (sight.SizeOf(bounds) * height < ShadowsAbove)
                continue;
            var shade = bounds with { Center = bounds.Center - sunWay * LongestShadow };
            if (!lit.Touches(bounds) || !sight.Frustum.Touches(bounds.Enclose(shade)))
                continue;
            shadowMap.Draw(
                new(renderer, meshes.Get(mesh.Coarse ?? mesh), PoseOf(renderer, blend), blend)
            );
            DrawCalls++;
        }
        ShadowMap.End();
    }

    /// <summary>
    /// The part of the view that gets shadows grows and shrinks slowly, so that nothing jumps. It goes by the game's time:
    /// where pictures are few, a close view would keep the blurred shadows of the room before it.
    /// </summary>
    private float ReachOf(Camera camera, double tick)
    {
        var wanted = MathF.Min(things.Depth * 1.2f, camera.Far);
        if (!reaches.TryGetValue(camera, out var reach))
            reaches.Add(camera, reach = new((wanted, tick)));
        var kept = (float)Math.Pow(ReachKeptPerTick, Math.Max(tick - reach.Value.Tick, 0));
        reach.Value = (float.Lerp(wanted, reach.Value.Metres, kept), tick);
        return reach.Value.Metres;
    }

    private void Draw(Renderer renderer, float blend, in CameraSight sight, float height)
    {
        if (renderer.Shape is not { } mesh)
            return;
        if (sight.SizeOf(renderer.Bounds) * height < mesh.CoarseBelow)
            mesh = mesh.CoarseWithPaint() ?? mesh;
        DrawCalls++;
        Triangles += mesh.Triangles.Length / 3;
        surfaces.Draw(new(renderer, meshes.Get(mesh), PoseOf(renderer, blend), blend));
    }

    /// <summary>Returns how many renderers it has drawn from that place of the list on.</summary>
    private int DrawClear(
        int first,
        SmoothPicture scene,
        in CameraSight sight,
        float blend,
        float height
    )
    {
        var renderer = things.Clear[first].Renderer;
        if (renderer is not IFacing facing)
        {
            Draw(renderer, blend, sight, height);
            return 1;
        }
        var view = new Sight(sight.Position, sight.Right, sight.Up, blend);
        if (renderer is ParticleSystem { IsJoined: true } stream)
        {
            strokes.Clear();
            strokes.AddStream(stream, blend);
            DrawCalls += sauces.DrawStream(strokes.All, sight);
            return 1;
        }
        var marks = things.CountMarksLike(first);
        faces.Clear();
        var count = marks > 0 ? marks : things.CountFacingLike(first);
        if (marks > 0)
            FaceMarks(first, marks, view);
        else
            for (var i = 0; i < count; i++)
                ((IFacing)things.Clear[first + i].Renderer).Face(view, faces);
        DrawFaces(renderer, facing, scene, sight);
        return count;
    }

    private void DrawSauce(SmoothPicture scene, in CameraSight sight, float blend, Area area)
    {
        strokes.Clear();
        foreach (var drop in things.Drops)
            strokes.Add(drop, PoseOf(drop, blend));
        strokes.Flow(sight.Position);
        DrawCalls += sauces.Draw(strokes.All, scene, sight, area);
    }

    private void FaceMarks(int first, int count, in Sight view)
    {
        markPoses.Clear();
        for (var i = 0; i < count; i++)
        {
            var mark = (ParticleSystem)things.Clear[first + i].Renderer;
            markPoses.Add((mark, PoseOf(mark, view.Blend)));
        }
        for (var layer = 0; layer < markPoses[0].Mark.Layers.Length; layer++)
            foreach (var (mark, pose) in markPoses)
                LayeredParticles.Add(mark, layer, pose, view, faces);
    }

    private void DrawFaces(
        Renderer renderer,
        IFacing facing,
        SmoothPicture scene,
        in CameraSight sight
    )
    {
        if (faces.Count == 0)
            return;
        Rlgl.DisableDepthMask();
        Rlgl.DisableBackfaceCulling();
        if (renderer.SharedMaterial is { Shader: Engine.Drawing.Shader.Steam })
            quads.DrawSteam(faces.Corners, scene, sight);
        else
        {
            quads.Begin(sight.ToPicture);
            quads.Draw(
                faces.Corners,
                facing.Picture is { } texture ? textures.Get(texture).Id : 0,
                isGrey: renderer.SharedMaterial is { Shader: Engine.Drawing.Shader.Desaturated }
            );
        }
        Rlgl.EnableBackfaceCulling();
        Rlgl.EnableDepthMask();
        DrawCalls++;
        Triangles += faces.Count / 2;
    }

    private Matrix4x4 PoseOf(Renderer renderer, float blend) =>
        carrying.PoseOf(renderer) ?? renderer.PoseAt(blend);
}
