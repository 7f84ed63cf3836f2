using System.Text.Json;
using Saucepan.Engine.Diagnostics;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Storage;
using Saucepan.Engine.Values;
using Saucepan.Game.Cutting.Pieces;
using Saucepan.Game.Interaction.Touch;
using Saucepan.Game.Inventory;
using Saucepan.Game.Presentation.Animation;

namespace Saucepan.Game.Flow.Saving;

/// <summary>The player's progress from one run to the next. Whoever changes a value here has it stored.</summary>
public sealed class GameDataSystem : SystemBehaviour
{
    private static readonly Type[] IgnoredTypes =
    [
        typeof(AnimationEvents),
        typeof(InteractableComponent),
        typeof(ViewComponent),
        typeof(ShapeComponent),
    ];

    /// <summary>The folder, inside the program's own, where inventories are kept while it runs.</summary>
    [Persistent]
    public string inventoryPath { get; set; } = "";

    [Inject]
    public InventoryEntities InventoryEntities { get; set; } = null!;

    /// <summary>In this run.</summary>
    public bool HasPlayedIntroCurrentSession { get; set; }

    /// <summary>In this run the title has said that nothing is saved.</summary>
    public bool HasToldUnsaved { get; set; }

    /// <summary>In this or an earlier run.</summary>
    public ReactiveValue<bool> HasPlayedIntroAnySession { get; } = new();

    public ReactiveValue<bool> HasEnteredKitchenAnySession { get; } = new();

    /// <summary>Until the first meal is over.</summary>
    public ReactiveValue<bool> IsFirstMeal { get; } = new(true);

    /// <summary>The levels whose star award was shown.</summary>
    public ReactiveCollection<int> AwardsSeen { get; } = [];

    public ReactiveValue<string> AppVersion { get; } = new("");

    /// <summary>The program was installed or updated since the last run.</summary>
    public bool IsNewAppVersion { get; private set; }

    /// <summary>The score was brought in line with a new version in this run.</summary>
    public bool HasRemappedScores { get; set; }

    /// <summary>Experience.</summary>
    public ReactiveValue<int> Score { get; } = new();

    public ReactiveValue<int> PlayerLevel { get; } = new();

    protected override void OnInitialize()
    {
        var stored = World.Settings;
        AppVersion.Value = stored.GetString(AppKeys.Version);
        PlayerLevel.Value = stored.GetInt(PlayerKeys.Level);
        // One that is no number counts as damaged, so that the scoring derives it from the level.
        Score.Value = stored.GetInt(PlayerKeys.Score, missing: -1);
        AwardsSeen.SetSilently(ReadAwards(stored.GetString(PlayerKeys.Awards)));
        HasPlayedIntroAnySession.Value = stored.GetInt(PlayerKeys.HasPlayedIntroAnySession) != 0;
        HasEnteredKitchenAnySession.Value =
            stored.GetInt(PlayerKeys.HasEnteredKitchenAnySession) != 0;
        IsFirstMeal.Value = stored.GetInt(PlayerKeys.IsFirstMeal) == 0;
    }

    /// <summary>Writes every station's tray, in place of what was there.</summary>
    public void SaveInventories()
    {
        if (FolderFor(inventoryPath) is not { } folder)
            return;
        ClearInventories();
        Directory.CreateDirectory(folder);
        foreach (var tray in InventoryEntities.Entities)
            WriteData(Path.Combine(folder, tray.Id + ".json"), tray);
    }

    /// <summary>Brings an entity to what its file in that folder says; without a file it writes one.</summary>
    public void LoadData(string subPath, IEntity entity)
    {
        if (FolderFor(subPath) is not { } folder)
            return;
        Directory.CreateDirectory(folder);
        var file = Path.Combine(folder, entity.Id + ".json");
        if (File.Exists(file))
            entity.Deserialize(File.ReadAllText(file));
        else
            WriteData(file, entity);
    }

    public void WriteData(string file, IEntity entity) =>
        SafeFile.Write(file, entity.Serialize(null, IgnoredTypes) + Environment.NewLine);

    protected override void OnEnable()
    {
        base.OnEnable();
        if (AppVersion.Value != World.Options.Version)
        {
            IsNewAppVersion = true;
            AppVersion.Value = World.Options.Version;
            World.Settings.Set(AppKeys.Version, AppVersion.Value);
        }
        Keep(HasPlayedIntroAnySession, PlayerKeys.HasPlayedIntroAnySession);
        Keep(HasEnteredKitchenAnySession, PlayerKeys.HasEnteredKitchenAnySession);
        Keep(IsFirstMeal.Select(static first => !first), PlayerKeys.IsFirstMeal);
        Keep(PlayerLevel, PlayerKeys.Level);
        Keep(Score, PlayerKeys.Score);
        AwardsSeen.ObserveCountChanged().Subscribe(_ => KeepAwards()).AddTo(Disposer);

        OnEvent<ResetDataEvent>(_ => ClearInventories());
        // No reset for everybody at the start: that would cost the player all coins.
        ClearInventories();
    }

    private void Keep(Observable<bool> flag, string key) =>
        Keep(flag.Select(static set => set ? 1 : 0), key);

    private void Keep(Observable<int> number, string key) =>
        number.Subscribe(value => World.Settings.Set(key, value)).AddTo(Disposer);

    private void KeepAwards() =>
        World.Settings.Set(PlayerKeys.Awards, JsonHelper.ToJson([.. AwardsSeen]));

    private void ClearInventories()
    {
        if (FolderFor(inventoryPath) is { } folder && Directory.Exists(folder))
            Directory.Delete(folder, recursive: true);
    }

    /// <summary>Only what lies inside the program's own folder; never that folder itself.</summary>
    private string? FolderFor(string subPath)
    {
        if (World.Settings.Folder is not { } home)
            return null;
        home = Path.TrimEndingDirectorySeparator(Path.GetFullPath(home));
        var folder = Path.TrimEndingDirectorySeparator(
            Path.GetFullPath(Path.Combine(home, subPath))
        );
        return folder.StartsWith(home + Path.DirectorySeparatorChar, StringComparison.Ordinal)
            ? folder
            : null;
    }

    private static int[] ReadAwards(string text)
    {
        try
        {
            return text.Length == 0 ? [] : JsonHelper.FromJson<int>(text);
        }
        catch (JsonException fault)
        {
            Log.Error($"The awards can't be read, so they may be shown again: {fault.Message}");
            return [];
        }
    }
}
