using VelModule.Utility;

namespace Coppermere.Foundation.Tests;

public sealed class ExtensionTests
{
    [Test]
    public void Extensible_enumeration_compares_only_numbers()
    {
        Badge gold = new(2, "gold"), other = new(2, "other"), silver = new(1, "silver");
        Badge? none = null;

        Assert.That(gold == other && gold == 2 && gold != silver && gold != none && none == null);
        Assert.That(new HashSet<Badge> { gold, other }, Has.Count.EqualTo(1));
        Assert.That(new[] { gold, silver }.Order().First(), Is.SameAs(silver));
        Assert.That(gold.Equals("gold"), Is.False);
        Assert.That($"{gold}{(EnumAlt<Badge>)2}", Is.EqualTo("gold"));
    }

    private sealed class Badge(int val, string name) : EnumAlt<Badge>(val, name);
}
