using System.Text.RegularExpressions;
using VelModule.Network;
using VovUzorudid.AnalyticsBase;
using VovUzorudid.Diagnostics;
using VovUzorudid.Helios;

namespace Coppermere.Account.Tests;

/// <summary>Writes down all that the account says to servers, and looks for the secrets in it everywhere else.</summary>
public sealed partial class SecrecyTests : AccountFixture
{
    private readonly HashSet<string> _secrets = [];

    [Test]
    public void Nobody_else_hears_a_secret()
    {
        using var heard = new Ear();
        var account = AccountServer.Make(new(Folder, isShared: true));
        LocalServers.Add("account", async (request, stop) =>
        {
            var asked = $"{request.Headers} {await request.Content!.ReadAsStringAsync(stop)}";
            var answer = await account.Answer(request, stop);
            foreach (Match secret in Secret.Matches(asked + await answer.Content.ReadAsStringAsync(stop))) _secrets.Add(secret.Value);
            return answer;
        });
        AnalyticsHelper.AddSender(heard);
        Tarnwick.Platform.IsTOSAgreed = true;

        var folder = Directory.CreateTempSubdirectory();
        var computer = new Preferences(folder.FullName);
        StartOn(computer);
        SignInAs("fox");
        StartOn(new());
        SignInAs("fox");
        StartOn(computer);
        computer.Flush();
        Await(HeliosHelper.DeleteUser());

        var files = folder.EnumerateFiles().Select(file => File.ReadAllText(file.FullName)).ToArray();
        folder.Delete(recursive: true);
        Assert.That(_secrets, Has.Count.GreaterThan(6), "passwords, sessions and a token");
        Assert.That(heard.Lines, Is.Not.Empty);
        Assert.That(files, Is.Not.Empty);
        foreach (var secret in _secrets) Assert.That(heard.Lines.Concat(files), Has.None.Contains(secret));
    }

    [GeneratedRegex("""(?<=("password":"|"session":"|socialToken: |apiKey: ))[0-9a-f.-]+""")]
    private static partial Regex Secret { get; }

    private sealed class Ear : IDebuggerWriter, IAnalyticsSender, IDisposable
    {
        private readonly IDebuggerWriter _before = Debugger.DebuggerWriter;

        public Ear()
        {
            Debugger.DebuggerWriter = this;
            Debugger.EnableLocalLog = true;
        }

        public List<string> Lines { get; } = [];

        public ANALYTICS_TYPE AnalyticsType => ANALYTICS_TYPE.ALL;

        public void Log(LogLevel level, string message)
        {
            lock (Lines) Lines.Add(message);
        }

        public void SendLog(string eventName, EventParameters parameters) => Lines.Add(eventName + string.Join(" ", parameters));

        public void Forget()
        {
        }

        public void Dispose()
        {
            Debugger.EnableLocalLog = false;
            Debugger.DebuggerWriter = _before;
        }
    }
}
