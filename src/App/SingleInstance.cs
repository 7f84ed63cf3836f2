using System.Runtime.InteropServices;
using Saucepan.Engine.Storage;

namespace Saucepan.App;

/// <summary>
/// A data folder has one game, because two would write their progress over each other's. The first one keeps a file
/// there open, which the system closes even if it crashes. A second start gives that file a new date, which the first one
/// notices.
/// </summary>
internal sealed partial class SingleInstance : IDisposable
{
    private const string Name = "open.lock";
    private const int AnyProcess = -1;

    // A game that was just closed may take so long to end.
    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(2);
    private static readonly TimeSpan Pause = TimeSpan.FromSeconds(0.2);

    private readonly string path;
    private readonly FileStream? held;
    private readonly Timer? watch;
    private DateTime seen;

    private SingleInstance(string path, FileStream? held)
    {
        (this.path, this.held) = (path, held);
        if (held == null)
            return;
        seen = File.GetLastWriteTimeUtc(path);
        watch = new(_ => Look(), null, Pause, Pause);
    }

    /// <summary>The game was started again. Comes on another thread.</summary>
    public event Action? StartedAgain;

    /// <summary>Null if a game is open there; it has been told.</summary>
    public static SingleInstance? Claim(string folder)
    {
        var path = Path.Combine(folder, Name);
        for (var waited = TimeSpan.Zero; waited < Patience; waited += Pause)
        {
            try
            {
                return new(
                    path,
                    new(path, FileMode.OpenOrCreate, FileAccess.Write, FileShare.None)
                );
            }
            catch (Exception fault) when (SafeFile.IsFileFault(fault))
            {
                // Where files can't be written, two games can't harm each other either.
                if (
                    fault is UnauthorizedAccessException
                    || (waited == TimeSpan.Zero && !Tell(path))
                )
                    return new(path, null);
            }
            Thread.Sleep(Pause);
        }
        return null;
    }

    public void Dispose()
    {
        watch?.Dispose();
        held?.Dispose();
    }

    private static bool Tell(string path)
    {
        // Windows lets only the program that the user has just started bring a window to the front, or pass that on.
        if (OperatingSystem.IsWindows())
            AllowSetForegroundWindow(AnyProcess);
        try
        {
            File.SetLastWriteTimeUtc(path, DateTime.UtcNow);
            return true;
        }
        catch (Exception fault) when (SafeFile.IsFileFault(fault))
        {
            return false;
        }
    }

    private void Look()
    {
        try
        {
            var date = File.GetLastWriteTimeUtc(path);
            if (date == seen)
                return;
            seen = date;
            StartedAgain?.Invoke();
        }
        catch (Exception fault) when (SafeFile.IsFileFault(fault))
        {
            // The folder has just gone, as with a stick that is pulled out. On this thread that would end the game.
        }
    }

    [LibraryImport("user32.dll")]
    private static partial int AllowSetForegroundWindow(int process);
}
