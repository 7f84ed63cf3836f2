namespace Saucepan.Game.Flow.Loading;

/// <summary>Asks for a scene by its path; the loading screen may hide the change.</summary>
public sealed record LoadSceneEvent(string SceneName, bool ShouldFade);

public sealed record UnloadSceneEvent(string SceneName, bool ShouldFade);
