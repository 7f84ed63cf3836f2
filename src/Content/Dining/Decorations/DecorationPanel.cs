/*
 * Builds the decoration shop's user interface: a tray with a board, a scrolling row of slots and
 * the tab that belongs to it. Build puts the tree together and wires up three movers.
 * UIMoveComponent slides the tray, the panel's animator shifts the tab and wiggles its picture,
 * and the tab's own animator raises and sinks its face. Each of them writes to different objects,
 * so they can run at once without undoing one another. The clips find those objects by name, so a
 * name changed in one place must be changed in the other.
 */
using Orrin.Scene;
using Saucepan.Content.Animators;
using Saucepan.Content.Ui;
using Saucepan.Engine.Animation;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Pointing;
using Saucepan.Engine.Scenes;
using Saucepan.Engine.Ui;
using Saucepan.Game.Dish.Decorations;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Presentation.Animation;
using Saucepan.Game.Presentation.Ui.Panels;
using static Saucepan.Content.Ui.Anchors;

namespace Saucepan.Content.Dining.Decorations;

/// <summary>
/// The decorations' shop along the lower edge. Closed, only its tab shows, in the middle; open, the tab lies at the left
/// end of a row of entries.
/// </summary>
internal static class DecorationPanel
{
    /// <summary>Fits the narrowest window.</summary>
    private const float Width = 1040;
    private const float Height = PlaceDecorationSystem.PanelHeight - 6;
    private const float TabSize = 112;

    /// <summary>Eight entries and half of the next.</summary>
    private const float ListWidth = 8.5f * DecorationEntry.Width;
    /// <summary>
    /// Used for the tray's slide and for both blends in MakeHint, so that the tab arrives at its
    /// place together with the tray.
    /// </summary>
    private const float SlideSeconds = .35f;

    /// <summary>Takes the board's shadow out of sight too.</summary>
    private const float Closed = -Height - 14;

    public static void Build(Scene scene, Dictionary<Decoration, SceneObject> templates)
    {
        var canvas = scene.Add(Controls.Screen("DecorationCanvas"));
        var panel = Controls.Element(
            canvas,
            ShowDecorationPanelSystem.DecorationPanel,
            RectTransform.Filling()
        );
        // Starts at Closed, which is also the lower end of the slide's range below; if the two
        // differed, the tray would jump at its first move.
        var tray = Controls.Element(panel, "Tray", new(Bottom, new(0, Closed), new(Width, Height)));
        Controls.Plate(tray, "Board", RectTransform.Filling(-14, -70, -14, -12));
        AddList(tray, templates);
        var tab = AddTab(tray);
        tray.Add(
            new UIMoveComponent
            {
                Corner = { Value = UIMoveCorner.LowerLeft },
                StartAxis = UIMoveAxis.Vertical,
                Range = new(Closed, 0),
                Duration = SlideSeconds,
                DismissOnClick = true,
            }
        );
        tray.Add<StageToggle>();
        tray.Add<EntityBehaviour>();

        // Unseen at first, and touches pass through it, until the group is changed at run time.
        panel.Add(new CanvasGroup { Alpha = 0, BlocksRaycasts = false });
        panel.Add<InteractivePanel>();
        panel.Add(new Animator { Controller = MakeHint() });
        // Switches the tab's animator, not the panel's. Its toggle is the one added to the panel
        // here, a different instance from the one on the tray.
        panel.Add(
            new AnimatorToggleComponent
            {
                Options = [new() { Toggle = panel.Add<StageToggle>() }],
                Animators = [tab.Add(new Animator { Controller = MakeComing() })],
            }
        );
        panel.Add<EntityBehaviour>();
    }

    private static void AddList(SceneObject tray, Dictionary<Decoration, SceneObject> templates)
    {
        // Larger than the list, so that what leaps or swells out of it is seen.
        const float aside = 6;
        // The window is 6 wider than the list on either side and ends 8 before the tray's right
        // edge, so the list, centred in it, ends 14 before that edge. The added LeapHeight leaves
        // room above the cards.
        var window = Controls.Element(
            tray,
            "ListWindow",
            new(
                new(1, 0),
                new(aside - 14, 0),
                new(ListWidth + 2 * aside, Height + DecorationEntry.LeapHeight)
            )
        );
        window.Add<RectMask>();
        var list = Controls.Element(
            window,
            "List",
            new(new(.5f, 0), Vector2.Zero, new(ListWidth, Height))
        );
        // Draws nothing, but gives touches a surface over the whole list, also where no entry
        // lies.
        list.Add(new Image { Color = Engine.Drawing.Color.Clear });
        list.Add<ClickCatcher>();
        // As wide as all the slots together, for the scroll view takes its range from it: 27
        // decorations need 27 * 106 = 2862, of which 901 show at a time.
        var row = new RectTransform(
            Vector2.Zero,
            Vector2.Zero,
            new(templates.Count * DecorationEntry.Width, Height)
        );
        var slots = Controls.Element(list, "Slots", row);
        list.Add(
            new ScrollView
            {
                Content = row,
                Horizontal = true,
                Vertical = false,
            }
        );

        // One entry is the template for all slots, so what differs between decorations has to go
        // into the slot's component and not into the entry.
        var entry = DecorationEntry.Make();
        // The dictionary's order is the order in the row; the index alone places a slot, so the
        // third begins at 2 * 106 = 212.
        foreach (var (index, (decoration, template)) in templates.Index())
        {
            var slot = Controls.Element(
                slots,
                "Slot",
                new(
                    Vector2.Zero,
                    new(index * DecorationEntry.Width, 0),
                    new(DecorationEntry.Width, Height)
                )
            );
            slot.Add(
                new InstallDecorationItemComponent
                {
                    InstallTemplate = entry,
                    ItemLevel = decoration.Level,
                    Price = decoration.Price,
                    ItemTemplate = template,
                    IconSprite = decoration.Picture,
                }
            );
            slot.Add<EntityBehaviour>();
        }
    }

    private static SceneObject AddTab(SceneObject tray)
    {
        // The tab rides on the tray, so -Closed cancels the closed tray's own offset and leaves
        // the tab at the screen's edge.
        var tab = Controls.Element(
            tray,
            "DecorationTab",
            new(Bottom, new(0, -Closed), new(TabSize))
        );
        var face = Controls.Element(tab, "TabFace", RectTransform.Filling());
        Controls.Plate(face, "TabBoard", RectTransform.Filling(-22, -70, -22, -10));
        Controls.Picture(face, "TabPicture", "laid-table", new(new(.5f), new(0, -2), new(98)));
        return tab;
    }

    /// <summary>The tab rises over the screen's edge, and sinks behind it.</summary>
    private static AnimatorController MakeComing()
    {
        var controller = new AnimatorController("Decoration tab");
        var isOn = controller.Bool("IsOn");
        controller.Bool("IsNotified");
        var layer = controller.Layer("Base Layer");
        // Both clips last 0 seconds and merely hold a pose; the movement comes from the blends.
        // Away lies 112 + 20 = 132 lower, to hide the plate's overhanging rim as well.
        var away = layer.State(
            "Away",
            new Clip("Away", 0).Move("TabFace", (0, 0, -TabSize - 20, 0))
        );
        var shown = layer.State("Shown", new Clip("Shown", 0).Move("TabFace", (0, 0, 0, 0)));
        away.To(shown, isOn.IsOn).Blending(.3f);
        shown.To(away, isOn.IsOff).Blending(.2f);
        return controller;
    }

    /// <summary>
    /// With IsHinting on, the tab stays in the middle and its picture wiggles; with it off, the tab
    /// goes to the row's left end. Moves are offsets from the resting place: x is (112 - 1040) / 2
    /// + 8 = -456, and y takes back -Closed but for 26. The tab then reaches from -512 to -400,
    /// just short of the list's left edge at -395, so a change to Width, TabSize or ListWidth needs
    /// this sum done again.
    /// </summary>
    private static AnimatorController MakeHint()
    {
        var controller = new AnimatorController("Decoration panel");
        var isHinting = controller.Bool("IsHinting");
        var layer = controller.Layer("Base Layer");
        var hinting = layer.State(
            "Hinting",
            new Clip("Wiggle", 2.2f, loops: true).Pose(pose =>
            {
                // Swelling and shaking share the span from 1.2 to 2.2 seconds, so each loop begins
                // with a rest.
                var swell = 1 + .12f * Rhythm.Bump(pose.Time, 1.2f, 2.2f);
                pose.Turn("TabPicture", 0, 0, 12 * Rhythm.Shake(pose.Time, 1.2f, 2.2f, 3));
                pose.Scale("TabPicture", swell, swell, 1);
            })
        );
        // On the open board the picture needs no plate of its own.
        var open = layer.State(
            "Open",
            new Clip("Open", 0)
                .Move("DecorationTab", (0, (TabSize - Width) / 2 + 8, Closed + 26, 0))
                .Scale("TabBoard", (0, 0, 0, 1))
        );
        hinting.To(open, isHinting.IsOff).Blending(SlideSeconds);
        open.To(hinting, isHinting.IsOn).Blending(SlideSeconds);
        return controller;
    }

    /// <summary>A tap on an entry must not reach the tray, which it would close.</summary>
    private sealed class ClickCatcher : Component, IPointerClick
    {
        /// <summary>
        /// Does nothing, yet must exist: the click ends at the first handler found on its way up.
        /// </summary>
        public void OnPointerClick(PointerEvent pointer) { }
    }
}
