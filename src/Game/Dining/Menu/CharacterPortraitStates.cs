/*
 * Gives the portrait's animator layers and states as names, indices and hashes. The hashes are
 * built from the layer names here, so a renamed layer is changed in one place for them.
 */
using Saucepan.Engine.Animation;

namespace Saucepan.Game.Dining.Menu;

public static class CharacterPortraitLayerStrings
{
    public const string ActivatingDeactivating = "ActivatingDeactivating";
    public const string MaximizingMinimizing = "MaximizingMinimizing";
}

/// <summary>
/// Nothing ties these indices to the names above; if the layers change, both classes have to be
/// kept in step by hand.
/// </summary>
public static class CharacterPortraitLayerInts
{
    public const int ActivatingDeactivating = 0;
    public const int MaximizingMinimizing = 1;
}

/// <summary>
/// The hashes are computed when the class is first used, so they are not constants and cannot serve
/// as case labels.
/// </summary>
public static class CharacterPortraitStates
{
    public static readonly int Enabled = Hash(
        CharacterPortraitLayerStrings.ActivatingDeactivating,
        "Enabled"
    );
    public static readonly int Disabled = Hash(
        CharacterPortraitLayerStrings.ActivatingDeactivating,
        "Disabled"
    );
    public static readonly int Activating = Hash(
        CharacterPortraitLayerStrings.MaximizingMinimizing,
        "Activating"
    );
    public static readonly int Deactivating = Hash(
        CharacterPortraitLayerStrings.MaximizingMinimizing,
        "Deactivating"
    );
    public static readonly int Maximizing = Hash(
        CharacterPortraitLayerStrings.MaximizingMinimizing,
        "Maximizing"
    );
    public static readonly int Minimizing = Hash(
        CharacterPortraitLayerStrings.MaximizingMinimizing,
        "Minimizing"
    );
    public static readonly int Maximized = Hash(
        CharacterPortraitLayerStrings.MaximizingMinimizing,
        "Maximized"
    );

    /// <summary>
    /// The state's name is qualified by its layer, as in "MaximizingMinimizing.Maximized"; the bare
    /// name would give another hash.
    /// </summary>
    private static int Hash(string layer, string state) => Animator.Hash($"{layer}.{state}");
}
