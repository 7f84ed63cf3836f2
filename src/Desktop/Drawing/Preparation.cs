using System.Diagnostics;
using Saucepan.Engine.Drawing;
using Mesh = Saucepan.Engine.Drawing.Mesh;

namespace Saucepan.Desktop.Drawing;

/// <summary>
/// Brings programs and meshes to the graphics card a little in every picture, before they come into view: a camera that
/// turns round must not wait for what it finds.
/// </summary>
internal sealed class Preparation(
    MeshStore meshes,
    SurfacePainter surfaces,
    SaucePainter sauces,
    QuadPainter quads
)
{
    private const double Milliseconds = 2;

    private int next;

    public void GoOn(Picture picture)
    {
        if (surfaces.PrepareNext() || sauces.PrepareNext() || quads.PrepareNext())
            return;
        var began = Stopwatch.GetTimestamp();
        for (var left = picture.Renderers.Count; left > 0; left--)
        {
            next = (next + 1) % picture.Renderers.Count;
            if (
                picture.Renderers[next]
                is not ((MeshRenderer or JointedRenderer) and { Shape: { } mesh })
            )
                continue;
            Prepare(mesh);
            if (mesh.Coarse is { } coarse)
                Prepare(coarse);
            if (Stopwatch.GetElapsedTime(began).TotalMilliseconds > Milliseconds)
                return;
        }
    }

    private void Prepare(Mesh mesh)
    {
        if (!meshes.Has(mesh))
            meshes.Get(mesh);
    }
}
