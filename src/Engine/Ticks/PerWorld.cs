using System.Runtime.CompilerServices;

namespace Saucepan.Engine.Ticks;

/// <summary>
/// What the program has only once: each running game has its own, so that two of them in one process never meet.
/// </summary>
public sealed class PerWorld<T>(Func<T>? first = null)
{
    private readonly ConditionalWeakTable<World, Holder> holders = new();

    public T Value
    {
        get
        {
            var mine = Mine;
            if (!mine.IsFilled)
                mine.Fill(first == null ? default! : first());
            return mine.Value;
        }
        set => Mine.Fill(value);
    }

    private Holder Mine => holders.GetOrCreateValue(World.Served ?? World.Current);

    private sealed class Holder
    {
        public T Value { get; private set; } = default!;

        public bool IsFilled { get; private set; }

        public void Fill(T value)
        {
            Value = value;
            IsFilled = true;
        }
    }
}
