/*
 * Carries out one HTTP request, following redirects itself, and shows its progress as a
 * TransferState that is replaced whole at each step. The constructor starts Run on the pool; Run
 * calls Send for each address and then either reads the body or works out the next address and
 * request. Other threads only read State, so they need no lock. Disposing cancels the token, which
 * ends a running transfer as a failed one, like any other exception.
 */
using System.Buffers;
using System.Net;

namespace Saucepan.Engine.Web;

/// <summary>One transfer over HTTP, on pool threads. Whatever goes wrong ends up in its state.</summary>
internal sealed class HttpConnection : IConnection
{
    /// <summary>
    /// Five redirects are followed, so at most six requests go out; a sixth redirect fails the
    /// transfer.
    /// </summary>
    private const int MaxRedirects = 5;
    private const int MaxBodyBytes = 8 << 20;
    private const int ChunkBytes = 16 << 10;

    private readonly CancellationTokenSource stop = new();
    private volatile TransferState state;

    public HttpConnection(Lazy<HttpClient> client, Uri address, TransferRequest request)
    {
        // Set before the task starts, so State is never null.
        state = new() { Address = address };
        Task.Run(() => Run(client, address, request));
    }

    public TransferState State => state;

    public void Dispose() => stop.Cancel();

    private async Task Run(Lazy<HttpClient> client, Uri address, TransferRequest request)
    {
        try
        {
            for (var redirects = 0; ; redirects++)
            {
                // Disposed at the end of each round, which drops a redirect's unread body before
                // the next request.
                using var response = await Send(client.Value, address, request);
                // Statuses of 400 and above count as answers too, and their bodies are read.
                if (state.Status is < 300 or >= 400)
                {
                    await ReadBody(response.Content);
                    // Set after the whole body is in, so who sees IsDone also sees all of it.
                    state = state with { IsDone = true };
                    return;
                }
                if (redirects == MaxRedirects)
                    throw new HttpRequestException($"More than {MaxRedirects} redirects");
                var target = RedirectTarget(address, response);
                // Authority holds the host and any non-default port, so the same host on another
                // port counts as a different one. Must run before address is overwritten.
                request = Redirected(request, state.Status, target.Authority == address.Authority);
                address = target;
            }
        }
        // All kinds: a bad redirect throws UriFormatException, a bad header FormatException.
        catch (Exception fault)
        {
            // Status, headers and the part of the body that arrived stay in the failed state.
            state = state.Failed(fault.Message);
        }
    }

    private async Task<HttpResponseMessage> Send(
        HttpClient client,
        Uri address,
        TransferRequest request
    )
    {
        // Starts afresh for each address, so nothing of a redirect's answer shows in the next one.
        state = new() { Address = address };
        using var message = new HttpRequestMessage(new(request.Method), address);
        // Content comes before the headers, because SetHeader puts some of them on it.
        message.Content = await MakeContent(request);
        foreach (var (name, value) in request.Headers)
            SetHeader(message, name, value);
        // Returns once the headers are in; the body is left to ReadBody, which can then show
        // progress and stop at the limit.
        var response = await client.SendAsync(
            message,
            HttpCompletionOption.ResponseHeadersRead,
            stop.Token
        );
        var headers = new Dictionary<string, string>(StringComparer.OrdinalIgnoreCase);
        foreach (
            var (name, values) in response.Headers.NonValidated.Concat(
                response.Content.Headers.NonValidated
            )
        )
            headers[name] = values.ToString();
        state = state with { Status = (int)response.StatusCode, Headers = headers };
        return response;
    }

    private async Task ReadBody(HttpContent content)
    {
        await using var stream = await content.ReadAsStreamAsync(stop.Token);
        // Only ever appended to, so the main thread may read what an earlier state shows of it.
        var body = new ArrayBufferWriter<byte>();
        // When the buffer grows it moves to a new array, and earlier states keep the old one.
        while (await stream.ReadAsync(body.GetMemory(ChunkBytes), stop.Token) is > 0 and var read)
        {
            body.Advance(read);
            // Checked before publishing: exactly 8,388,608 bytes pass, one more fails without
            // being shown.
            if (body.WrittenCount > MaxBodyBytes)
                throw new HttpRequestException($"The answer is over {MaxBodyBytes >> 20} MB");
            state = state with { Body = body.WrittenMemory };
        }
    }

    private static Uri RedirectTarget(Uri from, HttpResponseMessage response)
    {
        var status = (int)response.StatusCode;
        // Other 3xx statuses, such as 304, end here as errors, as does a missing Location.
        if (
            status is not (301 or 302 or 303 or 307 or 308)
            || response.Headers.Location is not { } location
        )
            throw new HttpRequestException($"The redirect ({status}) leads nowhere");
        // A relative Location is resolved against the address that sent it.
        var target = new Uri(from, location);
        if (!WebAddress.IsAllowed(target) || (from.Scheme, target.Scheme) is ("https", "http"))
            throw new HttpRequestException($"Refused a redirect to the scheme {target.Scheme}");
        return target;
    }

    /// <summary>As browsers do: only 307 and 308 post again, and credentials stay with their host.</summary>
    private static TransferRequest Redirected(TransferRequest request, int status, bool isSameHost)
    {
        // The new request falls back to GET without body, form or content type; only the headers
        // are carried over.
        if (status is not (307 or 308))
            request = new(request.Url) { Headers = request.Headers };
        if (isSameHost)
            return request;
        // Header names ignore case, hence the lowering. Later redirects build on this request, so
        // the credentials stay off even if one leads back to the first host.
        var harmless = request.Headers.Where(static header =>
            header.Key.ToLowerInvariant() is not ("authorization" or "cookie")
        );
        return request with { Headers = [.. harmless] };
    }

    private static void SetHeader(HttpRequestMessage message, string name, string value)
    {
        if (value.AsSpan().ContainsAny('\r', '\n'))
            throw new FormatException($"The header {name} contains a line break");
        // The message refuses headers that belong to content, such as Content-Type. Without
        // content, as after a 303, they are dropped.
        if (message.Headers.TryAddWithoutValidation(name, value) || message.Content == null)
            return;
        // Removed first, so the request's own header replaces the one MakeContent set instead of
        // joining it.
        message.Content.Headers.Remove(name);
        message.Content.Headers.TryAddWithoutValidation(name, value);
    }

    private async Task<HttpContent?> MakeContent(TransferRequest request)
    {
        var (body, type) = (request.Body, request.ContentType);
        if (request.Form.Count > 0)
        {
            // Written out to bytes at once, so a form is counted and sent like a plain body. Its
            // content type must come along, since it names the boundary between sections.
            using var form = new MultipartFormDataContent();
            foreach (var section in request.Form)
            {
                var part = new ByteArrayContent(section.Data);
                if (section.ContentType != null)
                    part.Headers.Add("Content-Type", section.ContentType);
                if (section.FileName == null)
                    form.Add(part, section.Name);
                else
                    form.Add(part, section.Name, section.FileName);
            }
            (body, type) = (await form.ReadAsByteArrayAsync(), $"{form.Headers.ContentType}");
        }
        // An empty array, unlike null, still sends content, of length 0.
        if (body == null)
            return null;
        var content = new CountedContent(
            body,
            sent => state = state with { BytesSent = sent, BytesToSend = body.Length }
        );
        if (type != "")
            content.Headers.Add("Content-Type", type);
        return content;
    }

    /// <summary>Tells after every chunk how much of it has been sent.</summary>
    private sealed class CountedContent(byte[] body, Action<int> onSent) : HttpContent
    {
        protected override Task SerializeToStreamAsync(Stream stream, TransportContext? context) =>
            SerializeToStreamAsync(stream, context, CancellationToken.None);

        protected override async Task SerializeToStreamAsync(
            Stream stream,
            TransportContext? context,
            CancellationToken stop
        )
        {
            // A body of 40,000 bytes goes out as 16,384, 16,384 and 7,232, with a report after
            // each; an empty one reports nothing.
            for (var sent = 0; sent < body.Length; )
            {
                var size = Math.Min(ChunkBytes, body.Length - sent);
                await stream.WriteAsync(body.AsMemory(sent, size), stop);
                onSent(sent += size);
            }
        }

        /// <summary>
        /// Knowing the length lets the request state it up front.
        /// </summary>
        protected override bool TryComputeLength(out long length)
        {
            length = body.Length;
            return true;
        }
    }
}
