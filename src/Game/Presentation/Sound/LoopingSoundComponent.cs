using Saucepan.Engine.Objects;

namespace Saucepan.Game.Presentation.Sound;

/// <summary>A looping sound that is heard for as long as its object is active.</summary>
public sealed class LoopingSoundComponent : ComponentBehaviour
{
    [Persistent]
    public string EventName { get; set; } = "";

    protected override void OnEnable() => EventSystem?.PlaySound(EventName, PlayType.FadeIn);

    protected override void OnDisable()
    {
        if (!EcsApplication.IsQuitting)
            EventSystem?.PlaySound(EventName, PlayType.FadeOut);
    }
}
