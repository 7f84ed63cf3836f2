using Mesh = Saucepan.Engine.Drawing.Mesh;

namespace Saucepan.Desktop.Drawing;

/// <summary>The meshes on the graphics card.</summary>
internal sealed class MeshStore : Store<Mesh, GpuMesh>
{
    protected override GpuMesh Make(Mesh source) => new();

    protected override void Update(Mesh source, GpuMesh copy) => copy.Update(source);

    protected override long BytesOf(GpuMesh copy) => copy.Bytes;
}
