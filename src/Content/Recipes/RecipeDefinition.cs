using Saucepan.Engine.Scenes;
using Saucepan.Engine.Ticks;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Flow.Unlocks;

namespace Saucepan.Content.Recipes;

/// <summary>
/// All of one recipe: its stage list, its items and its systems. One instance serves all running games, so it keeps no
/// state.
/// </summary>
internal abstract class RecipeDefinition(RecipeType type)
{
    public RecipeType Type => type;

    /// <summary>From the order at the table to the feeding.</summary>
    public abstract StagePreference MakeStages();

    /// <summary>Templates of what stands on the island while this recipe is cooked.</summary>
    public virtual List<ItemSet> MakeItems() => Rack.MakeItems(Type);

    /// <summary>Sounds and templates.</summary>
    public virtual void Register(World world) { }

    /// <summary>Makes the meshes, on another thread while the scene loads.</summary>
    public virtual void Prepare() => Rack.Prepare();

    /// <summary>Adds the recipe's systems and furnishings to the scene that all recipes share.</summary>
    public virtual void Build(Scene scene) { }

    protected abstract RackRow Rack { get; }
}
