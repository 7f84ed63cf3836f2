using Saucepan.Engine.Objects;
using Saucepan.Engine.Particles;
using Saucepan.Engine.Physics;

namespace Saucepan.Game.Dining.Cleaning;

/// <summary>Shows the mess of a meal as spots.</summary>
public sealed class TableclothComponent : ComponentBehaviour
{
    /// <summary>Spots and sponge stay inside.</summary>
    [Persistent]
    public BoxCollider? ConstrainArea;

    [Persistent]
    public ParticleSystem? CleanUpParticle;

    [Persistent]
    public SceneObject[] DirtySpotTemplates = [];

    /// <summary>Hidden until a spill shows them.</summary>
    [Persistent]
    public List<SceneObject> DirtySpotsPool = [];

    /// <summary>How many hidden spots are kept ready.</summary>
    [Persistent]
    public int RaycastNum;

    /// <summary>From the bite to its spots, in metres.</summary>
    [Persistent]
    public float RangeMin;

    [Persistent]
    public float RangeMax;

    /// <summary>How far spots scatter to either side, in degrees.</summary>
    [Persistent]
    public float RangeAngle;
}
