using Saucepan.Engine.Animation;
using Saucepan.Engine.Objects;
using Saucepan.Game.Dining.Characters;

namespace Saucepan.Game.Presentation.Sound;

/// <summary>
/// Lets a character's clips speak through its voice object. Without one it is silent: passers-by are, and during a
/// recipe everybody but the guest it is for.
/// </summary>
public sealed class VoiceClipListener : ComponentBehaviour, IClipListener
{
    public const string Function = "Say";

    void IClipListener.OnClipEvent(ClipEvent called)
    {
        if (called.Function == Function)
            Get<CharacterComponent>()
                ?.AudioInstance.OrNull()
                ?.Get<AudioBehaviour>()
                ?.PlayAudio(called);
    }
}
