using Saucepan.Engine.Objects;

namespace Saucepan.Engine.Drawing;

/// <summary>
/// What a shader can be told about a surface. Content and animations name them with an underscore in front: "_Curing".
/// </summary>
public enum ShaderValue
{
    /// <summary>Colours the whole thing; its opacity makes it see-through.</summary>
    Color,

    /// <summary>Food: a tint laid over everything, as strong as its opacity says. Heat moves it.</summary>
    Overlay,

    /// <summary>Food: from raw (0) to done (1); its colours get warmer, see <see cref="Done"/>.</summary>
    Curing,

    /// <summary>Food: the colour that curing leads to, as far as its opacity says.</summary>
    Done,

    /// <summary>From dull (0) to wet (1).</summary>
    Smoothness,

    /// <summary>Light of its own.</summary>
    Emission,

    /// <summary>A liquid's colour.</summary>
    MainColor,

    /// <summary>Swirls in a liquid, with their strength as opacity.</summary>
    Color1,
    Color2,
    Color3,

    /// <summary>From 0 to 1: how far a liquid's swirls are drawn out into a spiral round its mesh's y axis.</summary>
    Whirl,

    /// <summary>1: only the part on the near side of a plane, or inside a ball, is drawn. Of sauce, the part outside the ball.</summary>
    Clip,

    /// <summary>A point of the clipping plane, or the ball's centre, in the world.</summary>
    Position,

    /// <summary>The clipping plane's normal: what lies beyond it is hidden.</summary>
    Normal,

    /// <summary>The clipping ball's radius; with one, <see cref="Normal"/> counts for nothing.</summary>
    Radius,

    /// <summary>How far below the clipping plane things still show, in metres.</summary>
    Bottom,

    /// <summary>A second clipping ball.</summary>
    Clip2,
    Position2,
    Radius2,

    /// <summary>Food: how much of the whole piece is browned (x) and burnt (y), which shows on its other side, too.</summary>
    Browning,

    /// <summary>1: there are herbs and pulp in the sauce.</summary>
    Herbs,
}

/// <summary>A few values for a shader; those not set are left to whoever is asked next.</summary>
[Persistent]
public sealed class ShaderValues
{
    private static readonly int Count = Enum.GetValues<ShaderValue>().Length;

    [Persistent]
    private Vector4[] values = new Vector4[Count];

    [Persistent]
    private uint present;

    public bool Has(ShaderValue name) => (present & 1u << (int)name) != 0;

    public Vector4 Get(ShaderValue name) => values[(int)name];

    public bool TryGet(ShaderValue name, out Vector4 value)
    {
        value = values[(int)name];
        return Has(name);
    }

    public void Set(ShaderValue name, Vector4 value)
    {
        values[(int)name] = value;
        present |= 1u << (int)name;
    }

    public void Set(ShaderValue name, float value) => Set(name, new Vector4(value));

    public void Clear(ShaderValue name) => present &= ~(1u << (int)name);

    public void CopyFrom(ShaderValues other)
    {
        other.values.CopyTo(values, 0);
        present = other.present;
    }
}
