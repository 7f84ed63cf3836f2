namespace Tav.Base.Starter;

/// <summary>What the framework knows of the screen that covers the start.</summary>
public interface IStarterProxy
{
    event Action? OnIntroComplete;

    /// <summary>The cover has begun to fade: the game gets visible.</summary>
    event Action? OnReleaseStart;

    void Initialize();

    bool IsShowingIntro();
}
