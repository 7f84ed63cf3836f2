using Saucepan.Engine.Diagnostics;
using Saucepan.Engine.Storage;

namespace Saucepan.App;

/// <summary>Ends the program; the message is one sentence for whoever started it.</summary>
internal sealed class Failure(string sentence) : Exception(sentence)
{
    /// <summary>The text of a file that was asked for.</summary>
    public static string UnlessRead(string path)
    {
        try
        {
            return File.ReadAllText(path);
        }
        catch (Exception fault) when (SafeFile.IsFileFault(fault))
        {
            Log.Info(fault.ToString());
            var reason = Path.Exists(path) ? "can't be read" : "is missing";
            throw new Failure($"The file \"{path}\" {reason}.");
        }
    }

    /// <summary>Runs something that writes there, and turns what the system has against it into plain words.</summary>
    public static void UnlessWritten(string path, Action<string> write)
    {
        try
        {
            write(path);
        }
        catch (Exception fault) when (SafeFile.IsFileFault(fault))
        {
            Log.Info(fault.ToString());
            throw new Failure($"Saucepan can't write to \"{path}\".");
        }
    }
}
