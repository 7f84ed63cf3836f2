using System.Text;
using Saucepan.Engine.Storage;

namespace Saucepan.Engine.Diagnostics;

/// <summary>The whole log of one run, in the data folder. Where it can't be written, the game goes on without.</summary>
public sealed class LogFile : IDisposable
{
    public const string Name = "log.txt";

    private readonly FileStream? file;

    public LogFile(string folder)
    {
        var path = Path.Combine(folder, Name);
        try
        {
            // Unbuffered, so that the last lines before a crash are there.
            file = new(path, FileMode.Create, FileAccess.Write, FileShare.ReadWrite, bufferSize: 0);
            Log.Written += Write;
        }
        catch (Exception fault) when (SafeFile.IsFileFault(fault))
        {
            Log.Warning($"{path} can't be written, so this run has no log.");
        }
    }

    public void Dispose()
    {
        Log.Written -= Write;
        if (file != null)
            lock (file)
                file.Dispose();
    }

    private void Write(LogLine line)
    {
        try
        {
            lock (file!)
                file.Write(Encoding.UTF8.GetBytes(line.PlainText + Environment.NewLine));
        }
        catch (Exception fault) when (fault is IOException or ObjectDisposedException)
        {
            // A full disk is no reason to stop playing.
        }
    }
}
