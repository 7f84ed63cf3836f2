/*
 * Builds the three parental gates: entering a year of birth, sliding a pot, and tapping the answer
 * to a sum. Register stores a factory per gate, and Make calls the gate's method twice, for a wide
 * and a tall panel, and lets an orientation selector hold both. Year, Arithmetic and Slide create
 * their panel first and pass it to Card, which builds the shared frame, sets the common fields and
 * attaches the panel to its hidden screen. They then add their own controls and fill in the
 * remaining fields. Checking the answers is left to the panel classes.
 */
using System.Globalization;
using Saucepan.Content.Texts;
using Saucepan.Content.Ui;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Scenes;
using Saucepan.Engine.Ui;
using Tav.Base;
using Tav.Base.Language;
using Tav.Base.ParentsLock;
using Tav.Base.ParentsLock.Core;
using static Saucepan.Content.Ui.Anchors;

namespace Saucepan.Content.Parents;

/// <summary>The three gates: each a cream card with a sentence, and below it what a grown-up answers with.</summary>
internal static class GateTemplates
{
    // The gates' shakes count in units of a screen 1536 high, the parents' controls in those of one 800 high.
    private const float ShakeUnitsPerUnit = 1536f / 800;

    private const float Width = 730;
    /// <summary>
    /// From the card's upper edge to where the gate's own controls begin. The heading and the
    /// sentence must fit into it.
    /// </summary>
    private const float HeadHeight = 196;
    private const float FootHeight = 44;
    private const float EntryHeight = 100;
    private const float KeyScale = 0.76f;

    /// <summary>
    /// About 122 by 134. Five columns with gaps of 4 take 624 and three with gaps of 20 take about
    /// 405, so both fit into the card's width.
    /// </summary>
    private static readonly Vector2 KeySize = new Vector2(160, 176) * KeyScale;
    private static readonly Color Well = Color.Hex("F6E7CB");

    public static void Register(Resources resources)
    {
        Add(TavParentsLockDataManager.YearPanel, Year);
        // Slide does not depend on the shape, so its two panels are alike.
        Add(TavParentsLockDataManager.SliderPanel, (gate, _) => Slide(gate));
        Add(TavParentsLockDataManager.ArithmeticPanel, Arithmetic);
        resources.Register(
            TavParentsLockFormulasReader.CsvConfigPath,
            () => TextFiles.Read("Formulas.csv")
        );

        // The name serves as the resource's key and as the name of the gate's object.
        void Add(string name, Func<SceneObject, bool, TavParentsLockBase> makePanel) =>
            resources.Register(name, () => Make(name, makePanel));
    }

    private static SceneObject Make(
        string name,
        Func<SceneObject, bool, TavParentsLockBase> makePanel
    )
    {
        var gate = new SceneObject(name);
        var selector = gate.Add(
            new TavParentsLockOrientationSelector
            {
                LandscapeParentsLock = makePanel(gate, false),
                PortraitParentsLock = makePanel(gate, true),
            }
        );
        // An open gate keeps its panel, so the tall one must still fit when the window is made wide.
        var scaler = selector.PortraitParentsLock.Get<CanvasScaler>()!;
        // The tall year card is about 901 high, more than the 800 of a wide screen, so its canvas
        // needs the reference with the sides exchanged.
        scaler.Reference = new(scaler.Reference.Y, scaler.Reference.X);
        return gate;
    }

    private static TavParentsLockBase Year(SceneObject gate, bool isTall)
    {
        var panel = new TavParentsLockYearOfBirthParentsLock();
        var card = Card(
            gate,
            panel,
            "Please enter the year you were born.",
            EntryHeight + PadHeight(10, isTall)
        );
        panel.NumInput = card.Add<TavParentsLockYearOfBirthNumInput>();
        // The slots' centres are at -147, -49, 49 and 147. The 1.5 centres exactly four slots and
        // has to change along with COUNT; 98 less the width of 86 leaves gaps of 12.
        for (var i = 0; i < TavParentsLockYearOfBirthNumInput.COUNT; i++)
            panel.NumInput.NumTexts.Add(Entry(card, $"Slot{i}", (i - 1.5f) * 98, 86));
        panel.DeleteKey = ParentsControls
            .RoundButton(card, "Delete", "delete")
            .At(Top, new(256, -HeadHeight - EntryHeight / 2 + 4))
            .Get<Button>()!;
        var keys = Pad(card, [1, 2, 3, 4, 5, 6, 7, 8, 9, 0], isTall);
        // The zero is shown last, but the panel gets it first, so that a key's index in DigitKeys
        // equals its digit.
        panel.DigitKeys = [keys[^1], .. keys[..^1]];
        return panel;
    }

    private static TavParentsLockBase Arithmetic(SceneObject gate, bool isTall)
    {
        var panel = new TavParentsLockChinaHard();
        var card = Card(
            gate,
            panel,
            "Please tap the right answer.",
            EntryHeight + PadHeight(9, isTall)
        );
        panel.FormulaText = Entry(card, "Formula", 0, 320);
        // Index counts from 0, hence the + 1. The number must match what Pad writes on the key, so
        // the list has to stay 1 to 9 in this order.
        foreach (var (index, key) in Pad(card, [1, 2, 3, 4, 5, 6, 7, 8, 9], isTall).Index())
            key.SceneObject.Add(
                new TavParentsLockChinaHardKeyPad
                {
                    Number = index + 1,
                    TargetGraphic = key.Face!.Get<Image>()!,
                }
            );
        return panel;
    }

    private static TavParentsLockBase Slide(SceneObject gate)
    {
        var panel = new TavParentsLockChinaEasy();
        var card = Card(gate, panel, "Please slide the pot all the way to the right.", 150);
        var slider = Controls.Element(card, "Slider", new(Top, new(0, -HeadHeight), new(600, 130)));
        slider.Add(new Image { Color = Color.Clear });
        var track = Controls.Picture(
            slider,
            "Track",
            "gate-track",
            RectTransform.Filling(0, 15, 0, 15)
        );
        // The pot's centre travels along this strip, 448 wide. The inset of 76 nearly matches half
        // the pot's width of 170, so at either end it sticks out of the track by just 9.
        var way = Controls.Element(track, "Way", RectTransform.Filling(left: 76, right: 76));
        // The negative margins let the fill start 10 from the track's left end and run 40 past the
        // pot's centre, where the pot covers its end.
        var fill = Controls.Picture(
            way,
            "Fill",
            "gate-fill",
            RectTransform.Filling(-66, 10, -40, 10)
        );
        var handle = Controls.Picture(
            way,
            "Handle",
            "gate-pot",
            new(new(0.5f), new(0, 12), new(170, 150))
        );
        // The pot is 150 high and the slider's area 130, so the pot must take touches itself to be
        // grasped at its rim.
        handle.Get<Image>()!.RaycastTarget = true;
        panel.Slider = slider.Add(
            new Slider
            {
                MaxValue = 100,
                Fill = fill.Get<RectTransform>(),
                Handle = handle.Get<RectTransform>(),
            }
        );
        slider.Add<TavParentsLockSliderListener>();
        return panel;
    }

    /// <param name="height">Of what comes below the sentence.</param>
    private static SceneObject Card(
        SceneObject gate,
        TavParentsLockBase panel,
        string sentence,
        float height
    )
    {
        // The parts above and below are added to the given height: the wide year gate passes about
        // 394 and gets a card of about 634.
        var screen = FrameworkScreens.Canvas("Gate", ScreenLayer.Gate, gate);
        // Switched off before the panel is attached, so the callers can still fill in the panel's
        // fields before the gate is first shown.
        screen.SetActive(false);
        FrameworkScreens.Dim(screen);
        var shakeSpace = Controls.Element(screen, "ShakeSpace", new());
        // Shrinks by 1.92, and the card below grows by 1.92 again, so the card looks unscaled. The
        // body in between moves in the shake's units: a shake of 192 shifts it by 100. Changing
        // one of the two scales alone would resize the card.
        shakeSpace.Transform.LocalScale = new(1 / ShakeUnitsPerUnit, 1 / ShakeUnitsPerUnit, 1);
        var body = Controls.Element(shakeSpace, "Body", new());
        var card = Controls.Plate(
            body,
            "Card",
            new(new(0.5f), Vector2.Zero, new(Width, HeadHeight + height + FootHeight))
        );
        card.Transform.LocalScale = new(ShakeUnitsPerUnit, ShakeUnitsPerUnit, 1);
        ParentsControls
            .Heading(card, "For parents", new(Top, new(0, -48), new(480, 56)))
            .Localized<TavBaseLanguageTextSnippetParentsLock>();
        ParentsControls
            .Paragraph(card, sentence, new(Top, new(0, -104), new(620, 72)), 28)
            .Localized<TavBaseLanguageTextSnippetParentsLock>();
        panel.CloseButton = ParentsControls
            .CloseButton(card)
            .At(Vector2.One, new(-44, -38))
            .Get<Button>()!;
        // Both animations work on the body and not on the card, whose own scale has to stay at
        // 1.92.
        panel.ScaleAnimationTarget = body.Transform;
        panel.FailedAnimationTarget = body.Get<RectTransform>()!;
        panel.FailedSound = ParentsSounds.Bump;
        // The panel shares the object of the canvas, which is why Make can get the CanvasScaler
        // from it.
        screen.Add(panel);
        return card;
    }

    /// <summary>
    /// A tinted field with an empty text over it, which the panel fills. x is measured from the
    /// card's middle.
    /// </summary>
    private static Text Entry(SceneObject card, string name, float x, float width)
    {
        var well = ParentsControls.Field(
            card,
            name,
            new(Top, new(x, -HeadHeight), new(width, EntryHeight)),
            Well
        );
        return Controls.Write(well.SceneObject, "", 62, RectTransform.Filling());
    }

    private static int Columns(bool isTall) => isTall ? 3 : 5;

    /// <summary>
    /// The cast keeps the division from dropping the fraction: 10 keys in 3 columns need 4 rows,
    /// not 3. That gives 26 + 4 * 133.76, about 561; in 5 columns it is 2 rows and about 294.
    /// </summary>
    private static float PadHeight(int keys, bool isTall) =>
        26 + MathF.Ceiling((float)keys / Columns(isTall)) * KeySize.Y;

    /// <summary>
    /// Fills what is left between the entry and the foot. This equals PadHeight only if the caller
    /// gave Card the height for the same number of keys. The buttons come back in the order of the
    /// numbers, which Year and Arithmetic rely on.
    /// </summary>
    private static Button[] Pad(SceneObject card, int[] numbers, bool isTall)
    {
        var pad = Controls.Element(
            card,
            "Pad",
            RectTransform.Filling(0, FootHeight, 0, HeadHeight + EntryHeight)
        );
        pad.Add(
            new TavCustomGridLayoutGroup
            {
                Columns = Columns(isTall),
                CellSize = KeySize,
                Spacing = new(isTall ? 20 : 4, 0),
                ChildAlignment = new(0.5f, 0),
            }
        );
        return Array.ConvertAll(
            numbers,
            number => Key(pad, number.ToString(CultureInfo.InvariantCulture))
        );
    }

    private static Button Key(SceneObject pad, string number)
    {
        var key = ParentsControls.RoundButton(pad, "Key" + number, "close", KeyScale);
        var face = key.Find("Face")!;
        // A round button comes with an icon, which is removed at once because the number takes its
        // place.
        face.Find("Icon")!.DestroyNow();
        // The margin of about 14 at the bottom lifts the number above the middle of the face.
        Controls.Write(face, number, 50, RectTransform.Filling(bottom: 18 * KeyScale));
        return key.Get<Button>()!;
    }
}
