using System.Text.Json;
using VelModule.ConfigurationSystem;

namespace Coppermere.Foundation.Tests;

public sealed class ConfigurationTests
{
    private readonly Configuration _settings = new(
        """{"whole":2,"half":2.5,"yes":true,"text":"1.5","list":[1],"none":null,"huge":3000000000}""");

    [Test]
    public void Values_are_converted_to_the_requested_type()
    {
        Assert.That(_settings.Get("whole", 0f), Is.EqualTo(2f));
        Assert.That(_settings.Get("half", 0), Is.EqualTo(2));
        Assert.That(_settings.Get("yes", 0), Is.EqualTo(1));
        Assert.That(_settings.Get("whole", false), Is.True);
        Assert.That(_settings.Get("text", 0f), Is.EqualTo(1.5f));
        Assert.That(_settings.Get("half", ""), Is.EqualTo("2.5"));
        Assert.That(_settings.Get("list", true), Is.True);
        Assert.That(_settings.Get("none", 4), Is.EqualTo(4));
        Assert.That(() => _settings.Get("huge", 0), Throws.InstanceOf<OverflowException>());
    }

    [Test]
    public void The_first_default_stays_until_a_value_is_set()
    {
        Assert.That(_settings.Get("missing", 5), Is.EqualTo(5));
        Assert.That(_settings.Get("missing", 7), Is.EqualTo(5));

        _settings.Set("missing", 9);
        Assert.That(_settings.Get("missing", 7), Is.EqualTo(9));
    }

    [Test]
    public void Null_is_read_as_an_empty_table() => Assert.That(new Configuration("null").Get("any", 3), Is.EqualTo(3));

    [TestCase("[1]")]
    [TestCase("{")]
    public void Text_without_a_table_is_rejected(string text) =>
        Assert.That(() => new Configuration(text), Throws.InstanceOf<JsonException>());
}
