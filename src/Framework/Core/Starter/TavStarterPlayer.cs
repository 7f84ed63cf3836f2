using Saucepan.Engine.Objects;
using Tav.Base;

namespace Tav.Starter2.Core;

/// <summary>Plays the intro: the film if this build wants one and it can be played, else the logo.</summary>
public sealed class TavStarterPlayer : Behaviour
{
    /// <summary>Once, whichever of the two has ended.</summary>
    public event Action? OnComplete;

    [Persistent]
    public TavStarterLogo logo { get; set; } = null!;

    [Persistent]
    public TavStarterVideo video { get; set; } = null!;

    public bool IsStarterVideoPlaying { get; set; }

    public void Initialize()
    {
        logo.OnLogoComplete += RaiseOnComplete;
        logo.Initialize();
        video.OnInterrupted += Video_OnInterrupted;
        video.OnComplete += Video_OnComplete;
        // A film that nobody wants to see would only report that it can't be played.
        if (!AssertLogoRequired())
            video.Initialize();
    }

    public void Play()
    {
        if (AssertLogoRequired())
        {
            TavStarterLogHelper.Log("Video will not be played. Displaying static logo.");
            video.DisableVideo();
            logo.Play();
            return;
        }
        IsStarterVideoPlaying = true;
        video.Play();
    }

    public void Skip() => video.Skip();

    public bool AssertLogoRequired() =>
        !TavBase.Instance.RuntimeCoreData.tavStarterData.showIntroVideo;

    protected override void OnEnable() => World.Paused += HandleOnPaused;

    protected override void OnDisable() => World.Paused -= HandleOnPaused;

    private void HandleOnPaused(bool paused)
    {
        if (paused && video.CanBeInterrupted && !AssertLogoRequired())
            video.Interrupt();
    }

    private void RaiseOnComplete() => OnComplete?.Invoke();

    private void Video_OnComplete()
    {
        IsStarterVideoPlaying = false;
        RaiseOnComplete();
    }

    private void Video_OnInterrupted()
    {
        IsStarterVideoPlaying = false;
        logo.Play();
    }
}
