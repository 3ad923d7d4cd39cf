/*
 * Checks that a vertical list creates rows just for the part in view, with the test class as the
 * generator that makes, records and releases them. Rows enter _shown in OnUpdateItemInfo and leave
 * it in OnRelease, so its first and last keys give the range that exists after each jump.
 */
using VelModule.Utility;

namespace Coppermere.OldToolkit.Tests.Lists;

public sealed class VerticalAutoContentTests : StageFixture, IAutoContentGenerator
{
    private readonly SortedDictionary<int, Thing> _shown = [];
    private float _size = 50;

    [Test]
    public void Only_visible_rows_exist()
    {
        var (scroll, list) = (new Scroll(Vector2.UnitY), new Thing("List", new Box(400, 300)));
        list.Add(scroll);
        var rows = new VerticalAutoContent(scroll);
        list.Add(rows);
        Add(new Thing("Canvas", new Canvas()) { list });
        rows.SetGenerator(this);
        // The range depends on the previous offset: 0 gives 0-5 at first, but 0-6 when coming back
        // from 120, as row 6 just touches the lower edge.
        foreach (var (offset, expected) in ((float, string)[])[(0, "0-5"), (1000, "19-25"), (4700, "93-99"), (120, "2-8"), (0, "0-6")])
        {
            scroll.JumpTo(offset);
            Step();
            Assert.That($"{_shown.First().Key}-{_shown.Last().Key}", Is.EqualTo(expected), $"at {offset}");
            // Row 0 lies at 125: half the list height of 300, less half a row.
            Assert.That(_shown.All(row => row.Value.Position.Y == 150 - 50 * row.Key - 25), "position of each row");
        }

        rows.SetGenerator(null);
        Assert.That(_shown, Is.Empty);
        _size = 0;
        rows.SetGenerator(this);
        Assert.That(rows.UpdateItems, Throws.InvalidOperationException);
        rows.SetGenerator(null);
    }

    public Thing OnInstantiate() => new("Row", new Box(400, 50));

    /// <summary>
    /// Add throws on a duplicate key, so filling a row twice without releasing it fails the test.
    /// </summary>
    public void OnUpdateItemInfo(int index, Thing item) => _shown.Add(index, item);

    public void OnRelease(Thing item)
    {
        _shown.Remove(_shown.First(row => row.Value == item).Key);
        item.Destroy();
    }

    public float GetTotalSize() => 5000;

    public float GetSize(int index) => _size;
}
