using System.Collections.Concurrent;
using System.Text.RegularExpressions;
using VelModule.Network;
using VovUzorudid.Diagnostics;
using VovUzorudid.Helios;

namespace Coppermere.Account.Tests;

/// <summary>Collects the secrets in all messages to and from the account server, and searches for them in logs, analytics and files.</summary>
public sealed partial class SecrecyTests : AccountFixture
{
    private readonly HashSet<string> _secrets = [];

    [Test]
    public void Secrets_are_neither_logged_nor_stored_in_plain_text()
    {
        using var log = new FullLog();
        var counted = new RecordedEvents();
        var account = AccountServer.Make(new(Folder, isShared: true));
        LocalServers.Add("account", async (request, stop) =>
        {
            var sent = $"{request.Headers} {await request.Content!.ReadAsStringAsync(stop)}";
            var answer = await account.Answer(request, stop);
            foreach (Match secret in Secret.Matches(sent + await answer.Content.ReadAsStringAsync(stop))) _secrets.Add(secret.Value);
            return answer;
        });

        var folder = Directory.CreateTempSubdirectory();
        var computer = new Preferences(folder.FullName);
        var files = new List<string>();
        foreach (var each in new[] { computer, new(), computer })
        {
            StartOn(each, open: counted.Listen);
            SignInAs("fox");
            computer.Flush();
            // The files are read after each start, because the next start could encrypt secrets that were stored in plain text.
            files.AddRange(folder.EnumerateFiles().Select(file => File.ReadAllText(file.FullName)));
        }
        Await(HeliosHelper.DeleteUser());

        Assert.That(_secrets, Has.Count.GreaterThan(6), "passwords, sessions and a token");
        string[] events = [.. counted.Names.SelectMany(counted.Of).SelectMany(values => values.Values)];
        Assert.That(new[] { log.Lines.Count, events.Length, files.Count }, Is.All.Positive);
        foreach (var secret in _secrets) Assert.That(log.Lines.Concat(events).Concat(files), Has.None.Contains(secret));
    }

    [GeneratedRegex("""(?<=("password":"|"session":"|socialToken: |apiKey: ))[0-9a-f.-]+""")]
    private static partial Regex Secret { get; }

    /// <summary>Collects all log messages, of every level.</summary>
    private sealed class FullLog : IDebuggerWriter, IDisposable
    {
        private readonly IDebuggerWriter _before = Debugger.DebuggerWriter;

        public FullLog()
        {
            Debugger.DebuggerWriter = this;
            Debugger.EnableLocalLog = true;
        }

        public ConcurrentQueue<string> Lines { get; } = [];

        public void Log(LogLevel level, string message) => Lines.Enqueue(message);

        public void Dispose()
        {
            Debugger.EnableLocalLog = false;
            Debugger.DebuggerWriter = _before;
        }
    }
}
