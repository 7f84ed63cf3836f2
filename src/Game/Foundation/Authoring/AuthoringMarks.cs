namespace Saucepan.Game.Foundation.Authoring;

// How authoring tools show a member. The running game never asks.

/// <summary>An enumeration used as a mask, one bit for each of its values.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class EnumMaskAttribute(string name = "") : Attribute
{
    public string Name { get; } = name;
}

/// <summary>A range that is set between two limits.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class MinMaxRangeAttribute(float min, float max) : Attribute
{
    public float Min { get; } = min;

    public float Max { get; } = max;
}

/// <summary>An entity with its components.</summary>
[AttributeUsage(AttributeTargets.All)]
public sealed class EntityViewAttribute : Attribute;

/// <summary>A list whose elements can be moved, titled by one of their properties.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class ReorderableListAttribute(string propertyName = "") : Attribute
{
    public string PropertyName { get; } = propertyName;
}
