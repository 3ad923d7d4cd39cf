namespace Dovudaz.Tests.Steps;

public sealed class BoosterStepTests
{
    [Test]
    public void Boosters_replace_pieces_and_take_their_color()
    {
        CheckBoosterStep step = new();
        step.AddBooster(new LinePiece(ColorIndex.RANDOM, LineDirection.HORIZONTAL));
        step.AddBooster(new RainbowPiece());
        DestroyEntityMission goal = new(new NormalPiece(ColorIndex.ALL)) { Parameter = { Goal = 9 } };
        TestBoard board = new("a #/b #", game: new PlainGame(step), missions: goal);
        Assert.That(board.ToString(), Is.EqualTo("-a #/% #").Or.EqualTo("% #/-b #"));
    }

    [Test]
    public void Rainbow_piece_is_not_placed_where_it_cannot_be_merged()
    {
        CheckBoosterStep step = new();
        step.AddBooster(new RainbowPiece());
        Assert.That(new TestBoard("a#a", game: new PlainGame(step)).ToString(), Is.EqualTo("a#a"));
    }

    [Test]
    public void Booster_waits_for_a_free_piece()
    {
        CheckBoosterStep step = new();
        step.AddBooster(new BombPiece(ColorIndex.NO_COLOR));
        TestBoard board = new("=a #", game: new PlainGame(step));
        Assert.That(board.ToString(), Is.EqualTo("=a #"));

        using var copy = board.Session.Clone();
        board.Hit(0, 0);
        Assert.That(board.ToString(), Is.EqualTo("*#"));
        Assert.That(step.CanCreate(board.Session), Is.False);

        copy.UseAbility(new HitOneTileAbility(hasSpread: false, HitType.ABILITY), [copy.Tiles[0]]);
        Assert.That(copy.Settle());
        Assert.That(TextBoard.Print(copy), Does.StartWith("*"), "a clone places its own booster");
    }
}
