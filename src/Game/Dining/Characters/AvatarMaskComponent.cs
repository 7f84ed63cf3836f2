using Saucepan.Engine.Animation;
using Saucepan.Engine.Objects;

namespace Saucepan.Game.Dining.Characters;

/// <summary>Authored with a character; clips move every joint they name all the same.</summary>
public sealed class AvatarMaskComponent : ComponentBehaviour
{
    /// <summary>Names of joints.</summary>
    [Persistent]
    public string[] AvatarMask = [];
}

/// <summary>Knows the characters that carry a mask, and applies nothing to them.</summary>
public sealed class AvatarMaskSystem : SystemBehaviour
{
    public Group Masked { get; private set; } = null!;

    protected override void OnInitialize() =>
        Masked = CreateGroup(typeof(Animator), typeof(AvatarMaskComponent));
}
