using Saucepan.Engine.Objects;

namespace Saucepan.Engine.Ui;

/// <summary>Fades, freezes or lets the pointer through everything at and below its object.</summary>
public sealed class CanvasGroup : Component
{
    [Persistent]
    public float Alpha { get; set; } = 1;

    /// <summary>Off: buttons below it look and act disabled.</summary>
    [Persistent]
    public bool Interactable { get; set; } = true;

    /// <summary>Off: the pointer doesn't see anything below it.</summary>
    [Persistent]
    public bool BlocksRaycasts { get; set; } = true;
}
