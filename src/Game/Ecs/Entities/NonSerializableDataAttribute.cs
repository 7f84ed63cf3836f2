namespace Orrin;

/// <summary>Keeps components of exactly this class out of entity texts.</summary>
[AttributeUsage(AttributeTargets.Class, Inherited = false)]
public sealed class NonSerializableDataAttribute : Attribute;
