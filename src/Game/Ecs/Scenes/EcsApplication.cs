using Saucepan.Engine.Ticks;

namespace Orrin.Scene;

public static class EcsApplication
{
    /// <summary>The program is about to end: no teardown from now on.</summary>
    public static bool IsQuitting => World.Current.IsQuitting;
}
