using Saucepan.Engine.Animation;

namespace Saucepan.Game.Dining.Menu;

public static class OrderableMenuItemStrings
{
    public const string BaseLayer = "Base Layer";
}

public static class OrderableMenuItemInts
{
    public const int BaseLayer = 0;
}

/// <summary>The states in which something on the menu's pages comes and goes. No system reads them.</summary>
public static class OrderableMenuItemHashes
{
    public static readonly int Enabling = Animator.Hash(
        OrderableMenuItemStrings.BaseLayer + ".Enabling"
    );
    public static readonly int Disabling = Animator.Hash(
        OrderableMenuItemStrings.BaseLayer + ".Disabling"
    );
}
