using Saucepan.Engine.Sounds;

namespace Saucepan.Play.Heat;

/// <summary>The sounds so far whose names begin with a prefix, and those of their loops that are running.</summary>
internal sealed class HeardSounds
{
    public HeardSounds(PlayedGame play, string prefix)
    {
        // Looked up beforehand: the handler runs within ticks whose allocations are measured.
        HashSet<string> loops =
        [
            .. play.World.Sounds.Entries.Where(entry => entry.Loops).Select(entry => entry.Name),
        ];
        play.World.Sounds.Posted += (name, action, _) =>
        {
            if (!name.StartsWith(prefix, StringComparison.Ordinal))
                return;
            if (action is SoundAction.Stop or SoundAction.FadeOut)
            {
                Loops.Remove(name);
                return;
            }
            All.Add(name);
            if (loops.Contains(name))
                Loops.Add(name);
        };
    }

    public List<string> All { get; } = [];

    public SortedSet<string> Loops { get; } = new(StringComparer.Ordinal);
}
