using System.Collections.Concurrent;
using Coppermere.Account;
using Coppermere.Content;
using Coppermere.Teams;
using Tarnwick;
using VelModule.Network;
using VelModule.TeamRef.Servers;

if (args is not [var folder, var name])
{
    Console.WriteLine("usage: dotnet run --project tools/Teams -- FOLDER NAME\n"
        + "The folder holds the teams. Whoever starts with the same one, also on another computer, meets the others there.");
    return 1;
}

if (string.IsNullOrWhiteSpace(name) || name.Length > User.LongestName)
{
    Console.WriteLine($"A name has 1 to {User.LongestName} letters.");
    return 1;
}

const int FrameMilliseconds = 50;

Debugger.SetCurrentLogLevel(LogLevel.Error);
Resources.Current = Resources.InFolder(AppContext.BaseDirectory);
var own = Path.Combine(folder, "players", Uri.EscapeDataString(name));
using var only = FolderLock.Take(own);
if (only is null)
{
    Console.WriteLine($"{name} is here already.");
    return 1;
}

PlayerParts.Connect();
Preferences.Current = new(own);
using var loop = new GameLoop();
using var journal = new FolderJournal(new(folder, isShared: false), "database");
var tree = new DataTree(journal);
LocalServers.Add("teams", new TeamServer(tree, () => DateTime.UtcNow).Answer);
var database = new LocalDatabase(tree);
var member = new Member(name);
member.Start(database).Forget();

var lines = new BlockingCollection<string?>();
new Thread(ReadLines) { IsBackground = true }.Start();
while (!member.HasLeft)
{
    Step();
    if (!member.IsBusy && lines.TryTake(out var line)) member.Read(line ?? "quit").Forget();
}
var farewell = Leave();
while (!farewell.IsCompleted) Step();
return 0;

void Step()
{
    loop.Step(FrameMilliseconds / 1000f);
    Preferences.Current.Flush();
    Thread.Sleep(FrameMilliseconds);
}

async Task Leave()
{
    TeamDBController.Instance.Clear();
    await database.Disconnect();
    await TeamDBController.Instance.Presence; // who has only looked in may just be announced
}

void ReadLines()
{
    string? line;
    do lines.Add(line = Console.ReadLine());
    while (line is not null);
}
