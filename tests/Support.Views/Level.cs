using Dovudaz.BaseSerializer;

namespace Coppermere.Support;

/// <summary>A level in play with its real views, and nothing around it.</summary>
public sealed class Level : GameStage
{
    /// <param name="board">In letters; a slash ends a row.</param>
    /// <param name="seed">Of the new pieces.</param>
    /// <param name="moves">That the player has.</param>
    /// <param name="disturb">Puts something between the session and its view.</param>
    public Level(string board, int seed = 1, int moves = 20, Func<PlayGameView, IPlayGameView>? disturb = null)
        : this(Game(seed), seed, disturb, session => Load(session, board, moves))
    {
    }

    private Level(IGameInitializer game, int seed, Func<PlayGameView, IPlayGameView>? disturb, Action<PlayGameController> load)
    {
        EffectBook.Register(World);
        World.Scenes.Active.Root.Add(new Thing("Board", View) { Scale = new(0.01f) });
        Session = new(game, disturb is null ? View : disturb(View), seed);
        View.Initialize(Session);
        load(Session);
    }

    /// <summary>As its source tells it.</summary>
    /// <param name="text">The source.</param>
    /// <param name="seed">Of the new pieces.</param>
    /// <param name="game">This one if null.</param>
    public static Level Of(string text, int seed, IGameInitializer? game = null)
    {
        game ??= new CustomGameInitializer();
        return new(game, seed, null, session =>
        {
            LevelConverter.Load(LevelText.Read(text, game), session);
            session.StartGame();
        });
    }

    public PlayGameView View { get; } = new();

    public PlayGameController Session { get; }

    public static PlainGame Game(int seed) => new(PlainGame.AllSteps())
    {
        CreatorColorStrategy = new ColumnColors(seed),
        MatchConditions = [.. new PlainGame().MatchConditions.Where(shape => shape is not SquareMatchCondition)],
    };

    public static void Load(PlayGameController session, string board, int moves)
    {
        TextBoard.Load(session, board.Replace('/', '\n'), moves, PlainGame.EndlessGoal());
        session.StartGame();
    }

    public override void Step(int frames = 1)
    {
        for (; frames > 0; frames--)
        {
            Session.Update();
            World.Step();
        }
    }

    /// <summary>Plays on until it is the player's turn or the level has ended; false if that takes too long.</summary>
    public bool Settle() => Until(Session.IsWaiting, frameLimit: 6000);

    public void Swap(int x, int y, Direction direction)
    {
        var tile = Session.GetTile(x, y)!;
        Session.HandleUserInput([tile, tile.Next(direction)!]);
    }

    /// <summary>No error comes while somebody plays who takes the first move that the board offers.</summary>
    public void AssertPlaysOn()
    {
        for (var move = 0; move < 12; move++)
        {
            Assert.That(Settle(), $"the board never settles after move {move}");
            AssertPicturesMatch($"after move {move}");
            if (Session.GetInteractionInfo() is not { } next) break;
            Session.HandleUserInput(Array.ConvertAll(next.InputTiles, tile => Session.Tiles[tile.Index])); // found on a copy
        }
    }

    /// <summary>Every entity has one view, in the middle of its tile, that would look the same if it were drawn anew.</summary>
    public void AssertPicturesMatch(string when)
    {
        Step(60); // the last rebounds, which run up long slides
        foreach (var tile in Session.Tiles)
        {
            var views = View.GetTileView(tile)!.EntityViews;
            Assert.That(views.Select(view => view.Entity), Is.EquivalentTo(tile.Entities.ToArray()), $"{when}: {tile}");
            foreach (var view in views)
                Assert.That((view.Thing.Position, view.Thing.Scale), Is.EqualTo((Vector2.Zero, Vector2.One)), $"{when}: {view.Entity} on {tile}");
        }

        var looks = Looks();
        foreach (var tile in Session.Tiles)
            foreach (var entity in tile.Entities.ToArray()) View.OnUpdateEntity(tile, entity);
        Step(15); // some change a little later
        Assert.That(Looks(), Is.EqualTo(looks), when);

        string[] Looks() =>
        [
            .. from tile in View.TileViews
               from view in tile.EntityViews
               select $"{view.Entity} on {tile.Tile}: {string.Join(' ', view.Thing.FindAllBelow<Sprite>().Select(sprite => sprite.Picture?.Name))}",
        ];
    }

    public override void Dispose()
    {
        Session.Dispose();
        base.Dispose();
    }
}
