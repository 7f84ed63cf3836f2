using Saucepan.Content.Ui;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Scenes;
using Saucepan.Engine.Ui;
using Tav.Base;
using Tav.Base.GenericPopup.Core;
using Tav.Diagnostics;
using static Saucepan.Content.Ui.Anchors;

namespace Saucepan.Content.Parents;

/// <summary>The diagnostics' card in the center, the bar that shows while they record, and the card of a report on its way.</summary>
internal static class DiagnosticsTemplates
{
    private const float RingRadius = 98;

    // Narrow enough for the corners' buttons and the purse in a 4:3 window.
    private static readonly Vector2 BarSize = new(620, 74);
    private static readonly Vector2 ButtonSize = new(112, 52);

    public static void Register(Resources resources)
    {
        resources.Register(TavDiagnosticService.ContentName, MakeCardContent);
        resources.Register(nameof(TavDiagnosticsOverlay), MakeBar);
        resources.Register(nameof(TavDiagnosticsReportUploader), MakeUploader);
    }

    private static SceneObject MakeCardContent()
    {
        var content = ParentsControls.CardContent(
            "Content",
            "card-diagnose",
            TavDiagnosticsMyCenterLocalization.IconName
        );
        content.Label().Localized<TavDiagnosticsMyCenterLocalization>();
        return content;
    }

    private static SceneObject MakeBar()
    {
        var screen = Screen("Diagnostics");
        screen.Get<Canvas>()!.CoversInput = false;
        var safe = Controls.Element(screen, "SafeArea", RectTransform.Filling());
        screen.Add(new TavSafeAreaScaler { panelList = [safe.Get<RectTransform>()] });
        // Only its buttons take touches.
        var bar = Controls.Picture(
            safe,
            "DiagnosticsBar",
            "pill",
            new(Middle, Vector2.Zero, BarSize)
        );
        safe.Add(new BarLayout { Bar = bar.Get<RectTransform>()!, TopBar = bar.Add<TopBar>() });
        var header = ParentsControls.Paragraph(bar, "", RectTransform.Filling(126, 17, 126, 9), 22);
        header.Color = Text.Writing;
        screen.Add(
            new TavDiagnosticsOverlay
            {
                HeaderText = header,
                CancelButton = BarButton(bar, "Cancel", side: -1),
                SubmitButton = BarButton(bar, "Submit", side: 1),
            }
        );
        return screen;
    }

    private static Button BarButton(SceneObject bar, string name, int side)
    {
        var button = ParentsControls.BarButton(bar, name, "", ButtonSize, isMain: side > 0);
        button.Label().FontSize = 19;
        return button.At(Middle, new(side * (BarSize.X / 2 - 67), 2)).Get<Button>()!;
    }

    private static SceneObject MakeUploader()
    {
        var screen = Screen("ReportUploader");
        FrameworkScreens.Dim(screen);
        var card = Controls.Plate(screen, "Card", new(Middle, Vector2.Zero, new(340, 350)));
        var ring = Controls.Element(card, "Ring", new(Middle, new(0, 8), new(2 * RingRadius)));
        ParentsControls.TurningDots<LoadingCircle>(
            ring,
            RingRadius,
            Color.Hex(ButtonColor.Teal.Face)
        );
        var progress = Controls.Write(ring, "0%", 48, RectTransform.Filling(30, 0, 30, 0));
        screen.Add(new TavDiagnosticsReportUploader { ProgressText = progress });
        return screen;
    }

    /// <summary>Above ordinary popups, and below those of the diagnostics themselves.</summary>
    private static SceneObject Screen(string name)
    {
        var screen = FrameworkScreens.Canvas(name, ScreenLayer.Popup);
        screen.Get<Canvas>()!.Order = TavGenericPopupUI.DefaultCameraDepth + 1;
        return screen;
    }

    /// <summary>
    /// The bar hangs at the top. It stands at the bottom in a tall window, where it would cover the pages' buttons, and
    /// when the testers' bar is at the top.
    /// </summary>
    private sealed class BarLayout : Behaviour, ILateUpdated
    {
        [Persistent]
        public RectTransform Bar { get; set; } = null!;

        [Persistent]
        public TopBar TopBar { get; set; } = null!;

        void ILateUpdated.OnLateUpdate() => Arrange();

        protected override void OnEnable() => Arrange();

        private void Arrange()
        {
            var room = Get<RectTransform>()!.Size;
            TopBar.Enabled = room.Y <= room.X && !TopBar.IsThere(except: TopBar);
            Bar.Pivot = new(0.5f, TopBar.Enabled ? 1 : 0);
            Bar.SceneObject.At(Bar.Pivot, new(0, 4));
        }
    }
}
