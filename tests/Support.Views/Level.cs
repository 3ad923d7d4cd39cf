using Dovudaz.BaseSerializer;

namespace Coppermere.Support;

/// <summary>A level in play with its real views and nothing else.</summary>
public sealed class Level : GameStage
{
    /// <param name="board">The board in the format of level files, with slashes between the rows.</param>
    /// <param name="wrapView">Wraps the view that the session uses.</param>
    public Level(string board, int seed = 1, int moves = 20, Func<PlayGameView, IPlayGameView>? wrapView = null)
        : this(Game(seed), seed, wrapView, session => Load(session, board, moves))
    {
    }

    private Level(IGameInitializer game, int seed, Func<PlayGameView, IPlayGameView>? wrapView, Action<PlayGameController> load)
    {
        EffectLibrary.Register(World);
        World.Scenes.Active.Root.Add(new Thing("Board", View) { Scale = new(0.01f) });
        Session = new(game, wrapView is null ? View : wrapView(View), seed);
        View.Initialize(Session);
        load(Session);
    }

    /// <summary>Creates a level from a level file.</summary>
    /// <param name="game">Null for the rules of this game.</param>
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

    /// <summary>Continues until the player can move or the level has ended. Returns false on a timeout.</summary>
    public bool Settle() => Until(Session.IsWaiting, frameLimit: 6000);

    public void Swap(int x, int y, Direction direction)
    {
        var tile = Session.GetTile(x, y)!;
        Session.HandleUserInput([tile, tile.Next(direction)!]);
    }

    /// <summary>Plays up to twelve moves, always the one with the highest priority, and asserts that the board settles and its views match.</summary>
    public void AssertPlaysOn()
    {
        for (var move = 0; move < 12; move++)
        {
            Assert.That(Settle(), $"the board never settles after move {move}");
            AssertPicturesMatch($"after move {move}");
            if (Session.GetInteractionInfo() is not { } next) break;
            // the move was found on a copy of the board, so its tiles are looked up by index
            Session.HandleUserInput(Array.ConvertAll(next.InputTiles, tile => Session.Tiles[tile.Index]));
        }
    }

    /// <summary>Asserts that every entity has one view in the center of its tile, and that redrawing wouldn't change its look.</summary>
    public void AssertPicturesMatch(string when)
    {
        Step(60); // waits until pieces no longer bounce after long falls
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
        Step(15); // waits for views that change with a delay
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
