namespace Custom.Tests;

/// <summary>Strokes have no gaps, however fast the pointer moves.</summary>
public sealed class StrokeTests
{
    [TestCase(0.5f, 0.5f, 19.5f, 0.5f, 20)]
    [TestCase(0.5f, 0.5f, 3.5f, 3.5f, 7)] // runs exactly through the corners of the cells
    [TestCase(7.2f, 5.9f, 0.1f, 2.3f, 11)]
    [TestCase(2.9f, 2.1f, 2.1f, 2.9f, 1)]
    [TestCase(1.5f, 1.5f, -2.5f, 9.5f, 13)]
    public void Each_cell_is_adjacent_to_the_previous_one(float fromX, float fromY, float toX, float toY, int count)
    {
        var cells = Stroke.Cells(new(fromX, fromY), new(toX, toY)).ToArray();
        Assert.That(cells, Has.Length.EqualTo(count).And.Unique);
        Assert.That(cells[^1], Is.EqualTo(((int)MathF.Floor(toX), (int)MathF.Floor(toY))));
        Assert.That(cells.Zip(cells.Skip(1), (cell, next) => Math.Abs(cell.X - next.X) + Math.Abs(cell.Y - next.Y)), Is.All.EqualTo(1));
    }
}
