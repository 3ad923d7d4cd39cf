namespace Dovudaz.Tests.Entities;

/// <summary>Pieces that are neither normal nor special.</summary>
public sealed class PieceTests
{
    private static readonly ColorIndex Red = new(0), Yellow = new(1);

    private static IEnumerable<TestCaseData> Goals =>
    [
        new(new ChameleonPiece(Red), new NormalPiece(Red), true),
        new(new ChameleonPiece(Red), new NormalPiece(Yellow), false),
        new(new ChameleonPiece(Red), new ChameleonPiece(ColorIndex.ALL), true),
        new(new ClimberPiece(Red), new NormalPiece(Red), false),
        new(new ClimberPiece(Red), new ClimberPiece(Yellow), false),
        new(new ClimberPiece(Red), new ClimberPiece(ColorIndex.ALL), true),
    ];

    [TestCaseSource(nameof(Goals))]
    public void Piece_counts_for_the_expected_goals(Entity piece, Entity goal, bool expected) =>
        Assert.That(piece.IsValidMission(null, goal), Is.EqualTo(expected));

    [Test]
    public void Match_next_to_an_add_move_piece_gives_moves()
    {
        TestBoard board = new("MOVES . ./a a b/b c a");
        board.Swap(2, 0, Direction.UP);
        Assert.That(board.Session.AllowedMove, Is.EqualTo(20 - 1 + 3));
    }

    [Test]
    public void Mystery_piece_has_at_least_one_point_of_durability()
    {
        MysteryPiece mystery = new(Red, 1);
        mystery.SetParameter(new DurabilityAndColorParameter { Color = Yellow });
        Assert.That((mystery.Durability, mystery.Color), Is.EqualTo((1, Yellow)));
    }

    [Test]
    public void Captive_is_freed_with_its_lock()
    {
        TestBoard board = new("a b c/b =CAGE2CAPTIVE a");
        var tile = board[1, 0];
        board.Hit(1, 0);
        Assert.That(tile.Piece, Is.InstanceOf<CapturePiece>());

        board.Hit(1, 0);
        Assert.That(board.ToString(), Is.EqualTo("a.c/bba"));
    }

    [Test]
    public void Multi_entity_is_unpacked_when_it_is_created()
    {
        TestBoard board = new("a");
        board[0, 0].SetEntity(new MultiEntity(new BombPiece(ColorIndex.RANDOM), new NormalShade(2)));
        Assert.That(board.ToString(), Does.Match("^[*][a-f]:2$"));
    }

    [Test]
    public void Level_with_a_multi_entity_cannot_be_loaded()
    {
        TestBoard board = new("a");
        board[0, 0].AddOrUpdateEntity(new MultiEntity(new NormalShade(1)));
        Assert.That(board.Session.InitializeAfterLoad, Throws.InvalidOperationException);
    }
}
