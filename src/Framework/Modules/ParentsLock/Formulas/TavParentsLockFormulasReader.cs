using System.Text;
using Saucepan.Engine.Ticks;

namespace Tav.Base.ParentsLock.Core;

/// <summary>The arithmetic gate's questions, from a comma-separated text in which every field is a formula.</summary>
public sealed class TavParentsLockFormulasReader
{
    public const string CsvConfigPath = "ParentsLockFormulas/Formulas";

    private readonly List<TavParentsLockFormulaBase> formulas = [];

    /// <summary>Null for a text that is no valid formula.</summary>
    public static TavParentsLockFormulaBase? GetFormula(string text)
    {
        TavParentsLockFormulaBase formula = text.Contains(TavParentsLockDivisionFormula.Sign)
            ? new TavParentsLockDivisionFormula(text)
            : new TavParentsLockMultiplyFormula(text);
        return formula.IsValidFormula ? formula : null;
    }

    public TavParentsLockFormulaBase? GetRandomFormula() =>
        GetCSVData().Count == 0 ? null : formulas[World.Current.Chance.Next(formulas.Count)];

    /// <summary>Reads up to the first empty line.</summary>
    public IReadOnlyList<TavParentsLockFormulaBase> GetCSVData()
    {
        if (formulas.Count > 0)
            return formulas;
        var lines = new StringReader(World.Current.Resources.Load<string>(CsvConfigPath) ?? "");
        while (lines.ReadLine() is { Length: > 0 } lineText)
            foreach (var field in ReadEachData(lineText))
                if (GetFormula(field) is { } formula)
                    formulas.Add(formula);
                else
                    TavLogger.LogError(
                        GetType().FullName!,
                        $"This formula {field} has format error!"
                    );
        return formulas;
    }

    /// <summary>A comma at the very end adds no field; what follows a closing quote is ignored up to the next comma.</summary>
    private static IEnumerable<string> ReadEachData(string lineText)
    {
        for (var at = 0; at < lineText.Length; )
        {
            var quoted = lineText[at] == '"' ? DealWithQuotedData(lineText, ref at) : null;
            var end = lineText.IndexOf(',', at) is >= 0 and var comma ? comma : lineText.Length;
            yield return quoted ?? lineText[at..end];
            at = end + 1;
        }
    }

    /// <summary>Moves from the opening quote to behind the closing one. Two quotes inside stand for one.</summary>
    private static string DealWithQuotedData(string lineText, ref int at)
    {
        var text = new StringBuilder();
        for (at++; at < lineText.Length; at++)
        {
            if (lineText[at] == '"' && (++at == lineText.Length || lineText[at] != '"'))
                break;
            text.Append(lineText[at]);
        }
        return text.ToString();
    }
}
