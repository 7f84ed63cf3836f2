namespace Saucepan.Game.Heat.Oven;

public enum OvenToolType
{
    Grill = 0,
    Plate = 1,
    Skewer = 2,
    None = 3,
}

/// <summary>A tool was taken out; None: the one in use was put away.</summary>
public sealed record OvenToolChangedEvent(OvenToolType Type);
