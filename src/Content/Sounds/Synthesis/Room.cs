namespace Saucepan.Content.Sounds.Synthesis;

/// <summary>
/// A small wooden dining room around a loop: eight paths between the walls, of which each takes a little of the highs
/// with every round.
/// </summary>
public static class Room
{
    // Seconds. No two share a rhythm, so that nothing flutters.
    private static readonly double[] Paths =
    [
        0.0149,
        0.0191,
        0.0233,
        0.0277,
        0.0319,
        0.0359,
        0.0401,
        0.0437,
    ];

    private const float Ring = 0.55f;
    private const float Volume = 0.16f;

    public static void Sound(Wave left, Wave right)
    {
        var (l, r) = (left.Samples, right.Samples);
        var lines = Array.ConvertAll(Paths, static path => new float[(int)(path * Wave.Rate)]);
        // What is left of a tone after one way: all of it is gone (by 60 dB) after the ring.
        var keep = Array.ConvertAll(Paths, static path => MathF.Pow(10, (float)(-3 * path / Ring)));
        var places = new int[lines.Length];
        Span<float> outs = stackalloc float[lines.Length];
        Span<float> dull = stackalloc float[lines.Length];
        float lowL = 0,
            lowR = 0;
        // The end of the loop is heard first, so that the beginning stands in its echo.
        for (var i = -Math.Min(l.Length, Wave.Rate); i < l.Length; i++)
        {
            var at = i < 0 ? i + l.Length : i;
            // The lows would only boom.
            lowL += (l[at] - lowL) * 0.03f;
            lowR += (r[at] - lowR) * 0.03f;
            var sum = 0f;
            for (var n = 0; n < outs.Length; n++)
            {
                dull[n] += (lines[n][places[n]] - dull[n]) * 0.45f;
                outs[n] = dull[n] * keep[n];
                sum += outs[n];
            }
            sum *= 2f / outs.Length;
            for (var n = 0; n < outs.Length; n++)
            {
                lines[n][places[n]] = outs[n] - sum + (n % 2 == 0 ? l[at] - lowL : r[at] - lowR);
                if (++places[n] == lines[n].Length)
                    places[n] = 0;
            }
            if (i < 0)
                continue;
            l[i] += Volume * (outs[0] + outs[3] - outs[4] + outs[7]);
            r[i] += Volume * (outs[1] + outs[2] - outs[5] + outs[6]);
        }
    }
}
