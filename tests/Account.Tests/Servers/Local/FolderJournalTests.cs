using System.Text.Json.Nodes;
using Tarnwick;

namespace Coppermere.Account.Tests;

/// <summary>Each journal stands for a separate program.</summary>
public sealed class FolderJournalTests : ServicesFixture
{
    private string _folder;

    private string JournalFile => Path.Combine(_folder, "database", "journal");

    [SetUp]
    public void Open() => _folder = Directory.CreateTempSubdirectory().FullName;

    [Test]
    public void Programs_see_changes_of_others_and_everything_that_was_written_before()
    {
        var (mine, theirs) = (StartProgram(), StartProgram());
        var heard = "";
        Await(theirs.Watch("oven", value => heard += $"{value} "));
        Do(mine.Write("oven", "cold"));
        Do(mine.Write("oven", "warm"));
        Do(theirs.Write("bread/1", "in"));
        Assert.That(SpinWait.SpinUntil(() =>
        {
            Loop.Step(1);
            return heard.EndsWith("warm ", StringComparison.Ordinal);
        }, 30_000), heard);
        Assert.That($"{Await(mine.Read("bread/1"))} {Await(StartProgram().Read("oven"))}", Is.EqualTo("in warm"));
    }

    [Test]
    public void Simultaneous_changes_are_all_kept()
    {
        var programs = Enumerable.Range(0, 4).Select(_ => StartProgram()).ToArray();
        Do(Task.WhenAll(Enumerable.Range(0, 40).Select(i => programs[i % 4].Change("count", count => ((int?)count ?? 0) + 1))));
        Assert.That((int)Await(programs[0].Read("count"))!, Is.EqualTo(40));
    }

    [TestCase("half a li", "1 2")]
    [TestCase("damaged\n", "1 2")]
    [TestCase("[[1,2]]\n", "1 2")]
    [TestCase("[null]\n", "1 2")]
    [TestCase("[[null,1]]\n", "1 2")]
    public void Incomplete_and_invalid_lines_are_ignored(string rest, string left)
    {
        Do(StartProgram().Write("a", 1));
        File.AppendAllText(JournalFile, rest);
        Do(StartProgram().Write("b", 2));
        var later = StartProgram();
        Assert.That($"{Await(later.Read("a"))} {Await(later.Read("b"))}", Is.EqualTo(left));
    }

    [Test]
    public void Long_journal_is_rewritten_without_loss()
    {
        var (mine, theirs) = (StartProgram(), StartProgram());
        Do(mine.Write("kept", "old"));
        Await(theirs.Read("kept"));
        var text = new string('x', 100_000);
        for (var i = 0; i < 25; i++) Do(mine.Write("long", text + i));
        Assert.That(new FileInfo(JournalFile).Length, Is.LessThan(1_500_000));
        Assert.That($"{Await(theirs.Read("kept"))} {$"{Await(theirs.Read("long"))}"[^2..]}", Is.EqualTo("old 24"));
    }

    [Test]
    public void Other_programs_remove_the_values_of_a_killed_one()
    {
        var journal = new FolderJournal(new(_folder, isShared: true), "database");
        var killed = new LocalDatabase(new(journal));
        Do(killed.Write("people/he", true));
        Do(killed.RemoveOnDisconnect("people/he"));
        var other = StartProgram();
        JsonNode? people = null;
        Await(other.Watch("people", value => people = value));
        for (var i = 0; i < 30; i++) Loop.Step(1);
        Assert.That(people, Is.Not.Null, "the program is still running");

        journal.Dispose(); // as the system does when a program is killed
        Assert.That(SpinWait.SpinUntil(() =>
        {
            Loop.Step(1);
            return people is null;
        }, 30_000));
    }

    [Test]
    public void Missing_folder_counts_as_a_lost_connection()
    {
        var mine = StartProgram();
        var isConnected = false;
        Await(mine.Watch(IRealtimeDatabase.Connected, value => isConnected = (bool)value!));
        Do(mine.Write("a", 1));
        var away = _folder + ".away";
        Directory.Move(_folder, away);
        Assert.That(() => Await(mine.Read("a")), Throws.InstanceOf<IOException>());
        Assert.That(() => Do(mine.Write("a", 2)), Throws.InstanceOf<IOException>());
        Assert.That(SpinWait.SpinUntil(() => Look() == false, 30_000));
        Directory.Move(away, _folder);
        Assert.That(SpinWait.SpinUntil(Look, 30_000));
        Assert.That((int)Await(mine.Read("a"))!, Is.EqualTo(1));

        bool Look()
        {
            Loop.Step(1);
            return isConnected;
        }
    }

    [Test]
    public void Connection_is_only_reported_as_restored_after_it_was_lost()
    {
        var mine = StartProgram();
        var heard = "";
        Await(mine.Watch(IRealtimeDatabase.Connected, value => heard += $"{value} "));
        Await(mine.Watch("oven", value => heard += $"{value} "));
        Do(StartProgram().Write("oven", "cold")); // each program rewrites the journal at its first change
        Assert.That(SpinWait.SpinUntil(() => Look(1).Contains("cold", StringComparison.Ordinal), 30_000));
        Do(mine.Disconnect());
        Look(30);
        Assert.That(heard, Is.EqualTo("true  cold false "), "a program that has disconnected doesn't reconnect by itself");
        mine.Connect();
        Assert.That(heard, Is.EqualTo("true  cold false true cold "));

        string Look(int seconds)
        {
            for (var i = 0; i < seconds; i++)
            {
                Loop.Step(1);
                Thread.Sleep(seconds > 1 ? 5 : 0);
            }
            return heard;
        }
    }

    private LocalDatabase StartProgram() => new(new(new FolderJournal(new(_folder, isShared: true), "database")));

    private void Do(Task task) => Await(Finish(task));

    private static async Task<bool> Finish(Task task)
    {
        await task;
        return true;
    }
}
