using System.Xml.Linq;

namespace Saucepan.Game.Flow.Languages;

/// <summary>The languages that the game speaks; their names are also the ids of the packs.</summary>
public enum LanguagePreference
{
    None = 0,
    enUS = 100,
    deDE = 200,
    zhCN = 300,
}

/// <summary>The texts of one language, and the family of its font.</summary>
public sealed record LanguageAsset(
    LanguagePreference Language,
    string LanguagePack,
    string FontAsset
);

public readonly record struct StringKeyValue(string Key, string Value);

/// <summary>A pack that was read.</summary>
public sealed record GameLanguage(
    string LanguageName,
    string LanguageID,
    List<StringKeyValue> StringKeyValueList
)
{
    /// <summary>Nothing when the text is no language pack.</summary>
    public static GameLanguage? Read(string pack)
    {
        var root = XDocument.Parse(pack).Root!;
        if (
            root.Name.LocalName != "Language"
            || root.Attribute("language")?.Value is not { } name
            || root.Attribute("ID")?.Value is not { } id
        )
            return null;
        return new(
            name,
            id,
            [
                .. root.Elements()
                    .Where(entry => entry.Attribute("key") != null)
                    .Select(entry => new StringKeyValue(
                        entry.Attribute("key")!.Value,
                        entry.Value
                    )),
            ]
        );
    }
}
