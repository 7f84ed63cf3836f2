namespace Saucepan.Game.Flow.Saving;

/// <summary>Under which names the settings store keeps the player's progress. Stored files know them by these.</summary>
public static class PlayerKeys
{
    public const string Level = "Level";

    /// <summary>Experience.</summary>
    public const string Score = "Score";

    /// <summary>Comes behind the player's id.</summary>
    public const string Coins = "Score";

    public const string Awards = "Awards";

    public const string HasPlayedIntroAnySession = "HasPlayedIntroAnySession";

    public const string HasEnteredKitchenAnySession = "HasEnteredKitchenAnySession";

    /// <summary>Stored the other way round: 1 once the first meal is over.</summary>
    public const string IsFirstMeal = "isFirstEatingMeal";
}

public static class AppKeys
{
    public const string Version = "Verion";
}
