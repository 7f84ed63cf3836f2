/*
 * Sets up the menu: the book on the table, a card and a bookmark for each recipe, page arrows, and
 * a button to close it. The constructor does the work in order: it places the book, adds the
 * components that rule it, then hangs cover, pages and cards from it and puts the button on a
 * canvas of its own. Opening and closing go by messages: Tell writes what should happen to the
 * book and the close button, and Answers lets each of them hear what is meant for it. A recipe's
 * place in Recipes numbers its card and its bookmark.
 */
using Orrin.Scene;
using Saucepan.Content.Animators;
using Saucepan.Content.Recipes;
using Saucepan.Content.Rooms;
using Saucepan.Content.Touches;
using Saucepan.Content.Ui;
using Saucepan.Engine.Animation;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Physics;
using Saucepan.Engine.Scenes;
using Saucepan.Game.Dining.Menu;
using Saucepan.Game.Dish;
using Saucepan.Game.Flow.Navigation;
using Saucepan.Game.Flow.Ordering;
using Saucepan.Game.Flow.Saving;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Flow.Unlocks;
using Saucepan.Game.Interaction.Touch;
using Saucepan.Game.Presentation.Animation;
using Saucepan.Game.Presentation.Enablers;
using Saucepan.Game.Presentation.Sound;
using Saucepan.Game.Presentation.Viewpoints;
using Menu = Saucepan.Content.Models.Furniture.Menu;

namespace Saucepan.Content.Dining;

/// <summary>
/// The menu on the table, with a card for every recipe. The recipes themselves live on their cards: what is tapped is
/// what is cooked.
/// </summary>
internal sealed class MenuBook
{
    /// <summary>
    /// The order is the catalogue's, and decides which cards share a spread: 0 with 1, 2 with 3,
    /// and so on.
    /// </summary>
    public static readonly RecipeType[] Recipes =
    [
        .. RecipeCatalog.All.Select(static recipe => recipe.Type),
    ];

    private readonly SceneObject book;

    public MenuBook(Scene scene, CameraTarget[] orderingViews)
    {
        var place = scene.Add("FoodMenu");
        place.Transform.Position =
            FloorPlan.Table + new Vector3(0, Models.Furniture.DiningSet.TableHeight + .012f, .12f);
        book = Menu.Prop.Make();
        // The outer object is .012 above the table top; the -.012 below takes that back, and
        // subtracting Menu.Foot puts the book's foot, not its origin, on the table.
        book.SetParent(place, keepWorldPose: false);
        // It stands closed at the table's far edge, where it hides nothing on the cloth, and side dishes don't hide it.
        book.Transform.LocalPosition = new Vector3(0, -.012f, -.645f) - Menu.Foot;
        MenuPictures.AddToBook(book);

        place.Add(
            new FoodMenuComponent
            {
                Root = book.Transform,
                // Fills the lower 500 px of the view, as wide as 4:3 allows; the face belongs above it.
                Offset = new(0, -.066f, -.62f),
                CameraTargets = orderingViews,
            }
        );
        Order = place.Add(new FoodOrderComponent { DishTemplate = MakeDish() });
        Touch = place.Add(new InteractableComponent());
        place.Add(new StageToggle());
        place.Add(new Animator { Controller = MenuBookAnimator.Controller });
        place.Add(new AudioBehaviour { AudioPrefix = "menu/book/" });
        place.Add(new EnablableComponent { Preference = Answers(EnablableType.FoodMenu) });
        place.Add(new EntityBehaviour());

        scene.Add("SelectedCard").Add<SelectedCardSystem>();
        // AddCover fills in Touch and hangs the cover from the book, so both must be set by now.
        AddCover();
        AddPages();
        AddCards();
        AddCloseButton(scene);
    }

    public FoodOrderComponent Order { get; }

    public InteractableComponent Touch { get; }

    /// <summary>What the whole game may hear of the book: it opens, closes, or can be touched.</summary>
    /// <param name="delay">Seconds until the book does it.</param>
    public static EnablerPreferenceReactiveProperty Tell(
        AnimatorCommands command,
        float delay = 0
    ) =>
        new(
            new()
            {
                Enablables =
                [
                    new(EnablableType.FoodMenu, command, new(delay, delay)),
                    // Only an open book can be closed.
                    new(
                        EnablableType.CloseFoodMenuButton,
                        command == AnimatorCommands.Maximizing
                            ? AnimatorCommands.Enabling
                            : AnimatorCommands.Disabling
                    ),
                ],
            }
        );

    /// <summary>
    /// The listening side of Tell: a component with this preference is addressed by the same type
    /// that Tell names.
    /// </summary>
    private static EnablablePreference Answers(EnablableType type) =>
        new() { Types = [new(0, type)] };

    /// <summary>The closed book: a tap has it opened.</summary>
    private void AddCover()
    {
        var cover = new SceneObject("Cover", book);
        // A closed book covers one page's width to the right of the spine, so its middle is half a
        // page over. The box is wider by .08 at each side; moved up by .06, it reaches .15 above
        // the page and .03 below it.
        cover.Transform.LocalPosition = new(Menu.PageWidth / 2, .06f, .01f);
        cover.Add(
            new BoxCollider
            {
                Size = new(Menu.PageWidth + .16f, Menu.PageHeight + .18f, .05f),
                IsTrigger = true,
            }
        );
        // One tap sends both messages: the book opens and the close button is enabled. Only the
        // value of Tell's new property is taken over, since the component has its own.
        cover.Add<EnablerComponent>().Preference.Value = Tell(AnimatorCommands.Maximizing).Value;
        cover.Add(new TouchAnswer { Squash = 0 });
        cover.Add(new EntityBehaviour());
        Touch.TouchAreas = [cover.Transform];
    }

    private void AddPages()
    {
        for (var side = 0; side < 2; side++)
        {
            var x = (side * 2 - 1) * Menu.PageWidth / 2;
            var anchor = new SceneObject($"Page{side + 1}", book);
            anchor.Transform.LocalPosition = new(x, .004f, .012f);
            var place = anchor.Add(
                new RecipeAnchorComponent { CharacterPortraitOffset = new(-.058f, .07f, .045f) }
            );
            // The first spread shows recipes 0 and 1, by the Index that AddCards gives the cards.
            place.Index.Value = side;
            anchor.Add(new EntityBehaviour());

            var arrow = Menu.Arrow.Make();
            arrow.Name = side == 0 ? "PageBack" : "PageOn";
            // On its own page, so that a closed book hides it.
            arrow.SetParent(book.FindDeep(side == 0 ? "Left" : "Right"), keepWorldPose: false);
            arrow.Transform.LocalPosition = new(
                x * 1.7f,
                -Menu.PageHeight / 2 + .027f,
                side == 0 ? .005f : .012f
            );
            // One arrow model serves both pages: it is turned half round for going back.
            arrow.Transform.LocalRotation = side == 0 ? Turn.Euler(0, 0, 180) : Quaternion.Identity;
            arrow.Add(new BoxCollider { Size = new(.055f, .055f, .02f), IsTrigger = true });
            arrow.Add(new FoodMenuTurnPageButton { PagesToTurn = side * 2 - 1 });
            arrow.Add(
                new Animator
                {
                    Controller = side == 0 ? BookmarkLook.PageBack : BookmarkLook.PageOn,
                }
            );
            arrow.Add(new EntityBehaviour());
        }
    }

    private void AddCards()
    {
        var tabs = new SceneObject("Tabs", book);
        // All are made before the loop, because the bookmark of an even recipe points at the next
        // card's container, which isn't on a card yet.
        var containers = Array.ConvertAll(Recipes, static _ => new RecipeContainerComponent());
        for (var i = 0; i < Recipes.Length; i++)
        {
            var recipe = Recipes[i];
            var card = new SceneObject($"{recipe}Card", book);
            // Cards wait where no camera looks until the book is open.
            card.Transform.Position = new(10, 0, 0);
            card.Transform.LocalRotation = Quaternion.Identity;
            card.Add(containers[i]).Index = i;
            MenuPictures.AddToCard(card, recipe, i);
            card.Add(new EntityBehaviour());

            var dish = new SceneObject(recipe.AsString(), card);
            // Leaves .17 of the page's height free at top and foot; the arrows sit at the foot.
            dish.Add(
                new BoxCollider
                {
                    Size = new(Menu.PageWidth * .9f, Menu.PageHeight * .66f, .05f),
                    IsTrigger = true,
                }
            );
            dish.Add(new RecipeTagComponent { RecipeName = recipe });
            dish.Add(
                new StageNavigationComponent { Preference = RecipeCatalog.Of(recipe).MakeStages() }
            );
            dish.Add<LevelUpComponent>();
            dish.Add<PlayerDataComponent>();
            dish.Add(new EntityBehaviour());

            // Tabs overlap the page's edge by .004 and stand .002 apart. 2.5 - i centres six of
            // them: recipe 0 is 2.5 steps above the middle, recipe 5 is 2.5 below.
            var size = MenuPictures.TabSize;
            var tab = MenuPictures.AddTab(
                tabs,
                recipe,
                i,
                new(Menu.PageWidth + size.X / 2 - .004f, (size.Y + .002f) * (2.5f - i), .002f)
            );
            // For the target below, i | 1 gives 1 for 0 and 1, and 3 for 2 and 3. An even last
            // index would point past the end, so the number of recipes must be even.
            tab.Add(new BoxCollider { Size = new(size, .02f), IsTrigger = true });
            // To the spread's right-hand card, so that a bookmark leads where the arrows do.
            tab.Add(new BookmarkComponent { TargetRecipe = containers[i | 1] });
            tab.Add(new EntityBehaviour());
        }
    }

    private static SceneObject MakeDish()
    {
        var dish = new SceneObject("Dish");
        dish.Add(new DishComponent());
        dish.Add(new EntityBehaviour());
        return dish;
    }

    /// <summary>For who has seen enough and is not hungry yet.</summary>
    private static void AddCloseButton(Scene scene)
    {
        var canvas = scene.Add(Controls.Screen("MenuCanvas"));
        var holder = Controls.Element(
            canvas,
            "CloseMenu",
            new(new(1, 1), new(-66, -62), new(0), new(.5f))
        );
        // Animator and listener sit on the holder, so that the button inside comes and goes with
        // it.
        holder.Add(new Animator { Controller = BookmarkLook.CloseButton });
        holder.Add(
            new EnablableComponent { Preference = Answers(EnablableType.CloseFoodMenuButton) }
        );
        holder.Add<EntityBehaviour>();
        var button = Controls.RoundButton(holder, "Close", "close", ButtonColor.Coral, .5f);
        // Closes the book and, by the same message, puts away this button too.
        button.Add<EnablerComponent>().Preference.Value = Tell(AnimatorCommands.Minimizing).Value;
        button.Add<EntityBehaviour>();
    }
}
