using System.Collections.Concurrent;

namespace Coppermere.Support;

/// <summary>Random games on random boards with every entity that this game's rules allow. The same seed repeats a game.</summary>
public static class RandomLevels
{
    private const int Moves = 20;

    /// <summary>Asserts that every board settles and that no error is logged.</summary>
    /// <param name="makeGame">Creates the rules. Called once for each game.</param>
    /// <param name="first">Seed of the first game. To repeat a game that has failed, pass its seed.</param>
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
        FillBoard(session, random);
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

    // Puts fruits under a row of creators, and adds a random entity to one tile in six.
    private static void FillBoard(CustomPlayGameController session, Random random)
    {
        Entity[] templates = [.. session.Initializer.EntityTemplates.Values.Where(entity => !entity.IsCreator())];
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

                var entity = templates[random.Next(templates.Length)].Clone();
                tile.AddOrUpdateEntity(entity);
                (entity as IRect)?.SetPivot(tile);
            }
        }

        session.SetAllowedMove(Moves);
        session.Missions = [GameBoard.Collect(1_000_000)];
        session.InitializeAfterLoad();
    }
}
