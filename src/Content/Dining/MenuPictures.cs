/*
 * Prints flat drawings and dish reliefs onto the menu book and its recipe cards. AddToBook dresses
 * the book itself, while AddTab and AddToCard each handle one recipe. Flat drawings go through
 * Print, which turns a size in metres into a texture and a sprite. Colors is indexed by both
 * AddTab and AddToCard, so a recipe needs the same index in both calls. The animator's clips
 * address objects by name, so the names given in AddToCard and those in MakeCard must change
 * together.
 */
using Saucepan.Content.Animators;
using Saucepan.Content.Dining.Rewards;
using Saucepan.Content.Ui;
using Saucepan.Engine.Animation;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Scenes;
using Saucepan.Engine.Ticks;
using Saucepan.Engine.Tweens;
using Saucepan.Game.Dining.Rewards;
using Saucepan.Game.Flow.Ordering;
using Saucepan.Game.Flow.Stages;
using static Saucepan.Content.Models.Furniture.Menu;

namespace Saucepan.Content.Dining;

/// <summary>What is printed in and on the menu. Sprites take no shadow, so the pages stay bright wherever it is held.</summary>
internal static class MenuPictures
{
    /// <summary>
    /// In metres; at full sharpness Print makes this a texture of 147 by 98 pixels.
    /// </summary>
    public static readonly Vector2 TabSize = new(.051f, .034f);

    /// <summary>Sharp on a screen 1080 high while the book is open.</summary>
    private const float PixelsPerMetre = 2900;

    /// <summary>How far a print lies above its paper.</summary>
    private const float Ink = .0006f;

    /// <summary>A recipe's tab and its doily have the same colour.</summary>
    private static readonly string[] Colors =
    [
        "#8FD3E0",
        "#FFB08F",
        "#A9DC7A",
        "#C9B3EE",
        "#FFD15C",
        "#8AD4C3",
    ];

    /// <summary>A card: once it is selected, its dish swells and a hand taps on a tick.</summary>
    private static readonly AnimatorController Card = MakeCard();

    /// <summary>
    /// The book must already hold its Left, Right and Foot objects, because the lookups are taken
    /// as found without a check.
    /// </summary>
    public static void AddToBook(SceneObject book)
    {
        var (left, right) = (book.FindDeep("Left")!, book.FindDeep("Right")!);
        // A little smaller than the leaf, so a rim of paper stays visible. Each page is then moved
        // out by half its width, which brings its inner edge to the spine at x = 0.
        var page = new Vector2(PageWidth - .003f, PageHeight - .006f);
        var rightPaper = Print(
            right,
            "Paper",
            "menu-page",
            page,
            new(page.X / 2, 0, Thickness / 2 + Ink)
        );
        var leftPaper = Print(left, "Paper", "menu-page", page, new(-page.X / 2, 0, Ink));
        // Both halves use the same drawing, so the left one is mirrored to make the spread
        // symmetrical about the spine.
        leftPaper.FlipX = true;
        // Below the doilies, which lie below the guests' badges.
        leftPaper.SortingOrder = rightPaper.SortingOrder = -2;
        // The front cover is the left half's back.
        var front = new Vector3(-PageWidth / 2 - .003f, 0, -Thickness - .003f - Ink);
        var cover = Print(
            left,
            "CoverPicture",
            "menu-cover",
            new(PageWidth, PageHeight),
            front,
            sharpness: .5f
        );
        // Half a turn makes the picture face out of the book's back. It also turns the cover's own
        // z axis outwards, which is why AddStars can lift its stars with a positive z.
        cover.Transform.LocalRotation = Turn.Euler(0, 180, 0);
        AddStars(cover.SceneObject);
        // Large and soft, so a quarter of the usual sharpness will do: 304 pixels a side instead
        // of 1218.
        Print(
            book.Find("Foot")!,
            "Rays",
            "menu-rays",
            new(.42f),
            new(0, .13f, -.02f),
            sharpness: .25f
        );
    }

    /// <summary>
    /// The index must lie within Colors, so from 0 to 5; anything else throws.
    /// </summary>
    public static SceneObject AddTab(SceneObject tabs, RecipeType recipe, int index, Vector3 at) =>
        Print(
            tabs,
            "Tab",
            $"menu-tab-{recipe.AsString().ToLowerInvariant()}",
            TabSize,
            at,
            Colors[index]
        ).SceneObject;

    /// <summary>
    /// Builds two groups below the card: Prints, with the dish and its star, and OrderHint, which
    /// the animator hides until the card is selected. The index follows the same rule as in AddTab.
    /// </summary>
    public static void AddToCard(SceneObject card, RecipeType recipe, int index)
    {
        var prints = new SceneObject("Prints", card);
        prints.Add<CardPrints>();
        // The doily and the dish share this object so that they swell as one. The recipe's star
        // hangs beside it, under Prints, and keeps its size.
        var picture = new SceneObject("Picture", prints);
        picture.Transform.LocalPosition = new(0, .004f, -.003f);
        Print(
            picture,
            "Doily",
            "menu-doily",
            new(.166f),
            default,
            Colors[index],
            sharpness: .8f
        ).SortingOrder = -1;
        AddMeal(picture, recipe);
        RecipeStars.Add(prints, recipe);

        var hint = new SceneObject("OrderHint", card);
        hint.Transform.LocalPosition = new(.022f, -.016f, .05f);
        // The tick is sorted below the hand, so the finger is drawn over what it taps.
        Print(hint, "Tick", "menu-order", new(.048f), default).SortingOrder = 2;
        Print(hint, "Hand", "hand", new(.04f, .045f), new(.016f, -.028f, .002f)).SortingOrder = 3;
        card.Add(new Animator { Controller = Card });
    }

    /// <summary>The restaurant's stars, in the three places that the cover's drawing leaves for them.</summary>
    private static void AddStars(SceneObject cover)
    {
        // The index less one centres the row: the stars stand at -.048, 0 and .048. At .052 wide,
        // neighbours overlap by 4 mm.
        var stars = new SceneObject("CoverStars", cover);
        StarDisplay.Build(
            stars,
            AwardProgress.None,
            index =>
            {
                var star = Print(
                    stars,
                    "Star",
                    "star-gold",
                    new(.052f),
                    new(.048f * (index - 1), -.07f, 2 * Ink)
                );
                star.SortingOrder = 1;
                return star.SceneObject;
            }
        );
    }

    /// <summary>The real dish as a relief: at its full depth it would seem to slide off its page.</summary>
    private static void AddMeal(SceneObject picture, RecipeType recipe)
    {
        const float size = .128f;
        const float flat = .5f;
        // A recipe without a meal resource simply gets a card without a dish. The copy is what
        // gets turned, renamed and moved below, not the loaded resource.
        if (
            picture.World.Resources.Load<SceneObject>($"Meals/{recipe.AsString()}")?.Copy()
            is not { } meal
        )
            return;
        var parts = meal.GetAllInChildren<MeshRenderer>(includeInactive: true);
        // Measured before the dish is turned, since the choice of angle depends on its standing
        // shape: one .12 high and .07 deep is taller than deep and tilts by just 12 degrees. The
        // meal needs at least one mesh, as Aggregate throws on an empty list.
        var upright = parts
            .Select(part => part.Bounds)
            .Aggregate((all, part) => all.Enclose(part))
            .Size;
        // Plates turn their food to the reader; a glass would spill, and a sandwich shows its layers.
        var degrees =
            upright.Y > upright.X ? 12
            : recipe == RecipeType.Sandwich ? 32
            : 62;
        meal.Transform.LocalRotation = Turn.Euler(degrees, 0, 0);
        // Measured again after the turn, from the vertices themselves. A box around the turned
        // bounds could be larger than the dish, which would then come out too small and off
        // centre. The coarse mesh stands in where there is one.
        var box = Bounds.Around([
            .. parts.SelectMany(part =>
                (part.SharedMesh!.Coarse ?? part.SharedMesh).Vertices.Select(
                    part.Transform.TransformPoint
                )
            ),
        ]);
        foreach (var part in parts)
        {
            part.CastsShadow = false;
            part.Values.Set(ShaderValue.Emission, .04f);
        }

        // The flattening belongs to this parent because its z axis is the page's depth. On the
        // tilted meal itself it would squash the dish along a slanted axis. A dish .2 wide and .16
        // high gets .128 / .2 = .64 across and .32 in depth.
        var relief = new SceneObject("Relief", picture);
        relief.Transform.LocalScale =
            new Vector3(1, 1, flat) * size / MathF.Max(box.Size.X, box.Size.Y);
        meal.Name = "Meal";
        meal.SetParent(relief, keepWorldPose: false);
        // Centres the dish across the page and puts its rearmost point on z = 0, so that it rises
        // from the paper. The box was measured before the meal got its parent, and its numbers
        // serve here as positions within the relief.
        meal.Transform.LocalPosition -= box.Center with { Z = box.Min.Z };
    }

    /// <summary>
    /// Places a sprite at a local position and draws its texture to match the size: the tick, .048
    /// across, gets 139 pixels a side. Fractions of a pixel are cut off, so a tiny size or
    /// sharpness could end at zero pixels.
    /// </summary>
    private static SpriteRenderer Print(
        SceneObject parent,
        string name,
        string drawing,
        Vector2 size,
        Vector3 at,
        string color = ButtonColor.Icon,
        float sharpness = 1
    )
    {
        var print = new SceneObject(name, parent);
        print.Transform.LocalPosition = at;
        var pixels = size * PixelsPerMetre * sharpness;
        var texture = Drawings.Get(drawing, color).At((int)pixels.X, (int)pixels.Y, 1);
        return print.Add(new SpriteRenderer { Texture = texture, Size = size });
    }

    private static AnimatorController MakeCard()
    {
        var controller = new AnimatorController("Recipe card");
        var isSelected = controller.Bool(SelectedCardSystem.IsSelected);
        var layer = controller.Layer("Base Layer");
        // Scaled to nothing, the hint is invisible while the card is not selected.
        var waiting = layer.State(
            "Waiting",
            new Clip("Waiting", 0).Scale("OrderHint", (0, 0, 0, 0))
        );
        var selected = layer.State(
            "Selected",
            new Clip("Tap again", .6f, loops: true).Pose(p =>
            {
                // The press lies between .18 and .54 seconds of each .6 second loop. The picture,
                // the tick and the hand all follow this one value, so they stay in time: at full
                // press the picture shrinks from 1.09 to 1.05 and the tick to .86.
                var press = Rhythm.Bump(p.Share, .3f, .9f);
                var swell = 1.09f - .04f * press;
                p.Scale("Picture", swell, swell, 1);
                p.Scale("Tick", 1 - .14f * press, 1 - .14f * press, 1);
                p.Move("Hand", -.007f * press, .009f * press, 0);
                p.Turn("Hand", 0, 0, 24);
            })
        );
        waiting.To(selected, isSelected.IsOn).Blending(.15f);
        selected.To(waiting, isSelected.IsOff).Blending(.1f);
        return controller;
    }
}
