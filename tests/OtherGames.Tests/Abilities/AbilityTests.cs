namespace Dovudaz.Tests;

/// <summary>Abilities that the normal game doesn't use.</summary>
public sealed class AbilityTests
{
    [TestCase(4, "-a *b a/c Xb ^d", "aba/cbd")]
    [TestCase(1, "b *a c", "bac", TestName = "A limited number of special pieces turn normal")]
    public void Special_pieces_turn_normal(int count, string rows, string settled)
    {
        TestBoard board = new(rows);
        board.Use(new ConvertSpecialToNormalAbility(null, count), board[0, 0]);
        Assert.That(board.ToString(), Is.EqualTo(settled));
    }

    [TestCase(true)]
    [TestCase(false)]
    public void Abilities_can_have_their_own_animation(bool movesTreasures)
    {
        RecordingView abilityView = new();
        var (view, fake) = FakeView.Create();
        TestBoard board = new("a b/TREASURE *c", view: view);
        board.Use(movesTreasures ? new TreasureMoveUpAbility(abilityView) : new ConvertSpecialToNormalAbility(abilityView, 1), board[0, 0]);
        Assert.That(board.ToString(), Is.EqualTo(movesTreasures ? "TREASURE b/a *c" : "a b/TREASURE c"));
        Assert.That(abilityView.Shown, Is.EqualTo(new[] { "before", "after" }));
        Assert.That(fake.Calls, Does.Not.Contain(nameof(IPlayGameView.OnPrepareAbility)));
    }

    [Test]
    public void Converted_pieces_do_not_count_for_goals()
    {
        DestroyEntityMission mission = new(new NormalPiece(ColorIndex.ALL)) { Parameter = { Goal = 5 } };
        TestBoard board = new("*a b", missions: mission);
        board.Use(new ConvertSpecialToNormalAbility(null, 1), board[0, 0]);
        Assert.That((board.ToString(), mission.GetRemainCount(board.Session)), Is.EqualTo(("ab", 5)));
    }

    [TestCase(false)]
    [TestCase(true)]
    public void Shuffling_creates_a_match_only_if_requested(bool canMatch)
    {
        TestBoard board = new("abcab/bcabc/cabca/abcab");
        var randomCount = board.Session.Random.ReferenceCount;
        board.Use(new ShuffleAllAbility(canMatch));
        Assert.That(board.ToString(), Is.Not.EqualTo("abcab/bcabc/cabca/abcab"));
        Assert.That(board.ToString().Contains('.'), Is.EqualTo(canMatch));
        Assert.That(board.Session.Random.ReferenceCount, Is.EqualTo(randomCount), "the search uses the random numbers of a copy");
        Assert.That(new ShuffleAllAbility(canMatch).CanUseAbility(new TestBoard("##").Session, []), Is.False);
    }

    [Test]
    public void Shuffling_does_not_move_a_cover_off_a_special_piece()
    {
        TestBoard board = new("a *b c a b c/b c a b c a/c a b c a b");
        board[1, 2].AddOrUpdateEntity(new DurableCover(1));
        board.Use(new ShuffleAllAbility(canMatch: false), board[0, 0]);
        Assert.That(board[1, 2].Piece, Is.InstanceOf<BombPiece>());
        Assert.That(board[1, 2].HasLayer(Layer.COVER));
    }

    [TestCase("a b/TREASURE c", "TREASURE b/a c")]
    [TestCase("a b/TREASURE c/d TREASURE", "TREASURE b/a TREASURE/d c")]
    [TestCase("=a b/TREASURE c", "=a b/TREASURE c", TestName = "A treasure under a locked piece stays")]
    [TestCase("a b/. ./CHEST .", "a b/. ./TREASURE .", TestName = "A large treasure stays whole")]
    public void Treasures_move_up(string rows, string expected)
    {
        TestBoard board = new(rows);
        board.Use(new TreasureMoveUpAbility(), board[0, 0]);
        Assert.That(board.ToString(), Is.EqualTo(expected));
    }

    [Test]
    public void Rainbow_hit_removes_all_pieces_of_the_touched_color()
    {
        TestBoard board = new("abc/cab/bca");
        board.Use(new RainbowHitAbility(), board[1, 1]);
        Assert.That(board.ToString(), Is.EqualTo(".../cbc/bcb"));
    }

    private sealed class RecordingView : IAbilityView
    {
        public List<string> Shown { get; } = [];

        public Task OnPrepareAbility(IPlayGameView view, Ability ability, Tile[]? targetTiles, List<Tile>? affectedTiles,
            Action<Tile> onTileComplete) => Show("before");

        public Task OnRun(IPlayGameView view, Ability ability, Tile[]? targetTiles, List<Tile> affectedTiles) => Show("run");

        public Task OnAfterRun(IPlayGameView view, Ability ability, Tile[]? targetTiles, List<Tile> affectedTiles) => Show("after");

        private Task Show(string moment)
        {
            Shown.Add(moment);
            return Task.CompletedTask;
        }
    }
}
