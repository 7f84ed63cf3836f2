using System.Runtime.InteropServices;
using Raylib_cs;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Ticks;
using Texture = Saucepan.Engine.Drawing.Texture;

namespace Saucepan.Desktop.Drawing;

/// <summary>Draws the screen's controls over everything else, each on its way between the last two ticks.</summary>
internal sealed class ScreenPainter(TextureStore textures, QuadPainter quads) : IDisposable
{
    // A quad that moves further than this in a tick, in screen units, has jumped.
    private const float Jump = 250;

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

    public void Draw(World world, float blend)
    {
        Remember(world);
        DrawCalls = 0;
        var filled = world.Screen.Filled;
        Rlgl.Viewport((int)filled.X, (int)filled.Y, (int)filled.Width, (int)filled.Height);
        Rlgl.DisableDepthTest();
        Rlgl.DisableBackfaceCulling();
        Rlgl.EnableColorBlend();
        Rlgl.SetBlendMode(BlendMode.AlphaPremultiply);
        quads.Begin(
            Matrix4x4.CreateOrthographicOffCenter(0, world.Screen.Width, 0, Screen.Height, -1, 1)
        );
        for (var i = 0; i < nowCount; i++)
            if (!now[i].InWorld)
                Add(now[i], i < beforeCount ? before[i] : now[i], blend, world.Screen);
        Flush(world.Screen);
        Rlgl.DisableScissorTest();
        Rlgl.EnableBackfaceCulling();
    }

    public void Dispose() => batch.Clear();

    private void Remember(World world)
    {
        if (frame == world.Clock.Frame)
            return;
        frame = world.Clock.Frame;
        (before, now, beforeCount) = (now, before, nowCount);
        var current = CollectionsMarshal.AsSpan(world.Picture.Quads);
        if (now.Length < current.Length)
            now = new ScreenQuad[current.Length * 2];
        current.CopyTo(now);
        nowCount = current.Length;
    }

    private void Add(in ScreenQuad quad, in ScreenQuad old, float blend, Screen screen)
    {
        var id = quad.Texture == null ? 0 : textures.Get(quad.Texture).Id;
        if (id != texture || quad.IsDesaturated != isGrey || quad.Clip != clip)
        {
            Flush(screen);
            (texture, isGrey, clip) = (id, quad.IsDesaturated, quad.Clip);
        }
        var moves =
            quad.Owner != null
            && quad.Owner == old.Owner
            && Vector3.Distance(quad.LowerLeft, old.LowerLeft) < Jump;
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

    private void Flush(Screen screen)
    {
        if (batch.Count == 0)
            return;
        if (clip.IsEmpty)
            Rlgl.DisableScissorTest();
        else
        {
            var scale = screen.Scale;
            Rlgl.EnableScissorTest();
            Rlgl.Scissor(
                (int)MathF.Round(screen.Filled.X + clip.X * scale),
                (int)MathF.Round(screen.Filled.Y + clip.Y * scale),
                (int)MathF.Round(clip.Width * scale),
                (int)MathF.Round(clip.Height * scale)
            );
        }
        quads.Draw(batch.Corners, texture, isGrey);
        batch.Clear();
        DrawCalls++;
    }
}
