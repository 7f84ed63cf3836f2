using Saucepan.Engine.Diagnostics;

namespace Tav.Base;

/// <summary>The words that the console knows, whatever their case. It answers in the log.</summary>
public sealed class ConsoleCommandList
{
    private readonly OrderedDictionary<string, (string Description, Action Run)> commands = new(
        StringComparer.OrdinalIgnoreCase
    );

    /// <summary>A name that is known already keeps its command.</summary>
    public void Register(string name, string description, Action run) =>
        commands.TryAdd(name, (description, run));

    /// <summary>An unknown word lists all commands.</summary>
    public void Run(string typed)
    {
        var word = typed.Trim();
        if (word.Length == 0)
            return;
        Log.Info($"<color=cyan>> {word}</color>");
        if (!commands.TryGetValue(word, out var command))
        {
            foreach (var (name, known) in commands)
                Log.Info($"<color=lime>{name}</color> - {known.Description}");
            return;
        }
        try
        {
            command.Run();
        }
        catch (Exception fault)
        {
            Log.Exception(fault);
        }
    }
}
