namespace VelModule.Network;

/// <summary>One question to a server and its answer. All but the first step happens beside the game.</summary>
internal sealed class Transfer
{
    private long _received;

    /// <summary>In bytes, so far.</summary>
    public long Received => Interlocked.Read(ref _received);

    /// <summary>From nothing to all, as far as the server tells how much there is.</summary>
    public float Progress => Length is > 0 and var length ? (float)Received / length : 0;

    /// <summary>What the server says about its answer. Whole only when that has come.</summary>
    public Dictionary<string, string> Headers { get; } = [];

    private long Length { get; set; }

    public async Task<(WebRequestError Error, byte[]? Bytes)> Run(HttpClient client, HttpRequestMessage request, CancellationToken stop)
    {
        try
        {
            using (request)
            {
                using var answer = await client.SendAsync(request, HttpCompletionOption.ResponseHeadersRead, stop).ConfigureAwait(false);
                Length = answer.Content.Headers.ContentLength ?? 0;
                foreach (var (name, values) in answer.Headers.Concat(answer.Content.Headers)) Headers[name] = string.Join(", ", values);
                var bytes = await Read(answer, stop).ConfigureAwait(false);
                return (answer.IsSuccessStatusCode ? default : new(false, true, $"{(int)answer.StatusCode} {answer.ReasonPhrase}"), bytes);
            }
        }
        catch (Exception error) when (error is HttpRequestException or IOException or OperationCanceledException or InvalidOperationException)
        {
            return (new(true, false, error.Message), null);
        }
    }

    private async Task<byte[]> Read(HttpResponseMessage answer, CancellationToken stop)
    {
        var body = await answer.Content.ReadAsStreamAsync(stop).ConfigureAwait(false);
        await using (body.ConfigureAwait(false))
        {
            var (all, part) = (new MemoryStream(), new byte[16 * 1024]);
            while (await body.ReadAsync(part, stop).ConfigureAwait(false) is > 0 and var count)
            {
                all.Write(part, 0, count);
                Interlocked.Add(ref _received, count);
            }
            return all.ToArray();
        }
    }
}
