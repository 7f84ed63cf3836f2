/*
 * Stores an SVGData as bytes and restores it. Writing puts out the magic number, the version, the
 * vertex count and the positions, then a chunk for each part that is present, and finally End.
 * Reading checks the magic number and then loops over chunk ids until End. Normals, colours and
 * texture coordinates carry no count of their own but use the vertex count, so the vertices must
 * come first. No chunk stores its length, so the writing and reading of a chunk must change
 * together.
 */
namespace Tav.VectorGraphics;

/// <summary>Writes and reads vector meshes: a header, the vertices, then chunks that each begin with their id.</summary>
public static class SVGSerializer
{
    /// <summary>The letters "Mesh".</summary>
    private const uint magic = 0x6873654D;
    private const int version = 1;

    /// <summary>
    /// The numbers, from End as 0 to Settings as 6, are part of the stored bytes. Reordering or
    /// inserting members would make existing data read wrongly; a new id belongs at the end.
    /// </summary>
    public enum EChunkID : byte
    {
        End,
        Normals,
        Colors,
        UV,
        UV2,
        Triangles,
        Settings,
    }

    public static byte[] SerializeMesh(SVGData data)
    {
        using var stream = new MemoryStream();
        SerializeMesh(stream, data);
        return stream.ToArray();
    }

    /// <summary>
    /// The writer is not disposed, which would close the caller's stream.
    /// </summary>
    public static void SerializeMesh(MemoryStream stream, SVGData data) =>
        SerializeMesh(new BinaryWriter(stream), data);

    /// <summary>
    /// Missing vertices throw before the first byte is written. An empty array is accepted and
    /// stored as the count 0.
    /// </summary>
    public static void SerializeMesh(BinaryWriter writer, SVGData data)
    {
        var vertices =
            data.Vertices
            ?? throw new ArgumentException(
                "A mesh without vertices can't be written",
                nameof(data)
            );
        writer.Write(magic);
        writer.Write(version);
        writer.Write(vertices.Length);
        Array.ForEach(vertices, writer.WriteVector3);
        WritePerVertex(EChunkID.Normals, data.Normals, writer.WriteVector3);
        WritePerVertex(EChunkID.Colors, data.Colors32, writer.WriteColor32);
        WritePerVertex(EChunkID.UV, data.Uv, writer.WriteVector2);
        WritePerVertex(EChunkID.UV2, data.Uv2, writer.WriteVector2);
        if (data.Triangles != null)
            WriteTriangles(writer, data.Triangles);
        if (data.Settings != null)
            WriteSettings(writer, data.Settings);
        // This byte ends the reading loop; without it the reader would run past the last chunk and
        // throw.
        writer.Write((byte)EChunkID.End);

        void WritePerVertex<T>(EChunkID chunk, T[]? values, Action<T> write)
        {
            // Covers both a missing array, whose length is null, and one of the wrong length. With
            // 4 vertices, 3 normals are left out silently, and the part is null when read back.
            // Writing them would shift everything that follows, because the reader expects 4.
            if (values?.Length != vertices.Length)
                return;
            writer.Write((byte)chunk);
            Array.ForEach(values, write);
        }
    }

    /// <summary>Bytes of another kind give an empty record.</summary>
    /// <exception cref="EndOfStreamException">The bytes end early, or before a count is reached.</exception>
    /// <exception cref="InvalidDataException">A count is negative, or an index names no vertex.</exception>
    public static SVGData DeserializeMesh(byte[] bytes) => DeserializeMesh(new MemoryStream(bytes));

    public static SVGData DeserializeMesh(MemoryStream stream)
    {
        // Disposing the reader also closes the stream, so the caller can't go on reading from it.
        using var reader = new BinaryReader(stream);
        return DeserializeMesh(reader);
    }

    public static SVGData DeserializeMesh(BinaryReader reader)
    {
        // Fewer than four bytes throw here; only a different number gives the empty record.
        if (reader.ReadUInt32() != magic)
            return default;
        // Read to move past its four bytes; the value decides nothing.
        _ = reader.ReadInt32();
        var count = reader.ReadInt32();
        // Settings start with their defaults, so a mesh stored without that chunk still has some,
        // which SVGConverter counts on. The other parts stay null until their chunk turns up.
        var data = new SVGData
        {
            Settings = new(),
            Vertices = ReadArray(reader, count, 12, reader.ReadVector3),
        };
        // An unknown id is skipped on its own: nothing tells how long its chunk is.
        while (true)
            switch ((EChunkID)reader.ReadByte())
            {
                case EChunkID.End:
                    return data;
                case EChunkID.Normals:
                    data.Normals = ReadArray(reader, count, 12, reader.ReadVector3);
                    break;
                case EChunkID.Colors:
                    data.Colors32 = ReadArray(reader, count, 4, reader.ReadColor32);
                    break;
                case EChunkID.UV:
                    data.Uv = ReadArray(reader, count, 8, reader.ReadVector2);
                    break;
                case EChunkID.UV2:
                    data.Uv2 = ReadArray(reader, count, 8, reader.ReadVector2);
                    break;
                case EChunkID.Triangles:
                    // Each submesh takes at least the 4 bytes of its own index count, even when it
                    // is empty, which gives the lower bound for the check in ReadArray.
                    data.Triangles = ReadArray(
                        reader,
                        reader.ReadInt32(),
                        4,
                        () => ReadSubmesh(reader, count)
                    );
                    break;
                case EChunkID.Settings:
                    data.Settings = ReadSettings(reader);
                    break;
            }
    }

    /// <summary>
    /// Writes the number of submeshes, then each one's index count and indices. Two submeshes of 3
    /// and 6 indices take 1 + 4 + (4 + 12) + (4 + 24) = 49 bytes with the id.
    /// </summary>
    private static void WriteTriangles(BinaryWriter writer, int[][] submeshes)
    {
        writer.Write((byte)EChunkID.Triangles);
        writer.Write(submeshes.Length);
        foreach (var indices in submeshes)
        {
            writer.Write(indices.Length);
            Array.ForEach(indices, writer.Write);
        }
    }

    private static void WriteSettings(BinaryWriter writer, SVGSettings settings)
    {
        writer.Write((byte)EChunkID.Settings);
        writer.Write((int)settings.SVGFormat);
        writer.Write((int)settings.UseGradients);
        writer.Write(settings.Antialiasing);
        writer.Write(settings.Scale);
        writer.WriteVector2(settings.PivotPoint);
        writer.Write(settings.IgnoreSVGCanvas);
    }

    /// <summary>
    /// The initialisers run in the order in which they are written here, so that order must match
    /// WriteSettings: 22 bytes after the id.
    /// </summary>
    private static SVGSettings ReadSettings(BinaryReader reader) =>
        new()
        {
            SVGFormat = (SVGAssetFormat)reader.ReadInt32(),
            UseGradients = (SVGUseGradients)reader.ReadInt32(),
            Antialiasing = reader.ReadBoolean(),
            Scale = reader.ReadSingle(),
            PivotPoint = reader.ReadVector2(),
            IgnoreSVGCanvas = reader.ReadBoolean(),
        };

    /// <summary>
    /// With 4 vertices, index 3 passes and index 4 throws. Whether the indices make whole triangles
    /// is not checked here but in SVGConverter.
    /// </summary>
    private static int[] ReadSubmesh(BinaryReader reader, int vertices)
    {
        var indices = ReadArray(reader, reader.ReadInt32(), 4, reader.ReadInt32);
        foreach (var index in indices)
            if (index < 0 || index >= vertices)
                throw new InvalidDataException(
                    $"A mesh of {vertices} vertices names vertex {index}"
                );
        return indices;
    }

    /// <summary>The count comes from outside, so it is checked before anything is allocated for it.</summary>
    private static T[] ReadArray<T>(
        BinaryReader reader,
        int count,
        long leastBytesEach,
        Func<T> read
    )
    {
        if (count < 0)
            throw new InvalidDataException($"A mesh has the count {count}");
        // The product is a long, so a huge count can't overflow and slip through. With 30 bytes
        // left, three positions need 36 and throw. The stream must be seekable, since its length
        // and position are asked for.
        if (count * leastBytesEach > reader.BaseStream.Length - reader.BaseStream.Position)
            throw new EndOfStreamException($"A mesh ends before its {count} entries do");
        var values = new T[count];
        for (var i = 0; i < count; i++)
            values[i] = read();
        return values;
    }
}
