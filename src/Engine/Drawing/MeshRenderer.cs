using Saucepan.Engine.Objects;

namespace Saucepan.Engine.Drawing;

/// <summary>Shows a mesh, and says what shape its object has: rules read and rewrite it here.</summary>
public sealed class MeshRenderer : Renderer
{
    private Mesh? mesh;
    private bool ownsMesh;

    /// <summary>Shared with everything that was given the same one; don't rewrite it.</summary>
    [Persistent]
    public Mesh? SharedMesh
    {
        get => mesh;
        set
        {
            mesh = value;
            ownsMesh = false;
        }
    }

    // Behind the mesh, so that the copy of a renderer with its own mesh gets its own too.
    [Persistent]
    private bool OwnsMesh
    {
        get => ownsMesh;
        set
        {
            ownsMesh = value;
            if (value)
                mesh = mesh?.Copy();
        }
    }

    /// <summary>This renderer's own mesh: a copy of the shared one, made when it is first asked for.</summary>
    public Mesh? Mesh
    {
        get
        {
            if (!ownsMesh && mesh != null)
                OwnsMesh = true;
            return mesh;
        }
        set
        {
            mesh = value;
            ownsMesh = value != null;
        }
    }

    public override Mesh? Shape => mesh;

    public override Bounds LocalBounds => mesh?.Bounds ?? default;
}
