/*
 * Builds the settings' card and page and the row templates, and registers their factories under
 * the framework's names. All rows start in Row, which places title and icon so that a control of a
 * given width fits on the right; the caller then adds that control. MakeToggleRow serves both the
 * toggle template and the page's own Sound and Music rows. The list that holds those two is also
 * given to the overlay as the parent for buttons.
 */
using Saucepan.Content.Ui;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Scenes;
using Saucepan.Engine.Ui;
using Tav.Base.Language;
using Tav.GameSettings;
using Tav.GameSettings.Core.UI;

namespace Saucepan.Content.Parents;

/// <summary>The settings' card, their page, and the three kinds of row that a game can add.</summary>
internal static class SettingsTemplates
{
    /// <summary>
    /// Width is that of the list and of each row in it; Side is the gap between a row's right edge
    /// and the well.
    /// </summary>
    private const float Width = 780;
    private const float Side = 44;
    private const float IconSize = 68;

    // The middle of a plate's face lies a little above that of its rectangle.
    private static readonly Vector2 Right = new(1, 0.53f);

    public static void Register(Resources resources)
    {
        resources.Register(TavGameSettings.GameSettingsServiceButtonContentName, MakeCardContent);
        // One factory does for both orientations: the page fills the window, and the list keeps
        // its width of 780.
        resources.Register(TavGameSettings.UIObjectLandscapeName, MakePage);
        resources.Register(TavGameSettings.UIObjectPortraitName, MakePage);
        resources.Register(TavGameSettingsOverlay.NormalButtonTemplateName, MakePlainRow);
        // MakeToggleRow returns the component, which AddCoreRow needs, so the scene object is
        // taken from it here.
        resources.Register(
            TavGameSettingsOverlay.ToggleButtonTemplateName,
            () => MakeToggleRow().SceneObject
        );
        resources.Register(TavGameSettingsOverlay.MultiOptionToggleTemplateName, MakeOptionsRow);
    }

    private static SceneObject MakeCardContent()
    {
        var content = ParentsControls.CardContent("SettingsCard", "card-settings", "Settings");
        content.Label().Localized<TavGameSettingsLanguageTextSnippet>();
        return content;
    }

    private static SceneObject MakePage()
    {
        var page = ParentsControls.Page("Settings", ScreenLayer.Service, "Settings");
        page.Heading.Localized<TavGameSettingsLanguageTextSnippet>();
        var rows = ParentsControls.ScrollingList(page.Body, Width);
        // Initializers run in the order written, so Sound joins the list before Music. Swapping
        // the two lines would swap the rows.
        page.Screen.Add(
            new TavGameSettingsOverlay
            {
                ButtonParent = rows,
                CloseButton = page.Close.Styled<TavGameSettingsUIButton>(),
                SfxButton = AddCoreRow(rows, "Sound", "setting-sound"),
                MusicButton = AddCoreRow(rows, "Music", "setting-music"),
            }
        );
        return page.Screen;
    }

    private static TavGameSettingsToggleButton AddCoreRow(
        SceneObject rows,
        string title,
        string icon
    )
    {
        var row = MakeToggleRow();
        // The English title doubles as the object's name. Only these two rows get a snippet for
        // their title; the templates leave it empty and untranslated.
        row.SceneObject.Name = row.TitleText.Content = title;
        row.TitleText.Localized<TavGameSettingsLanguageTextSnippet>();
        row.IconImage.Artwork = Drawings.Get(icon);
        // The row was made without a parent. Not keeping the world pose lets its own position and
        // scale count relative to the list.
        row.SceneObject.SetParent(rows, keepWorldPose: false);
        return row;
    }

    private static SceneObject MakePlainRow()
    {
        var row = Row(new TavGameSettingsButton(), controlWidth: 96);
        ParentsControls.RoundButton(row, "Arrow", "next").At(Right, new(-Side - 40, 4));
        return row;
    }

    private static TavGameSettingsToggleButton MakeToggleRow()
    {
        const float width = 260;
        var toggle = new TavGameSettingsToggleButton();
        var row = Row(toggle, width);
        // Button and click sound sit on the row itself, not on its halves: On and Off are one
        // switch, not two buttons.
        row.Add<Button>();
        var well = Well(row.Clicking(), width);
        (toggle.OnBg, toggle.OnText) = Option(well, "On", 0, 0.5f);
        (toggle.OffBg, toggle.OffText) = Option(well, "Off", 0.5f, 1);
        toggle.OnText.Localized<TavGameSettingsLanguageTextSnippet>();
        toggle.OffText.Localized<TavGameSettingsLanguageTextSnippet>();
        return toggle;
    }

    private static SceneObject MakeOptionsRow()
    {
        const float width = 350;
        var options = new TavGameSettingsMultiOptionButton();
        var row = Row(options, width);
        options.SettingsContainer = Well(row, width);
        var (image, text) = Option(options.SettingsContainer, "Option", 0, 1);
        var option = image.SceneObject;
        // The only option spans the whole well and stays inactive, since it is handed over as a
        // template and is no choice itself.
        option.SetActive(false);
        // The initializer is evaluated before the outer Add, so the Button is on the option before
        // the component that refers to it.
        options.MultiOptionSettingTemplate = option.Add(
            new TavGameSettingsMultiOptionSetting
            {
                Button = option.Add<Button>(),
                ButtonImage = image,
                ButtonText = text,
            }
        );
        // Here the sound belongs to the option, because the row has no button of its own.
        option.Clicking();
        return row;
    }

    /// <summary>Title, icon, control. The icon stands beside the control, so that rows without one still line up.</summary>
    private static SceneObject Row(TavGameSettingsButton button, float controlWidth)
    {
        var row = new SceneObject("Row");
        row.Add(new RectTransform(new(0.5f, 1), Vector2.Zero, new(Width, 156)));
        row.Add(new Image { Artwork = Drawings.Get("panel") });
        // Measured from the right edge: a control 260 wide puts the icon at 44 + 260 + 18 = 322,
        // and the title stops at 322 + 68 + 8 = 398. With 56 free on the left, 326 of the 780
        // remain for the title; a control 350 wide leaves 236.
        var iconRight = Side + controlWidth + 18;
        button.TitleText = Controls.Write(
            row,
            "",
            36,
            RectTransform.Filling(Side + 12, 34, iconRight + IconSize + 8, 22)
        );
        button.TitleText.Alignment = new(0, 0.5f);
        button.IconImage = Controls
            .Element(row, "Icon", new(Right, new(-iconRight, 2), new(IconSize)))
            .Add(new Image { PreserveAspect = true });
        // The component is on the row before its control exists, so callers set the control's
        // fields afterwards.
        row.Add(button);
        return row;
    }

    private static SceneObject Well(SceneObject row, float width)
    {
        var well = ParentsControls.Field(
            row,
            "Well",
            new(Right, new(-Side, 2), new(width, 80)),
            Color.Hex("EBD5AE")
        );
        // Returns the inner area, not the field: the 3 units around it stay visible as a rim.
        return Controls.Element(well.SceneObject, "Options", RectTransform.Filling(3, 3, 3, 3));
    }

    private static (Image, Text) Option(SceneObject well, string text, float from, float to)
    {
        // From and to are shares of the well's width. In a well of 260 the inner area is 254, a
        // half is 127, and the margins leave 123 for the face, with 4 between On and Off.
        var rect = RectTransform.Filling(2, 2, 2, 2);
        (rect.AnchorMin, rect.AnchorMax) = (new(from, 0), new(to, 1));
        var image = ParentsControls.Field(well, text, rect, Color.White);
        return (
            image,
            Controls.Write(image.SceneObject, text, 30, RectTransform.Filling(8, 0, 8, 0))
        );
    }
}
