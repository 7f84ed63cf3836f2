using System.Diagnostics;
using Saucepan.Content;
using Saucepan.Desktop;
using Saucepan.Engine.Diagnostics;
using Saucepan.Engine.Hosting;
using Saucepan.Engine.Ticks;
using Saucepan.Game;
using Saucepan.Game.Flow.Loading;
using Tav.Base;

namespace Saucepan.App;

internal static class Program
{
    private static int Main(string[] words)
    {
        if (Arguments.Read(words, out var complaint) is not { } arguments)
        {
            Console.Error.WriteLine($"{complaint}\n{Arguments.Help}");
            return 2;
        }
        using var world = new World(
            new()
            {
                DataFolder = arguments.Data,
                SharedFolder = Path.GetDirectoryName(Path.GetFullPath(arguments.Data)),
                Locale = arguments.Language,
                Version = typeof(Program).Assembly.GetName().Version!.ToString(3),
                LoadsInStep = arguments.IsTrial,
            }
        );
        using var window = new GameWindow(world, "Saucepan", arguments.Size, arguments.IsTrial);
        LoadingPicture.Show(world);
        window.Draw();
        Log.Info($"Loading picture after {SecondsSinceStart:0.00} s");

        GameStart.Prepare(world, AllContent.Register);
        if (!Open(world, arguments.Scene))
            return 2;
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

    /// <summary>One scene on its own, or the whole game from its first picture on.</summary>
    private static bool Open(World world, string? scene)
    {
        if (scene == null)
        {
            TavBase.ComeUpWithFirstScene();
            return world.Scenes.Load(AllContent.FirstScene);
        }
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

    private static double SecondsSinceStart =>
        (DateTime.UtcNow - Process.GetCurrentProcess().StartTime.ToUniversalTime()).TotalSeconds;
}
