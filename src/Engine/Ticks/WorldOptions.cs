using Saucepan.Engine.Hosting;
using Saucepan.Engine.Web;

namespace Saucepan.Engine.Ticks;

/// <summary>What a world must know from its first moment.</summary>
public sealed record WorldOptions
{
    /// <summary>Equal seeds and equal touches end in equal games.</summary>
    public int Seed { get; init; } = 1;

    /// <summary>The computer, or the one that a test pretends to have.</summary>
    public Device Device { get; init; } = Device.Own;

    /// <summary>Where settings and files live. None: in memory only.</summary>
    public string? DataFolder { get; init; }

    /// <summary>Where the maker's programs on this computer leave notes for each other. None: nowhere.</summary>
    public string? SharedFolder { get; init; }

    /// <summary>Where the user keeps pictures. None: no photo can be saved.</summary>
    public string? PictureFolder { get; init; }

    /// <summary>Carries the world's transfers. None: every transfer fails.</summary>
    public INetwork? Network { get; init; }

    /// <summary>Shows an address that <see cref="World.Opener"/> has checked. None: nothing opens.</summary>
    public Action<Uri>? Browser { get; init; }

    /// <summary>Takes the texts of <see cref="World.CopyToClipboard"/>.</summary>
    public Action<string>? Clipboard { get; init; }

    /// <summary>JSON that is laid over the shipped configuration, key by key.</summary>
    public string? Configuration { get; init; }

    /// <summary>Nothing of it is logged, as of a warm-up run that nobody watches.</summary>
    public bool IsSilent { get; init; }

    /// <summary>Which version of the program runs.</summary>
    public string Version { get; init; } = "";

    /// <summary>The computer's language and region, like "de_DE". Empty: unknown.</summary>
    public string Locale { get; init; } = "";

    /// <summary>
    /// The local date and time, for wall clocks, ages and expiry; game time is <see cref="World.Clock"/>. The window
    /// gives the real one. Otherwise it stands still, so that equal runs stay equal.
    /// </summary>
    public Func<DateTimeOffset> Calendar { get; init; } =
        static () => new(2026, 6, 15, 10, 10, 0, TimeSpan.Zero);

    /// <summary>
    /// Waits for models made on other threads, so that loading always takes the same number of ticks. The window
    /// leaves it off and keeps drawing.
    /// </summary>
    public bool LoadsInStep { get; init; }

    /// <summary>
    /// Though it loads in step, a drawing shows only when another thread has made it, as in the window. No rule can tell,
    /// but the time of a tick can.
    /// </summary>
    public bool DrawsInBackground { get; init; }

    /// <summary>
    /// Though it loads in step, scenes come only as far as a tick has time for them, as in the window. For timing only:
    /// equal runs no longer take equally many ticks.
    /// </summary>
    public bool SpreadsScenes { get; init; }
}
