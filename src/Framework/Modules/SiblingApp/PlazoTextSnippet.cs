/*
 * On start, asks the language manager for the module's texts and passes Localize as the callback,
 * which looks up the label's own text and writes the translation over it.
 */
using Saucepan.Engine.Objects;
using Saucepan.Engine.Ui;
using Tav.Base.Language;

namespace Tav.Plazo.Core.UI;

/// <summary>Has a module's texts loaded, and then translates the English label beside it.</summary>
public sealed class PlazoTextSnippet : Behaviour
{
    [Persistent]
    public string ModuleKey { get; set; } = "";

    public string GetText() => Get<Text>()!.Content;

    public void DoLocalize(string text) => Get<Text>()!.Content = text;

    /// <summary>
    /// The lookup uses what the label shows now, so a second call would look up the translated
    /// text, not the English one.
    /// </summary>
    public void Localize() =>
        DoLocalize(
            TavBaseLanguageManager.Instance.GetModuleLocalizedText(
                ModuleKey,
                GetText(),
                isCustom: false
            )
        );

    protected override void OnStart() =>
        TavBaseLanguageManager.Instance.LoadModuleLanguage(ModuleKey, Localize);
}
