using Saucepan.Engine.Objects;
using Saucepan.Engine.Ui;

namespace Saucepan.Game.Dish.Decorations;

/// <summary>A slot of the decoration tray, and what the entry made in it sells.</summary>
public sealed class InstallDecorationItemComponent : ComponentBehaviour
{
    /// <summary>The entry, with a <see cref="DecorationItemComponent"/> that has three stars.</summary>
    [Persistent]
    public SceneObject? InstallTemplate;

    [Persistent]
    public int ItemLevel;

    [Persistent]
    public int Price;

    [Persistent]
    public SceneObject? ItemTemplate;

    [Persistent]
    public Artwork? IconSprite;
}
