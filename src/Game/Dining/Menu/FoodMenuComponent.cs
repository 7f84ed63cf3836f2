using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Ui;
using Saucepan.Engine.Values;
using Saucepan.Game.Presentation.Viewpoints;

namespace Saucepan.Game.Dining.Menu;

/// <summary>The picture book on the table.</summary>
public sealed class FoodMenuComponent : ComponentBehaviour
{
    /// <summary>It lies closed in its place.</summary>
    [Persistent]
    public readonly ReactiveValue<bool> IsClosed = new(true);

    /// <summary>It rests open, and recipes can be chosen.</summary>
    [Persistent]
    public readonly ReactiveValue<bool> IsOrdering = new();

    /// <summary>What is carried to the customer who orders.</summary>
    [Persistent]
    public Transform? Root;

    /// <summary>Where the book stands before the customer, in the viewpoint's own space.</summary>
    [Persistent]
    public Vector3 Offset;

    /// <summary>One for each side of the table.</summary>
    [Persistent]
    public CameraTarget?[] CameraTargets = [];
}

public sealed class FoodMenuTurnPageButton : ComponentBehaviour
{
    /// <summary>Negative: backwards.</summary>
    [Persistent]
    public int PagesToTurn;
}

public enum FoodMenuPageDirection
{
    Left = 0,
    Right = 1,
}

public sealed class FoodMenuPageComponent : ComponentBehaviour
{
    [Persistent]
    public Transform? follow;

    [Persistent]
    public FoodMenuPageDirection direction;

    /// <summary>Authored. No rule reads it.</summary>
    [Persistent]
    public Button? flipButton;
}

/// <summary>The badge on the menu that shows who orders.</summary>
public sealed class CharacterPortraitComponent : ComponentBehaviour
{
    [Persistent]
    public SpriteRenderer? SpriteRenderer;
}

/// <summary>The table's single order slot.</summary>
public sealed class FoodOrderComponent : ComponentBehaviour
{
    /// <summary>What an order puts on the slot.</summary>
    [Persistent]
    public SceneObject? DishTemplate;

    /// <summary>Whose turn it is.</summary>
    public readonly EntityReactiveProperty Customer = new();
}
