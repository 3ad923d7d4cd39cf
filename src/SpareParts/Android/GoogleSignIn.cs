using Tarnwick.Native;

namespace VovUzorudid.Helios;

/// <summary>Signs players in with Google, by way of the makers' plug-in on their phones.</summary>
public sealed class GoogleSignIn(IAndroidBridge phone) : ISignInSheet
{
    private const string PlugIn = "zad.tarnwick.googlesignin.GoogleSignInPlugin";
    private const string UserCancel = "User Cancel";

    private TaskCompletionSource<Result>? _answer;

    public bool IsConnecting => _answer is { Task.IsCompleted: false };

    /// <summary>Of who is signed in.</summary>
    public string Email => Tell("getEmail");

    /// <summary>With it a server can ask Google about the player. A secret.</summary>
    public string ServerAuthCode => Tell("getServerAuthCode");

    /// <summary>Who asks while another one waits hears the same.</summary>
    public Task<Result> SignIn()
    {
        if (!IsConnecting) _answer = new(TaskCreationOptions.RunContinuationsAsynchronously);
        phone.Call(PlugIn, "signIn");
        return _answer!.Task;
    }

    public void SignOut() => phone.Call(PlugIn, "signOut");

    public void SetDebugMode(bool isEnable) => phone.Call(PlugIn, "setDebugMode", isEnable);

    /// <summary>One of these three ends each sign-in. The phone calls it, on any thread.</summary>
    public void OnSignInSuccessed() => _answer?.TrySetResult(new(Result.STATE.SUCCEED, ""));

    public void OnSignInFailed(string message) => _answer?.TrySetResult(new(message == UserCancel ? Result.STATE.CANCEL : Result.STATE.FAILED, message));

    public void OnSignInUserCancel() => OnSignInFailed(UserCancel);

    async Task<SocialIdentity?> ISignInSheet.Ask(LoginBridge.TYPE service)
    {
        var result = await SignIn();
        return result.State switch
        {
            Result.STATE.SUCCEED => new(Tell("getId"), Tell("getDisplayName"), Tell("getIdToken")),
            Result.STATE.CANCEL => null,
            _ => throw new IOException(result.Message),
        };
    }

    private string Tell(string method) => $"{phone.Call(PlugIn, method)}";

    /// <param name="State">How it ended.</param>
    /// <param name="Message">Why, if not well.</param>
    public readonly record struct Result(Result.STATE State, string Message)
    {
        public enum STATE { SUCCEED, CANCEL, FAILED }
    }
}
