using System.Text.Json;
using Saucepan.Engine.Objects;

namespace Orrin;

/// <summary>
/// An entity's components as one text, to store a piece of food and to bring it back. Texts live no longer than the run
/// that wrote them. Keep the string itself: the meshes that it names live as long as it does, see
/// <see cref="References"/>.
/// </summary>
public static class EntityExtensions
{
    private const string Separator = ", \n";

    /// <param name="includedTypes">Listed even if they are ignored otherwise.</param>
    public static string Serialize(
        this IEntity entity,
        ICollection<Type>? includedTypes,
        ICollection<Type> ignoredTypes
    )
    {
        var records = Container.Current.Resolve<ComponentRecords>();
        var (types, texts) = (new List<string>(), new List<string>());
        var named = new List<object>();
        foreach (var component in entity.Components)
        {
            var type = component.GetType();
            var isWritten = !ShouldIgnore(type, ignoredTypes);
            if (isWritten || includedTypes?.Contains(type) == true)
                types.Add($"\"{TypeUtilities.NameOf(type)}\"");
            if (isWritten)
                texts.Add(records.Write(component, named));
        }
        var whole =
            $"{{ \"Id\": \"{entity.Id}\"{Separator}\"Types\": [{string.Join(',', types)}]{Separator}"
            + $"\"Components\": [{string.Join(Separator, texts)}]}}";
        Container.Current.Resolve<References>().KeepAliveWith(whole, named);
        return whole;
    }

    /// <summary>
    /// Overwrites what the entity has; nothing is added or announced, and reactive values stay silent. Every object that
    /// shows the entity gets the data.
    /// </summary>
    public static IEntity Deserialize(
        this IEntity entity,
        string text,
        ICollection<Type>? includedTypes = null,
        ICollection<Type>? ignoredTypes = null
    )
    {
        using var document = JsonDocument.Parse(text);
        entity.Deserialize(document.RootElement, includedTypes, ignoredTypes);
        // The text may be all that holds its meshes.
        GC.KeepAlive(text);
        return entity;
    }

    public static IEntity Deserialize(
        this IEntity entity,
        JsonElement text,
        ICollection<Type>? includedTypes = null,
        ICollection<Type>? ignoredTypes = null
    )
    {
        var records = Container.Current.Resolve<ComponentRecords>();
        var components = text.GetProperty("Components");
        var place = 0;
        foreach (var name in text.GetProperty("Types").EnumerateArray())
        {
            var record = components[place++];
            if (
                TypeUtilities.GetTypeWithAssembly(name.GetString()!) is not { } type
                || includedTypes?.Contains(type) == false
                || ignoredTypes != null && ShouldIgnore(type, ignoredTypes)
            )
                continue;
            if (!type.IsSubclassOf(typeof(Behaviour)))
            {
                if (entity.GetComponent(type) is { } plain)
                    records.Read(record, plain);
                continue;
            }
            var view = entity.GetComponent<ViewComponent>() ?? entity.AddComponent<ViewComponent>();
            foreach (var transform in view.Transforms)
                if (transform.OrNull()?.SceneObject.Get(type) is { } shown)
                    records.Read(record, shown);
        }
        return entity;
    }

    /// <summary>A component as it was when the text was written. It belongs to no entity. Null: the text has none.</summary>
    public static T? ReadComponent<T>(string text)
        where T : class, new()
    {
        using var document = JsonDocument.Parse(text);
        var place = 0;
        foreach (var name in document.RootElement.GetProperty("Types").EnumerateArray())
        {
            if (name.ValueEquals(TypeUtilities.NameOf(typeof(T))))
            {
                var component = new T();
                var record = document.RootElement.GetProperty("Components")[place];
                Container.Current.Resolve<ComponentRecords>().Read(record, component);
                return component;
            }
            place++;
        }
        return null;
    }

    /// <summary>Texts carry behaviours and plain components, unless they are marked or listed as ignored.</summary>
    public static bool ShouldIgnore(Type type, ICollection<Type> ignoredTypes) =>
        !type.IsSubclassOf(typeof(Behaviour)) && !type.IsAssignableTo(typeof(IComponent))
        || Marked<NonSerializableDataAttribute>.Has(type)
        || ignoredTypes.Any(type.IsAssignableTo);
}
