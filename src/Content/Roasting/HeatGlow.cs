using Saucepan.Engine.Animation;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Ticks;

namespace Saucepan.Content.Roasting;

/// <summary>Tints its object's mesh and lets it shine, slowly following the heat level that an animator is told.</summary>
internal sealed class HeatGlow : Behaviour, IUpdated
{
    private float shown;

    [Persistent]
    public Animator Source { get; set; } = null!;

    /// <summary>The parameter that holds the level.</summary>
    [Persistent]
    public int Parameter { get; set; }

    /// <summary>A bool parameter: the level counts only while it is set. 0: always.</summary>
    [Persistent]
    public int Switch { get; set; }

    /// <summary>For the levels 0 to 3.</summary>
    [Persistent]
    public Color[] Tints { get; set; } = [];

    /// <summary>Its own light at level 3.</summary>
    [Persistent]
    public float Light { get; set; }

    /// <summary>The share by which that light wavers.</summary>
    [Persistent]
    public float Flicker { get; set; }

    public static Color[] Colors(params string[] hex) => Array.ConvertAll(hex, Color.Hex);

    public void OnUpdate()
    {
        var isOff = Switch != 0 && !Source.GetBool(Switch);
        var level = isOff ? 0 : Source.GetFloat(Parameter);
        if (shown == 0 && level == 0)
            return;
        shown += Math.Clamp(level - shown, -2 * Clock.Delta, 3 * Clock.Delta);
        Show();
    }

    protected override void OnEnable()
    {
        shown = 0;
        Show();
    }

    private void Show()
    {
        var below = Math.Min((int)shown, Tints.Length - 2);
        var time = (float)World.Clock.Seconds;
        var waver = 1 + Flicker * MathF.Sin(7 * time) * MathF.Sin(3.1f * time);
        var values = Get<MeshRenderer>()!.Values;
        values.Set(ShaderValue.Color, Color.Lerp(Tints[below], Tints[below + 1], shown - below));
        values.Set(ShaderValue.Emission, Light * MathF.Sqrt(shown / 3) * waver);
    }
}
