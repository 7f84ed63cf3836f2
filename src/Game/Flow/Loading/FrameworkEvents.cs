namespace Saucepan.Game.Flow.Loading;

/// <summary>The application framework has started everything that belongs to it.</summary>
public sealed record UtilitiesAndModulesLaunchedEvent(bool Launched);

/// <summary>A setting has this state now, changed or not.</summary>
public sealed record SettingsDataChangedEvent(
    SettingsDataChangedEvent.SettingsType Type,
    bool Enabled
)
{
    public enum SettingsType
    {
        SFX = 0,
        Music = 1,
        Vegetarian = 2,
    }
}
