namespace Saucepan.Content.Sounds.Music;

/// <summary>A chord by its name, like "Am7".</summary>
/// <param name="Steps">Half tones above the root.</param>
public readonly record struct Chord(int Root, int[] Steps)
{
    private static readonly Dictionary<string, int[]> Kinds = new()
    {
        [""] = [0, 4, 7],
        ["6"] = [0, 4, 7, 9],
        ["7"] = [0, 4, 7, 10],
        ["m6"] = [0, 3, 7, 9],
        ["m7"] = [0, 3, 7, 10],
    };

    public static Chord Read(string name)
    {
        var (root, length) = Pitch.ReadStep(name);
        return new(root, Kinds[name[length..]]);
    }

    public bool Has(int pitch) => Steps.Contains(((pitch - Root) % 12 + 12) % 12);

    /// <summary>
    /// Three notes close around the middle of the strings, so that the hand hardly moves from chord to chord. Where there
    /// are four, the root is left to the bass.
    /// </summary>
    public int[] Grip()
    {
        const int lowest = 53;
        var root = Root;
        return
        [
            .. Steps
                .Skip(Steps.Length - 3)
                .Select(step => lowest + ((root + step - lowest) % 12 + 12) % 12)
                .Order(),
        ];
    }

    /// <summary>
    /// The bass note before the next chord: its root's nearest neighbour that still belongs here, or else the fifth.
    /// </summary>
    public int LeadTo(Chord next)
    {
        var goal = next.Bass(0);
        foreach (var neighbour in (int[])[goal - 1, goal + 1, goal - 2, goal + 2])
            if (Has(neighbour))
                return neighbour;
        return Bass(2);
    }

    /// <summary>A chord tone in the bass, from C2 on; 0 is the root.</summary>
    public int Bass(int tone)
    {
        const int lowest = 36;
        return lowest + ((Root + Steps[tone] - lowest) % 12 + 12) % 12;
    }
}
