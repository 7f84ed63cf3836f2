using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Values;
using Saucepan.Game.Cutting.Pieces;

namespace Saucepan.Game.Fluids.Sauces;

public enum SauceState
{
    Idle = 0,

    /// <summary>A drop has begun to spread.</summary>
    Transitioning = 1,

    /// <summary>A request: make the surface bare.</summary>
    Origin = 2,

    /// <summary>A request: show the preview mesh again.</summary>
    Previous = 3,

    /// <summary>The rest fills by itself.</summary>
    Completed = 4,
}

public sealed class SauceStateReactiveProperty(SauceState initial)
    : ReactiveValue<SauceState>(initial)
{
    public SauceStateReactiveProperty()
        : this(SauceState.Idle) { }
}

/// <summary>The mesh of this surface was rewritten.</summary>
public sealed record DeformableSauceUpdateEvent(DeformableSauceComponent DeformableSauce);

/// <summary>A sheet on food or in a vessel that drops of sauce lift and tint. Lengths are in the sheet's own space.</summary>
public sealed class DeformableSauceComponent : ComponentBehaviour
{
    /// <summary>Hits start drops only while this is set.</summary>
    [Persistent]
    public bool Interactive = true;

    [Persistent]
    public SauceStateReactiveProperty State { get; } = new();

    /// <summary>The coverage, from 0 to 1. It is measured whenever a drop has finished.</summary>
    [Persistent]
    public ReactiveValue<float> CurrentPercentage { get; } = new();

    /// <summary>From this coverage on the surface is completed.</summary>
    [Persistent]
    public float CompletePercentage = 1;

    /// <summary>The coverage that goes with <see cref="PreviewMesh"/>.</summary>
    [Persistent]
    public float PreviewPercentage;

    /// <summary>Seconds until a particle system that has hit this surface is free again.</summary>
    [Persistent]
    public float Duration = 5;

    /// <summary>The radius to which a drop spreads.</summary>
    [Persistent]
    public float BumpRange = .05f;

    /// <summary>The thickness of full sauce.</summary>
    [Persistent]
    public float BumpHeight = .02f;

    /// <summary>By how much a drop's radius grows in a second.</summary>
    [Persistent]
    public float SpreadSpeed = .04f;

    /// <summary>Of the sauce that is being poured.</summary>
    [Persistent]
    public ReactiveValue<Color> Color { get; } = new();

    /// <summary>For the blobs that portions carry.</summary>
    [Persistent]
    public ReactiveValue<Color> MushColor { get; } = new();

    /// <summary>In the world. Every new value starts a drop.</summary>
    public ReactiveValue<Vector3> HitPosition { get; } = new();

    /// <summary>What the rules work on. The renderer's mesh is a smoothed picture of it, see <see cref="SauceDrawing"/>.</summary>
    public SimpleMesh? CurrentMesh { get; set; }

    /// <summary>The bare sheet.</summary>
    [Persistent]
    public SimpleMesh? OriginMesh;

    /// <summary>As it was after the last finished drop, or before it was made bare.</summary>
    [Persistent]
    public SimpleMesh? PreviewMesh;

    /// <summary>A clipping ball is on while a blob is lifted.</summary>
    [Persistent]
    public bool Clip = true;

    [Persistent]
    public float Radius = .25f;

    [Persistent]
    public Vector3 Offset = new(0, .05f, 0);

    /// <summary>Null until the surface is set up, and for the parts of a surface that was cut.</summary>
    internal SauceSurface? Surface { get; set; }
}
