using VelModule.Thornback;

namespace VovUzorudid.AnalyticsBase;

/// <summary>The one door by which the game tells what players do. Whatever they haven't agreed to stops here.</summary>
public static class AnalyticsHelper
{
    private const ANALYTICS_TYPE Usual = ANALYTICS_TYPE.FLECHET | ANALYTICS_TYPE.FIREBASE;

    private static AnalyticsManager Here => GameLoop.Current.The<AnalyticsManager>();

    /// <summary>One for each of those who are told.</summary>
    [ReceiveInterfaceMethod(ReceiveInterfaceLoadType.BeforeSceneLoad)]
    public static void AddSender(IAnalyticsSender sender) => Here.AddSender(sender);

    /// <summary>Never tell who the player is: no account, no name, no token.</summary>
    /// <param name="eventName">Letters, digits and underscores.</param>
    /// <param name="values">Told by their place.</param>
    public static void LogEvent(string eventName, params IEnumerable<object?> values) =>
        LogEvent(eventName, EventParameters.CreateDictFromValues(values));

    /// <summary>The same, with a name for each value.</summary>
    public static void LogEvent(string eventName, EventParameters parameters, ANALYTICS_TYPE analyticsType = Usual) =>
        Here.LogEvent(eventName, parameters, analyticsType);
}
