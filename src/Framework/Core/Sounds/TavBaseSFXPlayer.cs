/*
 * Plays one sound at a time on a single audio source and gives each sound an id, so that a caller
 * can stop its own sound and not a later one. PlaySFX ends the running sound, activates the object
 * and starts the clip; OnUpdate then watches for the source to fall silent, raises the completion
 * event and resets id, clip and object. Stopping by hand, or switching the SFX setting off, goes
 * through the same reset but raises no event.
 */
using Saucepan.Engine.Objects;
using Saucepan.Engine.Sounds;
using Saucepan.Engine.Ticks;
using Tav.Base.GameSettings;
using Tav.Base.Language;

namespace Tav.Base;

/// <summary>Plays the framework's sounds, one at a time, apart from the game's. Its object is active only meanwhile.</summary>
public sealed class TavBaseSFXPlayer : Behaviour, IUpdated
{
    public const int EmptySoundID = -1;

    private static readonly PerWorld<TavBaseSFXPlayer> instance = new(() =>
        PersistentObject.With<TavBaseSFXPlayer>().Initialize()
    );

    private AudioSource audioSource = null!;

    /// <summary>Tells the id of a sound that has ended by itself.</summary>
    public event Action<int>? OnSFXPlaybackComplete;

    public static TavBaseSFXPlayer Instance => instance.Value;

    public int CurrentSoundID { get; private set; } = EmptySoundID;

    private static bool CanPlaySFX =>
        TavGameSettingsProxyManager.Instance.GetSettingState(TavGameSettingsProxySetting.SFX);

    /// <returns>The id to stop it by; <see cref="EmptySoundID"/> if nothing is played.</returns>
    public int PlaySFX(SoundClip? clip, bool ignoreGameSFXState = false)
    {
        // A null clip is refused even with ignoreGameSFXState, since && binds tighter than ||. A
        // refused call returns before the stop below, so a sound that is already playing goes on.
        if (clip == null || !CanPlaySFX && !ignoreGameSFXState)
            return EmptySoundID;
        StopCurrentSFX();
        // StopCurrentSFX has just deactivated the object, so it must be activated again for the
        // new sound.
        SceneObject.SetActive(true);
        SetAndPlayClip(clip);
        return CurrentSoundID = World.Looks.Next();
    }

    public int PlayLocalizedSFX(string sfxResourcesFolderPath, bool ignoreGameSFXState = false) =>
        PlayLocalizedSFX(sfxResourcesFolderPath, "", ignoreGameSFXState);

    public int PlayLocalizedSFX(
        string sfxResourcesFolderPath,
        string suffix,
        bool ignoreGameSFXState = false
    ) => PlaySFX(GetLocalizedClip(sfxResourcesFolderPath, suffix), ignoreGameSFXState);

    /// <summary>The resource named after the language, like "ParentalGuidance/German".</summary>
    public SoundClip? GetLocalizedClip(string clipFolderPath, string suffix)
    {
        // With the folder "Sounds/", the language German and the suffix "_2", the path becomes
        // "Sounds/German_2".
        var languages = TavBaseLanguageManager.Instance;
        var language = languages.IsCurrentLanguageEnglish()
            ? TavBaseLanguage.English
            : languages.Language;
        return World.Resources.Load<SoundClip>($"{clipFolderPath.TrimEnd('/')}/{language}{suffix}");
    }

    public void StopSFX(int id)
    {
        // The id of an earlier sound no longer matches, so a late call leaves its successor
        // playing.
        if (audioSource.IsPlaying && id == CurrentSoundID)
            StopCurrentSFX();
    }

    public void StopCurrentSFX()
    {
        audioSource.Stop();
        ResetSFXPlayer();
    }

    void IUpdated.OnUpdate()
    {
        if (audioSource.IsPlaying)
            return;
        // Remembered because a listener may change CurrentSoundID through PlaySFX or
        // StopCurrentSFX; in both cases the reset below is skipped.
        var ended = CurrentSoundID;
        OnSFXPlaybackComplete?.Invoke(ended);
        // A listener may have begun the next sound.
        if (CurrentSoundID == ended)
            ResetSFXPlayer();
    }

    private TavBaseSFXPlayer Initialize()
    {
        SceneObject.SetActive(false);
        audioSource = SceneObject.Add<AudioSource>();
        TavGameSettingsProxyManager.Instance.OnSettingChanged += OnSettingsDataChanged;
        return this;
    }

    private void OnSettingsDataChanged(TavGameSettingsProxySetting setting, bool state)
    {
        // This also ends a sound begun with ignoreGameSFXState, as that flag counts only at the
        // start.
        if (setting == TavGameSettingsProxySetting.SFX && !state)
            StopCurrentSFX();
    }

    private void SetAndPlayClip(SoundClip clip)
    {
        audioSource.Clip = clip;
        audioSource.Play();
    }

    private void ResetSFXPlayer()
    {
        CurrentSoundID = EmptySoundID;
        audioSource.Clip = null;
        SceneObject.SetActive(false);
    }
}
