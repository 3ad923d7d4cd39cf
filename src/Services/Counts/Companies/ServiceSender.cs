using Tarnwick;
using VelModule.Thornback;
using VovUzorudid.Base;

namespace VovUzorudid.AnalyticsBase;

/// <summary>
/// Sends events to a third-party service. Events wait until the service has started; those left at the end of the game are sent
/// after the next start. After a failure, the service gets no more events until the game is restarted.
/// </summary>
[SendInterface(typeof(IAnalyticsSender), order: 0)]
public sealed class ServiceSender : IAnalyticsSender, IApplicationEventListener
{
    private const int MaxWaiting = 200; // events that can wait for the service; further ones are dropped

    private readonly IEventService _service;
    private readonly Queue<(string Name, EventParameters Parameters)> _waiting = [];
    private State _state;

    /// <param name="service">The service, or its local replacement.</param>
    public ServiceSender(ANALYTICS_TYPE analyticsType, IEventService service)
    {
        (AnalyticsType, _service) = (analyticsType, service);
        ApplicationEventHelper.AddListener(this);
    }

    private enum State { Off, Starting, On, Failed }

    public ANALYTICS_TYPE AnalyticsType { get; }

    /// <summary>Maximum length of text values. Longer ones are truncated.</summary>
    public int MaxTextLength { get; init; } = int.MaxValue;

    /// <summary>High, so that this listener is called late and also stores the events that other listeners log while the game quits.</summary>
    public int CallbackOrder => 32;

    public void SendLog(string eventName, EventParameters parameters)
    {
        if (_state == State.Failed || _waiting.Count == MaxWaiting) return;
        _waiting.Enqueue((eventName, Truncate(parameters)));
        if (_state == State.Off) Start().Forget();
        else if (_state == State.On) SendWaiting();
    }

    public void DropUnsent()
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

    private EventParameters Truncate(EventParameters parameters)
    {
        var truncated = new EventParameters();
        foreach (var (name, value) in parameters) truncated.Add(name, value is string text ? AnalyticsUtils.TruncateText(text, MaxTextLength, "___") : value);
        return truncated;
    }

    private async Task Start()
    {
        _state = State.Starting;
        var isAvailable = false;
        await Guarded.Call(_service, async service => isAvailable = await service.Start());
        _state = isAvailable ? State.On : State.Failed;
        if (!isAvailable || !Platform.IsTOSAgreed) DropUnsent(); // the player may have withdrawn consent during the start
        else SendWaiting();
    }

    private void SendWaiting()
    {
        while (_state == State.On && _waiting.TryDequeue(out var log))
        {
            if (Guarded.Call(_service, service => service.LogEvent(log.Name, log.Parameters))) continue;
            _state = State.Failed;
            _waiting.Clear();
        }
    }
}
