namespace Coppermere.Account.Tests;

public sealed class ServerFolderTests
{
    private string _path;

    [SetUp]
    public void Start() => _path = Directory.CreateTempSubdirectory().FullName;

    [TearDown]
    public void End()
    {
        if (Directory.Exists(_path)) Directory.Delete(_path, recursive: true);
    }

    [Test]
    public void Many_write_at_once_and_nothing_is_lost()
    {
        const int Writers = 8;
        const int Times = 25;
        Parallel.For(0, Writers, new ParallelOptions { MaxDegreeOfParallelism = Writers }, _ =>
        {
            var folder = new ServerFolder(_path, isShared: true);
            for (var i = 0; i < Times; i++) folder.Visit(() => CountOne(folder));
        });

        var folder = new ServerFolder(_path, isShared: true);
        Assert.That(folder.Visit(() => CountOne(folder)), Is.EqualTo(Writers * Times + 1));
    }

    [Test]
    public void A_shared_one_that_is_away_is_not_replaced()
    {
        Directory.Delete(_path);
        Assert.That(() => new ServerFolder(_path, isShared: true).Visit(() => 0), Throws.TypeOf<HttpRequestException>());
        Assert.That(Directory.Exists(_path), Is.False);
        Assert.That(new ServerFolder(_path, isShared: false).Visit(() => 1), Is.EqualTo(1));
    }

    [Test]
    public void What_fails_names_no_player()
    {
        const string Player = "8028-0765-6396";
        var folder = new ServerFolder(_path, isShared: true);
        Directory.CreateDirectory(Path.Combine(_path, "accounts", Player + ".json.next")); // where the record would be written
        Assert.That(() => folder.Visit(() => { folder.Write("accounts", Player, new Count(1)); return 0; }),
            Throws.TypeOf<HttpRequestException>().With.Message.Not.Contains(Player));
    }

    private static int CountOne(ServerFolder folder)
    {
        var next = new Count((folder.Read<Count>("counts", "all")?.Value ?? 0) + 1);
        folder.Write("counts", "all", next);
        return next.Value;
    }

    private sealed record Count(int Value);
}
