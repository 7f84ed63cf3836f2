using Saucepan.Engine.Animation;
using Saucepan.Game.Foundation.Values;

namespace Saucepan.Game.Presentation.Sound;

/// <summary>What to do with a sound; None plays it too.</summary>
public enum PlayType
{
    None,
    FadeIn,
    Play,
    Stop,
    FadeOut,
}

/// <summary>How to play a sound.</summary>
/// <param name="Delay">Seconds.</param>
/// <param name="Is3D">It comes from where its target is.</param>
/// <param name="PlayDuringFade">It is heard while a scene fades, too.</param>
public readonly record struct AudioOptions(
    PlayType PlayType = PlayType.None,
    float Delay = 0,
    bool Is3D = false,
    bool PlayDuringFade = false
);

/// <summary>Asks for a sound of the sound table: "music/idle", "cleaning/apply/sponge".</summary>
public sealed class AudioEvent
{
    public AudioEvent() { }

    /// <summary>The usual request: now, and not while the screen is covered unless asked to.</summary>
    public AudioEvent(string eventName, PlayType playType = PlayType.Play, bool duringFade = false)
    {
        EventName = eventName;
        Options = new(playType, PlayDuringFade: duringFade);
    }

    public string EventName { get; set; } = "";

    public AudioOptions Options { get; set; }

    public Animator? Target { get; set; }
}

public static class AudioRequests
{
    /// <summary>Publishes the usual <see cref="AudioEvent"/>.</summary>
    public static void PlaySound(
        this IEventSystem events,
        string name,
        PlayType playType = PlayType.Play,
        bool duringFade = false
    ) => events.Publish(new AudioEvent(name, playType, duringFade));

    public static void StopSound(this IEventSystem events, string name) =>
        events.PlaySound(name, PlayType.Stop);
}

/// <summary>What a clip event hands over to say how its sound is played.</summary>
public sealed class AudioOptionsProxy
{
    public AudioOptions AudioOptions { get; init; }
}

public static class AudioOptionsData
{
    private static readonly IReadOnlyDictionary<PlayType, string> Names = NameTable.Of<PlayType>();

    public static string AsString(this PlayType type) => Names[type];
}
