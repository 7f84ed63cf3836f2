/*
 * Loads up to four catalogues for a module and language, parses them and hands the result to a
 * callback. ReadLanguageFile starts the Read routine as a task; Read fetches the texts itself,
 * gives only the parsing to a thread, waits for it step by step and then calls back from the
 * routine. Normal and custom texts are each merged from a platform-specific and a global
 * catalogue, the platform's winning. Without the global normal catalogue the callback gets null,
 * whatever else was found.
 */
using System.Collections;
using System.Text.RegularExpressions;
using Saucepan.Engine.Ticks;
using Tav.Base.Runtime;

namespace Tav.Base.Language.Services;

/// <summary>A module's texts by their English originals. What the game sets in their place is kept apart.</summary>
public sealed record ModuleTexts(
    Dictionary<string, string> Normal,
    Dictionary<string, string> Custom
);

/// <summary>Finds and parses the text catalogues of a module, on a thread of their own.</summary>
public sealed class TavBaseLanguageFileReader
{
    private const string ClassName = nameof(TavBaseLanguageFileReader);
    private const string LanguageFileDirectory = "Language/";
    private const string LanguageFileCustomDirectory = "LanguageCustom/";
    private const string LanguageFilePlatformSpecificDirectory = "PlatformSpecific";
    private const string LanguageFileExtension = ".po";
    /// <summary>
    /// Includes the opening quote, so Content has only the closing one left to cut: msgid "Yes"
    /// gives Yes.
    /// </summary>
    private const string PrefixMsgId = "msgid \"";
    private const string PrefixMsgStr = "msgstr \"";

    /// <summary>
    /// A module is in here from ReadLanguageFile until just before its callback. The key is the
    /// module alone, without the language.
    /// </summary>
    private readonly Dictionary<string, TavBaseTask> readTasksLookup = [];

    /// <summary>Told with nothing when the module has no catalogue in that language.</summary>
    public delegate void ReadHandler(
        string moduleKey,
        TavBaseLanguage language,
        ModuleTexts? texts
    );

    public bool IsReadingLanguageFile(string moduleKey) => readTasksLookup.ContainsKey(moduleKey);

    public void ReadLanguageFile(
        string moduleKey,
        TavBaseLanguage language,
        ReadHandler OnComplete
    ) => readTasksLookup[moduleKey] = new(Read(moduleKey, language, OnComplete));

    /// <summary>
    /// For the module Shop in German this gives Shop/Language/German.po, or
    /// Shop/LanguageCustom/German.po when custom; a platform-specific path puts PlatformSpecific
    /// and the platform's name before the file name.
    /// </summary>
    public static string GetLanguageFilePath(
        string moduleKey,
        TavBaseLanguage language,
        bool isCustom,
        bool isPlatformSpecific
    )
    {
        var folder = isCustom ? LanguageFileCustomDirectory : LanguageFileDirectory;
        if (isPlatformSpecific)
            folder +=
                $"{LanguageFilePlatformSpecificDirectory}/{TavBaseRuntimePlatformHelper.GetTargetPlatformString()}/";
        return $"{moduleKey}/{folder}{language}{LanguageFileExtension}";
    }

    /// <summary>What the platform's text leaves out comes from the global one.</summary>
    public static void ParsePlatformAndGlobalLanguageText(
        string platformText,
        string globalText,
        Dictionary<string, string> texts
    )
    {
        // The platform's entries go in first and TryAdd leaves them alone. The global text gets a
        // dictionary of its own, because ParseLanguageText would report each entry found in both
        // as a duplicate.
        ParseLanguageText(platformText, texts);
        var global = new Dictionary<string, string>();
        ParseLanguageText(globalText, global);
        foreach (var (key, value) in global)
            texts.TryAdd(key, value);
    }

    /// <summary>
    /// Reads entries of two lines, the original and its translation, and passes over everything else. The first of two
    /// equal originals counts.
    /// </summary>
    public static void ParseLanguageText(string text, Dictionary<string, string> texts)
    {
        var lines = new StringReader(text);
        while (lines.ReadLine() is { } line)
        {
            if (!line.StartsWith(PrefixMsgId, StringComparison.Ordinal))
                continue;
            // The key keeps its escapes as written; only the translation is unescaped.
            var key = Content(line, PrefixMsgId);
            // Consumed whatever it holds; if it is no msgstr line, or the text ends here, the
            // value stays empty and nothing is added.
            var next = lines.ReadLine();
            var value =
                next?.StartsWith(PrefixMsgStr, StringComparison.Ordinal) == true
                    ? Unescape(Content(next, PrefixMsgStr))
                    : "";
            // A blank translation is not stored, so a later entry or the global text can still
            // supply one.
            if (texts.ContainsKey(key))
                TavLogger.LogError(
                    ClassName,
                    $"The msgid \"{key}\" already exists with a value of \"{value}\""
                );
            else if (!string.IsNullOrWhiteSpace(value))
                texts.Add(key, value);
        }
    }

    private IEnumerator Read(string moduleKey, TavBaseLanguage language, ReadHandler onComplete)
    {
        var resources = World.Current.Resources;
        var global = Load(isCustom: false, isPlatformSpecific: false);
        var platform = Load(isCustom: false, isPlatformSpecific: true);
        var customGlobal = Load(isCustom: true, isPlatformSpecific: false);
        var customPlatform = Load(isCustom: true, isPlatformSpecific: true);
        yield return null;

        ModuleTexts? texts = null;
        if (global != null)
        {
            texts = new([], []);
            var parser = new Thread(() =>
            {
                ParsePlatformAndGlobalLanguageText(platform ?? "", global, texts.Normal);
                ParsePlatformAndGlobalLanguageText(
                    customPlatform ?? "",
                    customGlobal ?? "",
                    texts.Custom
                );
            })
            {
                IsBackground = true,
            };
            parser.Start();
            // A game driven by hand waits, so that loading always takes the same number of ticks.
            if (World.Current.Options.LoadsInStep)
                parser.Join();
            // The callback must not see the dictionaries before the thread has stopped writing
            // them.
            while (parser.IsAlive)
                yield return null;
        }
        // Removed before the callback, so the callback finds the module free and may start another
        // read.
        readTasksLookup.Remove(moduleKey);
        onComplete(moduleKey, language, texts);

        string? Load(bool isCustom, bool isPlatformSpecific) =>
            resources.Load<string>(
                GetLanguageFilePath(moduleKey, language, isCustom, isPlatformSpecific)
            );
    }

    /// <summary>Without the prefix and the closing quote.</summary>
    private static string Content(string line, string prefix) =>
        line.Length > prefix.Length ? line[prefix.Length..^1] : "";

    /// <summary>
    /// Turns \n into a line break; an escape that Regex doesn't know, such as \q, throws, and the
    /// raw text is used instead.
    /// </summary>
    private static string Unescape(string raw)
    {
        try
        {
            return Regex.Unescape(raw);
        }
        catch (ArgumentException fault)
        {
            TavLogger.LogError(ClassName, $"\"{raw}\" is kept as it stands: {fault.Message}");
            return raw;
        }
    }
}
