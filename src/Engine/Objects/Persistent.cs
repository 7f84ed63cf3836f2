using System.Collections;
using System.Collections.Concurrent;
using System.Reflection;
using Saucepan.Engine.Values;

namespace Saucepan.Engine.Objects;

/// <summary>
/// On a component's field or property: it is part of what the component is, so copies get it, entity texts carry it
/// and content authors it. On a class: such objects belong to their component and are copied with it, member by
/// member; without the mark they are shared.
/// </summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property | AttributeTargets.Class)]
public sealed class PersistentAttribute : Attribute;

/// <summary>One persistent member of a class, with fast access to it.</summary>
public sealed class PersistentField
{
    private static readonly ConcurrentDictionary<Type, PersistentField[]> Known = new();

    private readonly Func<object, object?> get;
    private readonly Action<object, object?>? set;

    private PersistentField(MemberInfo member, Type type)
    {
        Name = member.Name;
        Type = type;
        // Not compiled expressions: a start meets some 700 members, and would spend half a second on them.
        if (member is FieldInfo field)
            (get, set) = (field.GetValue, field.IsInitOnly ? null : field.SetValue);
        else
        {
            var access = (IPropertyAccess)
                Activator.CreateInstance(
                    typeof(PropertyAccess<,>).MakeGenericType(member.DeclaringType!, type)
                )!;
            (get, set, CopyPlain) = access.Of((PropertyInfo)member);
        }
    }

    public string Name { get; }

    public Type Type { get; }

    /// <summary>Reactive values and collections that a component makes once keep their identity.</summary>
    public bool CanSet => set != null;

    /// <summary>
    /// Copies a number, or another value type, from one owner to the next. A kitchen has thousands of copies, and boxing
    /// their values would leave a third more garbage. None: the member is a field, or holds a reference.
    /// </summary>
    public Action<object, object>? CopyPlain { get; }

    /// <summary>The class's persistent members, inherited ones first.</summary>
    public static PersistentField[] Of(Type type) => Known.GetOrAdd(type, Find);

    public object? Get(object owner) => get(owner);

    public void Set(object owner, object? value) =>
        (set ?? throw new InvalidOperationException($"{Name} can't be set"))(owner, value);

    private static PersistentField[] Find(Type type)
    {
        const BindingFlags own =
            BindingFlags.Instance
            | BindingFlags.Public
            | BindingFlags.NonPublic
            | BindingFlags.DeclaredOnly;
        var chain = new Stack<Type>();
        for (var at = type; at != null && at != typeof(object); at = at.BaseType)
            chain.Push(at);
        return chain
            .SelectMany(at =>
                at.GetMembers(own).Where(m => m.IsDefined(typeof(PersistentAttribute)))
            )
            .Select(m => new PersistentField(
                m,
                m is FieldInfo f ? f.FieldType : ((PropertyInfo)m).PropertyType
            ))
            .ToArray();
    }

    private interface IPropertyAccess
    {
        (
            Func<object, object?> Get,
            Action<object, object?>? Set,
            Action<object, object>? CopyPlain
        ) Of(PropertyInfo property);
    }

    private sealed class PropertyAccess<TOwner, TValue> : IPropertyAccess
    {
        public (
            Func<object, object?> Get,
            Action<object, object?>? Set,
            Action<object, object>? CopyPlain
        ) Of(PropertyInfo property)
        {
            var get = property.GetMethod!.CreateDelegate<Func<TOwner, TValue>>();
            var set = property.SetMethod?.CreateDelegate<Action<TOwner, TValue>>();
            return (
                owner => get((TOwner)owner),
                set == null ? null : (owner, value) => set((TOwner)owner, (TValue)value!),
                set == null || !typeof(TValue).IsValueType
                    ? null
                    : (from, to) => set((TOwner)to, get((TOwner)from))
            );
        }
    }
}

/// <summary>
/// Copies scene objects with everything below them. References inside the copied tree point into the copy, others are
/// shared; reactive values keep their current contents and no subscribers. A callback that is a method of a component
/// becomes that of the component's copy.
/// </summary>
internal sealed class Copier
{
    private readonly Dictionary<object, object> copies = new(ReferenceEqualityComparer.Instance);

    public static SceneObject Copy(SceneObject original)
    {
        var copier = new Copier();
        var copy = copier.MakeObjects(original);
        copier.FillComponents(original);
        return copy;
    }

    private SceneObject MakeObjects(SceneObject original)
    {
        var copy = new SceneObject(original.Name) { Tag = original.Tag, Layer = original.Layer };
        copy.SetActive(original.ActiveSelf);
        copies[original] = copy;
        copies[original.Transform] = copy.Transform;
        foreach (var component in original.Components)
        {
            if (component == original.Transform)
                continue;
            var blank = (Component)MakeBlank(component.GetType());
            blank.Enabled = component.Enabled;
            copies[component] = copy.Add(blank);
        }
        foreach (var child in original.Children)
            MakeObjects(child).SetParent(copy, keepWorldPose: false);
        return copy;
    }

    private void FillComponents(SceneObject original)
    {
        foreach (var component in original.Components)
            Fill(component, copies[component]);
        foreach (var child in original.Children)
            FillComponents(child);
    }

    private void Fill(object from, object to)
    {
        foreach (var field in PersistentField.Of(from.GetType()))
        {
            if (field.CopyPlain is { } copyPlain)
            {
                copyPlain(from, to);
                continue;
            }
            var value = field.Get(from);
            if (value is IReactiveValue reactive && field.Get(to) is IReactiveValue own)
                own.SetSilently(CopyValue(reactive.Current));
            else if (
                value is IList list
                && field.Get(to) is IList target
                && !value.GetType().IsArray
            )
                FillList(list, target);
            else if (value is IDictionary map && field.Get(to) is IDictionary ownMap)
                FillMap(map, ownMap);
            else if (field.CanSet)
                field.Set(to, CopyValue(value));
        }
    }

    private object? CopyValue(object? value)
    {
        if (value is null or string or ValueType)
            return value;
        if (copies.TryGetValue(value, out var known))
            return known;
        if (value is Delegate { Target: { } target } call)
            return copies.TryGetValue(target, out var owner)
                ? Delegate.CreateDelegate(call.GetType(), owner, call.Method)
                : call;
        if (value is Array array)
        {
            if (array.GetType().GetElementType()!.IsValueType)
                return array.Clone();
            var copy = Array.CreateInstance(array.GetType().GetElementType()!, array.Length);
            for (var i = 0; i < array.Length; i++)
                copy.SetValue(CopyValue(array.GetValue(i)), i);
            return copy;
        }
        var type = value.GetType();
        if (value is IReactiveValue reactive)
        {
            var copy = (IReactiveValue)MakeBlank(type);
            copy.SetSilently(CopyValue(reactive.Current));
            return copy;
        }
        if (value is IList list)
        {
            var copy = (IList)MakeBlank(type);
            FillList(list, copy);
            return copy;
        }
        if (value is IDictionary map)
        {
            var copy = (IDictionary)MakeBlank(type);
            FillMap(map, copy);
            return copy;
        }
        if (!Marked<PersistentAttribute>.Has(type))
            return value;
        var record = MakeBlank(type);
        copies[value] = record;
        Fill(value, record);
        return record;
    }

    private static object MakeBlank(Type type) => Activator.CreateInstance(type, nonPublic: true)!;

    private void FillList(IList from, IList to)
    {
        to.Clear();
        foreach (var item in from)
            to.Add(CopyValue(item));
    }

    private void FillMap(IDictionary from, IDictionary to)
    {
        to.Clear();
        foreach (DictionaryEntry pair in from)
            to.Add(CopyValue(pair.Key)!, CopyValue(pair.Value));
    }
}
