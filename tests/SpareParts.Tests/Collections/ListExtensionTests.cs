using VelModule.Utility;

namespace Coppermere.SpareParts.Tests;

public sealed class ListExtensionTests
{
    [TestCase("a", "b", "b", "error", "c")]
    [TestCase("b", "c", "c", "a", "a")]
    [TestCase("c", "error", "a", "b", "b")]
    [TestCase("x", "error", "error", "error", "error")]
    public void Finds_the_neighbors_of_an_item(
        string item, string next, string nextOrFirst, string prev, string prevOrLast)
    {
        string[] list = ["a", "b", "c"];
        Assert.That(Try(() => list.NextOf(item)), Is.EqualTo(next));
        Assert.That(Try(() => list.NextOrFirst(item)), Is.EqualTo(nextOrFirst));
        Assert.That(Try(() => list.PrevOf(item)), Is.EqualTo(prev));
        Assert.That(Try(() => list.PrevOrLast(item)), Is.EqualTo(prevOrLast));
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
}
