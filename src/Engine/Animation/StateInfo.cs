namespace Saucepan.Engine.Animation;

/// <summary>Where an animator's layer stands. All zero where there is no state.</summary>
/// <param name="NameHash">The state's bare name.</param>
/// <param name="PathHash">Its path below the layer: "Reactions.Laugh".</param>
/// <param name="FullPathHash">Its path with the layer: "Base Layer.Reactions.Laugh".</param>
/// <param name="NormalizedTime">1 after one run of the clip, 2 after two.</param>
/// <param name="Length">Seconds that one run takes at its speed.</param>
/// <param name="Speed">The speed authored with the state.</param>
/// <param name="SpeedMultiplier">What a parameter makes of it.</param>
/// <param name="TagHash">Zero for a state without a tag.</param>
/// <param name="Loops">Whether the clip begins again at its end.</param>
public readonly record struct StateInfo(
    int NameHash,
    int PathHash,
    int FullPathHash,
    float NormalizedTime,
    float Length,
    float Speed,
    float SpeedMultiplier,
    int TagHash,
    bool Loops
)
{
    /// <summary>By bare name, path or full path.</summary>
    public bool Is(string name) =>
        Animator.Hash(name) is var hash
        && (hash == FullPathHash || hash == PathHash || hash == NameHash);
}
