using Tarnwick;
using VelModule.Thornback;
using VovUzorudid.Base;

namespace VovUzorudid.AnalyticsBase;

/// <summary>
/// Takes events to another company. Until that has started they wait, if need be for the next game; once it fails, the game
/// goes on without it.
/// </summary>
[SendInterface(typeof(IAnalyticsSender), order: 0)]
public sealed class ServiceSender : IAnalyticsSender, IApplicationEventListener
{
    private const int MostWaiting = 200; // later ones are lost

    private readonly IEventService _service;
    private readonly Queue<(string Name, EventParameters Parameters)> _waiting = [];
    private State _state;

    /// <param name="analyticsType">The company.</param>
    /// <param name="service">Its service, or what stands in for it.</param>
    public ServiceSender(ANALYTICS_TYPE analyticsType, IEventService service)
    {
        (AnalyticsType, _service) = (analyticsType, service);
        ApplicationEventHelper.AddListener(this);
    }

    private enum State { Off, Starting, On, Failed }

    public ANALYTICS_TYPE AnalyticsType { get; }

    /// <summary>How long a text may be. Longer ones are cut.</summary>
    public int MostLetters { get; init; } = int.MaxValue;

    /// <summary>All others have told by then what the end of the game is worth.</summary>
    public int CallbackOrder => 32;

    public void SendLog(string eventName, EventParameters parameters)
    {
        if (_state == State.Failed || _waiting.Count == MostWaiting) return;
        _waiting.Enqueue((eventName, Cut(parameters)));
        if (_state == State.Off) Start().Forget();
        else if (_state == State.On) SendWaiting();
    }

    public void Forget()
    {
        _waiting.Clear();
        if (_state != State.On) return;
        _state = State.Off;
        _service.Stop();
    }

    public void OnApplicationQuit()
    {
        if (_waiting.Count > 0)
            BackupHandler.BackupLogEvents(_waiting.Select(log => new BackupHandler.LogEventBackup(
                log.Name, AnalyticsType, log.Parameters.ToStringDictionary())));
    }

    private EventParameters Cut(EventParameters parameters)
    {
        var cut = new EventParameters();
        foreach (var (name, value) in parameters) cut.Add(name, value is string text ? AnalyticsUtils.TruncateText(text, MostLetters, "___") : value);
        return cut;
    }

    private async Task Start()
    {
        _state = State.Starting;
        var isThere = false;
        await Guarded.Call(_service, async one => isThere = await one.Start());
        _state = isThere ? State.On : State.Failed;
        if (!isThere || !Platform.IsTOSAgreed) Forget(); // withdrawn while it started
        else SendWaiting();
    }

    private void SendWaiting()
    {
        while (_state == State.On && _waiting.TryDequeue(out var log))
        {
            if (Guarded.Call(_service, one => one.LogEvent(log.Name, log.Parameters))) continue;
            _state = State.Failed;
            _waiting.Clear();
        }
    }
}
