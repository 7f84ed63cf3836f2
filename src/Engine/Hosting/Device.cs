namespace Saucepan.Engine.Hosting;

/// <summary>The machine that the program runs on, as far as it matters how much can be asked of it.</summary>
/// <param name="Model">As its maker calls it; may be empty.</param>
public sealed record Device(string Model, int MemoryMegabytes, int Processors)
{
    public static Device Own { get; } =
        new(
            ReadModel(),
            (int)(GC.GetGCMemoryInfo().TotalAvailableMemoryBytes >> 20),
            Environment.ProcessorCount
        );

    private static string ReadModel()
    {
        const string told = "/sys/class/dmi/id/product_name";
        try
        {
            return File.Exists(told) ? File.ReadAllText(told).Trim() : "";
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            return "";
        }
    }
}
