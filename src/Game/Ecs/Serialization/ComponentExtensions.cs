/*
 * Turns a component's public properties into a JSON object and back by reflection. ValueTypeOf
 * decides for both directions which properties take part and which type their value has; Forms
 * holds the converters for these types except enums, which go as integers. A reactive property is
 * written as its bare current value, and ApplyValue wraps what it reads in a new reactive object.
 * Properties of other types are skipped without an error.
 */
using System.Globalization;
using System.Reflection;
using System.Text.Json.Nodes;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Values;

namespace Orrin;

/// <summary>
/// A component's public properties as a JSON object, for readers outside the game. Entity texts carry more, see
/// <see cref="EntityExtensions"/>.
/// </summary>
public static class ComponentExtensions
{
    /// <summary>
    /// Looked up by the exact type, so a new type takes part only with an entry here.
    /// </summary>
    private static readonly Dictionary<
        Type,
        (Func<object, JsonNode> Write, Func<JsonNode, object> Read)
    > Forms = new()
    {
        [typeof(int)] = (static v => (int)v, static n => (int)n),
        [typeof(float)] = (static v => (float)v, static n => (float)n),
        [typeof(bool)] = (static v => (bool)v, static n => (bool)n),
        [typeof(string)] = (static v => (string)v, static n => (string)n!),
        [typeof(Vector2)] = (static v => ((Vector2)v).AsJSONObject(), static n => n.AsVector2()),
        [typeof(Vector3)] = (static v => ((Vector3)v).AsJSONObject(), static n => n.AsVector3()),
        [typeof(Color)] = (static v => ((Color)v).AsJSONObject(), static n => n.AsColor()),
    };

    public static JsonObject Serialize(this IComponent component)
    {
        var node = new JsonObject();
        foreach (var property in component.GetType().GetProperties())
            if (ValueTypeOf(property) is { } type)
                node[property.Name] = Write(type, property.GetValue(component));
        return node;
    }

    public static void Deserialize(this IComponent component, JsonNode node)
    {
        foreach (var property in component.GetType().GetProperties())
            component.ApplyValue(node, property);
    }

    /// <summary>A reactive property gets a new reactive value, which nobody follows yet.</summary>
    public static void ApplyValue(this IComponent component, JsonNode node, PropertyInfo property)
    {
        // An absent member or a JSON null leaves the property as it is.
        if (ValueTypeOf(property) is not { } type || node[property.Name] is not { } text)
            return;
        var value = type.IsEnum ? Enum.ToObject(type, (int)text) : Forms[type].Read(text);
        // The types differ only for a reactive property, whose class needs a constructor that
        // takes the bare value.
        if (property.PropertyType != type)
            value = Activator.CreateInstance(property.PropertyType, value)!;
        property.SetValue(component, value);
    }

    private static JsonNode? Write(Type type, object? value)
    {
        if (value is IReactiveValue reactive)
            value = reactive.Current;
        // A reactive property that is itself null is written as the default of its value type,
        // such as 0 for an int.
        value ??= type.IsValueType ? Activator.CreateInstance(type) : null;
        if (value is Enum)
            return Convert.ToInt32(value, CultureInfo.InvariantCulture);
        return value == null ? null : Forms[type].Write(value);
    }

    /// <summary>None for properties that are left out.</summary>
    private static Type? ValueTypeOf(PropertyInfo property)
    {
        if (!property.CanRead || !property.CanWrite || property.GetIndexParameters().Length > 0)
            return null;
        var type = property.PropertyType;
        if (type.IsEnum || Forms.ContainsKey(type))
            return type;
        // Climbs the base classes, so a class derived from a reactive int counts as an int. A
        // reactive enum has no entry in Forms and is left out.
        for (var at = type; at != null; at = at.BaseType)
            if (at.IsGenericType && at.GetGenericTypeDefinition() == typeof(ReactiveValue<>))
                return Forms.ContainsKey(at.GenericTypeArguments[0])
                    ? at.GenericTypeArguments[0]
                    : null;
        return null;
    }
}
