/*
 * Writes and reads vectors and colours as bare parts without any length or tag, so each read has
 * to mirror the order of its write. SVGSerializer relies on the resulting sizes: 8 bytes for a
 * Vector2, 12 for a Vector3 and 4 for a Color32.
 */
namespace Tav.VectorGraphics;

/// <summary>Vectors and colours in a byte stream, part after part.</summary>
public static class BinaryReaderWriterExt
{
    public static void WriteVector2(this BinaryWriter writer, Vector2 value)
    {
        writer.Write(value.X);
        writer.Write(value.Y);
    }

    public static void WriteVector3(this BinaryWriter writer, Vector3 value)
    {
        writer.WriteVector2(new(value.X, value.Y));
        writer.Write(value.Z);
    }

    /// <summary>
    /// The cast selects the overload that writes raw bytes.
    /// </summary>
    public static void WriteColor32(this BinaryWriter writer, Color32 value) =>
        writer.Write((ReadOnlySpan<byte>)[value.R, value.G, value.B, value.A]);

    /// <summary>
    /// C# evaluates arguments from left to right, so X is read before Y.
    /// </summary>
    public static Vector2 ReadVector2(this BinaryReader reader) =>
        new(reader.ReadSingle(), reader.ReadSingle());

    public static Vector3 ReadVector3(this BinaryReader reader) =>
        new(reader.ReadVector2(), reader.ReadSingle());

    public static Color32 ReadColor32(this BinaryReader reader) =>
        new(reader.ReadByte(), reader.ReadByte(), reader.ReadByte(), reader.ReadByte());
}
