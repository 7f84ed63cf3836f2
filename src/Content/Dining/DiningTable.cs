using Saucepan.Content.Dining.Cleaning;
using Saucepan.Content.Dining.Decorations;
using Saucepan.Content.Dining.Feeding;
using Saucepan.Engine.Scenes;
using Saucepan.Game.Dining.Menu;
using Saucepan.Game.Flow.Ordering;
using Saucepan.Game.Presentation.Animation;

namespace Saucepan.Content.Dining;

/// <summary>What happens at the table. It lives in the scene that stays while the room's furniture is unloaded.</summary>
internal static class DiningTable
{
    public static void AddSystems(Scene scene, MenuBook menu)
    {
        var systems = scene.Add("TableSystems");
        systems.Add<RecipeLayoutSystem>();
        systems.Add(RecipeStars.System(MenuBook.Recipes));
        systems.Add(new RecipeSelectionSystem { FoodOrderComponent = menu.Order });
        systems.Add<FoodMenuSystem>();
        systems.Add(
            new FoodMenuEnablerSystem
            {
                Interactable = menu.Touch,
                InteractablePreference = MenuBook.Tell(AnimatorCommands.Interactable),
                // After an order the book falls shut at once, which the camera's cover has to hide.
                NotInteractablePreference = MenuBook.Tell(
                    AnimatorCommands.NotInteractable,
                    delay: .3f
                ),
                HintPreference = MenuBook.Tell(AnimatorCommands.Hinting),
            }
        );
        systems.Add<CustomerOrderingSystem>();
        systems.Add<FoodMenuPortraitSystem>();
        PortraitBadges.Build(scene);
        Seats.Build(scene);
        Visits.Build(scene);
        FeedingRules.Build(scene);
        CleaningRules.Build(scene);
        DecorationRules.Build(scene);
    }
}
