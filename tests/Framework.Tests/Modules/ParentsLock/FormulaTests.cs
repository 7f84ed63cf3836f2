/*
 * Checks which fields of a formula file the parents' lock accepts, what they work out to and what
 * is logged for the others.
 */
using Tav.Base.ParentsLock.Core;

namespace Saucepan.Framework.Tests.Modules.ParentsLock;

public sealed class FormulaTests
{
    /// <summary>
    /// Division drops the fraction towards zero: 7÷2 is 3 and -7÷2 is -3. Spaces and a doubled x
    /// are accepted, a capital X is not. An empty field counts as an error between commas, but not
    /// after a trailing one. Text behind a closing quote is dropped, an open quote runs to the end,
    /// and a blank line ends the reading.
    /// </summary>
    [Theory]
    [InlineData("6x7,8÷2\r\n7÷2,-7÷2,", new[] { 42, 4, 3, -3 }, new string[0])]
    [InlineData(" 6 x 7 ,3xx5", new[] { 42, 15 }, new string[0])]
    [InlineData(
        "6X7,6×7,6+7,2x3x4,5÷0,,1x1",
        new[] { 1 },
        new[] { "6X7", "6×7", "6+7", "2x3x4", "5÷0", "" }
    )]
    [InlineData("\"2x3\"junk,\"a,\"\"b\",\"2x2", new[] { 6, 4 }, new[] { "a,\"b" })]
    [InlineData("1x2\n\n1x3", new[] { 2 }, new string[0])]
    [InlineData("", new int[0], new string[0])]
    public void The_catalogue_keeps_valid_formulas_and_logs_the_others(
        string text,
        int[] results,
        string[] rejected
    )
    {
        using var game = new FrameworkGame();
        game.World.Resources.Register("ParentsLockFormulas/Formulas", () => text);
        var reader = new TavParentsLockFormulasReader();
        Assert.Equal(results, reader.GetCSVData().Select(formula => formula.GetResult()));
        Assert.Equal(
            rejected.Select(field =>
                $"Tav.Base.ParentsLock.Core.TavParentsLockFormulasReader: This formula {field} has format error!"
            ),
            game.Lines
        );
        // Without a valid formula the random choice gives null, which callers have to expect.
        Assert.Equal(results.Length == 0, reader.GetRandomFormula() == null);
    }
}
