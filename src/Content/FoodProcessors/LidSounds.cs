using Orrin.Scene;
using Saucepan.Engine.Animation;
using Saucepan.Engine.Drawing;
using Saucepan.Game.Presentation.Sound;

namespace Saucepan.Content.FoodProcessors;

/// <summary>
/// A lid is heard only while its machine is in view: lids also open when food leaves a tray at the island, far from them.
/// </summary>
internal sealed class LidSounds : ComponentBehaviour, IClipListener
{
    public const string Play = "PlayLidSound";

    public Renderer Jar { get; init; } = null!;

    void IClipListener.OnClipEvent(ClipEvent called)
    {
        if (called.Function == Play && Jar.IsVisible.Value)
            EventSystem?.PlaySound(called.Text);
    }
}
