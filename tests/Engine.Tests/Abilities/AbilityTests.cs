namespace Dovudaz.Tests.Abilities;

public sealed class AbilityTests
{
    private static readonly ColorIndex Red = new(0);

    private static IEnumerable<TestCaseData> Uses()
    {
        yield return Use("Hits all pieces of a color but no blockers", new HitSameColorAbility { Color = Red }, "a b #/b a !a", "..#/bb.");
        yield return Use("Hits one tile", new HitOneTileAbility(hasSpread: false, HitType.ABILITY), "ab/ba", ".b/aa");
        yield return Use("Creates a piece", new CreateEntityAbility(new BombPiece(Red)), "ab/ba", "a b/*a a");
        yield return Use("Creates a piece and shows it", new CreateEntityAbilityWithDelay(new BombPiece(Red)), "ab/ba", "a b/*a a");
        yield return Use("Switches two distant pieces", new SwitchAbility(), "abc/def", "abd/cef", (0, 0), (2, 1));
        yield return Use("Adds a cover to a normal piece", new AddCoverAbility(maxDurability: 2), "ab", "@a b");
        yield return Use("Adds a lock to a normal piece", new AddMovableLockAbility(maxDurability: 2), "ab", "=FALLSa b");
    }

    [TestCaseSource(nameof(Uses))]
    public void Ability_changes_the_board(Ability ability, string rows, string settled, (int X, int Y)[] targets)
    {
        TestBoard board = new(rows);
        board.Use(ability, Array.ConvertAll(targets, at => board[at.X, at.Y]));
        Assert.That(board.ToString(), Is.EqualTo(settled));
    }

    [Test]
    public void Extra_moves_are_added()
    {
        TestBoard board = new("ab", moves: 3);
        board.Use(new AddMoveAbility(5), board[0, 0]);
        Assert.That(board.Session.AllowedMove, Is.EqualTo(8));
    }

    [TestCase("+ +/a b", 0, 1, TestName = "A creator can't be hit")]
    [TestCase("a ./b c", 1, 1, TestName = "A tile without a piece can't be hit")]
    [TestCase("a #/b c", 1, 1, TestName = "A fixed piece can't be switched")]
    [TestCase("a #/b c", 0, 0, TestName = "A piece can't be switched with itself")]
    public void Ability_refuses_unsuitable_tiles(string rows, int x, int y)
    {
        TestBoard board = new(rows);
        Ability ability = rows.Contains('#') ? new SwitchAbility() : new HitOneTileAbility(hasSpread: false, HitType.ABILITY);
        Tile[] targets = ability is SwitchAbility ? [board[x, y], board[0, 0]] : [board[x, y]];
        Assert.That(board.Session.CanUseAbility(ability, targets), Is.False);
    }

    [TestCase(0, 0, "ab")]
    [TestCase(1, 0, "*a b")]
    [TestCase(0, 1, "-a b")]
    public void Mystery_picks_entities_by_weight(int bombs, int lines, string settled)
    {
        PlainGame game = new();
        game.GlobalSettings.Add(new MysteryGlobalSetting(game)
        {
            Parameter = { GeneratableEntities = [new(new BombPiece(Red), bombs), new(new LinePiece(Red, LineDirection.HORIZONTAL), lines)] },
        });
        TestBoard board = new("ab", game: game);
        board.Use(new MysteryAbility(), board[0, 0]);
        Assert.That(board.ToString(), Is.EqualTo(settled));
    }

    [Test]
    public void Piece_is_destroyed_together_with_everything_above_it()
    {
        TestBoard board = new("=3a:2 b");
        board[0, 0].HitWithValidator(board.Session, HitType.RAINBOW, null, hasSpread: false, new DestroyPieceHitValidator());
        Assert.That(board.ToString(), Is.EqualTo(":2 b"));
    }

    [Test]
    public void Repeated_hits_stop_if_durability_never_decreases()
    {
        TestBoard board = new("ab");
        Endless endless = new();
        board[0, 0].SetEntity(endless);
        board[0, 0].HitInfinite(board.Session, HitType.ABILITY, hitAbility: null, hasSpread: false);
        Assert.That(endless.Hits, Is.GreaterThan(100));
    }

    [TestCase("* * # #", TestName = "Two bombs without a color")]
    [TestCase("- * # #", TestName = "A line piece and a bomb without a color")]
    [TestCase("- - # #", TestName = "Two line pieces without a color")]
    public void Colorless_special_pieces_can_be_merged(string rows)
    {
        using ErrorLog log = new();
        TestBoard board = new(rows);
        board.Swap(0, 0, Direction.RIGHT);
        Assert.That(board.ToString(), Is.EqualTo("...."));
        Assert.That(log.Errors, Is.Empty);
    }

    [Test]
    public void Hits_of_a_converted_bomb_count_as_hits_of_its_rainbow()
    {
        TestBoard board = new("a #3 b", game: new PlainGame { SuppressMultiHit = true });
        HitAllAbility rainbow = new();
        ConvertedBombAbility bomb = new(rainbow, Red, 1, isRhombus: true, includeCenter: true);
        bomb.Run(board.Session, [board[0, 0]]);
        Assert.That((board.ToString(), board[1, 0].CanHit(rainbow, HitType.ABILITY), board[1, 0].CanHit(bomb, HitType.ABILITY)),
            Is.EqualTo((". #2 b", false, true)));
    }

    private static TestCaseData Use(string name, Ability ability, string rows, string settled, params (int X, int Y)[] targets) =>
        new TestCaseData(ability, rows, settled, targets is [] ? [(0, 0)] : targets).SetName(name);

    private sealed class Endless() : Piece<ZeroParameter>(EntityIndex.DUMMY, new()), IDurability
    {
        private const int TooMany = 1_000_000;

        public int Durability => 1;

        public int Hits { get; private set; }

        public override HitResult Hit(IPlayGameController controller, Tile parentTile, HitType hitType, Ability? hitAbility) =>
            ++Hits < TooMany ? new(Changed: true, Destroyed: false, PreventHit: true) : throw new InvalidOperationException("Too many hits.");
    }
}
