namespace Coppermere.Account.Tests;

public sealed class ServerFolderTests
{
    private string _path;

    [SetUp]
    public void Start() => _path = Directory.CreateTempSubdirectory().FullName;

    [Test]
    public void Simultaneous_changes_are_all_kept()
    {
        const int Writers = 8;
        const int Times = 25;
        Parallel.For(0, Writers, new ParallelOptions { MaxDegreeOfParallelism = Writers }, _ =>
        {
            var folder = new ServerFolder(_path, isShared: true);
            for (var i = 0; i < Times; i++) folder.RunExclusively(() => Increment(folder));
        });

        var folder = new ServerFolder(_path, isShared: true);
        Assert.That(folder.RunExclusively(() => Increment(folder)), Is.EqualTo(Writers * Times + 1));
    }

    [Test]
    public void Missing_shared_folder_is_not_created()
    {
        Directory.Delete(_path);
        Assert.That(() => new ServerFolder(_path, isShared: true).RunExclusively(() => 0), Throws.TypeOf<HttpRequestException>());
        Assert.That(Directory.Exists(_path), Is.False);
        Assert.That(new ServerFolder(_path, isShared: false).RunExclusively(() => 1), Is.EqualTo(1));
    }

    [Test]
    public void Errors_do_not_name_the_player()
    {
        const string Player = "8028-0765-6396";
        var folder = new ServerFolder(_path, isShared: true);
        Directory.CreateDirectory(Path.Combine(_path, "accounts", Player + ".json.next")); // this folder has the name of the new file, so writing fails
        Assert.That(() => folder.RunExclusively(() => { folder.Write("accounts", Player, new Count(1)); return 0; }),
            Throws.TypeOf<HttpRequestException>().With.Message.Not.Contains(Player));
    }

    [Test]
    public void Empty_folder_in_place_of_a_shared_one_is_not_used()
    {
        var folder = new ServerFolder(_path, isShared: true);
        folder.RunExclusively(() => Increment(folder));
        Directory.Move(_path, _path + " unmounted");
        Directory.CreateDirectory(_path);
        Assert.That(() => folder.RunExclusively(() => 0), Throws.TypeOf<HttpRequestException>());
        Assert.That(Directory.EnumerateFileSystemEntries(_path), Is.Empty);
        Directory.Delete(_path);
        Directory.Move(_path + " unmounted", _path);
        Assert.That(folder.RunExclusively(() => Increment(folder)), Is.EqualTo(2));
    }

    [TestCase("")]
    [TestCase("{")]
    [TestCase("null")]
    [TestCase("""{ "Value": "many" }""")]
    public void Damaged_record_is_renamed_and_created_again(string damaged)
    {
        using var log = new ErrorLog();
        var folder = new ServerFolder(_path, isShared: true);
        folder.RunExclusively(() => Increment(folder));
        File.WriteAllText(Path.Combine(_path, "counts", "all.json"), damaged);
        Assert.That(folder.RunExclusively(() => folder.ReadAllBut<Count>("counts", "me").Count()), Is.Zero);
        Assert.That(log.Errors.Single(), Does.Contain("counts").And.Not.Contain("all"));
        Assert.That(folder.RunExclusively(() => Increment(folder)), Is.EqualTo(1));

        folder.RunExclusively(() => { folder.DeleteAllBut("counts", "all"); return 0; });
        Assert.That(Directory.EnumerateFiles(Path.Combine(_path, "counts")).Select(Path.GetFileName),
            Is.EqualTo(new[] { "all.json" }), "the damaged copy is deleted with the player's data");
    }

    [Test]
    public void New_files_get_the_permissions_of_a_shared_folder()
    {
        if (OperatingSystem.IsWindows()) return; // on Windows, new files inherit the folder's permissions
        const UnixFileMode All = UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.GroupRead | UnixFileMode.GroupWrite;
        File.SetUnixFileMode(_path, All | UnixFileMode.UserExecute | UnixFileMode.GroupExecute);
        var folder = new ServerFolder(_path, isShared: true);
        folder.RunExclusively(() => Increment(folder));
        Assert.That(Directory.EnumerateFiles(_path, "*", SearchOption.AllDirectories).Select(file => new FileInfo(file).UnixFileMode), Is.All.EqualTo(All));
        Assert.That(File.GetUnixFileMode(Path.Combine(_path, "counts")), Is.EqualTo(File.GetUnixFileMode(_path)));
    }

    [TestCase("open")]
    [TestCase("counts")]
    [TestCase("counts/all.json.next")]
    public void Links_in_a_shared_folder_do_not_lead_to_other_files(string link)
    {
        if (OperatingSystem.IsWindows()) return; // on Windows, only administrators can create links
        const UnixFileMode Private = UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.UserExecute;
        var diary = Directory.CreateTempSubdirectory().FullName;
        var page = Path.Combine(diary, "page");
        File.WriteAllText(page, "secret");
        File.SetUnixFileMode(page, Private);
        File.SetUnixFileMode(_path, Private | UnixFileMode.OtherRead | UnixFileMode.OtherWrite | UnixFileMode.OtherExecute);
        if (link.Contains('/', StringComparison.Ordinal)) Directory.CreateDirectory(Path.Combine(_path, "counts"));
        File.CreateSymbolicLink(Path.Combine(_path, link), link == "counts" ? diary : page);

        var folder = new ServerFolder(_path, isShared: true);
        try
        {
            folder.RunExclusively(() => Increment(folder));
        }
        catch (HttpRequestException)
        {
            // The game may also refuse to use a folder with a link.
        }
        Assert.That((File.ReadAllText(page), File.GetUnixFileMode(page), File.GetUnixFileMode(diary)), Is.EqualTo(("secret", Private, Private)));
        Assert.That(Directory.GetFileSystemEntries(diary), Is.EqualTo(new[] { page }));
    }

    private static int Increment(ServerFolder folder)
    {
        var next = new Count((folder.Read<Count>("counts", "all")?.Value ?? 0) + 1);
        folder.Write("counts", "all", next);
        return next.Value;
    }

    private sealed record Count(int Value);
}
