using Tarnwick;

namespace VovUzorudid.AnalyticsBase;

public static class AnalyticsHelperExtension
{
    private static IReadOnlyList<IAnalyticsSender> Senders => GameLoop.Current.GetSingleton<AnalyticsManager>().Senders;

    private static IEnumerable<IAnalyticsRequestableSender> RequestSenders =>
        Senders.Select(sender => sender is PropertySender properties ? properties.Receiver : sender).OfType<IAnalyticsRequestableSender>();

    extension(AnalyticsHelper)
    {
        /// <summary>Number of services that receive analytics events.</summary>
        public static int SenderCount => Senders.Count;

        /// <inheritdoc cref="IAnalyticsRequestableSender.Interval"/>
        public static void SetLogInterval(int millisecond)
        {
            foreach (var sender in RequestSenders) sender.Interval = millisecond;
        }

        /// <inheritdoc cref="IAnalyticsRequestableSender.RequestCountAtOnce"/>
        public static void SetLogCountAtOnce(int count)
        {
            foreach (var sender in RequestSenders) sender.RequestCountAtOnce = count;
        }

        /// <summary>Adds a value to all later events of each <see cref="PropertySender"/>, if the player allows analytics.</summary>
        /// <param name="key">Characters other than letters and digits become underscores.</param>
        /// <param name="value">Must not identify the player.</param>
        /// <param name="analyticsType">Only senders of this type get the value.</param>
        public static void SetUserProperty(string key, string value, ANALYTICS_TYPE analyticsType = ANALYTICS_TYPE.ALL)
        {
            if (!Platform.IsTOSAgreed) return;
            key = AnalyticsUtils.Convert2AlphanumericOrUnderscore(key);
            foreach (var sender in PropertySenders(analyticsType)) sender.SetUserProperty(key, value);
        }

        /// <summary>Returns the value that the first sender of this type adds to its events; empty if there is none.</summary>
        public static string GetUserProperty(string key, ANALYTICS_TYPE analyticsType) =>
            PropertySenders(analyticsType).FirstOrDefault()?.GetUserProperty(AnalyticsUtils.Convert2AlphanumericOrUnderscore(key)) ?? "";
    }

    private static IEnumerable<PropertySender> PropertySenders(ANALYTICS_TYPE analyticsType) =>
        Senders.OfType<PropertySender>().Where(sender => analyticsType.HasFlag(sender.AnalyticsType));
}
