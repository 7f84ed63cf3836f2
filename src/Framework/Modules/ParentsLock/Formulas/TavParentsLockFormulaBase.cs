/*
 * Parses a formula such as 6x7 and works out its result. The base splits the text at the sign its
 * subclass passes in, and the subclass does the arithmetic. Check IsValidFormula before GetResult,
 * because a failed parse leaves both numbers 0.
 */
using System.Globalization;

namespace Tav.Base.ParentsLock.Core;

/// <summary>Two whole numbers with an operator between them.</summary>
public abstract class TavParentsLockFormulaBase
{
    protected TavParentsLockFormulaBase(string text, string sign)
    {
        Operator = sign;
        // Exactly two non-empty parts must remain: 6x7x2 gives three and is invalid.
        if (
            text.Split(sign, StringSplitOptions.RemoveEmptyEntries) is [var first, var second]
            && int.TryParse(first, CultureInfo.InvariantCulture, out var num1)
            && int.TryParse(second, CultureInfo.InvariantCulture, out var num2)
        )
            (Num1, Num2, IsValidFormula) = (num1, num2, true);
    }

    public int Num1 { get; }

    public int Num2 { get; }

    public string Operator { get; }

    public bool IsValidFormula { get; protected init; }

    public abstract int GetResult();
}

public sealed class TavParentsLockMultiplyFormula(string text)
    : TavParentsLockFormulaBase(text, Sign)
{
    public const string Sign = "x";

    public override int GetResult() => Num1 * Num2;
}

public sealed class TavParentsLockDivisionFormula : TavParentsLockFormulaBase
{
    public const string Sign = "÷";

    /// <summary>
    /// A zero divisor makes the formula invalid, since GetResult would throw on it.
    /// </summary>
    public TavParentsLockDivisionFormula(string text)
        : base(text, Sign) => IsValidFormula &= Num2 != 0;

    /// <summary>
    /// Whole-number division drops the remainder: 7÷2 gives 3.
    /// </summary>
    public override int GetResult() => Num1 / Num2;
}
