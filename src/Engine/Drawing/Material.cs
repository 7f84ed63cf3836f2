namespace Saucepan.Engine.Drawing;

/// <summary>How a surface is drawn, and what it does with a mesh's <see cref="Mesh.Paint"/>.</summary>
public enum Shader
{
    /// <summary>Clay in daylight: everything that is neither cooked nor stained.</summary>
    Clay,

    /// <summary>The same in greys, for what can't be used yet.</summary>
    Desaturated,

    /// <summary>Browns and blackens where the paint's red (grilled), green (fried) and blue (burnt) say so.</summary>
    Food,

    /// <summary>Crockery with stains: shows the paint, more of it the higher the first texture coordinate.</summary>
    Stained,

    /// <summary>Is nothing but paint: sauce on a surface. Not drawn where that is clear, or the first texture coordinate over 2/3.</summary>
    Sauce,

    /// <summary>White paint is raw dough, red paint is a baked crust.</summary>
    Dough,

    /// <summary>Liquid with swirls of up to three more colours. Unless its material is transparent, it is solid or not there at all.</summary>
    Liquid,

    /// <summary>
    /// Clear, with running glints, and hiding nothing that is drawn after it. The paint is its colour and opacity, and
    /// <see cref="ShaderValue.Curing"/> says how lively it is, from 0 to 1.
    /// </summary>
    Water,

    /// <summary>Plain colour without light or shadow.</summary>
    Flat,

    /// <summary>Thick sauce, for particles that lie flat or are joined: all its drops flow together.</summary>
    Poured,

    /// <summary>Soft puffs, for particles that face the camera. They fade before solid things instead of being cut off.</summary>
    Steam,
}

/// <summary>
/// A surface's look. Renderers share materials; who writes into a shared one changes all of them, as is right for one
/// kind of food.
/// </summary>
public sealed class Material(string name, Shader shader = Shader.Clay)
{
    public string Name { get; } = name;

    public Shader Shader { get; set; } = shader;

    public ShaderValues Values { get; } = new();

    public Texture? Texture { get; set; }

    /// <summary>Shifts the texture on a mesh, in shares of its size.</summary>
    public Vector2 TextureOffset { get; set; }

    /// <summary>Drawn after everything solid, from back to front.</summary>
    public bool IsTransparent { get; set; }

    public Color Color
    {
        get => Values.TryGet(ShaderValue.Color, out var color) ? Color.From(color) : Color.White;
        set => Values.Set(ShaderValue.Color, value);
    }

    /// <summary>Whether the surface knows this value at all. Rules leave materials alone that don't.</summary>
    public bool Has(ShaderValue value) => Values.Has(value);

    public Material Copy()
    {
        var copy = new Material(Name, Shader)
        {
            Texture = Texture,
            TextureOffset = TextureOffset,
            IsTransparent = IsTransparent,
        };
        copy.Values.CopyFrom(Values);
        return copy;
    }

    /// <summary>A food's surface: it takes heat, tint, gloss and clipping.</summary>
    public static Material Food(string name)
    {
        var food = new Material(name, Shader.Food);
        food.Values.Set(ShaderValue.Overlay, Vector4.Zero);
        food.Values.Set(ShaderValue.Curing, 0);
        food.Values.Set(ShaderValue.Smoothness, 0);
        food.Values.Set(ShaderValue.Clip, 0);
        return food;
    }

    public override string ToString() => Name;
}
