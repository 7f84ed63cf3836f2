using Saucepan.Engine.Ticks;

namespace Saucepan.Engine.Sounds;

/// <summary>
/// Writes down what a world plays, tick by tick, whether or not anybody hears it: a game that runs faster than the clock
/// still gives a recording at its true speed.
/// </summary>
public sealed class SoundRecording : IDisposable
{
    private readonly WaveFile file;
    private readonly Mixer mixer;
    private readonly float[] stereo = new float[SoundClip.Rate / Clock.TicksPerSecond * 2];

    public SoundRecording(World world, string path)
    {
        file = new WaveFile(path);
        mixer = new Mixer(waits: world.Options.LoadsInStep);
        world.Sounds.Connect(mixer);
        world.On(Phase.Picture, Record, "Sound recording");
    }

    public void Dispose() => file.Dispose();

    private void Record()
    {
        mixer.Render(stereo);
        file.Write(stereo);
    }
}
