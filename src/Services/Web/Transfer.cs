namespace VelModule.Network;

/// <summary>One request and its response. Everything but the start runs on background threads.</summary>
internal sealed class Transfer
{
    private long _received;

    /// <summary>Bytes received so far.</summary>
    public long Received => Interlocked.Read(ref _received);

    /// <summary>From 0 to 1. Stays 0 if the server doesn't send the length.</summary>
    public float Progress => Length is > 0 and var length ? (float)Received / length : 0;

    /// <summary>Headers of the response. Complete only when the request has ended.</summary>
    public Dictionary<string, string> Headers { get; } = [];

    private long Length { get; set; }

    public async Task<(WebRequestError Error, byte[]? Bytes)> Run(HttpClient client, HttpRequestMessage request, CancellationToken stop)
    {
        try
        {
            using (request)
            {
                using var response = await client.SendAsync(request, HttpCompletionOption.ResponseHeadersRead, stop).ConfigureAwait(false);
                Length = response.Content.Headers.ContentLength ?? 0;
                foreach (var (name, values) in response.Headers.Concat(response.Content.Headers)) Headers[name] = string.Join(", ", values);
                var bytes = await Read(response, stop).ConfigureAwait(false);
                return (response.IsSuccessStatusCode ? default : new(false, true, $"{(int)response.StatusCode} {response.ReasonPhrase}"), bytes);
            }
        }
        catch (Exception error) when (error is HttpRequestException or IOException or OperationCanceledException or InvalidOperationException)
        {
            return (new(true, false, error.Message), null);
        }
    }

    private async Task<byte[]> Read(HttpResponseMessage response, CancellationToken stop)
    {
        var body = await response.Content.ReadAsStreamAsync(stop).ConfigureAwait(false);
        await using (body.ConfigureAwait(false))
        {
            var (result, buffer) = (new MemoryStream(), new byte[16 * 1024]);
            while (await body.ReadAsync(buffer, stop).ConfigureAwait(false) is > 0 and var count)
            {
                result.Write(buffer, 0, count);
                Interlocked.Add(ref _received, count);
            }
            return result.ToArray();
        }
    }
}
