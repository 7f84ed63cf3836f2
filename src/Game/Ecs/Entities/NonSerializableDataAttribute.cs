namespace Orrin;

/// <summary>Keeps components of exactly this class out of entity texts.</summary>
[AttributeUsage(AttributeTargets.Class, Inherited = false)]
public sealed class NonSerializableDataAttribute : Attribute;

/// <summary>Says that a class is meant for entity texts; they carry it without the mark, too.</summary>
[AttributeUsage(AttributeTargets.Class, Inherited = false)]
public sealed class SerializableDataAttribute : Attribute;
