using System.Diagnostics;
using Saucepan.Engine.Ticks;

namespace Saucepan.Engine.Web;

/// <summary>A world's open transfers. They are polled once a tick and end with the world.</summary>
public sealed class Transfers(WorldOptions options) : IDisposable
{
    private static readonly TimeSpan TickLength = TimeSpan.FromSeconds(Clock.Delta);

    private readonly List<Transfer> open = [];
    private long lastPoll;

    /// <summary>Never throws: a bad address, or a world without a network, gives a transfer that fails.</summary>
    public Transfer Start(TransferRequest request)
    {
        Transfer transfer;
        if (!WebAddress.TryParse(request.Url, out var address))
            transfer = new(null, "The address is no http or https address");
        else if (options.Network is not { } network)
            transfer = new(address, "There is no network");
        else
            transfer = new(address, network.Open(address, request));
        open.Add(transfer);
        return transfer;
    }

    public void Dispose()
    {
        foreach (var transfer in open)
            transfer.Dispose();
        open.Clear();
    }

    internal void Run()
    {
        if (open.Count == 0)
            return;
        if (options is { LoadsInStep: true, Network.TakesRealTime: true })
            KeepRealTime();
        foreach (var transfer in open)
            transfer.Poll();
        open.RemoveAll(static transfer => transfer.State.IsDone);
    }

    /// <summary>A clock moved by hand runs hundreds of times too fast: a healthy transfer would look stalled.</summary>
    private void KeepRealTime()
    {
        var left = TickLength - Stopwatch.GetElapsedTime(lastPoll);
        if (left > TimeSpan.Zero && open.Exists(static transfer => transfer.IsConnected))
            Thread.Sleep(left);
        lastPoll = Stopwatch.GetTimestamp();
    }
}
