using Saucepan.Engine.Objects;

namespace Saucepan.Game.Fluids.Pouring;

/// <summary>The free copies of templates. Copies that were destroyed meanwhile don't count.</summary>
public sealed class TemplatePool
{
    private readonly Dictionary<SceneObject, List<SceneObject>> lists = [];

    /// <summary>It was given a copy of this template, even if all are in use now.</summary>
    public bool Knows(SceneObject template) => lists.ContainsKey(template);

    public IEnumerable<SceneObject> Free(SceneObject template) =>
        lists.GetValueOrDefault(template)?.Where(static copy => copy.IsAlive()) ?? [];

    public int Count(SceneObject template) => Free(template).Count();

    public void Add(SceneObject template, SceneObject copy)
    {
        if (!lists.TryGetValue(template, out var copies))
            lists[template] = copies = [];
        copies.Add(copy);
    }

    /// <summary>The copy that has waited longest; null if none is free.</summary>
    public SceneObject? Take(SceneObject template)
    {
        var copies = lists.GetValueOrDefault(template);
        while (copies is [var copy, ..])
        {
            copies.RemoveAt(0);
            if (copy.IsAlive())
                return copy;
        }
        return null;
    }

    /// <summary>Forgets all templates, and hands over their free copies.</summary>
    public List<SceneObject> TakeAll()
    {
        List<SceneObject> all = [.. lists.Keys.SelectMany(Free)];
        lists.Clear();
        return all;
    }
}
