using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;
using Saucepan.Engine.Diagnostics;
using Saucepan.Engine.Sounds;

namespace Saucepan.Desktop;

/// <summary>Plays what the game sounds like. Without a sound device the game is silent and nothing else changes.</summary>
internal sealed unsafe partial class Loudspeaker : IDisposable
{
    /// <summary>
    /// What PulseAudio and PipeWire keep ready. With their usual 20 it crackles as soon as the computer is busy; with more,
    /// the answer to a touch comes noticeably late.
    /// </summary>
    private const int BufferMilliseconds = 50;

    /// <summary>The library leaves so much of a stream that plays in the middle.</summary>
    private const float ShareInMiddle = 0.6875f;

    // The sound thread finds it here; a program has one loudspeaker.
    private static Mixer? source;

    private readonly AudioStream stream;
    private readonly bool isOn;

    public Loudspeaker(SoundEvents sounds)
    {
        // A missing device is said once, in our own words.
        HushSystem();
        if (OperatingSystem.IsLinux())
            SetVariable("PULSE_LATENCY_MSEC", $"{BufferMilliseconds}", replaces: 0);
        Raylib.SetTraceLogLevel(TraceLogLevel.None);
        Raylib.InitAudioDevice();
        Raylib.SetTraceLogLevel(TraceLogLevel.Warning);
        isOn = Raylib.IsAudioDeviceReady();
        if (!isOn)
        {
            Log.Warning("Sound: this computer offers no sound device, so the game is silent");
            return;
        }
        source = new Mixer();
        sounds.Connect(source);
        stream = Raylib.LoadAudioStream(SoundClip.Rate, 32, 2);
        Raylib.SetAudioStreamVolume(stream, 1 / ShareInMiddle);
        Raylib.SetAudioStreamCallback(stream, &Fill);
        Raylib.PlayAudioStream(stream);
    }

    /// <summary>Holds everything that sounds, or goes on with it.</summary>
    public void Pause(bool paused) => source?.Pause(paused);

    public void Dispose()
    {
        if (!isOn)
            return;
        Raylib.UnloadAudioStream(stream);
        Raylib.CloseAudioDevice();
        source = null;
    }

    /// <summary>The platform's own call doesn't reach native libraries.</summary>
    [LibraryImport("libc", EntryPoint = "setenv", StringMarshalling = StringMarshalling.Utf8)]
    private static partial int SetVariable(string name, string value, int replaces);

    /// <summary>Linux would fill the console with everything that it looks for and doesn't find.</summary>
    private static void HushSystem()
    {
        if (
            NativeLibrary.TryLoad("libasound.so.2", out var library)
            && NativeLibrary.TryGetExport(library, "snd_lib_error_set_handler", out var setHandler)
        )
            ((delegate* unmanaged[Cdecl]<delegate* unmanaged[Cdecl]<void>, int>)setHandler)(
                &Ignore
            );
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Ignore() { }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Fill(void* buffer, uint moments) =>
        source?.Render(new Span<float>(buffer, (int)moments * 2));
}
