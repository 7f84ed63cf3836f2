using System.Text;

namespace Saucepan.Engine.Web;

/// <summary>What a transfer sends. An address that is no <see cref="WebAddress"/> ends it with an error.</summary>
public sealed record TransferRequest(string Url, string Method = "GET")
{
    public IReadOnlyList<KeyValuePair<string, string>> Headers { get; init; } = [];

    public byte[]? Body { get; init; }

    public string ContentType { get; init; } = "";

    /// <summary>With at least one section, it is sent as a multipart form in place of the body.</summary>
    public IReadOnlyList<FormSection> Form { get; init; } = [];
}

/// <summary>One field or file of a multipart form.</summary>
public sealed record FormSection(
    string Name,
    byte[] Data,
    string? FileName = null,
    string? ContentType = null
)
{
    public FormSection(string name, string text)
        : this(name, Encoding.UTF8.GetBytes(text)) { }
}
