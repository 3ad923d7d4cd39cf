using Tarnwick;

namespace VovUzorudid.AnalyticsBase;

public static class AnalyticsHelperExtension
{
    private static IReadOnlyList<IAnalyticsSender> Senders => GameLoop.Current.The<AnalyticsManager>().Senders;

    extension(AnalyticsHelper)
    {
        /// <summary>So many are told of events.</summary>
        public static int SenderCount => Senders.Count;

        /// <inheritdoc cref="IAnalyticsRequestableSender.Interval"/>
        public static void SetLogInterval(int millisecond)
        {
            foreach (var sender in Senders.OfType<IAnalyticsRequestableSender>()) sender.Interval = millisecond;
        }

        /// <inheritdoc cref="IAnalyticsRequestableSender.RequestCountAtOnce"/>
        public static void SetLogCountAtOnce(int count)
        {
            foreach (var sender in Senders.OfType<IAnalyticsRequestableSender>()) sender.RequestCountAtOnce = count;
        }

        /// <summary>From now on each <see cref="PropertySender"/> tells this with every event, if the player lets the game count.</summary>
        /// <param name="key">Letters, digits and underscores.</param>
        /// <param name="value">Never who the player is.</param>
        /// <param name="analyticsType">Nobody else tells it.</param>
        public static void SetUserProperty(string key, string value, ANALYTICS_TYPE analyticsType = ANALYTICS_TYPE.ALL)
        {
            if (!Platform.IsTOSAgreed) return;
            key = AnalyticsUtils.Convert2AlphanumericOrUnderscore(key);
            foreach (var sender in PropertySenders(analyticsType)) sender.SetUserProperty(key, value);
        }

        /// <summary>As the first of those knows it. Empty if nobody does.</summary>
        public static string GetUserProperty(string key, ANALYTICS_TYPE analyticsType) =>
            PropertySenders(analyticsType).FirstOrDefault()?.GetUserProperty(key) ?? "";
    }

    private static IEnumerable<PropertySender> PropertySenders(ANALYTICS_TYPE analyticsType) =>
        Senders.OfType<PropertySender>().Where(sender => analyticsType.HasFlag(sender.AnalyticsType));
}
