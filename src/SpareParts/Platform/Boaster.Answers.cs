using VovUzorudid.Social;

namespace Tarnwick.SocialAPI;

/// <summary>Callbacks for Facebook libraries that report their results as events. The first callback ends the current post.</summary>
public static partial class Boaster
{
    public static void facebookLoginFailed(string error) => End($"Facebook login failed: {error}", isDone: false);

    public static void facebookReauthorizationFailed(string error) => End($"facebookReauthorizationFailed : {error}", isDone: false);

    public static void facebookDialogFailed(string error) => End($"facebookDialogFailed: {error}", isDone: false);

    public static void facebookComposerCompleted(bool didSucceed) => End($"facebookComposerCompletedEvent did succeed: {didSucceed}", didSucceed);

    public static void facebookDialogCompletedWithUrl(string url) => End($"facebookDialogCompletedWithUrl: {url}", isDone: true);

    public static void facebookGraphRequestCompleted(object json) => End($"facebookGraphRequestCompleted succeed: {json}", isDone: true);

    public static void facebookGraphRequestFailed(string error) => End($"facebookGraphRequestFailed failed : {error}", isDone: false);

    private static async Task<FacebookAnswer> Finish(Func<Task<FacebookAnswer>> post)
    {
        var reported = CurrentState.Answer = new(); // must come before the post, because the library may report its result at once
        return await await Task.WhenAny(post(), reported.Task);
    }

    private static void End(string line, bool isDone)
    {
        Debugger.Verbose(line);
        CurrentState.Answer.TrySetResult(new(isDone ? null : line, "{}"));
    }
}
