using Tarnwick;
using VelModule.Core;
using VelModule.Utility;

namespace Coppermere.SpareParts.Tests;

public sealed class ExtensionTests
{
    private enum Season
    {
        Autumn = -1,
        Spring,
        Summer,
    }

    [TestCase(7, 0, 10, 7, true)]
    [TestCase(-1, 0, 10, 0, false)]
    [TestCase(10, 0, 10, 10, true)]
    [TestCase(5, 10, 0, 10, false)] // the lower limit is above the upper one
    [TestCase(15, 10, 0, 0, false)]
    public void Values_are_limited_to_a_range(int value, int min, int max, int clamped, bool inside)
    {
        Assert.That(value.Clamp(min, max), Is.EqualTo(clamped));
        Assert.That(value.IsIn(min, max), Is.EqualTo(inside));
    }

    [Test]
    public void Circular_queue_keeps_the_newest_items()
    {
        var queue = new CircularQuene<string>(3) { "a", "b", "c", "d" };
        Assert.That(queue, Is.EqualTo(new[] { "b", "c", "d" }));
        Assert.That(queue.Pop(), Is.EqualTo("d"));
        Assert.That(queue, Is.EqualTo(new[] { "b", "c" }));

        queue.MaxCount = 1;
        queue.Add("e");
        Assert.That(queue, Is.EqualTo(new[] { "c", "e" }));
        queue.Insert(0, "a");
        Assert.That(queue, Is.EqualTo(new[] { "a", "c", "e" }));
    }

    [Test]
    public void Members_and_sequences_can_be_accessed_without_their_static_type()
    {
        var badge = new Badge(1, "one");
        Assert.That((badge.HasProperty("Val"), badge.HasProperty("None")), Is.EqualTo((true, false)));
        Assert.That(badge.GetPropValue<int>("Val"), Is.EqualTo(1));
        Assert.Throws<MissingFieldException>(() => badge.SetFieldValue("none", 2));
        var seen = new List<int>();
        AotSafe.ForEach<int>(null, seen.Add);
        AotSafe.ForEach<int>(new[] { 1, 2 }, seen.Add);
        Assert.That(seen, Is.EqualTo(new[] { 1, 2 }));
        Assert.Throws<ArgumentException>(() => AotSafe.ForEach<int>(3, seen.Add));
    }

    [TestCase(" QUJD ", true)]
    [TestCase("QUJDRA", false)]
    [TestCase("QUJD====", false)]
    public void Recognizes_base64(string text, bool isBase64) => Assert.That(text.IsBase64String(), Is.EqualTo(isBase64));

    [Test]
    public void Enum_members_form_a_circle_with_negative_ones_last()
    {
        Assert.That(Season.Spring.NextOrFirst(), Is.EqualTo(Season.Summer));
        Assert.That(Season.Autumn.NextOrFirst(), Is.EqualTo(Season.Spring));
        Assert.That(Season.Spring.PrevOrLast(), Is.EqualTo(Season.Autumn));
        Assert.That(((Season)9).NextOrFirst(), Is.EqualTo(Season.Spring));
        Assert.That(((Season)9).PrevOrLast(), Is.EqualTo(Season.Autumn));
    }

    [Test]
    public void Repeats_elements_while_the_condition_is_true()
    {
        var asked = 0;
        Assert.That("ab".RepeatInfinitely().Take(5), Is.EqualTo("ababa"));
        Assert.That("ab".RepeatWhile(() => ++asked < 4), Is.EqualTo("aba"));
        Assert.That(asked, Is.EqualTo(4));
        Assert.That("".RepeatInfinitely(), Is.Empty);
    }

    private sealed class Badge(int val, string name) : EnumAlt<Badge>(val, name);
}
