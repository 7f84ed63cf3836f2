using Saucepan.Engine.Objects;

namespace Saucepan.Game.Cutting;

/// <summary>Takes up what bumps into it and becomes one with it.</summary>
public sealed class CombineMeshComponent : ComponentBehaviour
{
    [Persistent]
    public int layerMask;
}
