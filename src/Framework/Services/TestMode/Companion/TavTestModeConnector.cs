using Saucepan.Engine.Storage;
using Saucepan.Engine.Ticks;

namespace Tav.Base;

/// <summary>
/// Lets a tester's script drive the game through two files in the data folder. The action is never cleared, so it is
/// carried out at every start and every return from a pause.
/// </summary>
public static class TavTestModeConnector
{
    public const string ActionFile = "test-mode-action.txt";
    public const string ActionListFile = "test-mode-actions.txt";
    public const string EnableTag = "Enable";
    public const string ShareActionDataTag = "ShareActionData";

    private const string Tag = nameof(TavTestModeConnector);
    private const int MostActionBytes = 1024;

    private static readonly PerWorld<Action<string>?> onTriggered = new();
    private static readonly PerWorld<List<ITavTestModeActionListener>> listeners = new(
        TavBaseReflectionHelper.CreateInstance<ITavTestModeActionListener>
    );

    /// <summary>The action asks for test mode.</summary>
    public static event Action<string> OnExternalTestModeTriggered
    {
        add => onTriggered.Value += value;
        remove => onTriggered.Value -= value;
    }

    public static void FetchExternalTestModeEvent()
    {
        var action = ReadAction().Replace("TestMode/", "");
        if (action == EnableTag)
            onTriggered.Value?.Invoke(action);
        else if (action == ShareActionDataTag)
            ShareCustomGameActions();
        else
            foreach (var listener in GetActionListeners())
                if (listener.Actions().Contains(action))
                    listener.OnActionRequested(action);
    }

    public static void ShareCustomGameActions() => ForwardActionsToTestModeApp(GetAllActions());

    public static IReadOnlyList<ITavTestModeActionListener> GetActionListeners() => listeners.Value;

    /// <summary>Each is followed by a semicolon.</summary>
    public static string GetAllActions() =>
        string.Concat(
            GetActionListeners()
                .SelectMany(listener => listener.Actions())
                .Select(action => action + ";")
        );

    public static void ForwardActionsToTestModeApp(string actions)
    {
        if (World.Current.Options.DataFolder is not { } data)
            return;
        try
        {
            SafeFile.Write(Path.Combine(data, ActionListFile), actions);
        }
        catch (Exception fault) when (SafeFile.IsFileFault(fault))
        {
            TavLogger.LogError(Tag, $"{ActionListFile} can't be written: {fault.Message}");
        }
    }

    /// <summary>Without the line end that an editor adds. Empty if the file is missing, unreadable or too long.</summary>
    private static string ReadAction()
    {
        if (World.Current.Options.DataFolder is not { } data)
            return "";
        try
        {
            var file = new FileInfo(Path.Combine(data, ActionFile));
            return file is { Exists: true, Length: > 0 and <= MostActionBytes }
                ? File.ReadAllText(file.FullName).Trim()
                : "";
        }
        catch (Exception fault) when (SafeFile.IsFileFault(fault))
        {
            return "";
        }
    }
}
