using VelModule.Utility;

namespace Coppermere.Foundation.Tests;

public sealed class DateTimeExtensionTests
{
    [TestCase("2024-03-06 15:00:00", "2024-03-04 00:00:00")] // a Wednesday, and the Monday before it
    [TestCase("2024-03-04 00:00:00", "2024-03-04 00:00:00")]
    [TestCase("2024-03-03 23:59:59", "2024-02-26 00:00:00")]
    public void Week_starts_on_the_given_day(string date, string monday) =>
        Assert.That(date.ToExactDateTime().StartOfWeek(DayOfWeek.Monday).ToExactString(), Is.EqualTo(monday));

    [Test]
    [SetCulture("ar-SA")]
    public void Stored_date_does_not_depend_on_the_culture()
    {
        var date = new DateTime(2024, 3, 5, 4, 7, 9);

        Assert.That(date.ToExactString(), Is.EqualTo("2024-03-05 04:07:09"));
        Assert.That(date.ToExactString().ToExactDateTime(), Is.EqualTo(date));
        Assert.That("2024-03-05 4:07:09".ToExactDateTimeOrDefault(), Is.Null);
    }
}
