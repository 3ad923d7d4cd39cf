using VovUzorudid.AnalyticsBase;

namespace Coppermere.SpareParts.Tests;

public sealed class EventParametersExtensionTests : ServicesFixture
{
    [Test]
    public void Build_creates_an_independent_copy()
    {
        AnalyticsHelper.AddSender(new RecordedEvents());
        Assert.That(AnalyticsHelper.SenderCount, Is.EqualTo(1));
        var parameters = new EventParameters { { "a-b", null }, { "count", 3 } }.SetValues([1.5, "x"]);
        var copy = parameters.Build(new RecordedEvents()).Add("count", 4);
        Assert.That((parameters.ToJson(), copy.ToJson()), Is.EqualTo((
            """{"a_b":"","count":3,"v1":"1.5","v2":"x"}""",
            """{"a_b":"","count":4,"v1":"1.5","v2":"x"}""")));
    }

    [Test]
    public void Player_properties_never_replace_a_value_of_the_event()
    {
        var parameters = new EventParameters { { "play-style", "fast" } }.AddUserProperties([new("play-style", "calm"), new("age", "7")]);
        Assert.That(parameters.ToJson(), Is.EqualTo("""{"play_style":"fast","age":"7"}"""));
    }
}
