namespace VovUzorudid.AnalyticsBase;

public static class AnalyticsHelperExtension
{
    private static AnalyticsManager Here => GameLoop.Current.The<AnalyticsManager>();

    extension(AnalyticsHelper)
    {
        /// <summary>So many are told of events.</summary>
        public static int SenderCount => Here.SenderCount;

        /// <inheritdoc cref="IAnalyticsRequestableSender.Interval"/>
        public static void SetLogInterval(int millisecond) => Here.ForEachRequestable(sender => sender.Interval = millisecond);

        /// <inheritdoc cref="IAnalyticsRequestableSender.RequestCountAtOnce"/>
        public static void SetLogCountAtOnce(int count) => Here.ForEachRequestable(sender => sender.RequestCountAtOnce = count);
    }
}
