using Saucepan.Engine.Ticks;

namespace Tav.Base.Connection;

/// <summary>Decides whether the program goes on with its services on the net or without them.</summary>
public sealed class TavBaseConnectionManager
{
    private static readonly PerWorld<TavBaseConnectionManager> instance = new(() => new());

    public static TavBaseConnectionManager Instance => instance.Value;

    public void Initialize() => TavLogger.Log(nameof(TavBaseConnectionManager), "Initializing!");
}
