/*
 * Keeps the text beside each TextComponent in step with the current language and its own key.
 * OnInitialize picks the language and reads the packs, so that both are ready when OnEnable
 * subscribes; from then on a change of CurrentLanguage or of a StringKey leads to Fill, which sets
 * content and font together. Packs are joined to languages by name: a pack's ID has to equal the
 * enum member, as in "deDE".
 */
using System.Xml;
using Saucepan.Engine.Diagnostics;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Ui;
using Saucepan.Engine.Values;
using Tav.Base.Language;
using Tav.Base.Language.Services;

namespace Saucepan.Game.Flow.Languages;

/// <summary>Fills the game's own texts in the language of the computer, or in English.</summary>
public sealed class LanguageSwitchSystem : SystemBehaviour
{
    private readonly List<GameLanguage> languagePacks = [];
    private Group textComponents = null!;

    [Persistent]
    public List<LanguageAsset> Languages { get; set; } = [];

    public ReactiveValue<LanguagePreference> CurrentLanguage { get; } = new();

    /// <summary>A language without an asset keeps the font of the one before.</summary>
    public string? CurrentFont { get; private set; }

    protected override void OnInitialize()
    {
        textComponents = CreateGroup(typeof(TextComponent));
        CurrentLanguage.Value = TavBaseLanguageChecker.GetLanguage() switch
        {
            TavBaseLanguage.ChineseSimplified => LanguagePreference.zhCN,
            TavBaseLanguage.German => LanguagePreference.deDE,
            _ => LanguagePreference.enUS,
        };
        foreach (var asset in Languages)
            Read(asset);
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        // Before the texts, which take it over.
        CurrentLanguage
            .Subscribe(language =>
                CurrentFont =
                    Languages.FindLast(asset => asset.Language == language)?.FontAsset
                    ?? CurrentFont
            )
            .AddTo(Disposer);
        ForEach(
            textComponents,
            entity =>
            {
                var component = entity.Require<TextComponent>();
                if (component.Get<Text>() is not { } text)
                    return;
                // The language only serves as a trigger here; Fill reads its current value itself.
                CurrentLanguage
                    .CombineLatest(component.StringKey, (_, key) => key)
                    .Subscribe(key => Fill(text, key))
                    .AddTo(Disposer, component);
            }
        );
    }

    private void Read(LanguageAsset asset)
    {
        try
        {
            // XML that is no language pack gives null and is passed over silently; broken XML is
            // logged. Either way the other languages are still read.
            if (GameLanguage.Read(asset.LanguagePack) is { } pack)
                languagePacks.Add(pack);
        }
        catch (XmlException fault)
        {
            Log.Error($"The texts for {asset.Language} can't be read: {fault.Message}");
        }
    }

    /// <summary>What the language has no word for stays as it was.</summary>
    private void Fill(Text text, string key)
    {
        var language = CurrentLanguage.Value;
        if (!Languages.Exists(asset => asset.Language == language))
            return;
        // The last match wins, for packs and for keys alike.
        var pack = languagePacks.FindLast(pack => pack.LanguageID == language.ToString());
        var entry = pack?.StringKeyValueList.FindLast(entry => entry.Key == key);
        // A key that isn't in the pack gives a default entry whose Value is null, and a missing
        // pack gives no entry; the pattern turns both away.
        if (entry is { Value: { } value })
            (text.Content, text.Font) = (value, CurrentFont);
    }
}
