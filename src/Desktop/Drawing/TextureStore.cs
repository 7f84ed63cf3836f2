/*
 * Keeps one uploaded copy for each texture, optionally reduced. The base class calls Make at the
 * first Get and Update at every Get; a copy compares versions and uploads again only when they
 * differ. Changing Limit throws all copies away, and later calls of Get bring them back at the new
 * size.
 */
using Raylib_cs;
using Texture = Saucepan.Engine.Drawing.Texture;

namespace Saucepan.Desktop.Drawing;

/// <summary>The textures on the graphics card.</summary>
internal sealed class TextureStore : Store<Texture, GpuTexture>
{
    /// <summary>How often each is halved. With another limit all are uploaded anew.</summary>
    public int Limit
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            // Only empties the store, which stays usable. Ids taken from it before are no longer
            // valid.
            Dispose();
        }
    }

    protected override GpuTexture Make(Texture source) => new(source, Limit);

    protected override void Update(Texture source, GpuTexture copy) => copy.Update(source);

    protected override long BytesOf(GpuTexture copy) => copy.Bytes;
}

/// <summary>
/// Its storage gets its size once, in the constructor, and Update writes into that, so a source
/// must keep its width and height.
/// </summary>
internal sealed unsafe class GpuTexture : IDisposable
{
    private readonly int limit;
    private readonly int width;
    private readonly int height;
    private int version;

    public GpuTexture(Texture source, int limit)
    {
        (this.limit, version) = (limit, source.Version);
        // The version was taken before this, from the real source and not from its reduced copy.
        source = Reduce(source);
        (width, height) = (source.Width, source.Height);
        fixed (byte* pixels = source.Pixels)
            Id = Rlgl.LoadTexture(pixels, width, height, PixelFormat.UncompressedR8G8B8A8, 1);
        Rlgl.TextureParameters(Id, Rlgl.TEXTURE_WRAP_S, Rlgl.TEXTURE_WRAP_CLAMP);
        Rlgl.TextureParameters(Id, Rlgl.TEXTURE_WRAP_T, Rlgl.TEXTURE_WRAP_CLAMP);
        Rlgl.TextureParameters(Id, Rlgl.TEXTURE_MAG_FILTER, Rlgl.TEXTURE_FILTER_LINEAR);
        // There is only one mipmap level, so the filter must be one that needs no others.
        Rlgl.TextureParameters(Id, Rlgl.TEXTURE_MIN_FILTER, Rlgl.TEXTURE_FILTER_LINEAR);
    }

    public uint Id { get; }

    public long Bytes => width * 4L * height;

    public void Update(Texture source)
    {
        if (version == source.Version)
            return;
        version = source.Version;
        source = Reduce(source);
        fixed (byte* pixels = source.Pixels)
            Rlgl.UpdateTexture(Id, 0, 0, width, height, PixelFormat.UncompressedR8G8B8A8, pixels);
    }

    public void Dispose() => Rlgl.UnloadTexture(Id);

    /// <summary>
    /// With a limit of 2, 300 x 3 becomes 75 x 1: the shift would give a height of 0. A limit of 0
    /// uses the source itself, without a copy.
    /// </summary>
    private Texture Reduce(Texture source) =>
        limit == 0
            ? source
            : source.Resized(
                Math.Max(1, source.Width >> limit),
                Math.Max(1, source.Height >> limit)
            );
}
