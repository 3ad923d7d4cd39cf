/*
 * Runs one player of a team game from the console, keeping its data in a folder that several
 * players can share. A background thread only queues input lines, while the main thread steps the
 * game loop and starts a command when the member is free. After the member quits, stepping goes on
 * until the disconnect task completes.
 */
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
        + "The folder stores the teams. Players who use the same folder, even on different computers, share its teams.");
    return 1;
}

if (string.IsNullOrWhiteSpace(name) || name.Length > User.MaxNameLength)
{
    Console.WriteLine($"A name must have 1 to {User.MaxNameLength} characters.");
    return 1;
}

const int FrameMilliseconds = 50;

Debugger.SetCurrentLogLevel(LogLevel.Error);
Resources.Current = Resources.InFolder(AppContext.BaseDirectory);
// Escaping turns a name such as a/b into a%2Fb, so a slash in it adds no folder level.
var playerFolder = Path.Combine(folder, "players", Uri.EscapeDataString(name));
using var playerLock = FolderLock.TryLock(playerFolder);
if (playerLock is null)
{
    Console.WriteLine($"{name} is already running.");
    return 1;
}

PlayerParts.Connect();
Preferences.Current = new(playerFolder);
using var loop = new GameLoop();
using var journal = new FolderJournal(new(folder, isShared: false), "database");
var tree = new DataTree(journal);
LocalServers.Add("teams", new TeamServer(tree, () => DateTime.UtcNow).Answer);
var database = new LocalDatabase(tree);
var member = new Member(name);
member.Start(database).Forget();

var lines = new BlockingCollection<string?>();
new Thread(ReadLines) { IsBackground = true }.Start();
while (!member.HasQuit)
{
    Step();
    // Lines typed while a command runs wait in the queue in order. The null that marks the end of
    // input becomes "quit", so piped input also ends the program.
    if (!member.IsBusy && lines.TryTake(out var line)) member.Run(line ?? "quit").Forget();
}
var disconnecting = Disconnect();
while (!disconnecting.IsCompleted) Step();
return member.HasFailed ? 1 : 0;

void Step()
{
    loop.Step(FrameMilliseconds / 1000f);
    Preferences.Current.Flush();
    Thread.Sleep(FrameMilliseconds);
}

async Task Disconnect()
{
    TeamDBController.Instance.Clear();
    await database.Disconnect();
    await TeamDBController.Instance.Presence; // waits until the player's online state is sent, which may still be in progress after a short run
}

void ReadLines()
{
    string? line;
    // Adds the final null before stopping, because the main loop needs it to learn that input has
    // ended.
    do lines.Add(line = Console.ReadLine());
    while (line is not null);
}
