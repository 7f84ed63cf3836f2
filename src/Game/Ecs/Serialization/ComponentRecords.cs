/*
 * Writes the persistent fields of an object as JSON text and reads them back into an object.
 * WriteValue picks the form by the value's runtime type, while ReadValue picks mostly by the
 * declared type, since the text names a class only for nested records; a change to one needs its
 * match in the other. Objects whose class is not marked persistent go as numbers from References,
 * and the caller must hold the collected list for as long as those numbers are to be found. Write
 * fills one buffer per instance, so its calls must not overlap.
 */
using System.Buffers;
using System.Collections;
using System.Collections.Concurrent;
using System.Globalization;
using System.Reflection;
using System.Text;
using System.Text.Json;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Values;

namespace Orrin;

/// <summary>
/// The persistent members of a component as a JSON object, and back onto a component of the same class. Reactive values
/// keep their identity and their silence: restored food must not darken.
/// </summary>
public sealed class ComponentRecords(References references)
{
    /// <summary>
    /// The member of a nested record that tells ReadValue which class to create.
    /// </summary>
    private const string Class = "$";

    private readonly ArrayBufferWriter<byte> buffer = new(1024);

    /// <param name="named">Gets everything that the record names by number.</param>
    public string Write(object component, List<object> named)
    {
        buffer.ResetWrittenCount();
        // The writer must be disposed before the buffer is read, because only then is its last
        // output flushed.
        using (var json = new Utf8JsonWriter(buffer))
        {
            json.WriteStartObject();
            WriteMembers(json, component, named);
            json.WriteEndObject();
        }
        return Encoding.UTF8.GetString(buffer.WrittenSpan);
    }

    /// <summary>Members that the record lacks keep their values.</summary>
    public void Read(JsonElement record, object component)
    {
        // Goes by the fields of the class, so members that only the record has are ignored.
        foreach (var field in PersistentField.Of(component.GetType()))
        {
            if (!record.TryGetProperty(field.Name, out var text))
                continue;
            // The present value goes along so that reactive values, lists, maps and nested records
            // can be refilled in place. That is how a field without a setter is restored too.
            var value = ReadValue(text, field.Type, field.Get(component));
            if (field.CanSet)
                field.Set(component, value);
        }
    }

    private void WriteMembers(Utf8JsonWriter json, object owner, List<object> named)
    {
        foreach (var field in PersistentField.Of(owner.GetType()))
        {
            json.WritePropertyName(field.Name);
            WriteValue(json, field.Get(owner), named);
        }
    }

    private void WriteValue(Utf8JsonWriter json, object? value, List<object> named)
    {
        // The order matters: enums and primitives are value types too and must come before the
        // general struct case, and maps come before lists.
        switch (value)
        {
            case null:
                json.WriteNullValue();
                break;
            // A text within a text, like a piece in its tray: the same string must come back.
            case string text when references.KeepsAlive(text):
                named.Add(text);
                json.WriteNumberValue(references.NumberOf(text));
                break;
            case string text:
                json.WriteStringValue(text);
                break;
            case bool flag:
                json.WriteBooleanValue(flag);
                break;
            case Enum:
                json.WriteNumberValue(Convert.ToInt64(value, CultureInfo.InvariantCulture));
                break;
            case IUtf8SpanFormattable number when value.GetType().IsPrimitive:
                // As a text, because a number can't say "infinite".
                Span<byte> digits = stackalloc byte[32];
                // The longest numbers, doubles such as -1.7976931348623157E+308, take 24 bytes, so
                // 32 are enough.
                number.TryFormat(digits, out var length, "", CultureInfo.InvariantCulture);
                json.WriteStringValue(digits[..length]);
                break;
            case IReactiveValue reactive:
                WriteValue(json, reactive.Current, named);
                break;
            case IDictionary map:
                // Keys and values alternate in one flat array: a map of "a" to 1 and "b" to 2
                // becomes ["a","1","b","2"]. Keys can thus be of any type that WriteValue handles.
                json.WriteStartArray();
                foreach (DictionaryEntry pair in map)
                {
                    WriteValue(json, pair.Key, named);
                    WriteValue(json, pair.Value, named);
                }
                json.WriteEndArray();
                break;
            case IList list:
                json.WriteStartArray();
                foreach (var item in list)
                    WriteValue(json, item, named);
                json.WriteEndArray();
                break;
            case ValueType:
                json.WriteStartArray();
                // Parts carry no names; ReadStruct relies on getting them in the same order.
                foreach (var part in StructParts.Of(value.GetType()))
                    WriteValue(json, part.GetValue(value), named);
                json.WriteEndArray();
                break;
            default:
                if (!Marked<PersistentAttribute>.Has(value.GetType()))
                {
                    named.Add(value);
                    json.WriteNumberValue(references.NumberOf(value));
                    break;
                }
                json.WriteStartObject();
                // NameOf also registers the class, without which ReadValue could not find it
                // again.
                json.WriteString(Class, TypeUtilities.NameOf(value.GetType()));
                WriteMembers(json, value, named);
                json.WriteEndObject();
                break;
        }
    }

    private object? ReadValue(JsonElement text, Type type, object? existing)
    {
        // A missing reactive value is created first, so its class needs a constructor without
        // parameters.
        if (existing == null && type.IsAssignableTo(typeof(IReactiveValue)))
            existing = Activator.CreateInstance(type);
        // Before the test for none: a reactive value can hold none, and stays.
        if (existing is IReactiveValue reactive)
        {
            reactive.SetSilently(ReadValue(text, reactive.ValueType, reactive.Current));
            return reactive;
        }
        // An optional int is treated as an int from here on; its empty state is the JSON null
        // tested next.
        type = Nullable.GetUnderlyingType(type) ?? type;
        if (text.ValueKind == JsonValueKind.Null)
            return null;
        // A string that was written as a number passes this test and reaches References.Find
        // below, which returns the very same string.
        if (type == typeof(string) && text.ValueKind == JsonValueKind.String)
            return text.GetString();
        // Must precede the primitives: a bool is one, but was written as a JSON boolean, not as a
        // text.
        if (type == typeof(bool))
            return text.GetBoolean();
        if (type.IsEnum)
            return Enum.ToObject(type, text.GetInt64());
        if (type.IsPrimitive)
            return Convert.ChangeType(text.GetString(), type, CultureInfo.InvariantCulture);
        if (type.IsValueType)
            return ReadStruct(text, type);
        if (type.IsAssignableTo(typeof(IDictionary)))
            return ReadMap(text, type, existing);
        if (text.ValueKind == JsonValueKind.Array)
            return ReadList(text, type, existing);
        // Gives null if the object has been collected since the text was written.
        if (text.ValueKind == JsonValueKind.Number)
            return references.Find(text.GetInt32());
        var own = TypeUtilities.GetTypeWithAssembly(text.GetProperty(Class).GetString()!)!;
        // The class comes from the record, so a field declared as a base class gets the right
        // subclass back. The existing object is refilled only if its class is exactly the same.
        var record = existing?.GetType() == own ? existing : Activator.CreateInstance(own)!;
        Read(text, record);
        return record;
    }

    private object ReadStruct(JsonElement text, Type type)
    {
        // Stays boxed until all parts are set; SetValue on an unboxed struct would change only a
        // copy.
        var value = Activator.CreateInstance(type)!;
        var place = 0;
        foreach (var part in StructParts.Of(type))
            part.SetValue(value, ReadValue(text[place++], part.FieldType, null));
        return value;
    }

    private object ReadMap(JsonElement text, Type type, object? existing)
    {
        var map = (IDictionary)(existing ?? Activator.CreateInstance(type)!);
        var types = map.GetType().GetInterface("IDictionary`2")!.GetGenericArguments();
        // The map object itself stays, but its entries are made anew, reactive values among them.
        map.Clear();
        for (var i = 0; i < text.GetArrayLength(); i += 2)
            map.Add(ReadValue(text[i], types[0], null)!, ReadValue(text[i + 1], types[1], null));
        return map;
    }

    private object ReadList(JsonElement text, Type type, object? existing)
    {
        // Reactive values stay at their places, so that their subscribers go on hearing them.
        var reactives = (existing as IEnumerable<IReactiveValue>)?.ToArray() ?? [];
        if (type.IsArray)
        {
            // An array can't change its length, so a new one takes over the old reactive items,
            // and the field needs a setter to receive it.
            var array = Array.CreateInstance(type.GetElementType()!, text.GetArrayLength());
            for (var i = 0; i < array.Length; i++)
                array.SetValue(
                    ReadValue(text[i], type.GetElementType()!, reactives.ElementAtOrDefault(i)),
                    i
                );
            return array;
        }
        var list = (IList)(existing ?? Activator.CreateInstance(type)!);
        var kind = list.GetType().GetInterface("IList`1")!.GetGenericArguments()[0];
        // The reactive items were copied out above, so clearing loses none. The growing Count is
        // the place of the next item: with three old reactives and two items in the text, the
        // first two are reused and the third is dropped.
        list.Clear();
        foreach (var item in text.EnumerateArray())
            list.Add(ReadValue(item, kind, reactives.ElementAtOrDefault(list.Count)));
        return list;
    }
}

/// <summary>The fields of a struct, those behind its properties included.</summary>
file static class StructParts
{
    /// <summary>
    /// Holding on to the array also gives writing and reading the same order of fields.
    /// </summary>
    private static readonly ConcurrentDictionary<Type, FieldInfo[]> Known = new();

    public static FieldInfo[] Of(Type type) =>
        Known.GetOrAdd(
            type,
            static t =>
                t.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic)
        );
}
