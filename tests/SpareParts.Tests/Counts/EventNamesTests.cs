using System.Reflection;
using VovUzorudid.AnalyticsBase;

namespace Coppermere.SpareParts.Tests;

public sealed class EventNamesTests
{
    private static readonly string[] KnownExceptions =
        ["ADD_TO_WISH_LIST", "SPENT_CREDIT", "REGSITRATION_METHOD", "PAYMENT_INFO_AVAILIBLE", "LATITUDE", "LONGTITUDE"];

    [TestCase(typeof(AFInAppEvents), 71)]
    [TestCase(typeof(FirRecommendEvents), 31)]
    public void Values_match_the_names_of_their_constants(Type table, int count)
    {
        var names = table.GetFields(BindingFlags.Public | BindingFlags.Static).ToDictionary(field => field.Name, field => (string)field.GetRawConstantValue()!);
        Assert.That(names.Values.Distinct().Count(), Is.EqualTo(count));
        var exceptions = names.Where(entry => !entry.Value.EndsWith(entry.Key, StringComparison.OrdinalIgnoreCase)).Select(entry => entry.Key);
        Assert.That(exceptions, Is.SubsetOf(KnownExceptions));
    }
}
