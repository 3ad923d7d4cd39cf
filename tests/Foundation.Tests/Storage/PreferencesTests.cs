using System.Text;
using Coppermere.Storage;

namespace Coppermere.Foundation.Tests;

public sealed class PreferencesTests
{
    private string _folder;

    [SetUp]
    public void MakeFolder() => _folder = Directory.CreateTempSubdirectory("preferences").FullName;

    [Test]
    public void All_types_of_values_survive_a_restart()
    {
        var preferences = new Preferences(_folder);
        preferences.SetInt("coins", -7);
        preferences.SetFloat("volume", 1);
        preferences.SetFloat("odd", float.PositiveInfinity);
        preferences.SetString("name", "Zoë \"K\"\n");
        preferences.SetString("gone", "x");
        preferences.DeleteKey("gone");
        Store(preferences);

        var read = new Preferences(_folder);
        Assert.That(read.GetInt("coins"), Is.EqualTo(-7));
        Assert.That(read.GetFloat("volume"), Is.EqualTo(1));
        Assert.That(read.GetFloat("odd"), Is.EqualTo(float.PositiveInfinity));
        Assert.That(read.GetString("name"), Is.EqualTo("Zoë \"K\"\n"));
        Assert.That(read.HasKey("gone"), Is.False);
    }

    [Test]
    public void Reading_a_value_as_another_type_returns_the_default()
    {
        var preferences = new Preferences();
        preferences.SetString("level", "3");
        preferences.SetInt("level", 12);

        Assert.That(preferences.GetInt("level"), Is.EqualTo(12));
        Assert.That(preferences.GetFloat("level", 0.5f), Is.EqualTo(0.5f));
        Assert.That(preferences.GetString("level", "none"), Is.EqualTo("none"));
    }

    [Test]
    public void Null_is_stored_as_an_empty_string()
    {
        var preferences = new Preferences(_folder);
        preferences.SetString("none", null!);
        preferences.SetInt("coins", 3);
        Store(preferences);
        var read = new Preferences(_folder);
        Assert.That((read.GetString("none", "?"), read.GetInt("coins")), Is.EqualTo(("", 3)));
    }

    [Test]
    public void Deleting_all_values_also_deletes_the_backups()
    {
        foreach (var file in (string[])["preferences.json", "preferences.json.last"])
            File.WriteAllText(Path.Combine(_folder, file), "{\"Integers\":{\"coins\":2"); // the file and its backup are damaged, so they are renamed and kept
        var preferences = new Preferences(_folder);
        foreach (var coins in new[] { 3, 4 })
        {
            preferences.SetInt("coins", coins);
            Store(preferences);
        }
        preferences.DeleteAll();
        preferences.SetInt("new", 1);
        Store(preferences);

        Assert.That(Directory.GetFiles(_folder).Select(File.ReadAllText), Has.None.Contains("coins"));
        Assert.That(new Preferences(_folder).GetInt("new"), Is.EqualTo(1));
    }

    [Test]
    public void Only_one_copy_of_the_game_can_lock_the_folder()
    {
        var first = FolderLock.TryLock(_folder);
        Assert.That((first is null, FolderLock.TryLock(_folder) is null), Is.EqualTo((false, true)));
        FolderLock.RequestFocus(_folder);
        Assert.That((first!.IsFocusRequested(), first.IsFocusRequested()), Is.EqualTo((true, false)));
        using var ending = new Timer(_ => first.Dispose(), null, dueTime: 100, period: Timeout.Infinite);
        using var next = FolderLock.TryLock(_folder, timeout: TimeSpan.FromSeconds(10));
        Assert.That(next, Is.Not.Null);
    }

    [Test]
    public void Second_copy_of_the_game_reads_the_values_but_saves_nothing()
    {
        var preferences = new Preferences(_folder);
        preferences.SetInt("coins", 3);
        Store(preferences);
        var secondCopy = new Preferences(_folder) { IsOpenElsewhere = true };
        Assert.That((secondCopy.GetInt("coins"), secondCopy.CannotSave), Is.EqualTo((3, true)));
        secondCopy.SetInt("coins", 4);
        Store(secondCopy);
        Assert.That(new Preferences(_folder).GetInt("coins"), Is.EqualTo(3));
    }

    [Test]
    public void Locked_file_is_not_treated_as_damaged()
    {
        var preferences = new Preferences(_folder);
        preferences.SetInt("level", 30);
        Store(preferences);
        var file = Path.Combine(_folder, "preferences.json");
        var lockedFile = new FileStream(file, FileMode.Open, FileAccess.Read, FileShare.None);
        var release = Task.Run(async () =>
        {
            await Task.Delay(100);
            lockedFile.Dispose();
        });
        Assert.That(new Preferences(_folder).GetInt("level"), Is.EqualTo(30));
        Assert.That((release.Wait(1000), File.Exists(file + ".damaged")), Is.EqualTo((true, false)));
    }

    [Test]
    public void Briefly_blocked_file_is_still_written()
    {
        var preferences = new Preferences(_folder);
        preferences.SetInt("level", 30);
        Store(preferences);
        var obstacle = Directory.CreateDirectory(Path.Combine(_folder, "preferences.json.last")); // a folder with this name blocks writing on all systems
        using var release = new Timer(_ => obstacle.Delete(), null, dueTime: 100, period: Timeout.Infinite);
        preferences.SetInt("level", 31);
        Store(preferences);
        Assert.That((preferences.CannotSave, new Preferences(_folder).GetInt("level")), Is.EqualTo((false, 31)));
    }

    [Test]
    public void Values_that_cannot_be_read_at_the_start_are_not_overwritten()
    {
        var preferences = new Preferences(_folder);
        foreach (var coins in new[] { 49_675, 49_676 })
        {
            preferences.SetInt("coins", coins);
            Store(preferences);
        }
        Preferences restarted;
        using (new FileStream(Path.Combine(_folder, "preferences.json"), FileMode.Open, FileAccess.Read, FileShare.None)) restarted = new(_folder);
        restarted.SetInt("coins", 0);
        Store(restarted);
        Assert.That((restarted.CannotSave, new Preferences(_folder).GetInt("coins")), Is.EqualTo((true, 49_676)));
    }

    [Test]
    public void Saving_is_retried_after_a_disk_error()
    {
        File.WriteAllText(_folder + "x", "a file where the folder should be");
        var preferences = new Preferences(_folder + "x") { RetryDelay = TimeSpan.Zero };
        preferences.SetInt("coins", 3);
        Store(preferences);
        Assert.That(preferences.CannotSave);
        File.Delete(_folder + "x");
        preferences.Flush();
        Assert.That((preferences.CannotSave, new Preferences(_folder + "x").GetInt("coins")), Is.EqualTo((false, 3)));
        Directory.Delete(_folder + "x", recursive: true);
    }

    [Test]
    public void Missing_permission_is_distinguished_from_other_disk_errors()
    {
        bool IsForbidden(string folder)
        {
            var preferences = new Preferences(folder);
            preferences.SetInt("coins", 3);
            Store(preferences);
            Assert.That(preferences.CannotSave);
            return preferences.IsAccessDenied;
        }

        Directory.CreateDirectory(Path.Combine(_folder, "preferences.json.next")); // this folder causes the same error as a missing permission
        File.WriteAllText(Path.Combine(_folder, "x"), "a file where the folder should be");
        Assert.That((IsForbidden(_folder), IsForbidden(Path.Combine(_folder, "x"))), Is.EqualTo((true, false)));
    }

    [Test]
    public void Unknown_data_of_a_newer_version_is_kept()
    {
        var file = Path.Combine(_folder, "preferences.json");
        Directory.CreateDirectory(_folder);
        File.WriteAllText(file, """{"Integers":{},"Reals":{},"Texts":{},"Dates":{"born":"2031-01-01"}}""");
        var preferences = new Preferences(_folder);
        preferences.SetInt("coins", 3);
        Store(preferences);
        Assert.That(File.ReadAllText(file), Does.Contain("2031-01-01").And.Contain("coins"));
    }

    [TestCase("{\"Integers\":{\"coi")]
    [TestCase("{\"Integers\":{},\"Reals\":{},\"Texts\":{\"name\":null}}")]
    [TestCase("{\"Integerz\":{\"coins\":2},\"Reals\":{},\"Texts\":{}}")]
    [TestCase("null")]
    public void Damaged_file_is_renamed_and_the_backup_is_used(string damaged)
    {
        var preferences = new Preferences(_folder);
        preferences.SetInt("coins", 1);
        Store(preferences);
        preferences.SetInt("coins", 2);
        Store(preferences);
        File.WriteAllText(Path.Combine(_folder, "preferences.json"), damaged);

        using var log = new ErrorLog();
        var read = new Preferences(_folder);
        Assert.That(read.GetInt("coins"), Is.EqualTo(1));
        Assert.That(log.Errors.Single(), Does.Contain("preferences.json can't be read"));
        Assert.That(File.Exists(Path.Combine(_folder, "preferences.json.damaged")));

        read.SetInt("coins", 5);
        Store(read);
        Assert.That(new Preferences(_folder).GetInt("coins"), Is.EqualTo(5));
    }

    [Test]
    public void Damaged_file_that_cannot_be_renamed_counts_as_missing()
    {
        File.WriteAllText(Path.Combine(_folder, "preferences.json"), "{");
        Directory.CreateDirectory(Path.Combine(_folder, "preferences.json.damaged"));
        Assert.That(new Preferences(_folder).GetInt("coins", 3), Is.EqualTo(3));
    }

    [Test]
    public void Nothing_is_saved_if_the_file_was_locked_at_the_start()
    {
        var preferences = new Preferences(_folder);
        preferences.SetInt("coins", 5);
        Store(preferences);
        using var log = new ErrorLog();
        Preferences restarted;
        using (File.Open(Path.Combine(_folder, "preferences.json"), FileMode.Open, FileAccess.ReadWrite, FileShare.None))
        {
            restarted = new(_folder);
            Assert.That((restarted.WasFileLocked, restarted.IsFileFreeNow), Is.EqualTo((true, false)));
        }

        restarted.SetInt("coins", 0);
        Store(restarted);
        Assert.That((restarted.IsFileFreeNow, new Preferences(_folder).GetInt("coins")), Is.EqualTo((true, 5)));
    }

    [Test]
    public void File_may_start_with_a_byte_order_mark()
    {
        File.WriteAllText(Path.Combine(_folder, "preferences.json"), "{\"Integers\":{\"coins\":5},\"Reals\":{},\"Texts\":{}}", Encoding.UTF8);
        Assert.That(new Preferences(_folder).GetInt("coins"), Is.EqualTo(5));
    }

    [Test]
    public void Two_copies_of_the_game_keep_each_others_changes()
    {
        var first = new Preferences(_folder);
        first.SetInt("level", 1);
        first.SetInt("gone", 1);
        Store(first);
        var second = new Preferences(_folder);
        second.SetInt("level", 2);
        second.DeleteKey("gone");
        Store(second);
        first.SetString("place", "left");
        Store(first);

        var read = new Preferences(_folder);
        Assert.That((read.GetInt("level"), read.GetString("place"), read.HasKey("gone")), Is.EqualTo((2, "left", false)));
    }

    [Test]
    public void File_is_written_only_after_a_save_request()
    {
        var preferences = new Preferences(_folder);
        preferences.SetInt("coins", 1);
        preferences.Flush();
        Assert.That(Directory.GetFiles(_folder), Is.Empty);

        preferences.Save();
        Assert.That(Directory.GetFiles(_folder), Is.Empty);

        preferences.Flush();
        Assert.That(Directory.GetFiles(_folder), Has.Length.EqualTo(1));
    }

    private static void Store(Preferences preferences)
    {
        preferences.Save();
        preferences.Flush();
    }
}
