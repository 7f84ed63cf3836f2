using Saucepan.Engine.Objects;

namespace Saucepan.Game.Heat.Barbecue;

/// <summary>Another tool lies on the barbecue, or none.</summary>
public sealed record BBQToolChanged(Transform? Target);

/// <summary>The barbecue's heat rises from zero.</summary>
public sealed record BBQHeatingStart;

/// <summary>The barbecue's heat is back at zero.</summary>
public sealed record BBQHeatingCompleted;

/// <summary>The lever was tapped or let go, and sets off for its level's notch.</summary>
public sealed record BBQLeverMoveStartedEvent;

public sealed record BBQLeverMoveFinishedEvent;

/// <summary>A finger moved the skewer's crank.</summary>
public readonly record struct BBQSkewerRotateEvent;
