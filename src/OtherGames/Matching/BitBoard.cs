namespace Dovudaz;

/// <summary>Tiles of one row that have a certain color. Each column is one bit.</summary>
public readonly record struct BitField(UInt128 Value)
{
    public bool IsSet(int column) => column >= 0 && (Value >> column & 1) != 0;

    public BitField SetBits(int column) => new(Value | UInt128.One << column);
}

/// <summary>Positions of every color on a board, with one bit field for each row. Several threads can read it at once.</summary>
public sealed class BitBoard(int height)
{
    private readonly Dictionary<ColorIndex, BitField[]> _planes = [];

    public void SetBits(ColorIndex color, int column, int row)
    {
        if (!_planes.TryGetValue(color, out var plane)) _planes.Add(color, plane = new BitField[height]);
        plane[row] = plane[row].SetBits(column);
    }

    public bool IsSet(ColorIndex color, int column, int row) =>
        (uint)row < (uint)height && _planes.TryGetValue(color, out var plane) && plane[row].IsSet(column);
}
