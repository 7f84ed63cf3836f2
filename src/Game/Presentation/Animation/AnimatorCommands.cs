using Saucepan.Game.Foundation.Values;

namespace Saucepan.Game.Presentation.Animation;

/// <summary>What animated objects can be told; each is also the name of the state that they play then.</summary>
public enum AnimatorCommands
{
    None = 0,
    Enabling = 100,
    Disabling = 200,
    Activating = 300,
    Deactivating = 400,
    Maximizing = 500,
    Minimizing = 600,
    Unlocking = 700,
    Locking = 800,
    Interactable = 900,
    NotInteractable = 1000,
    Hinting = 1100,
}

public static class AnimatorCommandData
{
    public static readonly IReadOnlyDictionary<AnimatorCommands, string> IDStringTable =
        NameTable.Of<AnimatorCommands>();

    public static string AsString(this AnimatorCommands command) => IDStringTable[command];
}
