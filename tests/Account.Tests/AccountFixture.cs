using VelModule.Network;
using VovUzorudid.Helios;

namespace Coppermere.Account.Tests;

/// <summary>Servers that store their data in a folder, and computers on which the game starts and the player signs in.</summary>
public abstract class AccountFixture : ServicesFixture
{
    protected const LoginBridge.TYPE Service = LoginBridge.TYPE.GOOGLE;

    private const string Servers = """
        { "configs": { "staging": {
            "helios": { "loginUrl": "https://account.invalid", "socialUrl": "https://account.invalid" },
            "mirrorleaf": { "url": "https://saves.invalid" }
        } } }
        """;

    protected string Folder { get; private set; }

    /// <summary>Name of the player who signs in. Null if the player cancels.</summary>
    protected string? Player { get; set; }

    /// <summary>Chooses between two accounts.</summary>
    protected IDuplicateLoginResolver? Resolver { get; set; }

    [SetUp]
    public void OpenServers()
    {
        (Player, Resolver) = (null, null);
        Folder = Directory.CreateTempSubdirectory().FullName;
        AnswerBy("account");
        LocalServers.Add("account", AccountServer.Make(new(Folder, isShared: true)).Answer);
        LocalServers.Add("saves", SaveServer.Make(new(Folder, isShared: true)).Answer);
    }

    /// <param name="server">Name of the account server, or "off", "slow" or "broken".</param>
    protected static void AnswerBy(string server) => Ship(
        ("velbs.configuration", Servers),
        ("vovuzorudid.configuration", $$"""{ "requestKey": "coppermere-match", "hosts": { "account.invalid": "{{server}}", "saves.invalid": "saves" } }"""));

    /// <summary>Starts the game on a computer.</summary>
    /// <param name="computer">Data that the computer has stored.</param>
    /// <param name="step">Seconds of game time that pass in each frame, for tests with slow servers.</param>
    /// <param name="open">Called before the login.</param>
    protected LoginResult StartOn(Preferences computer, float step = 0, Action? open = null)
    {
        Preferences.Current = computer;
        Restart();
        open?.Invoke();
        HeliosHelper.AddLoginBridge(new GoogleLoginBridge(new Sheet(this)));
        if (Resolver is not null) HeliosHelper.SetDuplicateLoginResolver(Resolver);
        return Await(LogIn(), step);
    }

    protected LoginResult SignInAs(string? player)
    {
        Player = player;
        return Await(HeliosHelper.SocialLogin(Service));
    }

    private static async Task<LoginResult> LogIn()
    {
        var end = new TaskCompletionSource<LoginResult>();
        HeliosHelper.OnCompleteInit += (result, _) => end.TrySetResult(result);
        await HeliosHelper.InitAsync();
        return await end.Task;
    }

    private sealed class Sheet(AccountFixture test) : ISignInSheet
    {
        public Task<SocialIdentity?> SignIn(LoginBridge.TYPE service) =>
            Task.FromResult(test.Player is { } player ? new SocialIdentity(player, player, SocialToken.For(service.ToString(), player)) : null);
    }
}
