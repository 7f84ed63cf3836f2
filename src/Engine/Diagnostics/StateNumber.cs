using System.Runtime.InteropServices;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Ticks;
using Saucepan.Engine.Values;

namespace Saucepan.Engine.Diagnostics;

/// <summary>Folds a world's poses and persistent reactive values into one number, to compare runs tick by tick.</summary>
public static class StateNumber
{
    /// <summary>Equal for equal worlds, also in another run or on another machine.</summary>
    public static ulong Of(World world)
    {
        var sum = new Sum();
        foreach (var component in world.Scenes.All<Component>(includeInactive: true))
        {
            if (component is Transform transform)
                sum.Add(transform);
            else
                foreach (var field in PersistentField.Of(component.GetType()))
                    if (
                        field.Get(component) is IReactiveValue
                        {
                            Current: ValueType or string
                        } value
                    )
                        sum.Add(value.Current);
        }
        return sum.Value;
    }

    private sealed class Sum
    {
        public ulong Value { get; private set; } = 14695981039346656037;

        public void Add(Transform transform)
        {
            Add(transform.SceneObject.Name);
            Add(transform.SceneObject.ActiveSelf ? 1 : 0);
            var position = transform.Position;
            var rotation = transform.Rotation;
            Add(MemoryMarshal.AsBytes(new ReadOnlySpan<Vector3>(in position)));
            Add(MemoryMarshal.AsBytes(new ReadOnlySpan<Quaternion>(in rotation)));
        }

        public void Add(object? value) =>
            Add(MemoryMarshal.AsBytes(FormattableString.Invariant($"{value}").AsSpan()));

        private void Add(ReadOnlySpan<byte> bytes)
        {
            // FNV-1a: stable between runs and machines, unlike the platform's own hashes.
            foreach (var part in bytes)
                Value = (Value ^ part) * 1099511628211;
        }
    }
}
