namespace Saucepan.Game.Presentation.Sound;

/// <summary>The intro wants its sound; a later visit brings none.</summary>
public sealed record IntroAudioEvent(bool HasPlayedIntro);
