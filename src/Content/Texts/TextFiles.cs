using Saucepan.Engine.Scenes;
using Saucepan.Game.Flow.Languages;

namespace Saucepan.Content.Texts;

/// <summary>The texts that lie in files beside this one: catalogues, language packs, the build's configuration.</summary>
internal static class TextFiles
{
    /// <summary>Known by their path below this folder; the configuration by its bare name.</summary>
    public static void Register(Resources resources)
    {
        foreach (var file in typeof(TextFiles).Assembly.GetManifestResourceNames())
            if (file.EndsWith(".po", StringComparison.Ordinal))
                resources.Register(file, () => Read(file));
        resources.Register("TavBaseRuntimeData", () => Read("TavBaseRuntimeData.json"));
    }

    /// <summary>The game's own texts.</summary>
    public static List<LanguageAsset> Languages =>
        [
            Language(LanguagePreference.enUS, "Fredoka"),
            Language(LanguagePreference.deDE, "Fredoka"),
            Language(LanguagePreference.zhCN, "ZCOOL KuaiLe"),
        ];

    private static LanguageAsset Language(LanguagePreference language, string font) =>
        new(language, Read($"Game/{language}.xml"), font);

    public static string Read(string file)
    {
        using var reader = new StreamReader(
            typeof(TextFiles).Assembly.GetManifestResourceStream(file)
                ?? throw new FileNotFoundException($"There is no text {file}")
        );
        return reader.ReadToEnd();
    }
}
