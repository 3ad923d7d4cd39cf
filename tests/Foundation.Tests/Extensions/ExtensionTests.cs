using VelModule.Utility;

namespace Coppermere.Foundation.Tests;

public sealed class ExtensionTests
{
    [TestCase("a", "b", "b", "error", "c")]
    [TestCase("b", "c", "c", "a", "a")]
    [TestCase("c", "error", "a", "b", "b")]
    [TestCase("x", "error", "error", "error", "error")]
    public void Finds_the_neighbours_in_a_list(
        string item, string next, string nextOrFirst, string prev, string prevOrLast)
    {
        string[] list = ["a", "b", "c"];
        Assert.That(Try(() => list.NextOf(item)), Is.EqualTo(next));
        Assert.That(Try(() => list.NextOrFirst(item)), Is.EqualTo(nextOrFirst));
        Assert.That(Try(() => list.PrevOf(item)), Is.EqualTo(prev));
        Assert.That(Try(() => list.PrevOrLast(item)), Is.EqualTo(prevOrLast));
    }

    [Test]
    public void Members_of_an_open_enumeration_are_their_numbers()
    {
        Badge gold = new(2, "gold"), other = new(2, "other"), silver = new(1, "silver");
        Badge? none = null;

        Assert.That(gold == other && gold == 2 && gold != silver && gold != none && none == null);
        Assert.That(new HashSet<Badge> { gold, other }, Has.Count.EqualTo(1));
        Assert.That(new[] { gold, silver }.Order().First(), Is.SameAs(silver));
        Assert.That(gold.Equals("gold"), Is.False);
        Assert.That($"{gold}{(EnumAlt<Badge>)2}", Is.EqualTo("gold"));
    }

    private static string Try(Func<string> find)
    {
        try
        {
            return find();
        }
        catch (ArgumentException)
        {
            return "error";
        }
    }

    private sealed class Badge(int val, string name) : EnumAlt<Badge>(val, name);
}
