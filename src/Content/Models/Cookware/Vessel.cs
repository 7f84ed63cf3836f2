namespace Saucepan.Content.Models.Cookware;

/// <summary>Cookware that holds food: how it looks, and what its inside feels like.</summary>
public sealed record Vessel(Prop Prop, Hollow Hollow);
