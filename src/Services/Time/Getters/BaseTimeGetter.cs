using VelModule.Network;

namespace VelModule.TimeUtility;

/// <summary>Asks a page. Whoever has no more use for the answer need not wait for it.</summary>
internal abstract class BaseTimeGetter : ITimeGetter, IDisposable
{
    private const float Patience = 5; // seconds

    private int _question;

    public abstract string Url { get; }

    public abstract Task<(bool IsOk, DateTime Time, float JumpSec)> GetTime();

    public void Dispose() => WebRequestHelper.StopRequest(_question);

    protected Task<(WebRequestError Error, string? Text)> Ask()
    {
        Dispose();
        var answer = new TaskCompletionSource<(WebRequestError, string?)>();
        _question = WebRequestHelper.Get(Url, Patience, (error, text) => answer.SetResult((error, text)));
        return answer.Task;
    }
}
