using Saucepan.Engine.Ticks;

namespace Tav.Base;

/// <summary>The voice that asks for a grown-up, in the player's language.</summary>
public static class TavBaseParentalGuidance
{
    public const string ParentalGuidanceResourcesSFXFolderName = "ParentalGuidance";

    private static readonly PerWorld<int> currentSoundID = new(() => 0);

    public static int CurrentSoundID => currentSoundID.Value;

    public static void PlayGuidanceRequiredSFX(bool ignoreGameSFXState) =>
        currentSoundID.Value = TavBaseSFXPlayer.Instance.PlayLocalizedSFX(
            ParentalGuidanceResourcesSFXFolderName,
            ignoreGameSFXState
        );

    /// <summary>A sound that has begun since then goes on.</summary>
    public static void StopGuidanceRequiredSFX()
    {
        if (TavBaseSFXPlayer.Instance.CurrentSoundID != CurrentSoundID)
            return;
        TavBaseSFXPlayer.Instance.StopSFX(CurrentSoundID);
        currentSoundID.Value = 0;
    }
}
