using Saucepan.Content.Sounds.Synthesis;
using Saucepan.Engine.Animation;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Ticks;
using Saucepan.Game.Presentation.Sound;

namespace Saucepan.Content.Sounds.Guests;

/// <summary>
/// A guest's sounds, under "guests/Pim/hello" and the like. Most are called by its clips; besides, it is heard now and
/// then by itself, each guest in its own rhythm, so that they seldom speak at once.
/// </summary>
/// <param name="wood">Hertz: how high its steps and knocks are.</param>
/// <param name="pause">Seconds from one small noise to the next, more or less.</param>
internal sealed class GuestVoice(string name, Calls calls, float wood, float pause)
{
    public static readonly AudioOptionsProxy FromHere = new()
    {
        AudioOptions = new(PlayType.Play, Is3D: true),
    };

    /// <summary>Heard behind the loading cover, too: somebody wants to come in.</summary>
    public static readonly AudioOptionsProxy FromTheDoor = new()
    {
        AudioOptions = FromHere.AudioOptions with { PlayDuringFade = true },
    };

    public static readonly IReadOnlyList<GuestVoice> Everyone =
    [
        new("Pim", new(new(Ease: 587, HeadSize: 0.68f), pace: .7f, range: 1), wood: 400, pause: 27),
        new(
            "Quessa",
            new(new(Ease: 440, HeadSize: 0.75f), pace: 1, range: 1.25f),
            wood: 520,
            pause: 34
        ),
        new(
            "Lulo",
            new(new(Ease: 330, HeadSize: 0.82f, Tremble: 0.5f), pace: 1.1f, range: .7f),
            wood: 300,
            pause: 41
        ),
        new("Moku", new(new(Ease: 220, HeadSize: 0.92f), pace: 1, range: 1), wood: 240, pause: 45),
        new(
            "Tumbo",
            new(new(Ease: 147, HeadSize: 1.1f), pace: 1.3f, range: .8f),
            wood: 140,
            pause: 38
        ),
    ];

    public void Register(World world)
    {
        Add("hello", calls.Hello, Master.Voice);
        Add("goodbye", calls.Goodbye, Master.Voice);
        Add("yes", calls.Yes, Master.Voice);
        Add("ooh", calls.Ooh, Master.Voice);
        Add("ugh", calls.Ugh, Master.Voice);
        Add("giggle", calls.Giggle, Master.Voice);
        Add("chuckle", calls.Chuckle, Master.Voice);
        Add("hiccup", calls.Hiccup, Master.Voice);
        Add("hmm", calls.Hmm);
        Add("hum", calls.Hum);
        Add("wonder", calls.Wonder);
        Add("yum", calls.Yum);
        Add("snore", calls.Snore);
        Add("sniff", Calls.Sniff, Master.Murmur - 4);
        Add(
            "knock",
            () => Noises.Knock(wood).Add(Noises.Knock(wood / 2), 0, .5f),
            Master.Effect - 1
        );
        Add(
            "step",
            () => Noises.Knock(wood * .8f).LowPass(wood * 2),
            Master.Aside - 8,
            spread: .12f
        );
        foreach (var (what, make, loudness) in calls.AtTable)
            Add(what, make, loudness);
        // At the table they enjoy the evening; the one who waits for a dish watches it being made.
        Template("MainAudio", pause, "hum", "giggle", "yum", "hum", "wonder");
        Template("FridgeAudio", pause, "wonder", "yum", "hum", "wonder", "giggle");

        void Add(
            string what,
            Func<Wave> make,
            float loudness = Master.Murmur,
            float spread = .05f
        ) => world.Sounds.Effect($"guests/{name}/{what}", make, spread, loudness);

        void Template(string suffix, float seconds, params string[] noises) =>
            world.Resources.Register(name + suffix, () => Make(name + suffix, seconds, noises));
    }

    private SceneObject Make(string title, float seconds, string[] noises)
    {
        var clip = new Clip(title, seconds * noises.Length, loops: true);
        for (var i = 0; i < noises.Length; i++)
            // Never quite when one expects it.
            clip.Event(
                seconds * (i + 0.3f + 0.5f * (i * 0.618f % 1)),
                nameof(AudioBehaviour.PlayAudio),
                noises[i],
                thing: FromHere
            );
        var controller = new AnimatorController(title);
        controller.Layer("Base Layer").State("Being there", clip);
        var voice = new SceneObject(title);
        voice.Add(new Animator { Controller = controller });
        voice.Add(new AudioBehaviour { AudioPrefix = $"guests/{name}/" });
        return voice;
    }
}
