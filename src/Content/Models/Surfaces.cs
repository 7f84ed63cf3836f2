using Saucepan.Engine.Drawing;
using Saucepan.Engine.Ticks;

namespace Saucepan.Content.Models;

/// <summary>What furniture and cookware are made of.</summary>
public enum Surface
{
    Clay,

    /// <summary>Jugs, panes and oven doors that show what is behind them.</summary>
    Glass,

    /// <summary>Crockery that shows the stains in its mesh's paint.</summary>
    Stained,

    /// <summary>The same for a drinking glass.</summary>
    StainedGlass,

    /// <summary>The land outside the windows, which has its own daylight.</summary>
    Distance,
}

/// <summary>One material for each surface, shared by everything made of it.</summary>
internal static class Surfaces
{
    public static void Register(World world)
    {
        Add(Surface.Clay, () => new Material("Clay"));
        Add(
            Surface.Glass,
            () => new Material("Glass") { IsTransparent = true, Color = new(1, 1, 1, .25f) }
        );
        Add(Surface.Stained, () => new Material("Stained", Shader.Stained));
        Add(
            Surface.StainedGlass,
            () =>
                new Material("StainedGlass", Shader.Stained)
                {
                    IsTransparent = true,
                    Color = new(1, 1, 1, .28f),
                }
        );
        Add(Surface.Distance, () => new Material("Distance", Shader.Flat));

        void Add(Surface surface, Func<Material> make) =>
            world.Resources.Register(Path(surface), make);
    }

    public static Material Of(World world, Surface surface) =>
        world.Resources.Load<Material>(Path(surface))
        ?? throw new InvalidOperationException($"{Path(surface)} isn't registered");

    private static string Path(Surface surface) => $"Materials/{surface}";
}
