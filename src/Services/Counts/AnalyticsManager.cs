using Tarnwick;
using VovUzorudid.Base;

namespace VovUzorudid.AnalyticsBase;

/// <summary>Passes each event to the senders it is meant for. An exception in one sender doesn't stop the others.</summary>
internal sealed class AnalyticsManager : IApplicationEventListener
{
    private readonly List<IAnalyticsSender> _senders = [];
    private bool _isInStage;

    public AnalyticsManager()
    {
        ApplicationEventHelper.AddListener(this);
        Platform.OnChangeConsentAgree += (kind, isAgreed) =>
        {
            if (Platform.IsTOSAgreed)
            {
                AnalyticsHelper.LogEvent(kind.ToString(), isAgreed ? 1 : 0);
                return;
            }
            _senders.ForEach(sender => Guarded.Call(sender, sender => sender.DropUnsent()));
            BackupHandler.Clear();
        };
    }

    public IReadOnlyList<IAnalyticsSender> Senders => _senders;

    public bool AddSender(IAnalyticsSender sender)
    {
        if (_senders.Exists(other => other.AnalyticsType == sender.AnalyticsType)) return false;
        _senders.Add(sender);
        return true;
    }

    public bool RemoveSender(IAnalyticsSender sender) => _senders.Remove(sender);

    public bool LogEvent(string eventName, EventParameters parameters, ANALYTICS_TYPE analyticsType)
    {
        if (!Platform.IsTOSAgreed) return false;
        var isValid = AnalyticsUtils.IsAlphanumericOrUnderscore(eventName);
        Debugger.Assert(isValid, $"eventName must contain only alphanumeric or underscore, eventName : {eventName}");
        eventName = AnalyticsUtils.Convert2AlphanumericOrUnderscore(eventName);
        foreach (var sender in _senders)
        {
            if (analyticsType.HasFlag(sender.AnalyticsType)) Guarded.Call(sender, sender => sender.SendLog(eventName, parameters));
        }
        return true;
    }

    public bool StartStageEvent(string stage, int level)
    {
        var canStart = !_isInStage;
        if (canStart)
        {
            _isInStage = true;
            if (level is >= 1 and <= Constants.MAX_FUNNEL_LEVEL) AnalyticsHelper.LogEvent($"{Constants.ENTER_LEVEL}{level}", 1);
            AnalyticsHelper.LogEvent("level_start", new() { { "level_name", stage } }, ANALYTICS_TYPE.FIREBASE);
        }
        else
        {
            Debugger.Error($"Stage {stage} has started before {Profile.LastStageName} ended.");
        }
        Profile.LastStageName = stage;
        return canStart;
    }

    public bool EndStageEvent(bool state, int level)
    {
        if (!_isInStage)
        {
            Debugger.Error("A stage has ended without a start.");
            return false;
        }
        _isInStage = false;
        if (state && level is >= 1 and <= Constants.MAX_FUNNEL_LEVEL) AnalyticsHelper.LogEvent($"{Constants.CLEARED_LEVEL}{level}", 1);
        return AnalyticsHelper.LogEvent("level_end", new() { { "level_name", Profile.LastStageName } }, ANALYTICS_TYPE.FIREBASE);
    }

    /// <summary>A pause of the game ends the analytics session. Logs how long the session was.</summary>
    public void OnApplicationPause(bool paused)
    {
        if (!paused || !Platform.IsTOSAgreed) return;
        Profile.DailySessionCount++;
        Profile.AccumSessionCount++;
        var seconds = Profile.AccumSessionTime; // reading the value adds the running session, and writing it stores the sum
        Profile.AccumSessionTime = seconds;
        ActionEventManager.SetValue(Constants.AEO_Events.SESSION, Profile.DailySessionCount);
        AnalyticsHelper.LogEvent(Constants.SESSION_EVENT, new EventParameters
        {
            { "seconds", Math.Round(Profile.ElapseTime) },
            { "seconds_today", Math.Round(Profile.DailySessionTime) },
            { "sessions_today", Profile.DailySessionCount },
            { "sessions", Profile.AccumSessionCount },
            { "megabytes", Math.Round(Profile.UsedMemory) },
            { "frames_per_second", Math.Round(Profile.FPS, 1) },
        });
    }
}
