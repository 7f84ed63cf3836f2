namespace Saucepan.Game.Dining.Cleaning;

/// <summary>The table is to be cleaned, or it is clean. The camera has then only set out for the usual view.</summary>
public sealed record CleaningEvent(bool IsFinished);
