using System.Text;
using Coppermere.Content;
using Tarnwick;
using VelModule.Network;
using VelModule.TeamRef;
using VelModule.TeamRef.Servers;

namespace Coppermere.Team.Tests;

/// <summary>Test environment with several players, a server and its clock.</summary>
internal sealed class Simulation : IDisposable
{
    public const string Address = "https://teams.invalid/";

    private const float StepSeconds = 0.25f;
    private const int MaxRealTime = 30_000; // milliseconds; long enough for a busy computer

    private readonly List<TestPlayer> _players = [];
    private readonly TeamServer _server;

    public Simulation()
    {
        Resources.Current = Resources.InMemory(new Dictionary<string, byte[]>
        {
            ["vovuzorudid.configuration"] = Encoding.UTF8.GetBytes("""{ "teamKey": "0123456789abcdef", "hosts": { "teams.invalid": "simulation" } }"""),
        });
        _server = new(Tree, () => Now);
        LocalServers.Add("simulation", Answer);
    }

    /// <summary>Current time of the server. The simulation starts on a Monday on which a season of the team rush begins.</summary>
    public DateTime Now { get; set; } = new(2024, 1, 15, 8, 0, 0, DateTimeKind.Utc);

    public DataTree Tree { get; } = new();

    /// <summary>Encrypted texts of all requests that have reached the server.</summary>
    public List<string> Requests { get; } = [];

    public TestPlayer Add(string name, Fault fault = Fault.None)
    {
        var player = new TestPlayer(this, name) { Fault = fault };
        _players.Add(player);
        AdvanceUntil(() => player.InGame(() => TeamDBController.Instance.InitState == TeamDBController.InitializeState.Initialized));
        return player;
    }

    /// <summary>Advances the time of all games.</summary>
    public void Advance(float seconds)
    {
        for (var passed = 0f; passed < seconds; passed += StepSeconds) Advance();
    }

    public void AdvanceUntil(Func<bool> isDone)
    {
        var deadline = Environment.TickCount64 + MaxRealTime;
        for (var step = 0; !isDone(); step++)
        {
            if (Environment.TickCount64 > deadline) throw new AssertionException("The operation has not completed in time.");
            if (step > 100) Thread.Sleep(1); // gives background threads time to work
            Advance();
        }
    }

    /// <summary>Sends a raw request to the server, such as a damaged one.</summary>
    public async Task<HttpResponseMessage> Send(string request) => await _server.Answer(new() { Content = new StringContent(request) }, default);

    public void Dispose()
    {
        foreach (var player in Enumerable.Reverse(_players)) player.Dispose();
    }

    private void Advance()
    {
        Now = Now.AddSeconds(StepSeconds);
        foreach (var player in _players) player.Step(StepSeconds);
    }

    private async Task<HttpResponseMessage> Answer(HttpRequestMessage request, CancellationToken stop)
    {
        var player = TestPlayer.Active!;
        if (player.IsServerUnreachable) throw new HttpRequestException("The server can't be reached.");
        if (request.Content is not null) Requests.Add(await request.Content.ReadAsStringAsync(stop));
        var fault = request.Method == HttpMethod.Post && ++player.RequestCount % 3 == 0 ? player.Fault : Fault.None;
        if (fault == Fault.RequestLost) throw new HttpRequestException("The request was lost.");
        if (fault == Fault.RequestRepeated) await _server.Answer(request, stop);
        var response = await _server.Answer(request, stop);
        if (fault == Fault.ResponseLost) throw new HttpRequestException("The response was lost.");
        if (fault == Fault.ResponseLate) await WaitOnThisThread(seconds: 4).ConfigureAwait(false);
        if (fault != Fault.ResponseDamaged) return response;
        var text = await response.Content.ReadAsStringAsync(stop);
        return new() { Content = new StringContent(text[..(text.Length / 2)] + text[..(text.Length / 2)]) };
    }

    /// <summary>Waits, and continues on the same thread, so that no game advances before the continuation runs.</summary>
    private static Task WaitOnThisThread(float seconds)
    {
        var end = new TaskCompletionSource();
        Wait().Forget();
        return end.Task;

        async Task Wait()
        {
            await GameLoop.Current.Waits.RealSeconds(seconds);
            var game = SynchronizationContext.Current;
            SynchronizationContext.SetSynchronizationContext(null); // otherwise the continuation would run on another thread
            end.SetResult();
            SynchronizationContext.SetSynchronizationContext(game);
        }
    }
}
