using Orrin.Scene;
using Saucepan.Engine.Animation;
using Saucepan.Game.Presentation.Effects;

namespace Saucepan.Content.Recipes;

/// <summary>Lets the clips of its object's animator take the colours away and give them back.</summary>
internal sealed class DesaturationClipListener : ComponentBehaviour, IClipListener
{
    public void ShowGrey(float level) =>
        Get<DesaturatedShaderComponent>()!.DesaturationLevel.Value = level;

    void IClipListener.OnClipEvent(ClipEvent called)
    {
        if (called.Function == nameof(ShowGrey))
            ShowGrey(called.Number);
    }
}
