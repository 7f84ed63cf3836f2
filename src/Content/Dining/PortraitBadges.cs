/*
 * Adds one small portrait to the scene for each guest, with a sprite, an animator and the tag by
 * which it is switched. Build derives the object's name, the drawing and the tag from the guest's
 * id. The badges share one controller, whose layer and state names are the contract with the code
 * that drives them.
 */
using Orrin.Scene;
using Saucepan.Content.Animators;
using Saucepan.Content.Ui;
using Saucepan.Engine.Animation;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Scenes;
using Saucepan.Game.Dining.Menu;
using Saucepan.Game.Presentation.Enablers;
using static Saucepan.Content.Dining.BookmarkLook;

namespace Saucepan.Content.Dining;

/// <summary>A round picture of each guest, which shows beside the dish that is picked for it.</summary>
internal static class PortraitBadges
{
    private static readonly AnimatorController Controller = MakeController();

    public static void Build(Scene scene)
    {
        // A new guest needs a drawing called portrait- and its id in lower case, and an
        // EnablableType member spelt exactly like the id. Without that member, Enum.Parse throws
        // while the scene is built.
        foreach (var name in Guest.Everyone.Select(static guest => guest.Id.ToString()))
        {
            var badge = scene.Add($"{name}Portrait");
            var sprite = badge.Add(
                new SpriteRenderer
                {
                    Texture = Drawings.Get($"portrait-{name.ToLowerInvariant()}").At(256, 256, 1),
                    Size = new(.062f),
                }
            );
            badge.Add(new CharacterPortraitComponent { SpriteRenderer = sprite });
            badge.Add(new Animator { Controller = Controller });
            // Ties the badge to its guest on the layer that changes its size, not on the one that
            // activates it.
            Enablable kind = new(
                CharacterPortraitLayerInts.MaximizingMinimizing,
                Enum.Parse<EnablableType>(name)
            );
            badge.Add(new EnablableComponent { Preference = new() { Types = [kind] } });
            badge.Add<EntityBehaviour>();
        }
    }

    private static AnimatorController MakeController()
    {
        var controller = new AnimatorController("Portrait");
        var shown = controller.Layer(CharacterPortraitLayerStrings.ActivatingDeactivating);
        // These two states have no clip, so this layer carries state without moving anything; what
        // is seen comes from the size layer below.
        shown.State("Enabled");
        shown.State("Disabled");
        var size = controller.Layer(CharacterPortraitLayerStrings.MaximizingMinimizing);
        size.State("Maximized");
        size.State("Activating", Grow("Appear", 0, 1));
        size.State("Deactivating", Grow("Vanish", 1, 0));
        size.State("Maximizing", Grow("Grow", 0, 1));
        size.State("Minimizing", Grow("Shrink", 1, 0)).Told();
        return controller;
    }
}
