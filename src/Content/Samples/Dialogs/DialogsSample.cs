/*
 * Builds one screen with four cards of buttons that call the framework's popups, native dialogs,
 * permissions, updater and sharing. Whatever comes back is written to a single status text, which
 * the cards reach through the tell action or, for the permissions, directly. AddButtons lays out
 * the buttons and is used by PermissionsDemo as well. The actions look up the framework's
 * instances only when tapped.
 */
using Saucepan.Content.Ui;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Scenes;
using Saucepan.Engine.Ticks;
using Saucepan.Engine.Ui;
using Tav.Base;
using Tav.Base.GenericPopup;
using Tav.Base.GenericPopup.Core;
using Tav.Base.Utilities;
using static Saucepan.Content.Samples.SampleCards;

namespace Saucepan.Content.Samples;

/// <summary>Every popup and dialog of the framework, to be tried by hand.</summary>
public static class DialogsSample
{
    public static readonly SceneDefinition Definition = new("Samples/Dialogs", Build);

    /// <summary>
    /// The key under which Build registers the header's maker and by which the "Own_picture" popup
    /// names it; both must agree.
    /// </summary>
    private const string OwnHeader = "Samples/OwnHeader";

    /// <summary>
    /// Holds a link, so that the popups also exercise the link callback given in Offer.
    /// </summary>
    private const string Soup =
        "The soup is nearly ready. Shall we read <a href=recipe>the recipe</a> while we wait?";

    /// <summary>Three in a row, at the card's foot.</summary>
    internal static void AddButtons(
        SceneObject card,
        ButtonColor color,
        float height,
        params IEnumerable<(string Name, Action Act)> buttons
    )
    {
        // Three cells and two gaps take 3 * 112 + 2 * 2 = 340 units. A grid narrower than that
        // drops to two in a row, and from 454 on it would fit four.
        var size = new Vector2(112, height);
        var grid = Controls.Element(card, "Buttons", RectTransform.Filling(26, 38, 26, 70));
        grid.Add(
            new TavCustomGridLayoutGroup
            {
                CellSize = size,
                Spacing = new(2, 1),
                ChildAlignment = new(0.5f, 0),
            }
        );
        foreach (var (name, act) in buttons)
        {
            // The name serves twice: as the object's name and, with spaces for underscores, as its
            // caption, so "Own_picture" reads "Own picture".
            var button = Controls.BarButton(grid, name, name.Replace('_', ' '), color, size);
            button.GetInChildren<Text>(includeInactive: true)!.FontSize = 17;
            button.Get<Button>()!.Clicked.Subscribe(_ => act());
        }
    }

    private static void Build(Scene scene)
    {
        // Registered before any button exists, as the popup gets only the key and not the header
        // itself.
        World.Current.Resources.Register(OwnHeader, MakeOwnHeader);
        var screen = scene.Add(FrameworkScreens.Canvas("Dialogs", ScreenLayer.Service));
        FrameworkScreens.Backdrop(screen);
        var status = AddStatus(screen, "Try everything!");
        var cards = AddGrid(screen);
        // Each message replaces the one before, so the status shows just the latest answer.
        Action<string> tell = text => status.Content = text;
        AddPopups(Card(cards, "Popups"), tell);
        TavNativeUtilityDemo.AddTo(Card(cards, "Sheet and dialog"), tell);
        Card(cards, "Permissions").Add(new PermissionsDemo { Status = status }).AddButtons();
        AddUpdateAndSharing(Card(cards, "Update and sharing"), tell);
        // Can come last because the buttons built above hold only actions, which ask for the
        // modules when they are tapped.
        TavBase.TryAutoInitializeModules();
    }

    private static SceneObject MakeOwnHeader()
    {
        var header = new SceneObject("OwnHeader");
        // A square of 130 units, anchored at the top.
        header.Add(new RectTransform(Anchors.Top, Vector2.Zero, new(130)));
        header.Add(new Image { Artwork = Drawings.Get("portrait-pim") });
        return header;
    }

    private static void AddPopups(SceneObject card, Action<string> tell)
    {
        // Five times the text, long enough to show the difference between "Growing", which may
        // scale, and "Fixed", which may not.
        var story = string.Join(' ', Enumerable.Repeat(Soup, 5));
        // One button for each header icon but the first of the enum, so a new icon gets its button
        // without a change here. Offer takes a function rather than a configuration, and so each
        // tap shows a freshly made one. Its callbacks report the chosen side and a tapped link;
        // "Own_picture" goes without them and reports nothing.
        AddButtons(
            card,
            ButtonColor.Teal,
            50,
            [
                .. Enum.GetValues<HeaderIcons>()
                    .Skip(1)
                    .Select(icon => Offer(icon.ToString(), () => new(Soup, "Yes", "No", icon))),
                Offer("Growing", () => new(story, "OK", HeaderIcons.Moku_Smile)),
                Offer(
                    "Fixed",
                    () => new(story, "OK", HeaderIcons.Kibo_Hat, "Code 7", isScalable: false)
                ),
                Offer("Clear", () => new(Soup, "OK", isTransparent: true)),
                (
                    "Own_picture",
                    () =>
                        TavGenericPopupManager.ShowPopup(
                            new TavGenericPopupCustomConfiguration(Soup, "OK", OwnHeader)
                        )
                ),
            ]
        );

        (string, Action) Offer(string name, Func<TavGenericPopupConfiguration> make) =>
            (
                name,
                () =>
                    TavGenericPopupManager.ShowPopup(
                        make(),
                        isRight => tell($"Answer: {isRight}"),
                        null,
                        link => tell("Link: " + link)
                    )
            );
    }

    private static void AddUpdateAndSharing(SceneObject card, Action<string> tell)
    {
        // Both of its buttons share this object, so the photo saver it makes at the first tap is
        // kept for the next ones.
        var utilities = new RuntimeUtilsDemo(tell);
        Controls
            .Element(card, "Hint", RectTransform.Filling(44, 176, 44, 76))
            .Add(
                new Text(
                    "Alerts come with ./backend update. What is shared goes to the data folder, and its place to the clipboard.",
                    20
                )
                {
                    ShrinksToFit = true,
                }
            );
        // "Share files" takes the text files directly in the data folder, without subfolders, and
        // passes an empty list if there is no such folder.
        AddButtons(
            card,
            ButtonColor.Orange,
            62,
            (
                "Update",
                () =>
                {
                    // Tells the state before the alert is shown. Without an updater the text ends
                    // after the colon and the next line does nothing.
                    tell($"Alert pending: {TavUpdater.Instance?.IsAlertPending}");
                    TavUpdater.Instance?.ShowAlert();
                }
            ),
            (
                "Game alert",
                () => tell(TavUpdater.Instance?.GameCustomisableAlert?.message ?? "There is none.")
            ),
            (
                "Share text",
                () => TavBaseNativeSharing.Instance.Share("Greetings from the kitchen!")
            ),
            (
                "Share files",
                () =>
                    TavBaseNativeSharing.Instance.ShareFiles(
                        World.Current.Options.DataFolder is { } data
                            ? Directory.GetFiles(data, "*.txt")
                            : []
                    )
            ),
            ("Save photo", utilities.SavePhoto),
            ("Launch app", utilities.LaunchApp)
        );
    }
}
