/*
 * Draws meshes with shader programs that it builds when first needed and keeps by kind of surface
 * and traits. Begin comes first in each picture: it stores the light and forgets which programs
 * have it. Each Draw then picks a program, has Use send the light if this is the program's first
 * turn in the picture, and sends the renderer's own values before the mesh is drawn. PrepareNext
 * builds expected programs ahead of time, one a call.
 */
using Raylib_cs;
using Saucepan.Engine.Drawing;
using Shader = Saucepan.Engine.Drawing.Shader;

namespace Saucepan.Desktop.Drawing;

/// <summary>What is the same for everything in one camera's picture.</summary>
internal readonly record struct Daylight(
    Matrix4x4 Sight,
    Vector3 Eye,
    Vector3 SunWay,
    Vector3 Sun,
    Vector3 Sky,
    Vector3 Ground,
    ShadowMap? Shadows,
    float Seconds
);

/// <summary>Draws lit meshes with the looks that their materials and renderers ask for.</summary>
internal sealed class SurfacePainter(TextureStore textures, LooseThings looseThings) : IDisposable
{
    /// <summary>
    /// Slot 0 is left to the material's picture.
    /// </summary>
    private const int ShadowSlot = 1;

    private readonly Dictionary<(Shader, Traits), ShaderProgram> programs = [];
    private Daylight light;
    /// <summary>
    /// Programs that already have the current light. Uniforms stay in a program, so once a picture
    /// is enough.
    /// </summary>
    private readonly HashSet<ShaderProgram> lit = [];

    public void Begin(in Daylight daylight)
    {
        light = daylight;
        lit.Clear();
        Rlgl.ActiveTextureSlot(ShadowSlot);
        Rlgl.EnableTexture(daylight.Shadows?.Texture ?? 0);
        // Describe binds the material's picture to whichever slot is active, so this must be 0
        // again or the shadows would be replaced.
        Rlgl.ActiveTextureSlot(0);
    }

    public void Draw(in Drawn drawn)
    {
        var renderer = drawn.Renderer;
        var material = renderer.SharedMaterial ?? Fallback;
        // Only a colour with no alpha at all comes back with W = 0, as LiquidColor makes other
        // solid liquids opaque.
        if (material.Shader == Shader.Liquid && LiquidColor(renderer, material).W == 0)
            return;
        var isCut = IsOn(renderer, ShaderValue.Clip) || IsOn(renderer, ShaderValue.Clip2);
        // Sauce counts as cut even with both clips off; DescribeCut then sends it clips with W =
        // 0.
        var traits =
            (renderer is JointedRenderer ? Traits.Jointed : 0)
            | (isCut || material.Shader == Shader.Sauce ? Traits.Cut : 0)
            | (material.Texture != null ? Traits.Picture : 0);
        var program = Find(material.Shader, traits);
        // The program has to be in use before anything below, because uniforms go to the current
        // one.
        Use(program);
        drawn.Place(program);
        Describe(program, renderer, material);
        looseThings.Describe(program, renderer);
        if (material.Shader == Shader.Water)
        {
            // Bubbles and steam come later, and would vanish below its surface.
            Rlgl.DisableDepthMask();
            drawn.Draw();
            Rlgl.EnableDepthMask();
            return;
        }
        if (!traits.HasFlag(Traits.Cut))
        {
            drawn.Draw();
            return;
        }
        DescribeCut(program, renderer);
        // A cut can open a mesh, and its inside shows only if back faces are drawn.
        Rlgl.DisableBackfaceCulling();
        drawn.Draw();
        Rlgl.EnableBackfaceCulling();
    }

    /// <summary>Makes one more of the programs that the game is going to need; false when all are there.</summary>
    public bool PrepareNext()
    {
        // Returns after the first one that it makes, so a caller can spread the work over several
        // pictures.
        foreach (var (shader, traits) in Needed)
        {
            if (programs.ContainsKey((shader, traits)))
                continue;
            Find(shader, traits);
            return true;
        }
        return false;
    }

    public void Dispose()
    {
        foreach (var program in programs.Values)
            program.Dispose();
    }

    private static readonly Saucepan.Engine.Drawing.Material Fallback = new("clay");

    /// <summary>
    /// A combination that isn't here still works: Find makes it at its first Draw, which then takes
    /// longer. None has Picture, so programs for textured materials are made that way.
    /// </summary>
    private static readonly (Shader, Traits)[] Needed =
    [
        (Shader.Clay, Traits.Plain),
        (Shader.Flat, Traits.Plain),
        (Shader.Food, Traits.Plain),
        (Shader.Clay, Traits.Jointed),
        (Shader.Food, Traits.Cut),
        (Shader.Liquid, Traits.Plain),
        (Shader.Stained, Traits.Plain),
        (Shader.Sauce, Traits.Cut),
        (Shader.Dough, Traits.Plain),
        (Shader.Water, Traits.Plain),
        (Shader.Desaturated, Traits.Plain),
    ];

    /// <summary>What a program does besides its kind of surface.</summary>
    [Flags]
    private enum Traits
    {
        /// <summary>
        /// Values are powers of two, to be combined, and the names end up as defines in the
        /// shaders, so renaming one changes what the shaders see.
        /// </summary>
        Plain = 0,
        Jointed = 1,
        Cut = 2,
        Picture = 4,
    }

    private ShaderProgram Find(Shader shader, Traits traits)
    {
        if (programs.TryGetValue((shader, traits), out var program))
            return program;
        // Flags are written with commas between them: Food with Jointed and Cut becomes "FOOD
        // JOINTED CUT", and with no traits "FOOD PLAIN".
        var defines = $"{shader} {traits}".Replace(",", "").ToUpperInvariant();
        return programs[(shader, traits)] = new(
            "shape.glsl surface.vert",
            "light.glsl surface.frag",
            defines
        );
    }

    /// <summary>
    /// A value that isn't set falls back to zero and so counts as off.
    /// </summary>
    private static bool IsOn(Renderer renderer, ShaderValue value) =>
        renderer.ValueOf(value, Vector4.Zero).X > 0;

    /// <summary>Gives the light to a program, also to one of another painter.</summary>
    public void Use(ShaderProgram program)
    {
        // Always: quads, and raylib when the blend mode changes, put other programs in between.
        program.Use();
        // Add returns false for a program that has had this picture's light.
        if (!lit.Add(program))
            return;
        ShaderProgram.Set(program.Find("sight"), light.Sight);
        ShaderProgram.Set(program.Find("eye"), light.Eye);
        ShaderProgram.Set(program.Find("sunWay"), light.SunWay);
        ShaderProgram.Set(program.Find("sunColor"), light.Sun);
        ShaderProgram.Set(program.Find("skyColor"), light.Sky);
        ShaderProgram.Set(program.Find("groundColor"), light.Ground);
        ShaderProgram.Set(program.Find("picture"), 0);
        ShaderProgram.Set(program.Find("shadows"), ShadowSlot);
        // Without a shadow map the step is 0, and the program keeps whatever it last had for the
        // four values below.
        ShaderProgram.Set(program.Find("shadowStep"), light.Shadows == null ? 0 : ShadowMap.Step);
        if (light.Shadows is not { } shadows)
            return;
        ShaderProgram.Set(program.Find("sunSight"), shadows.Sight);
        ShaderProgram.Set(program.Find("shadowLift"), shadows.Lift);
        ShaderProgram.Set(program.Find("shadowRight"), shadows.Right);
        ShaderProgram.Set(program.Find("shadowUp"), shadows.Up);
    }

    private void Describe(
        ShaderProgram program,
        Renderer renderer,
        Saucepan.Engine.Drawing.Material material
    )
    {
        var color =
            material.Shader == Shader.Liquid
                ? LiquidColor(renderer, material)
                : renderer.ValueOf(ShaderValue.Color, Vector4.One);
        // Values that a renderer doesn't set are sent too, as their defaults; otherwise the
        // program would still hold those of the mesh before.
        ShaderProgram.Set(program.Find("color"), color);
        ShaderProgram.Set(
            program.Find("overlay"),
            renderer.ValueOf(ShaderValue.Overlay, Vector4.Zero)
        );
        ShaderProgram.Set(
            program.Find("browning"),
            renderer.ValueOf(ShaderValue.Browning, Vector4.Zero)
        );
        ShaderProgram.Set(program.Find("cooked"), renderer.ValueOf(ShaderValue.Done, Vector4.Zero));
        // Four single numbers share one vector, in this order: curing, smoothness, emission, time.
        ShaderProgram.Set(
            program.Find("state"),
            new Vector4(
                renderer.ValueOf(ShaderValue.Curing, Vector4.Zero).X,
                renderer.ValueOf(ShaderValue.Smoothness, Vector4.Zero).X,
                renderer.ValueOf(ShaderValue.Emission, Vector4.Zero).X,
                light.Seconds
            )
        );
        if (material.Shader == Shader.Liquid)
        {
            ShaderProgram.Set(
                program.Find("swirls"),
                [
                    renderer.ValueOf(ShaderValue.Color1, Vector4.Zero),
                    renderer.ValueOf(ShaderValue.Color2, Vector4.Zero),
                    renderer.ValueOf(ShaderValue.Color3, Vector4.Zero),
                ]
            );
            ShaderProgram.Set(
                program.Find("whirl"),
                renderer.ValueOf(ShaderValue.Whirl, Vector4.Zero)
            );
        }
        if (material.Texture is { } texture)
        {
            // Get uploads the texture if it is missing or has changed, and marks it as used, so
            // the next sweep leaves it.
            Rlgl.EnableTexture(textures.Get(texture).Id);
            ShaderProgram.Set(
                program.Find("pictureOffset"),
                new Vector4(material.TextureOffset, 0, 0)
            );
        }
    }

    /// <summary>A solid liquid that is on its way from clear to its colour has that colour already, and is never dark.</summary>
    private static Vector4 LiquidColor(Renderer renderer, Saucepan.Engine.Drawing.Material material)
    {
        var color = renderer.ValueOf(
            ShaderValue.MainColor,
            renderer.ValueOf(ShaderValue.Color, Vector4.One)
        );
        // Dividing by alpha turns (.2, .1, 0, .5) into (.4, .2, 0, 1); the minimum caps what would
        // pass 1. An alpha of 0 is returned as it is, which avoids the division and lets Draw skip
        // the mesh.
        return material.IsTransparent || color.W == 0
            ? color
            : Vector4.Min(color / color.W, Vector4.One);
    }

    private static void DescribeCut(ShaderProgram program, Renderer renderer)
    {
        var place = renderer.ValueOf(ShaderValue.Position, Vector4.Zero);
        var normal = renderer.ValueOf(ShaderValue.Normal, Vector4.Zero);
        var radius = renderer.ValueOf(ShaderValue.Radius, Vector4.Zero).X;
        var bottom = renderer.ValueOf(ShaderValue.Bottom, new(1000)).X;
        var place2 = renderer.ValueOf(ShaderValue.Position2, Vector4.Zero);
        var radius2 = renderer.ValueOf(ShaderValue.Radius2, Vector4.Zero).X;
        var on = IsOn(renderer, ShaderValue.Clip) ? 1 : 0;
        var on2 = IsOn(renderer, ShaderValue.Clip2) ? 1 : 0;
        // W says whether and how each entry applies. With Clip on and radius 0 the first two get 1
        // and 0, so the normal counts; with radius 2 they get 0 and 2, so the place does. With
        // Clip off both are 0. Clip2 has no normal, so it needs a radius to have an effect.
        ShaderProgram.Set(
            program.Find("clips"),
            [
                normal with
                {
                    W = radius > 0 ? 0 : on,
                },
                place with
                {
                    W = radius * on,
                },
                place2 with
                {
                    W = radius2 * on2,
                },
            ]
        );
        // The place goes out again, because its W above is taken by the radius. Bottom is 1000
        // when unset.
        ShaderProgram.Set(program.Find("clipPlace"), place with { W = bottom });
    }
}
