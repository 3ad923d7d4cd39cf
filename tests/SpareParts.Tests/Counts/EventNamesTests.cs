using System.Reflection;
using VovUzorudid.AnalyticsBase;

namespace Coppermere.SpareParts.Tests;

public sealed class EventNamesTests
{
    private static readonly string[] SpelledOtherwise =
        ["ADD_TO_WISH_LIST", "SPENT_CREDIT", "REGSITRATION_METHOD", "PAYMENT_INFO_AVAILIBLE", "LATITUDE", "LONGTITUDE"];

    [TestCase(typeof(AFInAppEvents), 71)]
    [TestCase(typeof(FirRecommendEvents), 31)]
    public void Names_and_what_others_know_them_by_say_the_same(Type table, int count)
    {
        var names = table.GetFields(BindingFlags.Public | BindingFlags.Static).ToDictionary(field => field.Name, field => (string)field.GetRawConstantValue()!);
        Assert.That(names.Values.Distinct().Count(), Is.EqualTo(count));
        Assert.That(names.Where(one => !one.Value.EndsWith(one.Key, StringComparison.OrdinalIgnoreCase)).Select(one => one.Key), Is.SubsetOf(SpelledOtherwise));
    }
}
