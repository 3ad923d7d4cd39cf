using Coppermere.Storage;

namespace Coppermere.Foundation.Tests;

public sealed class SecretsTests
{
    private const string Password = "süß & geheim";

    private string _folder;

    [SetUp]
    public void Start()
    {
        Preferences.Current = new();
        _folder = Directory.CreateTempSubdirectory().FullName;
    }

    [TearDown]
    public void End() => UserKey.Current = new();

    [Test]
    public void Secrets_can_be_read_only_by_their_user()
    {
        RestartAs(_folder);
        Secrets.Set("login", Password);

        RestartAs(_folder);
        Assert.That(Secrets.Get("login"), Is.EqualTo(Password));
        if (!OperatingSystem.IsWindows())
            Assert.That(File.GetUnixFileMode(Path.Combine(_folder, "key")), Is.EqualTo(UnixFileMode.UserRead | UnixFileMode.UserWrite));

        RestartAs(null);
        Assert.That(Secrets.Get("login"), Is.Null);
    }

    [Test]
    public void Unencrypted_value_of_an_earlier_version_becomes_a_secret()
    {
        Preferences.Current.SetString("login", Password);

        Assert.That(Secrets.Get("login"), Is.EqualTo(Password));
        Assert.That(Preferences.Current.HasKey("login"), Is.False);
        Assert.That(Secrets.Get("login"), Is.EqualTo(Password));

        Secrets.Delete("login");
        Assert.That(Secrets.Get("login"), Is.Null);
    }

    [Test]
    public void Key_is_not_replaced_while_it_cannot_be_read()
    {
        RestartAs(_folder);
        Secrets.Set("login", Password);
        RestartAs(_folder);
        using (new FileStream(Path.Combine(_folder, "key"), FileMode.Open, FileAccess.Read, FileShare.None))
        {
            Assert.That((Secrets.IsKeyAvailable, Secrets.Get("login")), Is.EqualTo((false, (string?)null)));
            Secrets.Set("login", "another");
        }

        Assert.That(Secrets.Get("login"), Is.EqualTo(Password));
    }

    private static void RestartAs(string? keyFolder) => UserKey.Current = new(keyFolder);
}
