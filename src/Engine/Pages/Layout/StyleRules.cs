/*
 * Finds which declarations win for an element. The constructor parses the built-in rules and then
 * the page's sheets into one list, whose order matters: among equals, the later rule wins.
 * DeclaredFor tests an element against that whole list, sorts the matches from weakest to
 * strongest and lets each overwrite the one before. Sheets and style attributes beyond the limits
 * are left out whole, before they reach the parser.
 */
using AngleSharp.Css;
using AngleSharp.Css.Dom;
using AngleSharp.Css.Parser;
using AngleSharp.Dom;

namespace Saucepan.Engine.Pages.Layout;

/// <summary>A page's style rules above the viewer's own. Rules for special media are left out.</summary>
internal sealed class StyleRules
{
    // The CSS parser recurses at every bracket, and a stack overflow can't be caught.
    private const int MostBrackets = 4000;

    // Neither parsing nor matching can be interrupted, and these bound what takes more than linear time: a long
    // calculation, a rule with many declarations, and selectors like ":has(:has(…))".
    private const int MostOperators = 20_000;
    /// <summary>
    /// 524,288 characters, for each sheet or style attribute by itself.
    /// </summary>
    private const int MostLetters = 1 << 19;
    /// <summary>
    /// A selector with two opening brackets is still kept; one with three loses its rule.
    /// </summary>
    private const int MostSelectorBrackets = 2;

    private const string Defaults = """
        head, script, style, template, svg, input, select, textarea, iframe, [hidden] { display: none }
        a, b, strong, i, em, u, s, span, small, big, code, img, br, label, sub, sup, font, abbr, cite, q, mark, time, kbd { display: inline }
        body { margin: 8px }
        p, ul, ol, dl, pre, figure, blockquote, table { margin-top: 1em; margin-bottom: 1em }
        h1 { font-size: 2em } h2 { font-size: 1.5em } h3 { font-size: 1.17em } small { font-size: 0.83em }
        h1, h2, h3, h4, h5, h6 { font-weight: bold; margin-top: 0.8em; margin-bottom: 0.5em }
        b, strong, th, dt { font-weight: bold }
        i, em, cite { font-style: italic }
        ul, ol, dd, blockquote { padding-left: 32px }
        ul { list-style-type: disc } ol { list-style-type: decimal }
        center { text-align: center }
        a[href] { color: #1F7F70 } a[href], u { text-decoration-line: underline }
        hr { height: 2px; margin-top: 1em; margin-bottom: 1em; background-color: #D9B884 }
        """;

    private readonly CssParser parser = new();
    private readonly List<Rule> rules = [];
    private readonly CancellationToken stop;

    public StyleRules(IEnumerable<string> sheets, CancellationToken stop)
    {
        this.stop = stop;
        // Must stay ahead of the page's sheets only for tidy order; isPages is what ranks these
        // rules below the page's.
        Add(Defaults, isPages: false);
        foreach (var sheet in sheets.Where(IsSafe))
            Add(sheet, isPages: true);
    }

    /// <summary>The values that win for this element, by property. Nothing is inherited here.</summary>
    public Dictionary<string, string> DeclaredFor(IElement element)
    {
        var matches = new List<(Rule Rule, Priority Specificity)>();
        foreach (var rule in rules)
        {
            stop.ThrowIfCancellationRequested();
            if (rule.Source.TryMatch(element, null, out var specificity))
                matches.Add((rule, specificity));
        }
        // These sorts are stable, so equal rules keep their order in the list. Whose rule it is
        // comes before specificity: a page's "*" rule beats the built-in one for "a[href]".
        var declarations = matches
            .OrderBy(match => match.Rule.IsPages)
            .ThenBy(match => match.Specificity)
            .SelectMany(match => match.Rule.Declarations);
        // Put after all the rules, so the element's own attribute beats even the most specific
        // selector.
        if (element.GetAttribute("style") is { } own && IsSafe(own))
            declarations = declarations.Concat(Read(parser.ParseDeclaration(own)));
        var values = new Dictionary<string, string>();
        // False sorts before true, so important declarations are written last. One in a sheet
        // therefore beats an ordinary one in the style attribute.
        foreach (var (name, value, _) in declarations.OrderBy(each => each.IsImportant))
            values[name] = value;
        return values;
    }

    /// <summary>
    /// Counts opening brackets in total, which is never less than their depth and needs no parsing.
    /// Hyphens in property names count as operators too, so "margin-top" uses up one.
    /// </summary>
    private static bool IsSafe(string css) =>
        css.Length <= MostLetters
        && css.AsSpan().CountAny('(', '{', '[') <= MostBrackets
        && css.AsSpan().CountAny('*', '/', '+', '-') <= MostOperators;

    /// <summary>
    /// Read once for each rule, so that matching many elements doesn't go through the parser's
    /// objects again.
    /// </summary>
    private static Declaration[] Read(ICssStyleDeclaration? style) =>
        [.. style?.Select(each => new Declaration(each.Name, each.Value, each.IsImportant)) ?? []];

    private void Add(string sheet, bool isPages)
    {
        stop.ThrowIfCancellationRequested();
        foreach (var rule in parser.ParseStyleSheet(sheet).Rules.OfType<ICssStyleRule>())
            if (rule.SelectorText.AsSpan().Count('(') <= MostSelectorBrackets)
                rules.Add(new(rule, Read(rule.Style), isPages));
    }

    private sealed record Rule(ICssStyleRule Source, Declaration[] Declarations, bool IsPages);

    private readonly record struct Declaration(string Name, string Value, bool IsImportant);
}
