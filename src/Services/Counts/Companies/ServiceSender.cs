using Tarnwick;
using VelModule.Thornback;

namespace VovUzorudid.AnalyticsBase;

/// <summary>Takes events to another company. Until that has started they wait; once it fails, the game goes on without it.</summary>
/// <param name="analyticsType">The company.</param>
/// <param name="service">Its service, or what stands in for it.</param>
[SendInterface(typeof(IAnalyticsSender), order: 0)]
public sealed class ServiceSender(ANALYTICS_TYPE analyticsType, IEventService service) : IAnalyticsSender
{
    private const int MostWaiting = 200; // later ones are lost

    private readonly Queue<(string Name, EventParameters Parameters)> _waiting = [];
    private State _state;

    private enum State { Off, Starting, On, Failed }

    public ANALYTICS_TYPE AnalyticsType => analyticsType;

    public void SendLog(string eventName, EventParameters parameters)
    {
        if (_state == State.Failed || _waiting.Count == MostWaiting) return;
        _waiting.Enqueue((eventName, parameters));
        if (_state == State.Off) Start().Forget();
        else if (_state == State.On) SendWaiting();
    }

    public void Forget()
    {
        _waiting.Clear();
        if (_state != State.On) return;
        _state = State.Off;
        service.Stop();
    }

    private async Task Start()
    {
        _state = State.Starting;
        var isThere = false;
        await Guarded.Call(service, async one => isThere = await one.Start());
        _state = isThere ? State.On : State.Failed;
        if (Platform.IsTOSAgreed) SendWaiting();
        else Forget(); // while it started
    }

    private void SendWaiting()
    {
        while (_state == State.On && _waiting.TryDequeue(out var log))
        {
            if (!Guarded.Call(service, one => one.LogEvent(log.Name, log.Parameters))) _state = State.Failed;
        }
    }
}
