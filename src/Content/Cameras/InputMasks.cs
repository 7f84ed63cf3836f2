using Orrin.Scene;
using Saucepan.Content.Recipes;
using Saucepan.Content.Stations;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Scenes;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Foundation.Layering;
using Saucepan.Game.Interaction.InputMasks;
using Saucepan.Game.Presentation.Viewpoints;

namespace Saucepan.Content.Cameras;

/// <summary>
/// Which layers a finger reaches at each view; it goes through all others. "Default" is in every mask, so a knob or a
/// touch area needs no layer of its own. "Static" is in none, so worktops and the unseen surfaces on which things are
/// carried never catch a finger.
/// </summary>
internal static class InputMasks
{
    private static readonly int Everywhere = Layers.Mask("Default", "UI", "WorldUI");

    /// <summary>The stations as wholes, and nothing that lies on them.</summary>
    private static readonly int Overview = Everywhere | Layers.Mask("Hotspot", "OpenKitchenHint");

    /// <summary>Food, vessels, tools and drop points.</summary>
    private static readonly int Station =
        Everywhere
        | LayerUtilities.CombinedFoodLayer
        | Layers.Mask("Kitchenware", "Decoration", "InputAnchor");

    /// <summary>The portions, decorations and guests. Fingers go through the dishware to the portions' touch areas.</summary>
    private static readonly int Feeding =
        Everywhere | LayerUtilities.CombinedFoodLayer | Layers.Mask("Decoration", "Character");

    /// <summary>Between two orders no stage changes, so this holds for menu, cleaning and stars as well.</summary>
    private static readonly int Table =
        Everywhere | Layers.Mask("Hotspot", "Kitchenware", "Decoration", "Character");

    public static void Build(Scene scene)
    {
        var root = scene.Add("InputMasks");
        Add(
            root,
            [
                new(CameraTargetTag.Table, Table),
                new(CameraTargetTag.Feeding, Feeding),
                .. StationCatalog.All.Select(static station => new EventMask(station.Tag, Station)),
            ]
        );
        // Only while a recipe is cooked: after a reset the bell leads on to the table without a change of stage, and
        // the overview's mask would stay there.
        foreach (var recipe in RecipeCatalog.All)
        {
            var own = new SceneObject($"{recipe.Type}Masks", root);
            own.Add(new RecipeTagComponent { RecipeName = recipe.Type });
            own.Add(new StageTagComponent { State = new(~Step.None.AsMask(), (Stage)~0) });
            Add(own, [new(CameraTargetTag.Overview, Overview)]);
        }
    }

    private static void Add(SceneObject owner, List<EventMask> masks)
    {
        owner.Add(new EventMaskComponent { Masks = masks });
        owner.Add<EntityBehaviour>();
    }
}
