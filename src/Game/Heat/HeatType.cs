namespace Saucepan.Game.Heat;

public enum HeatType
{
    None = 0,
    Boil = 1,
    Fry = 2,
    Steam = 3,
    Deepfry = 4,
    DeepfryPot = 5,
    Grill = 6,
}
