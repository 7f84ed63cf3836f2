/*
 * Initialize reads the shared list, drops the programs whose folder is gone, adds this one, writes
 * the list back and remembers the identifiers. GetInstalledAppsList answers from that memory
 * alone: it is empty before Initialize and doesn't notice what other programs write later. On
 * Android, or without a shared folder, no file is touched and the list stays empty. Faults in
 * reading or writing the file are logged and don't reach the caller.
 */
using System.Text;
using System.Text.Json;
using Saucepan.Engine.Storage;
using Saucepan.Engine.Ticks;

namespace Tav.Base.AppGroup;

/// <summary>
/// Knows the maker's programs on this computer by a file that all of them keep up to date in a shared folder.
/// </summary>
public sealed class TavBaseAppGroupManager
{
    /// <summary>
    /// This folder name and the file name below form the path where the programs meet, so all of
    /// them must use the same two.
    /// </summary>
    public const string AppGroupName = "group.com.moku.games";
    public const string JSONFileName = "TavGamesGroupData.json";

    private const string Tag = "<color=orange>TavBaseAppGroupManager</color>";
    private const string ErrorTag = "<color=red>TavBaseAppGroupManager</color>";

    private static readonly PerWorld<TavBaseAppGroupManager> instance = new(() => new());

    private List<string> installedApps = [];

    public static TavBaseAppGroupManager Instance => instance.Value;

    public void Initialize()
    {
        // Emptied first, so that the early returns don't leave the result of an earlier call.
        installedApps = [];
        if (Phone.IsAndroid)
            return;
        var folder = GetSharedFolderPath();
        if (folder.Length == 0)
        {
            TavLogger.Log(
                ErrorTag,
                "Shared folder path is null. App is not part of the group: " + AppGroupName
            );
            return;
        }
        var file = Path.Combine(folder, JSONFileName);
        var group = Read(file);
        // Removing comes before adding, so an entry of this program whose folder has vanished is
        // replaced by one with the present folder.
        RemoveMissing(group);
        AddThisProgram(group);
        Save(file, group);

        // Taken from memory and not from the file, so the list is complete even if saving failed.
        installedApps = [.. group.appDatas.Select(app => app.bundleID)];
        var list = new StringBuilder("Apps in App Group:\n");
        for (var i = 0; i < installedApps.Count; i++)
            list.Append($"{i + 1}. {installedApps[i]}\n");
        TavLogger.Log(Tag, list);
    }

    /// <summary>The identifiers of the programs, this one included.</summary>
    public List<string> GetInstalledAppsList() => [.. installedApps];

    /// <summary>Empty where programs share nothing.</summary>
    public static string GetSharedFolderPath() =>
        !Phone.IsAndroid && World.Current.Options.SharedFolder is { } shared
            ? Path.Combine(shared, AppGroupName)
            : "";

    /// <summary>
    /// Never gives null, nor a group whose list is null. A missing, empty or unreadable file gives
    /// a new group, which Initialize then writes over the old content.
    /// </summary>
    private static TavBaseAppGroupJSONData Read(string file)
    {
        try
        {
            if (File.Exists(file))
            {
                var text = File.ReadAllText(file);
                TavLogger.Log(Tag, "Loading App Groups Data: " + text);
                if (
                    text.Length > 0
                    && JsonSerializer.Deserialize<TavBaseAppGroupJSONData>(text)
                        is { appDatas: not null } group
                )
                    return group;
            }
        }
        catch (Exception fault)
        {
            TavLogger.LogError(
                ErrorTag,
                "There was a problem loading App Groups Data: " + fault.Message
            );
        }
        TavLogger.Log(Tag, "App Groups Data was null, creating new data.");
        return new();
    }

    private static void RemoveMissing(TavBaseAppGroupJSONData group)
    {
        // Runs backwards because RemoveAt moves the later entries down: removing index 1 of three
        // puts the former index 2 there, and that one has already been checked.
        for (var i = group.appDatas.Count - 1; i >= 0; i--)
        {
            // Directory.Exists is false for null, so null entries and entries with a null path go
            // as well. The code after this can read bundleID without a null check.
            if (Directory.Exists(group.appDatas[i]?.dataPath))
                continue;
            TavLogger.Log(Tag, $"Removed {group.appDatas[i]?.bundleID} from {JSONFileName}");
            group.appDatas.RemoveAt(i);
        }
    }

    private static void AddThisProgram(TavBaseAppGroupJSONData group)
    {
        var own = TavBase.Instance.RuntimeCoreData.buildInformationData.bundleIdentifier;
        // An entry that survived the removal is kept as it stands, its path included.
        if (group.appDatas.Exists(app => app.bundleID == own))
            return;
        // The other programs start in other folders, where a relative path leads nowhere.
        var dataPath = World.Current.Options.DataFolder is { Length: > 0 } folder
            ? Path.GetFullPath(folder)
            : "";
        group.appDatas.Add(new() { bundleID = own, dataPath = dataPath });
        TavLogger.Log(Tag, $"Added App Data for {own} into App Group Data.");
    }

    private static void Save(string file, TavBaseAppGroupJSONData group)
    {
        try
        {
            SafeFile.Write(file, JsonSerializer.Serialize(group));
        }
        catch (Exception fault)
        {
            TavLogger.LogError(ErrorTag, "Failed to save App Groups Data: " + fault.Message);
        }
    }
}
