using System.Text.RegularExpressions;

namespace Dovudaz.Tests;

/// <summary>A small level in play, drawn in letters; rows are parted by line breaks or by slashes.</summary>
internal sealed partial class TestBoard(string board, int seed = 1, IPlayGameView? view = null, PlainGame? game = null, int moves = 20,
    params Mission[] missions)
{
    public PlayGameController Session { get; } = Start(board, seed, view, game ?? new PlainGame(), moves, missions);

    public Tile this[int x, int y] => Session.GetTile(x, y)!;

    public void Swap(int x, int y, Direction direction)
    {
        var tile = this[x, y];
        Assert.That(Session.Play(tile, tile.Next(direction)!), "the board settles");
    }

    /// <summary>Uses an ability on tiles as a booster would.</summary>
    public void Use(Ability ability, params Tile[] tiles)
    {
        Assert.That(Session.CanUseAbility(ability, tiles), "the ability can be used");
        Session.UseAbility(ability, tiles);
        Assert.That(Session.Settle(), "the board settles");
    }

    /// <summary>The board in one line.</summary>
    public override string ToString() => Blanks().Replace(TextBoard.Print(Session).Replace("\n", "/"), " ").Replace(" /", "/");

    [GeneratedRegex(" +")]
    private static partial Regex Blanks();

    private static PlayGameController Start(string board, int seed, IPlayGameView? view, PlainGame game, int moves, Mission[] missions)
    {
        PlayGameController session = new(game, view, seed);
        TextBoard.Load(session, board.Replace('/', '\n'), moves, missions is [] ? [PlainGame.EndlessGoal()] : missions);
        session.StartGame();
        Assert.That(session.Settle(), "the board settles at the start");
        return session;
    }
}
