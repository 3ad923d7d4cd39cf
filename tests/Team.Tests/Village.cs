using System.Text;
using Coppermere.Content;
using Tarnwick;
using VelModule.Network;
using VelModule.TeamRef.Servers;

namespace Coppermere.Team.Tests;

/// <summary>Test environment with several players, a server and its clock.</summary>
internal sealed class Village : IDisposable
{
    public const string Address = "https://teams.invalid/";

    private const float Step = 0.25f; // seconds
    private const int Patience = 30_000; // milliseconds of real time, enough for a busy computer

    private readonly List<Member> _members = [];
    private readonly TeamServer _server;

    public Village()
    {
        Resources.Current = Resources.InMemory(new Dictionary<string, byte[]>
        {
            ["vovuzorudid.configuration"] = Encoding.UTF8.GetBytes("""{ "teamKey": "0123456789abcdef", "hosts": { "teams.invalid": "village" } }"""),
        });
        _server = new(Tree, () => Now);
        LocalServers.Add("village", Answer);
    }

    /// <summary>A Monday on which a season of the team rush begins.</summary>
    public DateTime Now { get; set; } = new(2024, 1, 15, 8, 0, 0, DateTimeKind.Utc);

    public DataTree Tree { get; } = new();

    /// <summary>All requests that have reached the server.</summary>
    public List<string> Questions { get; } = [];

    public Member Add(string name, Weather weather = Weather.Fine)
    {
        var member = new Member(this, name) { Weather = weather };
        _members.Add(member);
        Pass(() => member.Look(() => VelModule.TeamRef.TeamDBController.Instance.InitState == VelModule.TeamRef.TeamDBController.InitializeState.Initialized));
        return member;
    }

    public void Pass(float seconds)
    {
        for (var passed = 0f; passed < seconds; passed += Step) Pass();
    }

    public void Pass(Func<bool> end)
    {
        var latest = Environment.TickCount64 + Patience;
        for (var steps = 0; !end(); steps++)
        {
            if (Environment.TickCount64 > latest) throw new AssertionException("It never comes to an end.");
            if (steps > 100) Thread.Sleep(1); // gives background threads time to work
            Pass();
        }
    }

    /// <summary>Sends a request that doesn't come from a player.</summary>
    public async Task<HttpResponseMessage> Ask(string question) => await _server.Answer(new() { Content = new StringContent(question) }, default);

    public void Dispose()
    {
        foreach (var member in Enumerable.Reverse(_members)) member.Dispose();
    }

    private void Pass()
    {
        Now = Now.AddSeconds(Step);
        foreach (var member in _members) member.Step(Step);
    }

    private async Task<HttpResponseMessage> Answer(HttpRequestMessage request, CancellationToken stop)
    {
        var member = Member.Playing!;
        if (member.IsAway) throw new HttpRequestException("He is away.");
        if (request.Content is not null) Questions.Add(await request.Content.ReadAsStringAsync(stop));
        var weather = request.Method == HttpMethod.Post && ++member.Calls % 3 == 0 ? member.Weather : Weather.Fine;
        if (weather == Weather.QuestionLost) throw new HttpRequestException("The question is lost.");
        if (weather == Weather.QuestionDoubled) await _server.Answer(request, stop);
        var answer = await _server.Answer(request, stop);
        if (weather == Weather.AnswerLost) throw new HttpRequestException("The answer is lost.");
        if (weather == Weather.AnswerLate) await PassOnThisThread(seconds: 4).ConfigureAwait(false);
        if (weather != Weather.AnswerDamaged) return answer;
        var text = await answer.Content.ReadAsStringAsync(stop);
        return new() { Content = new StringContent(text[..(text.Length / 2)] + text[..(text.Length / 2)]) };
    }

    /// <summary>Continues on the same thread, so that no more time passes before the continuation runs.</summary>
    private static Task PassOnThisThread(float seconds)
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
