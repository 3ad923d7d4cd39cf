namespace Dovudaz.Tests.Entities;

public sealed class SpreaderTests
{
    // The goal needs two pieces. The counts are the thrown pieces on the board after each hit.
    [TestCase("SENDER a c/d e f", "#", "1 2 2 2", TestName = "A sender throws with every hit")]
    [TestCase("FOUNTAINb a c/d e f", "b", "0 0 2 2", TestName = "A fountain throws with every third hit")]
    public void Spreader_throws_pieces_that_a_goal_still_needs(string rows, string thrown, string counts)
    {
        Entity target = thrown == "#" ? new FixedBlockerPiece(1) : new NormalPiece(new(1));
        DestroyEntityMission goal = new(target) { Parameter = { Goal = 2 } };
        TestBoard board = new(rows, missions: goal);
        List<int> found = [];
        while (found.Count < 4)
        {
            board.Hit(0, 1);
            found.Add(board.Session.GetEntityCountOfMission(target));
        }

        Assert.That(string.Join(' ', found), Is.EqualTo(counts));
    }

    [Test]
    public void Volcano_throws_pieces_of_one_color([Range(1, 5)] int seed)
    {
        PlainGame game = new() { SpreaderEntities = [new("Barrel", new MovableColorBlockerPiece(ColorIndex.RANDOM))] };
        game.GlobalSettings.Add(new SpreaderGlobalSetting(game));
        TestBoard board = new("a b c d/. . d e/VOLCANO . e f", seed, game: game);
        for (var hit = 0; hit < 4; hit++) board.Use(new HitOneTileAbility(hasSpread: false, HitType.ABILITY), board[0, 0]);
        var thrown = board.Session.Tiles.Select(tile => tile.Piece).OfType<MovableColorBlockerPiece>().ToList();
        Assert.That((thrown.Count, thrown.DistinctBy(piece => piece.Color).Count()), Is.EqualTo((4, 1)));
    }

    [Test]
    public void Volcano_counts_an_ability_once_and_its_clone_keeps_the_count()
    {
        TestBoard board = new("a b c/. . d/VOLCANO . e");
        board.Use(new HitAllAbility(), board[2, 0]);
        using var copy = board.Session.Clone();
        Assert.That(((PermanentPieceSpreader)copy.Tiles[0].Piece!).Durability, Is.EqualTo(3));
    }
}
