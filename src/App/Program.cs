using Saucepan.Content;
using Saucepan.Content.Scenes;
using Saucepan.Desktop;
using Saucepan.Engine.Diagnostics;
using Saucepan.Engine.Hosting;
using Saucepan.Engine.Sounds;
using Saucepan.Engine.Ticks;
using Saucepan.Game;
using Saucepan.Game.Debugging;
using Saucepan.Game.Flow.Loading;

namespace Saucepan.App;

internal static class Program
{
    private static int Main(string[] words)
    {
        if (words is ["--help"])
        {
            Console.WriteLine(Arguments.Help);
            return 0;
        }
        if (Arguments.Read(words, out var complaint) is not { } arguments)
        {
            Console.Error.WriteLine($"{complaint}\n{Arguments.Help}");
            return 2;
        }
        var warmUp = arguments is { IsTrial: false, Scene: null } ? WarmUpRun.Begin() : null;
        using var world = new World(
            new()
            {
                DataFolder = arguments.Data,
                SharedFolder = Path.GetDirectoryName(Path.GetFullPath(arguments.Data)),
                Locale = arguments.Language,
                Version = typeof(Program).Assembly.GetName().Version!.ToString(3),
                Calendar = TimeProvider.System.GetLocalNow,
                LoadsInStep = arguments.IsTrial,
            }
        );
        using var recording = arguments.CaptureSound is { } file
            ? new SoundRecording(world, file)
            : null;
        using var window = new GameWindow(world, "Saucepan", arguments.Size, arguments.IsTrial);
        warmUp?.DrawFor(world.Screen);
        LoadingPicture.Show(world);
        window.Draw();

        if (arguments.Scene is { } scene)
        {
            if (!ShowAlone(world, scene))
                return 2;
        }
        else
            AllContent.Begin(world);
        // For developers at work, not for players.
        using var console =
            Log.IsDevelopmentBuild && !arguments.IsTrial ? new ConsoleServer(world, 8127) : null;
        console?.AddSceneObjects().Start();
        try
        {
            Play(arguments, world, window);
            return 0;
        }
        catch (ScriptException fault)
        {
            Log.Error(fault.Message);
            return 1;
        }
    }

    private static bool ShowAlone(World world, string scene)
    {
        GameStart.Prepare(world, AllContent.Register);
        KernelSystems.Authored<SceneLoadingSystem>(world).DefaultSetup = new();
        GameStart.Install(world);
        return world.Scenes.Load(scene);
    }

    private static void Play(Arguments arguments, World world, GameWindow window)
    {
        var player = new Player(world, window.Step);
        if (arguments.IsTrial)
            player.WaitUntil(() => !world.Scenes.IsLoading, "the first scenes");
        if (arguments.Capture is { } picture)
        {
            player.Wait(1);
            window.Save(picture);
        }
        if (arguments.Script is { } script)
            new Script(File.ReadAllText(script)).Play(player, window.Save);
        if (!arguments.IsTrial)
            window.Run();
    }
}
