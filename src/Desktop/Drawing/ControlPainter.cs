using System.Runtime.InteropServices;
using Raylib_cs;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Ticks;
using Camera = Saucepan.Engine.Drawing.Camera;

namespace Saucepan.Desktop.Drawing;

/// <summary>
/// Draws controls and texts, on the screen or on pages that stand in the world, each on its way between the last two
/// ticks.
/// </summary>
internal sealed class ControlPainter(TextureStore textures, QuadPainter quads)
{
    // A quad that moves further than this in a tick has jumped: screen units, and metres.
    private const float Jump = 250;
    private const float JumpInWorld = 1;

    private readonly FaceQuads batch = new();
    private ScreenQuad[] before = [];
    private ScreenQuad[] now = [];
    private int beforeCount;
    private int nowCount;
    private long frame = -1;
    private uint texture;
    private bool isGrey;
    private Area clip;

    public int DrawCalls { get; private set; }

    /// <summary>Takes over what the last tick has left for drawing.</summary>
    public void Begin(World world)
    {
        DrawCalls = 0;
        if (frame == world.Clock.Frame && nowCount == world.Picture.Quads.Count)
            return;
        frame = world.Clock.Frame;
        (before, now, beforeCount) = (now, before, nowCount);
        var current = CollectionsMarshal.AsSpan(world.Picture.Quads);
        if (now.Length < current.Length)
            now = new ScreenQuad[current.Length * 2];
        current.CopyTo(now);
        nowCount = current.Length;
    }

    public void DrawOnScreen(Screen screen, float blend)
    {
        var window = screen.Window;
        Rlgl.Viewport(0, 0, (int)screen.Pixels.Value.X, (int)screen.Pixels.Value.Y);
        Rlgl.DisableDepthTest();
        Rlgl.DisableBackfaceCulling();
        Rlgl.EnableColorBlend();
        Rlgl.SetBlendMode(BlendMode.AlphaPremultiply);
        quads.Begin(
            Matrix4x4.CreateOrthographicOffCenter(
                window.X,
                window.Right,
                window.Y,
                window.Top,
                -1,
                1
            )
        );
        for (var i = 0; i < nowCount; i++)
        {
            if (now[i].InWorld)
                continue;
            // Most of a long list is out of sight, and each of its pictures would be a draw call.
            if (!now[i].ShowsIn(window) && !(i < beforeCount && before[i].ShowsIn(window)))
                continue;
            if (now[i].Clip != clip)
            {
                Flush();
                clip = now[i].Clip;
                Cut(screen);
            }
            Add(i, blend, Jump);
        }
        Flush();
        clip = default;
        Rlgl.DisableScissorTest();
        Rlgl.EnableBackfaceCulling();
    }

    /// <param name="sight">The camera's; pages lie a hair in front of what they are printed on.</param>
    public void DrawInWorld(Camera camera, Matrix4x4 sight, float blend)
    {
        const float hair = 2e-4f;
        sight.M13 -= sight.M14 * hair;
        sight.M23 -= sight.M24 * hair;
        sight.M33 -= sight.M34 * hair;
        sight.M43 -= sight.M44 * hair;
        Rlgl.DisableDepthMask();
        Rlgl.DisableBackfaceCulling();
        quads.Begin(sight);
        for (var i = 0; i < nowCount; i++)
            if (now[i].InWorld && (now[i].Owner as Component)?.SceneObject is { } owner)
                if (camera.Sees(owner.Layer))
                    Add(i, blend, JumpInWorld);
        Flush();
        Rlgl.EnableBackfaceCulling();
        Rlgl.EnableDepthMask();
    }

    private void Add(int index, float blend, float jump)
    {
        ref var quad = ref now[index];
        ref var old = ref index < beforeCount ? ref before[index] : ref quad;
        var id = quad.Texture == null ? 0 : textures.Get(quad.Texture).Id;
        if (id != texture || quad.IsDesaturated != isGrey)
        {
            Flush();
            (texture, isGrey) = (id, quad.IsDesaturated);
        }
        var moves =
            quad.Owner != null
            && quad.Owner == old.Owner
            && Vector3.Distance(quad.LowerLeft, old.LowerLeft) < jump;
        var share = moves ? blend : 1;
        batch.Add(
            Vector3.Lerp(old.LowerLeft, quad.LowerLeft, share),
            Vector3.Lerp(old.LowerRight, quad.LowerRight, share),
            Vector3.Lerp(old.UpperRight, quad.UpperRight, share),
            Vector3.Lerp(old.UpperLeft, quad.UpperLeft, share),
            quad.Uv,
            quad.Color
        );
    }

    private void Cut(Screen screen)
    {
        if (clip == default)
        {
            Rlgl.DisableScissorTest();
            return;
        }
        Rlgl.EnableScissorTest();
        Rlgl.Scissor(
            (int)MathF.Round(screen.Filled.X + clip.X * screen.Scale),
            (int)MathF.Round(screen.Filled.Y + clip.Y * screen.Scale),
            (int)MathF.Round(clip.Width * screen.Scale),
            (int)MathF.Round(clip.Height * screen.Scale)
        );
    }

    private void Flush()
    {
        if (batch.Count == 0)
            return;
        quads.Draw(batch.Corners, texture, isGrey);
        batch.Clear();
        DrawCalls++;
    }
}
