namespace Saucepan.Game.Debugging;

/// <summary>Gives the player this much experience.</summary>
public sealed record SetScore(int Score);

public sealed record SetPlayerLevel(int Level);
