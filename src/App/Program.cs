/*
 * Starts the game from the command line and turns its end into an exit code: 0 when all went well,
 * 1 after a failure, 2 when the words or the scene's name make no sense. Main claims the data
 * folder and opens the log, then Run builds the world, the window and the first scene. Play comes
 * last and either hands over to the window's loop or, in a trial, takes its pictures, plays its
 * script and returns.
 */
using System.Runtime.InteropServices;
using Saucepan.Content;
using Saucepan.Content.Scenes;
using Saucepan.Content.Ui;
using Saucepan.Desktop;
using Saucepan.Engine.Diagnostics;
using Saucepan.Engine.Hosting;
using Saucepan.Engine.Sounds;
using Saucepan.Engine.Ticks;
using Saucepan.Engine.Web;
using Saucepan.Game;
using Saucepan.Game.Debugging;
using Saucepan.Game.Flow.Loading;
using Tav.Base;
using Tav.Base.GenericPopup;

namespace Saucepan.App;

internal static class Program
{
    private static int Main(string[] words)
    {
        WindowsConsole.Join();
        if (words.Contains("--help"))
            return PrintHelp();
        if (Arguments.Read(words, out var complaint) is not { } arguments)
        {
            FatalError.Tell(complaint);
            return 2;
        }
        // Declared outside the try, so that the catch blocks can still write to the log before the
        // finally closes it.
        LogFile? log = null;
        try
        {
            Failure.UnlessWritten(arguments.Data, folder => Directory.CreateDirectory(folder));
            // Needs the folder to exist, because the claim is a file in it. Null comes back only
            // after about two seconds of trying, in case an earlier game is just closing.
            using var instance = SingleInstance.Claim(arguments.Data);
            if (instance == null)
                return LeaveToFirst(arguments);
            // Opened only after the claim, so a start that is turned away leaves the log of the
            // running game alone.
            log = new(arguments.Data);
            return Run(arguments, instance);
        }
        catch (Exception fault) when (fault is Failure or ScriptException)
        {
            // These messages are written for whoever started the program, and are shown as they
            // are. Other faults go into the log in full, and the user is only told where to look.
            FatalError.Tell(fault.Message);
            return 1;
        }
        catch (Exception fault)
        {
            Log.Info(fault.ToString());
            FatalError.Tell(
                $"Saucepan can't go on; {Path.Combine(arguments.Data, LogFile.Name)} tells why."
            );
            return 1;
        }
        finally
        {
            log?.Dispose();
        }
    }

    private static int PrintHelp()
    {
        try
        {
            Console.WriteLine(Arguments.Help);
            return 0;
        }
        catch (IOException fault)
        {
            Log.Error($"The help can't be printed: {fault.Message}.");
            return 1;
        }
    }

    private static int LeaveToFirst(Arguments arguments)
    {
        // A trial can't be passed on to the open game, so it has to fail; otherwise its caller
        // would take the 0 for a finished run. For a player, Claim has already told the first
        // game.
        if (arguments.IsTrial)
            throw new Failure(
                $"Saucepan is open with the files in \"{arguments.Data}\"; --data takes others."
            );
        Log.Warning("Saucepan is open already, and comes to the front.");
        return 0;
    }

    private static int Run(Arguments arguments, SingleInstance instance)
    {
        // Both files are read before the world and the window exist, so a missing one ends the
        // start with a sentence and no window.
        var configuration = arguments.Config is { } file ? ConfigurationFile.Read(file) : null;
        var script = arguments.Script is { } lines ? new Script(Failure.UnlessRead(lines)) : null;
        var icon = AppIcon.Draw();
        // Left out for a single picture or a single scene; a script alone still gets it.
        var warmUp = arguments is { Capture: null, Scene: null } ? WarmUpRun.Begin() : null;
        // The using variables from here on are closed in reverse order: the console, the window,
        // the recording, and the world last, since the others were given it.
        using var world = new World(
            new()
            {
                DataFolder = arguments.Data,
                SharedFolder = Path.GetDirectoryName(Path.GetFullPath(arguments.Data)),
                PictureFolder = Environment.GetFolderPath(
                    Environment.SpecialFolder.MyPictures,
                    Environment.SpecialFolderOption.DoNotVerify
                ),
                Locale = arguments.Language,
                Version = typeof(Program).Assembly.GetName().Version!.ToString(3),
                Calendar = TimeProvider.System.GetLocalNow,
                Network = new HttpNetwork(),
                Browser = OpenPage,
                Clipboard = SystemClipboard.Copy,
                Configuration = configuration,
                LoadsInStep = arguments.IsTrial,
            }
        );
        Log.Info($"Saucepan {world.Options.Version} on {RuntimeInformation.OSDescription}");
        if (arguments.Link is { } link)
            world.Settings.Set(TavDeepLinker.AccessPointKey, link);
        using var recording = RecordSound(world, arguments.CaptureSound);
        using var window = new GameWindow(world, "Saucepan", arguments.Size, arguments.IsTrial);
        // The event comes on a timer's thread, so ComeToFront is not called on the thread that
        // runs the game.
        instance.StartedAgain += window.ComeToFront;
        warmUp?.DrawFor(world.Screen);
        // Installed and drawn before any scene is begun, so the window shows the wall while the
        // first scene is made.
        LoadingPicture.Install(world);
        window.Draw();
        window.SetIcon(icon.Result);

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
        Play(arguments, script, world, window);
        return 0;
    }

    private static void OpenPage(Uri address)
    {
        // Taken at the time of the call, so a failure that comes later still reaches the world
        // that asked for the page.
        var queue = World.Current.Queue;
        SystemBrowser.Open(address, onFailure: () => queue.Post(MissingBrowserPopup.Show));
    }

    private static SoundRecording? RecordSound(World world, string? file)
    {
        SoundRecording? recording = null;
        // The recording opens its file inside UnlessWritten, so a path that can't be written
        // becomes a Failure. Without a file the result is null, which a using variable allows.
        if (file != null)
            Failure.UnlessWritten(file, path => recording = new(world, path));
        return recording;
    }

    private static bool ShowAlone(World world, string scene)
    {
        GameStart.Prepare(world, AllContent.Register);
        // Set between Prepare and Install: after the registration, so that this value has the last
        // word, and before the systems start.
        KernelSystems.Authored<SceneLoadingSystem>(world).DefaultSetup = new();
        GameStart.Install(world);
        return world.Scenes.Load(scene);
    }

    private static void Play(Arguments arguments, Script? script, World world, GameWindow window)
    {
        var player = new Player(world, window.Step);
        // A trial has no one to wait for the loading, and would otherwise take its picture or
        // begin its script too early.
        if (arguments.IsTrial)
            player.WaitUntil(() => !world.Scenes.IsLoading, "the first scenes");
        if (arguments.Capture is { } picture)
        {
            player.Wait(1);
            Failure.UnlessWritten(picture, window.Save);
        }
        // With both options the capture is saved first, and the script then goes on in the same
        // world.
        script?.Play(player, path => Failure.UnlessWritten(path, window.Save));
        if (!arguments.IsTrial)
            window.Run();
    }
}
