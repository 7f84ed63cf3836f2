using Saucepan.Engine.Objects;
using Saucepan.Game.Dining.Scoring;

namespace Saucepan.Game.Dining;

/// <summary>The dining room's systems that live for the whole run.</summary>
internal static class DiningSystems
{
    public static void Add(SceneObject kernel) => kernel.Add<ScoringSystem>();
}
