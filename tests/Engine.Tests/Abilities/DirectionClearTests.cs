namespace Dovudaz.Tests.Abilities;

public sealed class DirectionClearTests
{
    [TestCase(Direction.RIGHT, "a..../bcdef", TestName = "It clears all that lies there")]
    [TestCase(Direction.UP, "a . #3 =2b f/b c d e f", TestName = "At the edge there is nothing to clear")]
    public void A_shot_clears_one_way(Direction direction, string settled)
    {
        TestBoard board = new("a # #3 =2b f/b c d e f");
        board[1, 1].SetEntity(new Shooter(direction));
        board.Use(new HitOneTileAbility(false, HitType.ABILITY), board[1, 1]);
        Assert.That(board.ToString(), Is.EqualTo(settled));
    }

    private sealed class Shooter : Piece<DirectionClearParameter>
    {
        public Shooter(Direction direction) : base(EntityIndex.DIRECTION_CLEAR_BLOCKER_PIECE, new(), Rules.FixedBlocker) =>
            Ability = new DirectionClearAbility(direction);

        public override HitResult Hit(IPlayGameController controller, Tile parentTile, HitType hitType, Ability? hitAbility) =>
            new(Changed: true, Destroyed: true, PreventHit: true);
    }
}
