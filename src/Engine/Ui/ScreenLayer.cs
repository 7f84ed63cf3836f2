namespace Saucepan.Engine.Ui;

/// <summary>What covers what on the screen, from the bottom up.</summary>
public enum ScreenLayer
{
    Game,
    CrossPromotion,
    ParentsCenter,
    Service,
    WebView,
    Gate,
    Loading,
    Popup,
    TestBar,
    Console,
    Dialog,
}
