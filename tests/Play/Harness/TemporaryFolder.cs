namespace Saucepan.Play.Harness;

/// <summary>An empty folder for a game's data. Make it before the game, so that it is deleted after it.</summary>
public sealed class TemporaryFolder : IDisposable
{
    public string Path { get; } = Directory.CreateTempSubdirectory("saucepan").FullName;

    public void Dispose() => Directory.Delete(Path, recursive: true);
}
