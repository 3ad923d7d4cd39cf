namespace VovUzorudid.AnalyticsBase;

public static class AnalyticsHelperExtension
{
    extension(AnalyticsHelper)
    {
        /// <summary>So many are told of events.</summary>
        public static int SenderCount => GameLoop.Current.The<AnalyticsManager>().SenderCount;
    }
}
