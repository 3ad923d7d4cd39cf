using System.Text;
using Coppermere.Storage;

namespace Coppermere.Foundation.Tests;

public sealed class PreferencesTests
{
    private string _folder;

    [SetUp]
    public void MakeFolder() => _folder = Directory.CreateTempSubdirectory("preferences").FullName;

    [Test]
    public void Every_kind_comes_back_after_a_restart()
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
    public void Another_kind_than_the_stored_one_gives_the_default()
    {
        var preferences = new Preferences();
        preferences.SetString("level", "3");
        preferences.SetInt("level", 12);

        Assert.That(preferences.GetInt("level"), Is.EqualTo(12));
        Assert.That(preferences.GetFloat("level", 0.5f), Is.EqualTo(0.5f));
        Assert.That(preferences.GetString("level", "none"), Is.EqualTo("none"));
    }

    [Test]
    public void Nothing_is_a_text_without_letters_and_harms_nothing_else()
    {
        var preferences = new Preferences(_folder);
        preferences.SetString("none", null!);
        preferences.SetInt("coins", 3);
        Store(preferences);
        var read = new Preferences(_folder);
        Assert.That((read.GetString("none", "?"), read.GetInt("coins")), Is.EqualTo(("", 3)));
    }

    [Test]
    public void Who_is_forgotten_leaves_no_copy()
    {
        foreach (var file in (string[])["preferences.json", "preferences.json.last"])
            File.WriteAllText(Path.Combine(_folder, file), "{\"Integers\":{\"coins\":2"); // each is set aside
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
    public void Only_one_copy_of_the_game_has_the_folder()
    {
        var first = FolderLock.Take(_folder);
        Assert.That((first is null, FolderLock.Take(_folder) is null), Is.EqualTo((false, true)));
        FolderLock.Call(_folder);
        Assert.That((first!.IsCalled(), first.IsCalled()), Is.EqualTo((true, false)));
        using var ending = new Timer(_ => first.Dispose(), null, dueTime: 100, period: Timeout.Infinite);
        using var next = FolderLock.Take(_folder, patience: TimeSpan.FromSeconds(10));
        Assert.That(next, Is.Not.Null);
    }

    [Test]
    public void A_second_copy_knows_what_is_stored_and_changes_nothing()
    {
        var preferences = new Preferences(_folder);
        preferences.SetInt("coins", 3);
        Store(preferences);
        var guest = new Preferences(_folder) { IsGuest = true };
        Assert.That((guest.GetInt("coins"), guest.IsRefused), Is.EqualTo((3, true)));
        guest.SetInt("coins", 4);
        Store(guest);
        Assert.That(new Preferences(_folder).GetInt("coins"), Is.EqualTo(3));
    }

    [Test]
    public void A_file_that_another_program_holds_is_not_taken_for_damaged()
    {
        var preferences = new Preferences(_folder);
        preferences.SetInt("level", 30);
        Store(preferences);
        var file = Path.Combine(_folder, "preferences.json");
        var held = new FileStream(file, FileMode.Open, FileAccess.Read, FileShare.None);
        var release = Task.Run(async () =>
        {
            await Task.Delay(100);
            held.Dispose();
        });
        Assert.That(new Preferences(_folder).GetInt("level"), Is.EqualTo(30));
        Assert.That((release.Wait(1000), File.Exists(file + ".damaged")), Is.EqualTo((true, false)));
    }

    [Test]
    public void A_file_that_another_program_holds_for_a_moment_is_no_reason_to_refuse()
    {
        var preferences = new Preferences(_folder);
        preferences.SetInt("level", 30);
        Store(preferences);
        var obstacle = Directory.CreateDirectory(Path.Combine(_folder, "preferences.json.last")); // not only Windows respects it
        using var release = new Timer(_ => obstacle.Delete(), null, dueTime: 100, period: Timeout.Infinite);
        preferences.SetInt("level", 31);
        Store(preferences);
        Assert.That((preferences.IsRefused, new Preferences(_folder).GetInt("level")), Is.EqualTo((false, 31)));
    }

    [Test]
    public void A_game_that_cannot_be_read_at_the_start_is_replaced_neither_by_a_new_one_nor_by_the_one_before()
    {
        var preferences = new Preferences(_folder);
        foreach (var coins in new[] { 49_675, 49_676 })
        {
            preferences.SetInt("coins", coins);
            Store(preferences);
        }
        Preferences guest;
        using (new FileStream(Path.Combine(_folder, "preferences.json"), FileMode.Open, FileAccess.Read, FileShare.None)) guest = new(_folder);
        guest.SetInt("coins", 0);
        Store(guest);
        Assert.That((guest.IsRefused, new Preferences(_folder).GetInt("coins")), Is.EqualTo((true, 49_676)));
    }

    [Test]
    public void What_the_disk_refuses_is_tried_again()
    {
        File.WriteAllText(_folder + "x", "a file where the folder should be");
        var preferences = new Preferences(_folder + "x") { BetweenTries = TimeSpan.Zero };
        preferences.SetInt("coins", 3);
        Store(preferences);
        Assert.That(preferences.IsRefused);
        File.Delete(_folder + "x");
        preferences.Flush();
        Assert.That((preferences.IsRefused, new Preferences(_folder + "x").GetInt("coins")), Is.EqualTo((false, 3)));
        Directory.Delete(_folder + "x", recursive: true);
    }

    [Test]
    public void A_missing_right_is_told_from_a_full_disk()
    {
        bool IsForbidden(string folder)
        {
            var preferences = new Preferences(folder);
            preferences.SetInt("coins", 3);
            Store(preferences);
            Assert.That(preferences.IsRefused);
            return preferences.IsForbidden;
        }

        Directory.CreateDirectory(Path.Combine(_folder, "preferences.json.next")); // a folder is no file that anybody may write to
        File.WriteAllText(Path.Combine(_folder, "x"), "a file where the folder should be");
        Assert.That((IsForbidden(_folder), IsForbidden(Path.Combine(_folder, "x"))), Is.EqualTo((true, false)));
    }

    [Test]
    public void What_a_newer_version_has_stored_is_kept()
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
    public void A_damaged_file_is_set_aside_for_the_last_good_one(string damaged)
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
    public void A_damaged_file_that_cannot_be_moved_leaves_a_new_player()
    {
        File.WriteAllText(Path.Combine(_folder, "preferences.json"), "{");
        Directory.CreateDirectory(Path.Combine(_folder, "preferences.json.damaged"));
        Assert.That(new Preferences(_folder).GetInt("coins", 3), Is.EqualTo(3));
    }

    [Test]
    public void A_file_that_another_program_holds_stays_as_it_is_until_it_is_free()
    {
        var preferences = new Preferences(_folder);
        preferences.SetInt("coins", 5);
        Store(preferences);
        using var log = new ErrorLog();
        Preferences stranger;
        using (File.Open(Path.Combine(_folder, "preferences.json"), FileMode.Open, FileAccess.ReadWrite, FileShare.None))
        {
            stranger = new(_folder);
            Assert.That((stranger.IsHeld, stranger.IsFree), Is.EqualTo((true, false)));
        }

        stranger.SetInt("coins", 0);
        Store(stranger);
        Assert.That((stranger.IsFree, new Preferences(_folder).GetInt("coins")), Is.EqualTo((true, 5)));
    }

    [Test]
    public void A_file_may_begin_with_the_mark_of_an_editor()
    {
        File.WriteAllText(Path.Combine(_folder, "preferences.json"), "{\"Integers\":{\"coins\":5},\"Reals\":{},\"Texts\":{}}", Encoding.UTF8);
        Assert.That(new Preferences(_folder).GetInt("coins"), Is.EqualTo(5));
    }

    [Test]
    public void Two_windows_of_the_game_keep_what_the_other_has_stored()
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
    public void The_file_is_written_only_when_asked()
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
