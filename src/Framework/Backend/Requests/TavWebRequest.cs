using Saucepan.Engine.Web;
using Tav.WebRequest.Core;

namespace Tav.WebRequest;

/// <summary>
/// One HTTP request of a module. It reports once through <see cref="TavWebRequestInternal.OnRequestDone"/>, in a later
/// tick, unless it is stopped first.
/// </summary>
public sealed class TavWebRequest(TavWebRequest.Configuration configuration)
    : TavWebRequestInternal(configuration)
{
    public class Configuration
    {
        public string Url { get; set; } = "";

        public Dictionary<string, string> Headers { get; set; } = [];

        /// <summary>"GET" or "POST".</summary>
        public string RequestType { get; set; } = "";

        /// <summary>The caller's own tag, which comes back in the response.</summary>
        public string CustomData { get; set; } = "";

        public bool AutoStart { get; set; } = true;
    }

    public sealed class GetRequestConfiguration : Configuration
    {
        public GetRequestConfiguration(string url, Dictionary<string, string>? headers = null) =>
            (Url, Headers, RequestType) = (url, headers ?? [], "GET");
    }

    public sealed class PostRequestConfiguration : Configuration
    {
        public PostRequestConfiguration(string url, string body, string contentType)
            : this(url, [], body, contentType) { }

        public PostRequestConfiguration(
            string url,
            Dictionary<string, string> headers,
            string body,
            string contentType
        )
            : this(url, headers, []) => (RequestBody, ContentType) = (body, contentType);

        public PostRequestConfiguration(
            string url,
            Dictionary<string, string> headers,
            List<FormSection> formData
        ) => (Url, Headers, FormData, RequestType) = (url, headers, formData, "POST");

        public string RequestBody { get; set; } = "";

        /// <summary>With at least one section, the body and its content type are ignored.</summary>
        public List<FormSection> FormData { get; set; }

        public string ContentType { get; set; } = "";
    }
}
