using Saucepan.Engine.Objects;

namespace Saucepan.Game.Flow.Saving;

/// <summary>Whose coins an object counts.</summary>
public sealed class PlayerDataComponent : ComponentBehaviour
{
    [Persistent]
    public string PlayerID { get; set; } = "";
}

/// <summary>Asks everybody who keeps something of the player to forget it.</summary>
public sealed class ResetDataEvent;
