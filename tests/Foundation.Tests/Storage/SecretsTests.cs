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
    public void Only_this_user_reads_them()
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
    public void What_an_earlier_version_kept_openly_becomes_one()
    {
        Preferences.Current.SetString("login", Password);

        Assert.That(Secrets.Get("login"), Is.EqualTo(Password));
        Assert.That(Preferences.Current.HasKey("login"), Is.False);
        Assert.That(Secrets.Get("login"), Is.EqualTo(Password));

        Secrets.Delete("login");
        Assert.That(Secrets.Get("login"), Is.Null);
    }

    [Test]
    public void A_key_that_cannot_be_read_now_is_not_replaced()
    {
        RestartAs(_folder);
        Secrets.Set("login", Password);
        RestartAs(_folder);
        using (new FileStream(Path.Combine(_folder, "key"), FileMode.Open, FileAccess.Read, FileShare.None))
        {
            Assert.That((Secrets.AreOpen, Secrets.Get("login")), Is.EqualTo((false, (string?)null)));
            Secrets.Set("login", "another");
        }

        Assert.That(Secrets.Get("login"), Is.EqualTo(Password));
    }

    private static void RestartAs(string? user) => UserKey.Current = new(user);
}
