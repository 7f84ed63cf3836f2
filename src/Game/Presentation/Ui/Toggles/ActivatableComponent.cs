using Saucepan.Engine.Objects;

namespace Saucepan.Game.Presentation.Ui.Toggles;

/// <summary>Its object is active while its toggle is on. Delays are in seconds.</summary>
public sealed class ActivatableComponent : ComponentBehaviour
{
    [Persistent]
    public float EnableDelay;

    [Persistent]
    public float DisableDelay;
}
