namespace Custom.Tests;

/// <summary>A small level of this game in play, drawn in letters; rows are parted by slashes.</summary>
internal sealed class GameBoard
{
    public GameBoard(string board, int moves = 20, int seed = 1, BoosterIndex[]? boosters = null, params Mission[] missions)
    {
        Session = new(new CustomGameInitializer(boosters), seed: seed);
        TextBoard.Load(Session, board.Replace('/', '\n'), moves, missions is [] ? [Collect(1_000_000)] : missions);
        Session.StartGame();
        Settle();
    }

    public CustomPlayGameController Session { get; }

    public Tile this[int x, int y] => Session.GetTile(x, y)!;

    /// <summary>A goal that any fruit counts for. A level without one is won before it begins.</summary>
    public static Mission Collect(int count)
    {
        DestroyEntityMission mission = new(new NormalPiece(ColorIndex.ALL));
        mission.SetGoal(count);
        return mission;
    }

    public void Swap(int x, int y, Direction direction)
    {
        var tile = this[x, y];
        Session.HandleUserInput([tile, tile.Next(direction)!]);
        Settle();
    }

    /// <summary>Uses an ability on tiles as a booster would; the turn ends with it.</summary>
    public void Use(Ability ability, params Tile[] tiles)
    {
        Session.UseAbility(ability, tiles);
        Settle();
    }

    public void Settle() => Assert.That(Session.Settle(), "the board settles");

    /// <summary>The board in one line.</summary>
    public override string ToString() => string.Join('/',
        TextBoard.Print(Session).Split('\n').Select(row => string.Join(' ', row.Split(' ', StringSplitOptions.RemoveEmptyEntries))));
}
