namespace Saucepan.Game.Dining.Cleaning;

/// <summary>Tidying the table begins, or is finished and the camera is on its way back to it.</summary>
public sealed record CleaningEvent(bool IsFinished);
