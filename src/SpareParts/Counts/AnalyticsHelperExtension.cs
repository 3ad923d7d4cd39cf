namespace VovUzorudid.AnalyticsBase;

public static class AnalyticsHelperExtension
{
    extension(AnalyticsHelper)
    {
        /// <summary>So many are told of events.</summary>
        public static int SenderCount => GameLoop.Current.The<AnalyticsManager>().SenderCount;

        /// <inheritdoc cref="IAnalyticsRequestableSender.Interval"/>
        public static void SetLogInterval(int millisecond) => GameLoop.Current.The<AnalyticsManager>().ForEachRequestable(sender => sender.Interval = millisecond);

        /// <inheritdoc cref="IAnalyticsRequestableSender.RequestCountAtOnce"/>
        public static void SetLogCountAtOnce(int count) => GameLoop.Current.The<AnalyticsManager>().ForEachRequestable(sender => sender.RequestCountAtOnce = count);
    }
}
