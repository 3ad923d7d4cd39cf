using VelModule.Network;

namespace Coppermere.Account.Tests;

/// <summary>A game whose servers keep what they know in a folder, and devices that know nothing yet.</summary>
public abstract class AccountFixture : ServicesFixture
{
    private const string Servers = """
        { "configs": { "staging": { "helios": { "loginUrl": "https://account.invalid", "socialUrl": "https://account.invalid" } } } }
        """;

    protected string Folder { get; private set; }

    [SetUp]
    public void OpenServers()
    {
        Folder = Directory.CreateTempSubdirectory().FullName;
        AnswerBy("account");
        LocalServers.Add("account", AccountServer.Make(new(Folder, isShared: true)).Answer);
    }

    [TearDown]
    public void CloseServers()
    {
        if (Directory.Exists(Folder)) Directory.Delete(Folder, recursive: true);
    }

    /// <param name="server">Its name, or "off", "slow", "broken".</param>
    protected static void AnswerBy(string server) => Ship(
        ("velbs.configuration", Servers),
        ("vovuzorudid.configuration", $$"""{ "requestKey": "coppermere-match", "hosts": { "account.invalid": "{{server}}" } }"""));
}
