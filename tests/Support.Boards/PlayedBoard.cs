namespace Coppermere.Support;

/// <summary>A small level in play, written as text. Line breaks or slashes separate the rows.</summary>
public abstract class PlayedBoard<T> where T : PlayGameController
{
    protected PlayedBoard(T session, string board, int moves, Mission[] missions)
    {
        Session = session;
        TextBoard.Load(session, board.Replace('/', '\n'), moves, missions is [] ? [PlainGame.EndlessGoal()] : missions);
        session.StartGame();
        Assert.That(session.Settle(), "the board settles at the start");
    }

    public T Session { get; }

    public Tile this[int x, int y] => Session.GetTile(x, y)!;

    public void Swap(int x, int y, Direction direction)
    {
        var tile = this[x, y];
        Assert.That(Session.Play(tile, tile.Next(direction)!), "the board settles");
    }

    /// <summary>Uses an ability on tiles like a booster, and waits until the board settles. This doesn't count as a move.</summary>
    public void Use(Ability ability, params Tile[] tiles)
    {
        Assert.That(Session.CanUseAbility(ability, tiles), "the ability can be used");
        Session.UseAbility(ability, tiles);
        Assert.That(Session.Settle(), "the board settles");
    }

    /// <summary>Hits one tile like a hammer.</summary>
    public void Hit(int x, int y) => Use(new HitOneTileAbility(hasSpread: false, HitType.ABILITY), this[x, y]);

    /// <summary>Returns one character for each tile, with slashes between the rows.</summary>
    public string Map(Func<Tile, char> letter) =>
        string.Join('/', Session.Tiles.Select(letter).Chunk(Session.Width).Reverse().Select(row => new string(row)));

    public override string ToString() => string.Join('/',
        TextBoard.Print(Session).Split('\n').Select(row => string.Join(' ', row.Split(' ', StringSplitOptions.RemoveEmptyEntries))));
}
