using System.Runtime.CompilerServices;

namespace Saucepan.Game.Foundation.Values;

public static class EnumExtensions
{
    /// <summary>Read as a mask, the value has the layer's bit.</summary>
    public static bool Contains<T>(this T value, T layer)
        where T : unmanaged, Enum =>
        (Unsafe.BitCast<T, int>(value) & 1 << Unsafe.BitCast<T, int>(layer)) != 0;
}
