using System.Collections.Concurrent;
using System.Diagnostics;
using Dovudaz.BinarySerializer;

namespace Dovudaz.Tests.Formats;

public sealed class DamagedLevelTests
{
    private const int Cases = 100_000;
    private const int TimeLimit = 20; // seconds for a level that takes milliseconds, because the machine may be busy

    // Small levels that together contain every symbol once. Loading 100,000 of them takes only seconds.
    private static readonly IEnumerable<string> Sources = Legend.Rows.Where(row => row.Symbol.Length > 0).Chunk(5).Select(rows => $$$"""
        moves: 25
        goal: destroy a 20
        goal: merge *? % 3
        colors: a b+ f
        setting: CAMERA cameraDetailDatas=[{"x":{"max":5},"y":{"max":3}}]

        board:
        + . {{{string.Join(' ', rows.Select(row => row.Symbol))}}}
        """);

    [Test]
    public void Damaged_level_loads_or_throws_InvalidDataException()
    {
        using ErrorLog log = new();
        PlainGame game = new();
        byte[][] levels = [.. Sources.Select(source => BinarySerializationManager.Write(LevelText.Read(source, game), game))];
        using ThreadLocal<PlainGame> games = new(() => new());
        ConcurrentBag<string> faults = [];
        var loaded = 0;
        Parallel.For(0, Cases, seed =>
        {
            var level = Damage(levels[seed % levels.Length], new(seed));
            PlayGameController session = new(games.Value!, seed: seed);
            var memory = GC.GetAllocatedBytesForCurrentThread();
            var clock = Stopwatch.StartNew();
            try
            {
                BinarySerializationManager.Load(session, level);
                Interlocked.Increment(ref loaded);
            }
            catch (InvalidDataException)
            {
                if (session.Tiles.Count > 0) faults.Add($"{seed}: the board is half loaded");
            }
            catch (Exception error)
            {
                faults.Add($"{seed}: {error}");
            }

            if (clock.Elapsed.TotalSeconds > TimeLimit) faults.Add($"{seed}: {clock.Elapsed}");
            if (GC.GetAllocatedBytesForCurrentThread() - memory is > 20_000_000 and var bytes) faults.Add($"{seed}: {bytes} bytes");
        });
        Assert.That(faults, Is.Empty);
        Assert.That(loaded, Is.InRange(Cases / 100, Cases * 99 / 100));
    }

    private static byte[] Damage(byte[] level, Random random)
    {
        var (start, end) = (random.Next(level.Length), random.Next(level.Length));
        switch (random.Next(4))
        {
            case 0:
                return level[..start];
            case 1:
                return [.. level[..start], .. level[Math.Max(start, end)..]];
            case 2:
                return [.. level[..end], .. level[Math.Min(start, end)..]];
            default:
                byte[] flipped = [.. level];
                for (var i = random.Next(4); i >= 0; i--) flipped[random.Next(level.Length)] ^= (byte)(1 << random.Next(8));
                return flipped;
        }
    }
}
