using Dovudaz;

namespace Coppermere.Levels.Tests;

public sealed class CountReaderTests
{
    [Test]
    public void Counts_tiles()
    {
        var level = new GameBoard("#1 #3 #3/'a ''|b '|c/OLINE b #9").Session;
        List<string> row = [];
        CustomDurabilityReader<FixedBlockerPiece>.Read(row, level, maxDurability: 4, displayType: -1);
        CustomCountReader<LineResistancePiece>.Read(row, level);
        CustomCountReader<TopWall, RightWall>.Read(row, level);
        Assert.That(string.Join(' ', row), Is.EqualTo("1 0 2 0 1 3"));
    }

    [Test]
    public void Counts_puzzles_by_size()
    {
        List<string> row = [];
        CustomPuzzleCountReader.ReadLayerPuzzle(row, new GameBoard("a: b:/c:PUZZLE d").Session);
        Assert.That(string.Join(' ', row), Is.EqualTo("0 1 0 0 0 0 0 0 4"));
    }
}
