/*
 * Replaces a label's English text with its translation. On start a snippet subscribes to the
 * manager's event and translates at once if the texts are already there; otherwise the event
 * brings it to Localize. It never asks for a load itself, so LoadModuleLanguage must be called
 * elsewhere. The sealed classes only supply the module key.
 */
using Saucepan.Engine.Objects;
using Saucepan.Engine.Ui;

namespace Tav.Base.Language;

/// <summary>Translates the English label beside it as soon as its module's texts are there.</summary>
public abstract class TavBaseLanguageTextSnippet : Behaviour
{
    /// <summary>The module's custom texts go first.</summary>
    [Persistent]
    public bool isCustomLocalization { get; set; }

    [Persistent]
    public bool autoLocalize { get; set; } = true;

    private static TavBaseLanguageManager Manager => TavBaseLanguageManager.Instance;

    public abstract string GetModuleKey();

    /// <summary>The label's present text is the key.</summary>
    public virtual void Localize()
    {
        // This overwrites the key. A second call looks up the translated text, which stays if
        // nothing matches it.
        var text = Get<Text>()!;
        text.Content = Manager.GetModuleLocalizedText(
            GetModuleKey(),
            text.Content,
            isCustomLocalization
        );
    }

    protected virtual void OnModuleLanguageLoaded(string moduleKey)
    {
        // The event is raised for other modules too, so their keys are passed over.
        if (moduleKey == GetModuleKey())
            Localize();
    }

    protected override void OnStart()
    {
        if (!autoLocalize)
            return;
        Manager.OnModuleLanguageLoaded += OnModuleLanguageLoaded;
        if (Manager.IsModuleLanguageLoaded(GetModuleKey()))
            Localize();
    }

    /// <summary>
    /// Removing a handler that was never added does nothing, so this also suits snippets without
    /// autoLocalize.
    /// </summary>
    protected override void OnDestroy() => Manager.OnModuleLanguageLoaded -= OnModuleLanguageLoaded;
}

public sealed class TavAnalyticsLanguageTextSnippet : TavBaseLanguageTextSnippet
{
    public override string GetModuleKey() => "TavAnalytics";
}

public sealed class TavGameSettingsLanguageTextSnippet : TavBaseLanguageTextSnippet
{
    public override string GetModuleKey() => "TavGameSettings";
}

public sealed class TavMyCenterLanguageTextSnippet : TavBaseLanguageTextSnippet
{
    public override string GetModuleKey() => "TavMyCenter";
}

public sealed class TavCrossPromotion3LanguageTextSnippet : TavBaseLanguageTextSnippet
{
    public override string GetModuleKey() => "TavCrosspromotion3";
}

public sealed class TavBaseLanguageTextSnippetParentsLock : TavBaseLanguageTextSnippet
{
    public override string GetModuleKey() => "TavBase";
}
