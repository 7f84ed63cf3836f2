using System.Diagnostics;
using Saucepan.Desktop;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Ticks;

namespace Saucepan.Play.Harness;

/// <summary>
/// The real window for the games that a play starts on this thread. It opens at the first picture and draws only what is
/// saved or counted, because without a graphics card a picture takes as long as a thousand ticks.
/// </summary>
public sealed class PlayWindow : IDisposable
{
    [ThreadStatic]
    private static PlayWindow? current;

    private List<Texture> targets = [];
    private GameWindow? window;
    private (World World, WindowSize Size) shown;

    public PlayWindow() => current = this;

    /// <summary>Null in a test run.</summary>
    public static PlayWindow? Current => current;

    /// <summary>What games start with.</summary>
    public WindowSize Size { get; init; } = WindowSize.Usual;

    /// <summary>The path for a picture's name and size; null to leave it out.</summary>
    public Func<string, WindowSize, string?>? PathOf { get; init; }

    /// <summary>The stretches whose triangles and draw calls are wanted.</summary>
    public IReadOnlyCollection<string> CountedStretches { get; init; } = [];

    /// <summary>Their time is wanted too, so they are really drawn.</summary>
    public bool TimesPictures { get; init; }

    public void Dispose()
    {
        Close();
        current = null;
    }

    internal void Save(World world, WindowSize size, string name)
    {
        if (PathOf?.Invoke(name, size) is not { } path)
            return;
        Open(world, size).Save(path);
        Console.WriteLine(path);
    }

    internal void AfterTick(World world, WindowSize size, List<Stretch> running)
    {
        // A camera with a target may be gone again before the next picture, which shows its photograph.
        var before = targets;
        targets = [.. world.Picture.Cameras.Select(camera => camera.Target).OfType<Texture>()];
        if (PathOf != null && targets.Except(before).Any())
            Open(world, size).Draw();
        foreach (var stretch in running)
            if (stretch.IsPictureDue)
                Count(world, size, stretch);
    }

    internal void Count(World world, WindowSize size, Stretch stretch)
    {
        if (!CountedStretches.Contains(stretch.Name))
            return;
        var open = Open(world, size);
        var began = Stopwatch.GetTimestamp();
        if (TimesPictures)
            open.Draw(waits: true);
        else
            open.Count();
        stretch.Add(open.Figures, Stopwatch.GetElapsedTime(began));
    }

    internal void Close()
    {
        window?.Dispose();
        window = null;
    }

    private GameWindow Open(World world, WindowSize size)
    {
        if (shown != (world, size))
            Close();
        shown = (world, size);
        return window ??= new(world, "Saucepan", (size.Width, size.Height), isTrial: true);
    }
}
