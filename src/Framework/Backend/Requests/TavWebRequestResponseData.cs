using Saucepan.Engine.Web;

namespace Tav.WebRequest;

/// <summary>What became of a request. Without <see cref="HasError"/> it is a complete answer.</summary>
public sealed class TavWebRequestResponseData
{
    private readonly TransferState state;

    internal TavWebRequestResponseData(TavWebRequest.Configuration configuration, Transfer transfer)
    {
        (RequestUrl, CustomData) = (configuration.Url, configuration.CustomData);
        (WebRequest, state) = (transfer, transfer.State);
    }

    public long ResponseCode => state.Status;

    /// <summary>As the caller gave it.</summary>
    public string RequestUrl { get; }

    /// <summary>A request that was given up after stalling has an error, but no message.</summary>
    public bool HasError => state.Error != null || !state.IsDone;

    public string ErrorMessage => state.Error ?? "";

    public IReadOnlyDictionary<string, string> ResponseHeaders => state.Headers;

    /// <summary>Where the transfer ended, with the added parameters. Null if the address was refused.</summary>
    public Uri? UriData => state.Address;

    public string TextData => field ??= state.ReadText();

    public byte[] BinaryData => field ??= state.Body.ToArray();

    public string CustomData { get; }

    public Transfer WebRequest { get; }
}
