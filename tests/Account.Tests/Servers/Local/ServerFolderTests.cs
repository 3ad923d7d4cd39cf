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

    private static int CountOne(ServerFolder folder)
    {
        var next = new Count((folder.Read<Count>("counts", "all")?.Value ?? 0) + 1);
        folder.Write("counts", "all", next);
        return next.Value;
    }

    private sealed record Count(int Value);
}
