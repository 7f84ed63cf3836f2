namespace Saucepan.Game.Cutting.Slices;

/// <summary>Marks the machine that slices what is dropped into it. Its object hears the pointer come and go.</summary>
public sealed class SliceMachineComponent : ComponentBehaviour;
