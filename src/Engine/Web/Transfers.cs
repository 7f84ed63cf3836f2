using Saucepan.Engine.Ticks;

namespace Saucepan.Engine.Web;

/// <summary>A world's open transfers. They are polled once a tick and end with the world.</summary>
public sealed class Transfers(WorldOptions options) : IDisposable
{
    private static readonly TimeSpan LongestWait = TimeSpan.FromSeconds(10 * Clock.Delta);

    private readonly List<Transfer> open = [];

    /// <summary>Never throws: a bad address, or a world without a network, gives a transfer that fails.</summary>
    public Transfer Start(TransferRequest request) =>
        !WebAddress.TryParse(request.Url, out var address)
            ? Refuse("The address is no http or https address")
        : options.Network is not { } network ? Add(new(address, "There is no network"))
        : Add(new(address, network.Open(address, request)));

    /// <summary>Asks nobody: a transfer that fails for this reason.</summary>
    public Transfer Refuse(string why) => Add(new(null, why));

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
            WaitForAnAnswer();
        foreach (var transfer in open)
            transfer.Poll();
        open.RemoveAll(static transfer => transfer.State.IsDone);
    }

    private Transfer Add(Transfer transfer)
    {
        open.Add(transfer);
        return transfer;
    }

    /// <summary>
    /// A clock moved by hand runs hundreds of times too fast, so a healthy transfer would look stalled. It goes slower
    /// than real time instead, which leaves room for a busy computer.
    /// </summary>
    private void WaitForAnAnswer()
    {
        if (open.Exists(static transfer => transfer.IsConnected))
            SpinWait.SpinUntil(
                () => open.Exists(static transfer => transfer.HasArrived),
                LongestWait
            );
    }
}
