using VelModule.Network;

namespace VelModule.TimeUtility;

/// <summary>Gets the time from a web address. Disposing it cancels the request.</summary>
internal abstract class BaseTimeGetter : ITimeGetter, IDisposable
{
    private const float Timeout = 5; // seconds

    private int _requestId;

    public abstract string Url { get; }

    public abstract Task<(bool IsOk, DateTime Time, float JumpSec)> GetTime();

    public void Dispose() => WebRequestHelper.StopRequest(_requestId);

    protected Task<(WebRequestError Error, string? Text)> Ask()
    {
        Dispose();
        var answer = new TaskCompletionSource<(WebRequestError, string?)>();
        _requestId = WebRequestHelper.Get(Url, Timeout, (error, text) => answer.SetResult((error, text)));
        return answer.Task;
    }
}
