using Saucepan.Content.Sounds.Synthesis;
using Saucepan.Engine.Animation;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Ticks;
using Saucepan.Game.Presentation.Sound;

namespace Saucepan.Content.Sounds.Guests;

/// <summary>
/// Somebody at the table is heard now and then: a hum, a giggle, a wish. Each waits in its own rhythm, so that they
/// seldom speak at once.
/// </summary>
/// <param name="pause">Seconds from one small noise to the next, more or less.</param>
internal sealed class GuestVoice(string name, Throat throat, float pause)
{
    private static readonly AudioOptionsProxy FromHere = new()
    {
        AudioOptions = new(PlayType.Play, Is3D: true),
    };

    public static readonly IReadOnlyList<GuestVoice> Everyone =
    [
        new("Pim", new(Ease: 587, HeadSize: 0.68f), pause: 27),
        new("Quessa", new(Ease: 440, HeadSize: 0.75f), pause: 34),
        new("Lulo", new(Ease: 330, HeadSize: 0.82f, Tremble: 0.5f), pause: 41),
        new("Moku", new(Ease: 220, HeadSize: 0.92f), pause: 45),
        new("Tumbo", new(Ease: 147, HeadSize: 1.1f), pause: 38),
    ];

    public void Register(World world)
    {
        Add("hum", Hum);
        Add("giggle", Giggle);
        Add("wonder", () => throat.Say(0.5f, t => 5 * t * t - 1, Mouth.Closed, Mouth.Round));
        Add("yum", Yum);
        // At the table they enjoy the evening; the one who waits for a dish watches it being made.
        Template("MainAudio", pause, "hum", "giggle", "yum", "hum", "wonder");
        Template("FridgeAudio", pause, "wonder", "yum", "hum", "wonder", "giggle");

        void Add(string what, Func<Wave> make) =>
            world.Sounds.Add(
                new($"guests/{name}/{what}", () => Master.Mono(make(), Master.Aside))
                {
                    PitchSpread = 0.04f,
                }
            );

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

    /// <summary>Three notes of the evening's key, with the mouth full.</summary>
    private Wave Hum()
    {
        var wave = new Wave(1.5);
        (double At, float Seconds, float Step)[] notes =
        [
            (0, 0.3f, 0),
            (0.3, 0.3f, 3),
            (0.6, 0.8f, 5),
        ];
        foreach (var (at, seconds, step) in notes)
            wave.Add(
                throat.Say(seconds, t => step - MathF.Exp(-t * 12), Mouth.Closed, Mouth.Closed),
                at
            );
        return wave;
    }

    private Wave Giggle()
    {
        var wave = new Wave(0.9);
        for (var i = 0; i < 5; i++)
        {
            var top = 5 - i * 1.2f;
            var breath = Noises.Swish(0.07f, 1500, 900, seed: i).Times(0.25f);
            var laugh = throat.Say(0.12f, t => top - 3 * t, Mouth.Smiling, Mouth.Open);
            wave.Add(breath, i * 0.15, 1 - i * 0.15f).Add(laugh, i * 0.15 + 0.04, 1 - i * 0.15f);
        }
        return wave;
    }

    private Wave Yum() =>
        new Wave(0.9)
            .Add(throat.Say(0.3f, t => 2 + 2 * t, Mouth.Closed, Mouth.Open))
            .Add(throat.Say(0.55f, t => 4 - 5 * t, Mouth.Open, Mouth.Closed), 0.24);
}
