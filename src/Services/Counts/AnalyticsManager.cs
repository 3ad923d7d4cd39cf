using Tarnwick;
using VovUzorudid.Base;

namespace VovUzorudid.AnalyticsBase;

/// <summary>Hands each event to those who are to be told of it. One that fails keeps no other from hearing.</summary>
internal sealed class AnalyticsManager : IApplicationEventListener
{
    private readonly List<IAnalyticsSender> _senders = [];

    public AnalyticsManager()
    {
        ApplicationEventHelper.AddListener(this);
        Platform.OnChangeConsentAgree += (kind, isAgreed) =>
        {
            if (!Platform.IsTOSAgreed) _senders.ForEach(sender => Guarded.Call(sender, one => one.Forget()));
            else AnalyticsHelper.LogEvent(kind.ToString(), isAgreed ? 1 : 0);
        };
    }

    public void AddSender(IAnalyticsSender sender)
    {
        if (_senders.Exists(other => other.AnalyticsType == sender.AnalyticsType))
            throw new InvalidOperationException($"There is a sender for {sender.AnalyticsType} already.");
        _senders.Add(sender);
    }

    public void LogEvent(string eventName, EventParameters parameters, ANALYTICS_TYPE analyticsType)
    {
        if (!Platform.IsTOSAgreed) return;
        eventName = AnalyticsUtils.Convert2AlphanumericOrUnderscore(eventName);
        foreach (var sender in _senders)
        {
            if (analyticsType.HasFlag(sender.AnalyticsType)) Guarded.Call(sender, one => one.SendLog(eventName, parameters));
        }
    }

    /// <summary>A session lasts until the player puts the game aside.</summary>
    public void OnApplicationPause(bool paused)
    {
        if (!paused || !Platform.IsTOSAgreed) return;
        Profile.DailySessionCount++;
        (Profile.AccumSessionTime, Profile.AccumSessionCount) = (Profile.AccumSessionTime, Profile.AccumSessionCount + 1); // with this one
        ActionEventManager.SetValue("AEO_SESS", Profile.DailySessionCount);
        AnalyticsHelper.LogEvent("session", new EventParameters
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
