namespace Dovudaz.Tests;

public sealed class BoosterSettingTests
{
    [Test]
    public void A_booster_is_known_by_its_number_and_throws_what_it_has()
    {
        PlainGame game = new();
        BoosterGlobalSetting one = new(game, new(1)), two = new(game, new(2));
        Assert.That((one.IsEqual(two), one.IsEqual(one.Clone()), one.GetBoosterAbility()), Is.EqualTo((false, true, (Ability?)null)));

        one.Parameter.CreateBoosters = [new BombPiece(ColorIndex.NO_COLOR), new RainbowPiece()];
        TestBoard board = new("a b c d e", game: game);
        board.Use(one.GetBoosterAbility()!, board[0, 0]);
        Assert.That(board.Session.Tiles.Count(tile => tile.Piece is BombPiece or RainbowPiece), Is.EqualTo(2));
    }
}
