/*
 * Loads and looks up each module's translated texts. LoadModuleLanguage hands the work to the file
 * reader, which answers in HandleOnRead; that stores the texts, or first asks again for English,
 * and then runs the waiting callback and the event. GetModuleLocalizedText searches only what is
 * already stored, so before a load is complete it gives back the key. The player's language is
 * settled once, in the constructor.
 */
using Saucepan.Engine.Ticks;
using Tav.Base.Data;
using Tav.Base.Language.Services;

namespace Tav.Base.Language;

/// <summary>
/// The texts of every module in the player's language. The English text is the key, and what has no translation stays
/// English.
/// </summary>
public sealed class TavBaseLanguageManager
{
    private const string LanguageManagerLogTag = "<color=magenta>TavBaseLanguageManager</color>";

    private static readonly PerWorld<TavBaseLanguageManager> instance = new(() => new());

    /// <summary>
    /// The language a module's texts were really read in. After a fallback it is English, whatever
    /// Language says.
    /// </summary>
    private readonly Dictionary<string, TavBaseLanguage> moduleLanguageLookup = [];
    private readonly Dictionary<string, ModuleTexts> moduleTextsLookup = [];
    private readonly Dictionary<string, Action?> languageLoadCallbackLookup = [];
    private readonly TavBaseLanguageFileReader languageFileReader = new();
    private bool isGameAllowToOverride;
    private Action<string>? onModuleLanguageLoaded;

    private TavBaseLanguageManager()
    {
        TavLogger.Log(LanguageManagerLogTag, "Initializing");
        Language = TavBaseLanguageChecker.GetLanguage();
        var build = new TavBaseData().GetRuntimeCoreData().buildInformationData;
        // The list is searched for the enum's name, such as "EnglishGB". If the configured default
        // can't be parsed either, English is taken.
        if (!build.supportedLanguages.Contains(Language.ToString()))
        {
            TavLogger.Log(
                LanguageManagerLogTag,
                Language + " is not supported, switching to Default Language"
            );
            Language = TavBaseLanguageChecker.TryParse(build.defaultLanguage, out var fallback)
                ? fallback
                : TavBaseLanguage.English;
        }
        TavLogger.Log(LanguageManagerLogTag, "Language is set to " + Language);
    }

    public static TavBaseLanguageManager Instance => instance.Value;

    /// <summary>Told with the module's key whenever its texts are in place.</summary>
    public event Action<string> OnModuleLanguageLoaded
    {
        add => onModuleLanguageLoaded += value;
        remove => onModuleLanguageLoaded -= value;
    }

    public TavBaseLanguage Language { get; }

    /// <summary>
    /// Makes sure that the module's texts are there, then calls back. Of several who wait for the same module only the
    /// last is called.
    /// </summary>
    public void LoadModuleLanguage(string moduleKey, Action? OnComplete)
    {
        TavLogger.Log(
            LanguageManagerLogTag,
            "Loading language files for module with key " + moduleKey
        );
        if (IsModuleLanguageLoaded(moduleKey))
        {
            OnComplete?.Invoke();
            return;
        }
        // A request that comes while the file is being read starts no second read and only
        // replaces the callback.
        if (!languageFileReader.IsReadingLanguageFile(moduleKey))
            languageFileReader.ReadLanguageFile(moduleKey, Language, HandleOnRead);
        // Stored even when OnComplete is null, because HandleOnRead indexes this lookup and a
        // missing key would throw. For the same reason the reader must not answer before
        // ReadLanguageFile has returned.
        languageLoadCallbackLookup[moduleKey] = OnComplete;
    }

    /// <summary>The translation, or the text itself.</summary>
    public string GetModuleLocalizedText(string moduleKey, string text, bool isCustom)
    {
        string? result = null;
        moduleTextsLookup.TryGetValue(moduleKey, out var texts);
        // Custom texts are tried first if the caller or the game asks for them. A missing or blank
        // entry falls through to the normal texts, and a blank one there to the key: with "Play"
        // blank in Custom and "Spielen" in Normal, the result is "Spielen".
        if (isCustom || isGameAllowToOverride)
            result = texts?.Custom.GetValueOrDefault(text);
        if (string.IsNullOrWhiteSpace(result))
            result = texts?.Normal.GetValueOrDefault(text);
        if (isGameAllowToOverride)
            TavLogger.Log(LanguageManagerLogTag, "Project force override language");
        return string.IsNullOrWhiteSpace(result) ? text : result;
    }

    public bool IsModuleLanguageLoaded(string moduleKey) =>
        moduleTextsLookup.ContainsKey(moduleKey);

    public bool IsModuleLanguage(string moduleKey, TavBaseLanguage language) =>
        moduleLanguageLookup.TryGetValue(moduleKey, out var loaded) && loaded == language;

    /// <summary>Whether the module has texts in the player's language; without them it speaks English.</summary>
    public bool IsModuleLanguageSupported(string moduleKey) =>
        IsModuleLanguage(moduleKey, Language);

    public bool IsCurrentLanguageEnglish() =>
        Language
            is TavBaseLanguage.English
                or TavBaseLanguage.EnglishAU
                or TavBaseLanguage.EnglishGB;

    public bool IsCurrentLanguageChinese() =>
        Language is TavBaseLanguage.ChineseSimplified or TavBaseLanguage.ChineseTraditional;

    /// <summary>Whether the game's own texts win everywhere.</summary>
    public void ToggleIsGameAllowToOverrideLocalization(bool canOverride)
    {
        TavLogger.Log(
            LanguageManagerLogTag,
            canOverride
                ? "game is allowed to override localization."
                : "game is not allowed to override localization."
        );
        // Counts from the next lookup on. No event is raised, so labels that are already
        // translated stay as they are.
        isGameAllowToOverride = canOverride;
    }

    private void HandleOnRead(string moduleKey, TavBaseLanguage language, ModuleTexts? texts)
    {
        // The second read comes back here with English, so this branch is taken at most once per
        // load. The callback stays in its lookup meanwhile and runs only after the second answer.
        if (texts == null && language != TavBaseLanguage.English)
        {
            TavLogger.Log(
                LanguageManagerLogTag,
                $"No language files loaded for module with key {moduleKey} for {language}"
            );
            languageFileReader.ReadLanguageFile(moduleKey, TavBaseLanguage.English, HandleOnRead);
            return;
        }
        TavLogger.Log(
            LanguageManagerLogTag,
            $"Language files loaded for module with key {moduleKey} for {language}"
        );
        moduleLanguageLookup[moduleKey] = language;
        // If even English has no file, empty texts are stored: the module then counts as loaded,
        // isn't read again, and shows its keys. This must come before the callback and the event,
        // since their receivers look texts up at once.
        moduleTextsLookup[moduleKey] = texts ?? new([], []);
        languageLoadCallbackLookup[moduleKey]?.Invoke();
        TavBaseActionCleaner.CleanAction(ref onModuleLanguageLoaded);
        onModuleLanguageLoaded?.Invoke(moduleKey);
    }
}
