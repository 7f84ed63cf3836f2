using Saucepan.Game.Dining.Characters;

namespace Saucepan.Content.Animators.Guests;

/// <summary>What makes everybody move in their own way.</summary>
/// <param name="Tempo">How fast they do things.</param>
/// <param name="Bounce">How much of a spring is in it.</param>
/// <param name="Sway">How far they swing from side to side.</param>
internal sealed record Temper(CharacterID Who, float Tempo = 1, float Bounce = 1, float Sway = 1);
