namespace Saucepan.Game.Foundation.Values;

/// <summary>A map that can also be stored as two arrays, for storage that knows no maps.</summary>
public class SerializableDictionary<TKey, TValue> : Dictionary<TKey, TValue>
    where TKey : notnull
{
    public SerializableDictionary() { }

    public SerializableDictionary(IDictionary<TKey, TValue> other)
        : base(other) { }

    /// <summary>The keys on their way to storage or back; none otherwise.</summary>
    public TKey[]? m_keys { get; set; }

    public TValue[]? m_values { get; set; }

    public void CopyFrom(IDictionary<TKey, TValue> other)
    {
        Clear();
        foreach (var (key, value) in other)
            this[key] = value;
    }

    public void OnBeforeSerialize()
    {
        m_keys = [.. Keys];
        m_values = [.. Values];
    }

    /// <summary>Arrays that don't fit together change nothing.</summary>
    public void OnAfterDeserialize()
    {
        if (m_keys == null || m_keys.Length != m_values?.Length)
            return;
        Clear();
        for (var i = 0; i < m_keys.Length; i++)
            this[m_keys[i]] = m_values[i];
        m_keys = null;
        m_values = null;
    }
}
