/*
 * Converts the safe area from pixels into anchors for the listed panels. It runs when enabled and
 * whenever its own rectangle is resized, but does nothing while safe area and screen size are
 * unchanged. On Android the panels stay put until EnableSafeAreaForAndroid is called.
 */
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Ui;

namespace Tav.Base;

/// <summary>Keeps panels clear of notches and round corners. On a desktop the whole window is safe.</summary>
public sealed class TavSafeAreaScaler : Behaviour
{
    private bool enableOnAndroid;
    private (Area SafeArea, Vector2 Screen) cached;

    /// <summary>Their parents fill the window.</summary>
    [Persistent]
    public List<RectTransform?> panelList { get; set; } = [];

    public void EnableSafeAreaForAndroid()
    {
        enableOnAndroid = true;
        ForceUpdate();
    }

    public void ForceUpdate()
    {
        if (Phone.IsAndroid && !enableOnAndroid)
            return;
        var screen = World.Screen.Pixels.Value;
        var currentSafeArea = Phone.Current?.Display.SafeArea ?? new(0, 0, screen.X, screen.Y);
        if ((currentSafeArea, screen) == cached)
            return;
        cached = (currentSafeArea, screen);
        foreach (var panel in panelList)
        {
            if (!panel.IsAlive())
                continue;
            // Anchors are fractions of the screen: if the safe area reaches from 100 to 1900 on a
            // screen 2000 high, they are 0.05 and 0.95.
            panel.AnchorMin = new Vector2(currentSafeArea.X, currentSafeArea.Y) / screen;
            panel.AnchorMax = new Vector2(currentSafeArea.Right, currentSafeArea.Top) / screen;
        }
    }

    protected override void OnEnable()
    {
        Get<RectTransform>()?.Resized += ForceUpdate;
        ForceUpdate();
    }

    protected override void OnDisable() => Get<RectTransform>()?.Resized -= ForceUpdate;
}
