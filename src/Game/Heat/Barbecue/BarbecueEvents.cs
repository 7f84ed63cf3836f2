using Saucepan.Engine.Objects;

namespace Saucepan.Game.Heat.Barbecue;

/// <summary>Another tool lies on the barbecue, or none.</summary>
public sealed record BBQToolChanged(Transform? Target);

/// <summary>The barbecue's heat rises from zero.</summary>
public sealed record BBQHeatingStart;

/// <summary>The barbecue's heat is back at zero.</summary>
public sealed record BBQHeatingCompleted;
