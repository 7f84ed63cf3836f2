/*
 * Passes messages on to the handler while the logger is on. The Log, LogWarning and LogError
 * methods all end in Write, which checks the switch and makes the text; LogException checks it for
 * itself. Enable and Disable keep a list of owner types per world, and Disable leaves the logger
 * on only while that list has entries.
 */
using System.Globalization;
using Saucepan.Engine.Diagnostics;
using Saucepan.Engine.Ticks;

namespace Tav.Base;

/// <summary>
/// The framework's log. It writes from the start; once test mode or diagnostics have let go of it, it is silent until
/// one of them takes hold again.
/// </summary>
public static class TavLogger
{
    private const string OwnTag = "<color=green>TavLogger</color>";

    private static readonly TavLoggerHandler handler = new();
    private static readonly PerWorld<State> state = new(() => new());

    public static bool IsEnabled => state.Value.IsOn;

    public static void Enable(Type? owner)
    {
        if (owner == null)
            return;
        // A type is listed once however often it enables, so one Disable cancels all its calls.
        if (!state.Value.activeOwnerTypes.Contains(owner))
            state.Value.activeOwnerTypes.Add(owner);
        // Must come before the line below, which would otherwise be dropped if the logger was off.
        state.Value.IsOn = true;
        Log(OwnTag, "Logger enabled by " + owner.Name);
    }

    public static void Disable(Type owner)
    {
        var owners = state.Value.activeOwnerTypes;
        owners.Remove(owner);
        var rest = string.Concat(owners.Select(other => other.Name + ", "));
        // Written before the switch is set, so that the last owner's line still gets out.
        Log(OwnTag, $"Logger disabled by {owner.Name}, remaining owners: {rest}");
        state.Value.IsOn = owners.Count > 0;
    }

    public static void Log(object? message) => Write(LogType.Log, null, message, null);

    public static void Log(string tag, object? message, object? context = null) =>
        Write(LogType.Log, tag, message, context);

    public static void Log(LogType type, object? message, object? context = null) =>
        Write(type, null, message, context);

    public static void Log(LogType type, string tag, object? message, object? context = null) =>
        Write(type, tag, message, context);

    public static void LogWarning(string tag, object? message, object? context = null) =>
        Write(LogType.Warning, tag, message, context);

    public static void LogError(string tag, object? message, object? context = null) =>
        Write(LogType.Error, tag, message, context);

    public static void LogException(Exception fault, object? context = null)
    {
        if (IsEnabled)
            handler.LogException(fault, context);
    }

    private static void Write(LogType type, string? tag, object? message, object? context)
    {
        if (!IsEnabled)
            return;
        // Numbers and dates are written the same way under any system language: 1.5 never becomes
        // "1,5".
        var text = message switch
        {
            null => "Null",
            IFormattable formattable => formattable.ToString(null, CultureInfo.InvariantCulture),
            _ => message.ToString() ?? "",
        };
        // The text goes in as an argument, not as the format, so braces in a message can't upset
        // string.Format.
        if (tag == null)
            handler.LogFormat(type, context, "{0}", text);
        else
            handler.LogFormat(type, context, "{0}: {1}", tag, text);
    }

    private sealed class State
    {
        /// <summary>
        /// On although no owner is listed yet; the list first decides when Disable is called.
        /// </summary>
        public bool IsOn { get; set; } = true;

        public List<Type> activeOwnerTypes { get; } = [];
    }
}
