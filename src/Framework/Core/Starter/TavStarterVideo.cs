/*
 * Runs the intro film and reports how it went: OnComplete after its end, OnInterrupted when it is
 * given up. Initialize chooses film and sound and begins the preparation; Play waits for that to
 * finish. An error and the call to Play can come in either order, which isAsked and hasFailed
 * settle between them. Both outcomes wait a frame and switch camera and player off before they
 * raise their event.
 */
using System.Collections;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Sounds;
using Tav.Base.GameSettings;
using Tav.Base.Language;
using Tav.Base.Language.Services;

namespace Tav.Starter2.Core;

/// <summary>The intro as a film, which gives way to the logo when it can't go on.</summary>
public sealed class TavStarterVideo : Behaviour
{
    /// <summary>
    /// In seconds from the beginning of the film.
    /// </summary>
    public const float VideoSkipTargetTime = 7;

    private int frameDropCount;
    private bool isAsked;
    private bool hasFailed;
    private IDisposable? fitting;

    /// <summary>The film played to its end.</summary>
    public event Action? OnComplete;

    /// <summary>The film was given up: the logo takes its place.</summary>
    public event Action? OnInterrupted;

    [Persistent]
    public Camera videoCamera { get; set; } = null!;

    [Persistent]
    public VideoPlayer videoPlayer { get; set; } = null!;

    [Persistent]
    public string videoClipEnglish { get; set; } = "";

    [Persistent]
    public string videoClipChinese { get; set; } = "";

    /// <summary>The film plays and may still be given up.</summary>
    public bool CanBeInterrupted { get; private set; }

    public void Initialize()
    {
        var authored = videoCamera.Viewport;
        // The authored area is captured once and each fit starts from it, so repeated changes of
        // the window do not add up.
        fitting = World.Screen.Pixels.Subscribe(window => FitPortraitScreen(authored, window));
        videoPlayer.TargetCamera = videoCamera;
        videoPlayer.AudioSource = IsSoundWanted() ? videoPlayer.Get<AudioSource>() : null;
        videoPlayer.clip = TavBaseLanguageChecker.GetLanguage()
            is TavBaseLanguage.ChineseSimplified
                or TavBaseLanguage.ChineseTraditional
            ? videoClipChinese
            : videoClipEnglish;
        // Handlers go on before Prepare, which reports a missing film immediately, from inside the
        // call.
        videoPlayer.EndReached += OnVideoComplete;
        videoPlayer.ErrorReceived += OnVideoErrorReceived;
        videoPlayer.FrameDropped += VideoPlayerOnFrameDropped;
        videoPlayer.Prepare();
    }

    public void Play()
    {
        isAsked = true;
        // An error that came before this call was only recorded, so the fallback to the logo
        // starts here.
        StartRoutine(hasFailed ? GiveUp() : PlayWhenPrepared());
    }

    /// <summary>Jumps over the first seconds.</summary>
    public void Skip()
    {
        // From second 3 the film jumps to 7; from 7 onwards nothing happens, so a skip does not
        // lead backwards.
        if (!videoPlayer.IsPlaying || videoPlayer.Time is <= 0 or >= VideoSkipTargetTime)
            return;
        TavStarterLogHelper.Log("Skipping video.");
        // Paused first, because Play does nothing on a running player, and setting Time on one
        // would already restart the sound.
        videoPlayer.Pause();
        videoPlayer.Time = VideoSkipTargetTime;
        videoPlayer.Play();
    }

    public void Interrupt()
    {
        // Cleared at once, so that a second pause does not start a second fallback.
        CanBeInterrupted = false;
        StartRoutine(GiveUp());
    }

    public void DisableVideo()
    {
        videoCamera.Enabled = false;
        videoPlayer.Enabled = false;
    }

    /// <summary>
    /// Without Initialize, as when only the logo is wanted, there is no subscription to dispose.
    /// </summary>
    protected override void OnDestroy() => fitting?.Dispose();

    /// <summary>The film's one track has both noises and a tune, so either of the parents' switches silences it.</summary>
    private static bool IsSoundWanted() =>
        Enum.GetValues<TavGameSettingsProxySetting>()
            .All(TavGameSettingsProxyManager.Instance.GetSettingState);

    private void FitPortraitScreen(Area authored, Vector2 window)
    {
        // A window of 1080 by 1920 gives a height of 1.45 * 1080 / 1920, about 0.816, and Y of
        // about 0.092, which centres the picture. A window at least as wide as high keeps the
        // authored area.
        var height = 1.45f * window.X / window.Y;
        videoCamera.Viewport =
            window.Y > window.X
                ? authored with
                {
                    Y = (1 - height) * 0.5f,
                    Height = height,
                }
                : authored;
    }

    private IEnumerator PlayWhenPrepared()
    {
        // After an error the player does not become prepared, so without the check inside this
        // loop would go on forever.
        while (!videoPlayer.IsPrepared)
        {
            // The interrupt routine has taken over.
            if (hasFailed)
                yield break;
            yield return null;
        }
        World.EndOfFrame.Post(() =>
        {
            // Set only as playback starts, so a pause of the world during the preparation does not
            // give the film up.
            CanBeInterrupted = true;
            videoPlayer.Play();
        });
    }

    private void OnVideoComplete()
    {
        CanBeInterrupted = false;
        TavStarterLogHelper.Log($"Completed video playback with {frameDropCount} frame drops.");
        StartRoutine(Complete());
    }

    private void OnVideoErrorReceived(string message)
    {
        TavStarterLogHelper.LogError("VideoPlayer has reported an error: " + message);
        CanBeInterrupted = false;
        hasFailed = true;
        // Only the first error counts; another would start the fallback again.
        videoPlayer.ErrorReceived -= OnVideoErrorReceived;
        // Before anybody has asked for the film, the logo must not come either.
        if (isAsked)
            StartRoutine(GiveUp());
    }

    private void VideoPlayerOnFrameDropped()
    {
        frameDropCount++;
        TavStarterLogHelper.LogError("Frame drop occurred in video.");
    }

    private IEnumerator Complete()
    {
        // EndReached is raised within the player's own update; the player is switched off a frame
        // later.
        yield return null;
        DisableVideo();
        OnComplete?.Invoke();
    }

    private IEnumerator GiveUp()
    {
        TavStarterLogHelper.Log("Falling back to static logo.");
        videoPlayer.Stop();
        yield return null;
        DisableVideo();
        OnInterrupted?.Invoke();
    }
}
