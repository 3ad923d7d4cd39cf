using System.Collections.Concurrent;

namespace Coppermere.Support;

/// <summary>Random games on random boards with everything that a game by our rules has. A seed plays one game again.</summary>
public static class RandomLevels
{
    private const int Moves = 20;

    /// <summary>Every board settles, and nobody logs an error.</summary>
    /// <param name="makeGame">Each session has one of its own.</param>
    /// <param name="count">So many games.</param>
    /// <param name="first">The seed of the first, for one that has failed.</param>
    public static void AssertSettle(Func<CustomGameInitializer> makeGame, int count, int first = 0)
    {
        using ErrorLog log = new();
        ConcurrentBag<string> failures = [];
        Parallel.For(first, first + count, seed =>
        {
            if (Play(makeGame(), seed, log) is { } failure) failures.Add(failure);
        });
        Assert.That(failures.Order(), Is.Empty);
    }

    private static string? Play(CustomGameInitializer game, int seed, ErrorLog log)
    {
        Random random = new(seed);
        using CustomPlayGameController session = new(game, seed: seed);
        Lay(session, random);
        var board = TextBoard.Print(session);
        session.StartGame();
        while (true)
        {
            var settles = session.Settle();
            if (log.Errors.FirstOrDefault() is { } error) return $"Seed {seed}: {error} after\n{board}";
            if (!settles) return $"Seed {seed}: the board never settles after\n{board}";

            board = TextBoard.Print(session);
            var moves = game.InteractionStrategy.CreateInteractionInfos(session, null).ToList();
            if (session.GetCurrentStateIndex() != GameStateIndex.READY || moves.Count == 0) return null;
            session.HandleUserInput(Array.ConvertAll(moves[random.Next(moves.Count)].InputTiles, tile => session.Tiles[tile.Index]));
        }
    }

    // Fruits under a row of creators, and among them one thing in six of whatever the game has.
    private static void Lay(CustomPlayGameController session, Random random)
    {
        Entity[] things = [.. session.Initializer.EntityTemplates.Values.Where(thing => !thing.IsCreator())];
        session.InitializeBeforeLoad();
        (session.Width, session.Height) = (random.Next(5, 10), random.Next(5, 11));
        for (var y = 0; y < session.Height; y++)
        {
            for (var x = 0; x < session.Width; x++)
            {
                var tile = session.CreateTile(x, y);
                session.Tiles.Add(tile);
                if (y == session.Height - 1)
                {
                    tile.AddOrUpdateEntity(session.CreateEntity(EntityIndex.DEFAULT_CREATOR)!);
                    tile.Visible = tile.CanPassThroughPiece = false;
                    continue;
                }

                tile.Visible = tile.CanPassThroughPiece = true;
                tile.AddOrUpdateEntity(session.CreateEntity(EntityIndex.NORMAL_PIECE)!);
                if (random.Next(6) > 0) continue;

                var thing = things[random.Next(things.Length)].Clone();
                tile.AddOrUpdateEntity(thing);
                (thing as IRect)?.SetPivot(tile);
            }
        }

        session.SetAllowedMove(Moves);
        session.Missions = [GameBoard.Collect(1_000_000)];
        session.InitializeAfterLoad();
    }
}
