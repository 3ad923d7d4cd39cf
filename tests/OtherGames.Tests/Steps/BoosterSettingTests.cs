namespace Dovudaz.Tests;

public sealed class BoosterSettingTests
{
    [Test]
    public void Booster_settings_are_compared_by_index_and_create_all_their_pieces()
    {
        PlainGame game = new();
        BoosterGlobalSetting first = new(game, new(1)), second = new(game, new(2));
        Assert.That((first.IsEqual(second), first.IsEqual(first.Clone()), first.GetBoosterAbility()), Is.EqualTo((false, true, (Ability?)null)));

        first.Parameter.CreateBoosters = [new BombPiece(ColorIndex.NO_COLOR), new RainbowPiece()];
        TestBoard board = new("a b c d e", game: game);
        board.Use(first.GetBoosterAbility()!, board[0, 0]);
        Assert.That(board.Session.Tiles.Count(tile => tile.Piece is BombPiece or RainbowPiece), Is.EqualTo(2));
    }
}
