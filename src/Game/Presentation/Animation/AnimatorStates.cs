using Saucepan.Engine.Animation;

namespace Saucepan.Game.Presentation.Animation;

public static class AnimatorStates
{
    public static readonly int Enabled = Animator.Hash("Enabled");
    public static readonly int Disabled = Animator.Hash("Disabled");
}

/// <summary>States of the food cards in the menu.</summary>
public static class SelectableFoodStates
{
    public static readonly int Selecting = Animator.Hash("Selecting");
    public static readonly int Unselecting = Animator.Hash("Unselecting");
}

public static class SelectableFoodLayers
{
    public const string HintLayer = "HintLayer";
    public const string LockedLayer = "LockedLayer";
    public const string SelectedLayer = "SelectedLayer";
}
