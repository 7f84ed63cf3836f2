using System.Globalization;
using Saucepan.Engine.Diagnostics;

namespace Tav.Base;

/// <summary>Where the framework's lines go: to the program's own log.</summary>
public sealed class TavLoggerHandler
{
    public void LogFormat(
        LogType type,
        object? context,
        string format,
        params object?[] arguments
    ) => Log.Write(type, string.Format(CultureInfo.InvariantCulture, format, arguments), context);

    public void LogException(Exception fault, object? context) => Log.Exception(fault, context);
}
