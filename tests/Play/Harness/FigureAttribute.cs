namespace Saucepan.Play.Harness;

/// <summary>What a figure takes from its stretch.</summary>
public enum Measure
{
    MedianTick,
    LongestTick,

    /// <summary>Without those behind the loading cover.</summary>
    LongestTickOutsideLoading,

    /// <summary>Allocated by all ticks together.</summary>
    Bytes,

    /// <summary>Allocated in the quietest second, for places where somebody speaks or passes by now and then.</summary>
    QuietBytes,

    /// <summary>Of the fullest picture; usually every fifth tick and the last are drawn.</summary>
    Triangles,

    /// <inheritdoc cref="Triangles"/>
    DrawCalls,

    /// <summary>How long drawing one of those pictures takes.</summary>
    MedianPicture,
    GameSeconds,
}

/// <summary>
/// One line of ./bench, given by the play or benchmark method that carries it. If it is measured several times, in a loop
/// or a theory, the worst counts.
/// </summary>
[AttributeUsage(AttributeTargets.Method, AllowMultiple = true)]
public sealed class FigureAttribute : Attribute
{
    /// <summary>Taken from the play's <see cref="PlayedGame.Stretch"/> of that name.</summary>
    public FigureAttribute(string name, string stretch, Measure measure, double atMost)
        : this(name, UnitOf(measure), atMost) => (Stretch, Measure) = (stretch, measure);

    /// <summary>The method measures it itself and calls <see cref="Figures.Report(string, double)"/>.</summary>
    public FigureAttribute(string name, string unit, double atMost) =>
        (Name, Unit, AtMost) = (name, unit, atMost);

    public string Name { get; }

    public string Unit
    {
        get => IsPercent ? "%" : field;
    }

    public double AtMost { get; }

    public string? Stretch { get; }

    public Measure? Measure { get; }

    /// <summary>An earlier stretch whose value is taken off, for what something adds.</summary>
    public string? Baseline { get; init; }

    /// <summary>What it adds is given in percent of the <see cref="Baseline"/>.</summary>
    public bool IsPercent { get; init; }

    /// <summary>The same on a busy machine as on a quiet one.</summary>
    public bool IsCount =>
        Measure
            is Harness.Measure.Triangles
                or Harness.Measure.DrawCalls
                or Harness.Measure.GameSeconds;

    public bool NeedsPictures =>
        Measure
            is Harness.Measure.Triangles
                or Harness.Measure.DrawCalls
                or Harness.Measure.MedianPicture;

    private static string UnitOf(Measure measure) =>
        measure switch
        {
            Harness.Measure.MedianTick
            or Harness.Measure.LongestTick
            or Harness.Measure.LongestTickOutsideLoading
            or Harness.Measure.MedianPicture => "ms",
            Harness.Measure.Bytes or Harness.Measure.QuietBytes => "B",
            Harness.Measure.GameSeconds => "s",
            _ => "",
        };
}
