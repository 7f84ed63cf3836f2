using Tav.Base.Data;

namespace Saucepan.App;

/// <summary>The file behind --config.</summary>
internal static class ConfigurationFile
{
    /// <summary>Ends the start if the file can't be read, or doesn't have the configuration's form.</summary>
    public static string Read(string path)
    {
        var text = Failure.UnlessRead(path);
        return TavBaseData.FindMistake(text) is { } place
            ? throw new Failure($"Saucepan can't read the configuration \"{path}\": {place}.")
            : text;
    }
}
