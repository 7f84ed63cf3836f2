using Saucepan.Engine.Ticks;

namespace Tav.Base.GenericPopup.Core;

public enum HeaderIcons
{
    None,
    Moku_Jolly,
    Moku_Smile,
    Moku_Wave,
    Moku_PointAt,
    Moku_Kibo_Wave,
    Kibo_Annoyed,
    Kibo_Happy,
    Kibo_Hat,
    Kibo_Smile,
}

public enum PopupConfigurationType
{
    Default,
    Custom,
}

/// <summary>What every request for a popup carries.</summary>
public abstract class TavGenericPopupBaseConfiguration(
    string messageText,
    string rightButtonText,
    string? leftButtonText,
    string watermarkText,
    bool isScalable,
    bool isTransparent
)
{
    private static readonly PerWorld<long> lastID = new();

    public long PopupID { get; set; } = NextID();

    /// <summary>Rich text, which may have links.</summary>
    public string MessageText { get; set; } = messageText;

    /// <summary>Null or empty: there is only the right button.</summary>
    public string? LeftButtonText { get; set; } = leftButtonText;

    public string RightButtonText { get; set; } = rightButtonText;

    /// <summary>Small, in a corner; for error codes.</summary>
    public string WatermarkText { get; set; } = watermarkText;

    /// <summary>The card grows with its text; otherwise the letters shrink.</summary>
    public bool IsScalable { get; set; } = isScalable;

    public bool IsTransparent { get; set; } = isTransparent;

    public bool UseMaxCameraDepth { get; set; }

    public abstract PopupConfigurationType ConfigurationType { get; }

    public void EnableMaxCameraDepth() => UseMaxCameraDepth = true;

    /// <summary>The local time, but always later than the last id: the calendar may stand still or go back.</summary>
    private static long NextID() =>
        lastID.Value = Math.Max(lastID.Value + 1, World.Current.Options.Calendar().Ticks);
}
