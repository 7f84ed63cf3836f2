using Saucepan.Engine.Sounds;
using Saucepan.Play.Harness;

namespace Saucepan.Play.Heat;

/// <summary>The sounds so far whose names begin with a prefix, and those of their loops that are running.</summary>
internal sealed class HeardSounds
{
    public HeardSounds(PlayedGame play, string prefix) =>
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
            if (play.World.Sounds.Entries.First(entry => entry.Name == name).Loops)
                Loops.Add(name);
        };

    public List<string> All { get; } = [];

    public SortedSet<string> Loops { get; } = new(StringComparer.Ordinal);
}
