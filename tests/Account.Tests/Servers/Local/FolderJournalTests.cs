using System.Text.Json.Nodes;
using Tarnwick;

namespace Coppermere.Account.Tests;

/// <summary>Each journal stands for a separate program that uses the same folder.</summary>
public sealed class FolderJournalTests : ServicesFixture
{
    private string _folder;

    private string JournalFile => Path.Combine(_folder, "database", "journal");

    [SetUp]
    public void Open() => _folder = Directory.CreateTempSubdirectory().FullName;

    [Test]
    public void Programs_see_earlier_values_and_the_changes_of_other_programs()
    {
        var (mine, theirs) = (StartProgram(), StartProgram());
        var received = "";
        Await(theirs.Watch("oven", value => received += $"{value} "));
        Run(mine.Write("oven", "cold"));
        Run(mine.Write("oven", "warm"));
        Run(theirs.Write("bread/1", "in"));
        Assert.That(SpinWait.SpinUntil(() =>
        {
            Loop.Step(1);
            return received.EndsWith("warm ", StringComparison.Ordinal);
        }, 30_000), received);
        Assert.That($"{Await(mine.Read("bread/1"))} {Await(StartProgram().Read("oven"))}", Is.EqualTo("in warm"));
    }

    [Test]
    public void Simultaneous_changes_are_all_kept()
    {
        var programs = Enumerable.Range(0, 4).Select(_ => StartProgram()).ToArray();
        Run(Task.WhenAll(Enumerable.Range(0, 40).Select(i => programs[i % 4].Change("count", count => ((int?)count ?? 0) + 1))));
        Assert.That((int)Await(programs[0].Read("count"))!, Is.EqualTo(40));
    }

    [TestCase("half a li", "1 2")]
    [TestCase("damaged\n", "1 2")]
    [TestCase("[[1,2]]\n", "1 2")]
    [TestCase("[null]\n", "1 2")]
    [TestCase("[[null,1]]\n", "1 2")]
    public void Incomplete_and_invalid_lines_are_ignored(string damage, string values)
    {
        Run(StartProgram().Write("a", 1));
        File.AppendAllText(JournalFile, damage);
        Run(StartProgram().Write("b", 2));
        var later = StartProgram();
        Assert.That($"{Await(later.Read("a"))} {Await(later.Read("b"))}", Is.EqualTo(values));
    }

    [Test]
    public void Long_journal_is_rewritten_without_loss()
    {
        var (mine, theirs) = (StartProgram(), StartProgram());
        Run(mine.Write("kept", "old"));
        Await(theirs.Read("kept"));
        var text = new string('x', 100_000);
        for (var i = 0; i < 25; i++) Run(mine.Write("long", text + i));
        Assert.That(new FileInfo(JournalFile).Length, Is.LessThan(1_500_000));
        Assert.That($"{Await(theirs.Read("kept"))} {$"{Await(theirs.Read("long"))}"[^2..]}", Is.EqualTo("old 24"));
    }

    [Test]
    public void Temporary_values_of_a_killed_program_are_removed_by_others()
    {
        var journal = new FolderJournal(new(_folder, isShared: true), "database");
        var killed = new LocalDatabase(new(journal));
        Run(killed.Write("people/fox", true));
        Run(killed.RemoveOnDisconnect("people/fox"));
        var other = StartProgram();
        JsonNode? people = null;
        Await(other.Watch("people", value => people = value));
        for (var i = 0; i < 30; i++) Loop.Step(1);
        Assert.That(people, Is.Not.Null, "the program is still running");

        journal.Dispose(); // closes its files, as the system does when a program is killed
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
        Run(mine.Write("a", 1));
        var movedFolder = _folder + ".moved";
        Directory.Move(_folder, movedFolder);
        Assert.That(() => Await(mine.Read("a")), Throws.InstanceOf<IOException>());
        Assert.That(() => Run(mine.Write("a", 2)), Throws.InstanceOf<IOException>());
        Assert.That(SpinWait.SpinUntil(() => IsConnectedAfterStep() == false, 30_000));
        Directory.Move(movedFolder, _folder);
        Assert.That(SpinWait.SpinUntil(IsConnectedAfterStep, 30_000));
        Assert.That((int)Await(mine.Read("a"))!, Is.EqualTo(1));

        bool IsConnectedAfterStep()
        {
            Loop.Step(1);
            return isConnected;
        }
    }

    [Test]
    public void Connection_is_only_reported_as_restored_after_it_was_lost()
    {
        var mine = StartProgram();
        var received = "";
        Await(mine.Watch(IRealtimeDatabase.Connected, value => received += $"{value} "));
        Await(mine.Watch("oven", value => received += $"{value} "));
        Run(StartProgram().Write("oven", "cold")); // also rewrites the whole journal, as each program does at its first change
        Assert.That(SpinWait.SpinUntil(() => ReceiveFor(1).Contains("cold", StringComparison.Ordinal), 30_000));
        Run(mine.Disconnect());
        ReceiveFor(30);
        Assert.That(received, Is.EqualTo("true  cold false "), "a program that has disconnected doesn't reconnect by itself");
        mine.Connect();
        Assert.That(received, Is.EqualTo("true  cold false true cold "));

        string ReceiveFor(int seconds)
        {
            for (var i = 0; i < seconds; i++)
            {
                Loop.Step(1);
                Thread.Sleep(seconds > 1 ? 5 : 0);
            }
            return received;
        }
    }

    private LocalDatabase StartProgram() => new(new(new FolderJournal(new(_folder, isShared: true), "database")));

    private void Run(Task task) => Await(Finish(task));

    private static async Task<bool> Finish(Task task)
    {
        await task;
        return true;
    }
}
