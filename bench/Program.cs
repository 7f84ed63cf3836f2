/*
 * Gives the program an entry point that returns at once.
 */
namespace Saucepan.Bench;

internal static class Program
{
    private static void Main() { }
}
