namespace Saucepan.Game.Presentation.Sound;

/// <summary>How the sounds are balanced, by where the child is: among the guests or at work.</summary>
public static class DynamicMixers
{
    public const string Characters = "characters";
    public const string Stations = "stations";
}
