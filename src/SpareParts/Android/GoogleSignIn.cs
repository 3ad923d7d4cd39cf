using Tarnwick.Native;

namespace VovUzorudid.Helios;

/// <summary>Signs players in with Google on an Android phone, through the plug-in of the game's makers.</summary>
public sealed class GoogleSignIn(IAndroidBridge phone) : ISignInSheet
{
    private const string PlugIn = "zad.tarnwick.googlesignin.GoogleSignInPlugin";
    private const string UserCancel = "User Cancel";

    private TaskCompletionSource<Result>? _answer;

    public bool IsConnecting => _answer is { Task.IsCompleted: false };

    public string Email => Read("getEmail");

    /// <summary>Secret code with which a server can ask Google about the player.</summary>
    public string ServerAuthCode => Read("getServerAuthCode");

    /// <summary>If this is called again during a sign-in, both calls get the same result.</summary>
    public Task<Result> SignIn()
    {
        if (!IsConnecting) _answer = new(TaskCreationOptions.RunContinuationsAsynchronously);
        phone.Call(PlugIn, "signIn");
        return _answer!.Task;
    }

    public void SignOut() => phone.Call(PlugIn, "signOut");

    public void SetDebugMode(bool isEnable) => phone.Call(PlugIn, "setDebugMode", isEnable);

    /// <summary>Called by the phone on any thread. Each sign-in ends with this callback, OnSignInFailed or OnSignInUserCancel.</summary>
    public void OnSignInSuccessed() => _answer?.TrySetResult(new(Result.STATE.SUCCEED, ""));

    public void OnSignInFailed(string message) => _answer?.TrySetResult(new(message == UserCancel ? Result.STATE.CANCEL : Result.STATE.FAILED, message));

    public void OnSignInUserCancel() => OnSignInFailed(UserCancel);

    async Task<SocialIdentity?> ISignInSheet.SignIn(LoginBridge.TYPE service)
    {
        var result = await SignIn();
        return result.State switch
        {
            Result.STATE.SUCCEED => new(Read("getId"), Read("getDisplayName"), Read("getIdToken")),
            Result.STATE.CANCEL => null,
            _ => throw new IOException(result.Message),
        };
    }

    private string Read(string method) => $"{phone.Call(PlugIn, method)}";

    /// <param name="Message">Reason if the sign-in didn't succeed.</param>
    public readonly record struct Result(Result.STATE State, string Message)
    {
        public enum STATE { SUCCEED, CANCEL, FAILED }
    }
}
