using Saucepan.Engine.Objects;
using Saucepan.Engine.Sounds;
using Saucepan.Engine.Ticks;
using Saucepan.Engine.Ui;
using Tav.Base.GameSettings;

namespace Tav.Base;

/// <summary>Lets the button beside it click. The framework's buttons are no entities, so the game doesn't.</summary>
public sealed class ButtonSound : Behaviour
{
    /// <summary>A name in the sound table.</summary>
    [Persistent]
    public string Sound { get; set; } = "";

    /// <summary>Follows the sound switch, and doesn't cut off a voice as <see cref="TavBaseSFXPlayer"/> would.</summary>
    public static void Play(string sound)
    {
        if (
            sound.Length > 0
            && TavGameSettingsProxyManager.Instance.GetSettingState(TavGameSettingsProxySetting.SFX)
        )
            World.Current.Sounds.Post(sound, SoundAction.Play);
    }

    protected override void OnStartUp() => Get<Button>()!.Clicked.Subscribe(_ => Play(Sound));
}
