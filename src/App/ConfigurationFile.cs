using Saucepan.Engine.Diagnostics;
using Saucepan.Engine.Storage;
using Tav.Base.Data;

namespace Saucepan.App;

/// <summary>The file behind --config.</summary>
internal static class ConfigurationFile
{
    /// <summary>Ends the start if the file can't be read, or doesn't have the configuration's form.</summary>
    public static string Read(string path)
    {
        try
        {
            var text = File.ReadAllText(path);
            if (TavBaseData.IsConfiguration(text))
                return text;
        }
        catch (Exception fault) when (SafeFile.IsFileFault(fault))
        {
            Log.Info(fault.ToString());
        }
        throw new Failure($"Saucepan can't read the configuration \"{path}\".");
    }
}
