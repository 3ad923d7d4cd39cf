using Coppermere.Content;
using Coppermere.Player;

namespace Coppermere.SpareParts.Tests;

public sealed class LostStarsTests : ServicesFixture
{
    [Test]
    public void Restores_lost_stars_from_a_list()
    {
        Resources.Current = Resources.InMemory(new Dictionary<string, byte[]> { ["lost"] = """[{"index":3,"star":2},{"index":1,"star":3}]"""u8.ToArray() });
        foreach (var name in new[] { "lost", "none" }) UserLevelDataRestoreHelper.CheckRestoreUserLevelData(name);
        Assert.That((StarCount.Get(3), StarCount.Get(1), PlayerInfo.HighestClearedLevelIndex), Is.EqualTo((2, 3, 3)));
    }
}
