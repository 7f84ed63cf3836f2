using Saucepan.Engine.Objects;
using Saucepan.Engine.Ui;

namespace Saucepan.Game.Dish.Decorations;

/// <summary>An entry of the decoration tray: what it sells, for how much, and from which level on.</summary>
public sealed class DecorationItemComponent : ComponentBehaviour
{
    /// <summary>0: from the start.</summary>
    [Persistent]
    public int ItemLevel;

    /// <summary>In coins.</summary>
    [Persistent]
    public int Price;

    [Persistent]
    public SceneObject? ItemTemplate;

    [Persistent]
    public Image? ItemIcon;

    [Persistent]
    public Text? CoinPrice;

    /// <summary>Three marks that show the level.</summary>
    [Persistent]
    public SceneObject[] Stars = [];

    public bool IsLocked(int playerLevel) => playerLevel < ItemLevel;

    public bool CanBeBought(int playerLevel, int coins) => !IsLocked(playerLevel) && coins >= Price;
}
