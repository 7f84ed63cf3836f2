using System.Collections;
using System.Collections.Concurrent;
using System.Reflection;
using Autofac.Core;
using Saucepan.Content.Models;
using Saucepan.Engine.Animation;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Scenes;
using Saucepan.Engine.Ticks;
using Saucepan.Engine.Ui;

namespace Saucepan.Play.Leaving;

/// <summary>
/// Everything that a running game holds on to: whatever was not let go shows here, be it a subscription, a body, a mesh,
/// a timer, a tween or a voice.
/// </summary>
internal sealed class Census
{
    private static readonly ConcurrentDictionary<Type, FieldInfo[]> Links = new();

    private static readonly Type Joint = typeof(Animator).Assembly.GetType(
        $"{typeof(Animator).Namespace}.Joint",
        throwOnError: true
    )!;

    private static readonly FieldInfo JointTarget = Joint.GetField(
        "target",
        BindingFlags.Instance | BindingFlags.NonPublic
    )!;

    private readonly HashSet<(object? Joints, Transform Target)> movedTransforms = [];
    private readonly HashSet<string> missingJoints = [];
    private readonly Dictionary<Type, int> counts = [];
    private readonly Queue<object> waiting = new();

    // Who was met first through whom, so that the way to each thing is the shortest.
    private readonly Dictionary<object, object?> holders = new(ReferenceEqualityComparer.Instance);

    public Census(World world)
    {
        Meet(world, null);
        while (waiting.TryDequeue(out var thing))
            Follow(thing, thing);
    }

    /// <summary>Kinds of which there are more by at least so many, and how the game holds on to the new ones.</summary>
    public IEnumerable<string> GrownSince(Census before, int atLeast) =>
        from thing in holders.Keys
        let type = thing.GetType()
        where counts[type] >= before.counts.GetValueOrDefault(type) + atLeast
        where !before.holders.ContainsKey(thing)
        group thing by WayTo(thing) into alike
        orderby alike.Count() descending
        select $"{alike.Count()} new ones like {NameOf(alike.First().GetType())}: {alike.Key}";

    private void Follow(object thing, object owner)
    {
        if (thing is Array items)
        {
            if (MayHold(items.GetType().GetElementType()!))
                foreach (var item in items)
                    Meet(item, owner);
            return;
        }
        foreach (var link in Links.GetOrAdd(thing.GetType(), FindLinks))
            Meet(link.GetValue(thing), owner);
    }

    private void Meet(object? thing, object? holder)
    {
        if (thing is null or string or MemberInfo or Assembly or Module or Thread or WeakReference)
            return;
        // Authored things stay for good. Other games of this process share them and what the container knows of types.
        if (thing is Resources or SceneDefinition or Artwork or Prop or ReflectionCacheSet)
            return;
        var type = thing.GetType();
        if (type.IsValueType)
        {
            if (MayHold(type))
                Follow(thing, holder!);
        }
        else if (holders.TryAdd(thing, holder))
        {
            counts[type] = counts.GetValueOrDefault(type) + (IsCounted(thing, holder) ? 1 : 0);
            waiting.Enqueue(thing);
        }
    }

    /// <summary>
    /// An animator makes a joint when a clip first names it, which for a rare clip may be in any round. So its first joint
    /// for each living transform is free, and a name that models lack counts once for all of them.
    /// </summary>
    private bool IsCounted(object thing, object? holder)
    {
        // A list has no array of its own before its first joint. The list itself is counted.
        if (thing.GetType().GetElementType() == Joint)
            return holder is not IList;
        // The physics keeps its contacts in a fixed number of tables, each of which gets its arrays when first used.
        if (thing is Array && holder?.GetType().GenericTypeArguments is [{ Name: "ArbiterKey" }, _])
            return false;
        if (thing.GetType() != Joint)
            return true;
        return JointTarget.GetValue(thing) is Transform target
            ? target.IsGone || !movedTransforms.Add((holder, target))
            : missingJoints.Add((string)Joint.GetProperty("Name")!.GetValue(thing)!);
    }

    /// <summary>From the game, or from the first destroyed thing that it still holds.</summary>
    private string WayTo(object thing)
    {
        var way = new List<string>();
        for (var at = thing; at != null; at = holders[at])
        {
            if (at is SceneObject { IsGone: true } or Component { IsGone: true })
            {
                way.Clear();
                way.Add("destroyed");
            }
            way.Add(NameOf(at.GetType()));
        }
        return string.Join(" < ", way);
    }

    private static string NameOf(Type type) =>
        (type.DeclaringType is { } outer ? $"{outer.Name}." : "")
        + type.Name
        + (
            type.IsGenericType
                ? $"[{string.Join(',', type.GenericTypeArguments.Select(NameOf))}]"
                : ""
        );

    private static bool MayHold(Type type) =>
        !type.IsPrimitive
        && !type.IsEnum
        && !type.IsPointer
        && (!type.IsValueType || Links.GetOrAdd(type, FindLinks).Length > 0);

    private static FieldInfo[] FindLinks(Type type)
    {
        const BindingFlags own =
            BindingFlags.Instance
            | BindingFlags.Public
            | BindingFlags.NonPublic
            | BindingFlags.DeclaredOnly;
        var links = new List<FieldInfo>();
        for (var at = type; at != null; at = at.BaseType)
            links.AddRange(at.GetFields(own).Where(field => MayHold(field.FieldType)));
        return [.. links];
    }
}
