namespace Orrin;

/// <summary>The container fills this field or property before the object is initialised.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class InjectAttribute : Attribute;
