using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;
using Saucepan.Engine.Sounds;

namespace Saucepan.Desktop;

/// <summary>Plays what the mixer adds up. Without a sound card the game is silent and nothing else changes.</summary>
internal sealed unsafe class Loudspeaker : IDisposable
{
    // The sound thread finds it here; a program has one loudspeaker.
    private static Mixer? source;

    private readonly AudioStream stream;
    private readonly bool isOn;

    public Loudspeaker(Mixer mixer)
    {
        Raylib.InitAudioDevice();
        isOn = Raylib.IsAudioDeviceReady();
        if (!isOn)
            return;
        source = mixer;
        stream = Raylib.LoadAudioStream(SoundClip.Rate, 32, 2);
        Raylib.SetAudioStreamCallback(stream, &Fill);
        Raylib.PlayAudioStream(stream);
    }

    public void Dispose()
    {
        if (!isOn)
            return;
        Raylib.UnloadAudioStream(stream);
        Raylib.CloseAudioDevice();
        source = null;
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Fill(void* buffer, uint moments) =>
        source?.Render(new Span<float>(buffer, (int)moments * 2));
}
