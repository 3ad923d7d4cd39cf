/*
 * Keeps the board in one array, row after row: a step of 1 leads to the next column, a step of 9
 * to the next row. The constructor and Play repeat Clear and Fall until no run of three is left,
 * so between calls the board has neither runs nor gaps. FindMove is static, so that it can search
 * the colors of another board too. Play doesn't test its swap; callers get it from FindMove.
 */
namespace Coppermere.Benchmarks.Engine;

/// <summary>The simplest possible match-3 board, to compare the engine with: an array of colors that swaps, clears, drops and refills.</summary>
public sealed class Yardstick
{
    public const int Size = 9;
    public const int Colors = 6;

    private const int Gone = -1;

    private readonly Random _random;
    /// <summary>
    /// All false between calls of Clear. Runs are marked first and removed later, because a tile
    /// can belong to a row and a column run at once.
    /// </summary>
    private readonly bool[] _marked = new bool[Size * Size];

    public Yardstick(int seed)
    {
        _random = new(seed);
        for (var i = 0; i < Tiles.Length; i++) Tiles[i] = _random.Next(Colors);
        while (Clear()) Fall();
    }

    public int[] Tiles { get; } = new int[Size * Size];

    public void Play(int a, int b)
    {
        Swap(a, b);
        while (Clear()) Fall();
    }

    /// <summary>Finds a swap of two neighbors that creates a match. The search starts at a random tile.</summary>
    public static (int A, int B)? FindMove(int[] tiles, Random random)
    {
        var start = random.Next(tiles.Length);
        for (var i = 0; i < tiles.Length; i++)
        {
            var a = (start + i) % tiles.Length;
            // Without the test of the column, tiles 8 and 9 would count as neighbors, although
            // they are in different rows.
            if (a % Size < Size - 1 && IsMove(tiles, a, a + 1)) return (a, a + 1);
            if (a + Size < tiles.Length && IsMove(tiles, a, a + Size)) return (a, a + Size);
        }

        return null;
    }

    private static bool IsMove(int[] tiles, int a, int b)
    {
        if (tiles[a] == tiles[b]) return false;

        (tiles[a], tiles[b]) = (tiles[b], tiles[a]);
        // The swap is tried in the caller's array and undone afterwards, so the array must not be
        // read by others meanwhile.
        var isMove = HasRun(tiles, a) || HasRun(tiles, b);
        (tiles[a], tiles[b]) = (tiles[b], tiles[a]);
        return isMove;
    }

    private static bool HasRun(int[] tiles, int tile)
    {
        var column = tile % Size;
        // CountSame leaves out the tile itself, so two equal neighbors make a run of three. The
        // maximum keeps the search on the board: tile 16 is in column 7, so it looks 1 step right
        // and 7 left.
        return CountSame(tiles, tile, 1, Size - 1 - column) + CountSame(tiles, tile, -1, column) >= 2
            || CountSame(tiles, tile, Size, Size - 1 - tile / Size) + CountSame(tiles, tile, -Size, tile / Size) >= 2;
    }

    private static int CountSame(int[] tiles, int tile, int step, int maxCount)
    {
        var count = 0;
        while (count < maxCount && tiles[tile + (count + 1) * step] == tiles[tile]) count++;
        return count;
    }

    private void Swap(int a, int b) => (Tiles[a], Tiles[b]) = (Tiles[b], Tiles[a]);

    private bool Clear()
    {
        var hasRun = false;
        for (var line = 0; line < Size; line++)
        {
            // The operator |= calls MarkRuns even after a run was found; a short-circuiting ||
            // would leave later runs unmarked.
            hasRun |= MarkRuns(line * Size, 1);
            hasRun |= MarkRuns(line, Size);
        }

        if (!hasRun) return false;

        for (var i = 0; i < Tiles.Length; i++)
        {
            if (_marked[i]) Tiles[i] = Gone;
        }

        Array.Clear(_marked);
        return true;
    }

    private bool MarkRuns(int start, int step)
    {
        var hasRun = false;
        // The loop goes one past the end to close a run at the border. For 2 2 2 5, the run closes
        // at to = 3 and tiles 0 to 2 are marked.
        for (int from = 0, to = 1; to <= Size; to++)
        {
            if (to < Size && Tiles[start + to * step] == Tiles[start + from * step]) continue;

            if (to - from >= 3)
            {
                hasRun = true;
                for (var i = from; i < to; i++) _marked[start + i * step] = true;
            }

            from = to;
        }

        return hasRun;
    }

    private void Fall()
    {
        for (var column = 0; column < Size; column++)
        {
            // Never passes the tile being read, so no unread piece is overwritten. A column that
            // starts with gone, 4, gone, 1 then starts with 4, 1, and the freed places at its end
            // get new colors.
            var free = column;
            for (var tile = column; tile < Tiles.Length; tile += Size)
            {
                if (Tiles[tile] == Gone) continue;

                Tiles[free] = Tiles[tile];
                free += Size;
            }

            for (; free < Tiles.Length; free += Size) Tiles[free] = _random.Next(Colors);
        }
    }
}
