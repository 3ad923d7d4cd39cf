namespace Dovudaz.Tests.Abilities;

public sealed class RainbowTests
{
    private static readonly ColorIndex Red = new(0);

    [TestCase("%ab/bca/cbc", "**./..*/...", TestName = "Merged with a normal piece, a rainbow hits the piece's color and its own tile")]
    [TestCase("%ab/bc=a/cbc", "**./.../...", TestName = "Merged with a normal piece, a rainbow is stopped by locks")]
    [TestCase("%|ab/bca/cbd/dcb", ".../**./.*./.*.", TestName = "Merged with a line piece, a rainbow creates line pieces and activates them")]
    public void Merged_rainbow_hits_a_color(string rows, string hits)
    {
        var board = ShadedBoard.Create(rows);
        board.Swap(0, board.Session.Height - 1, Direction.RIGHT);
        Assert.That(board.Hits(), Is.EqualTo(hits));
    }

    [TestCase("|", TestName = "Chameleons converted to line pieces count for their goal")]
    [TestCase("*", TestName = "Chameleons converted to bombs count for their goal")]
    [TestCase("^", TestName = "Chameleons converted to fly-away pieces count for their goal")]
    public void Converted_pieces_count_for_goals_of_their_type_and_once_for_goals_of_their_color(string partner)
    {
        DestroyEntityMission chameleons = new(new ChameleonPiece(ColorIndex.ALL)) { Parameter = { Goal = 9 } };
        DestroyEntityMission red = new(new NormalPiece(Red)) { Parameter = { Goal = 9 } };
        TestBoard board = new($"% {partner}a b c/_ _ _ _/CHAMELEONa _ a _", missions: [chameleons, red]);
        board.Swap(0, 2, Direction.RIGHT);
        Assert.That((chameleons.Parameter.Goal, red.Parameter.Goal), Is.EqualTo((8, 6)), $"{board}");
    }

    [TestCase(false, "*..*", TestName = "A rainbow without a partner hits a color and its own tile")]
    [TestCase(true, "...*", TestName = "A rainbow without a partner can hit its neighbors instead of its own tile")]
    public void Rainbow_is_activated_without_a_partner(bool splashes, string hits)
    {
        var board = ShadedBoard.Create("%#3#a");
        board.Use(new RainbowRandomAbility(splashes), board[0, 0]);
        Assert.That(board.Hits(), Is.EqualTo(hits));
        Assert.That(((IDurability)board[1, 0].Piece!).Durability, Is.EqualTo(2));
    }

    [TestCase("prompt")]
    [TestCase("slow")]
    [TestCase("backwards")]
    public void Result_of_a_conversion_is_independent_of_the_view(string timing)
    {
        const string rows = "%  |a b  c  d/b  c  e  d  e/c  d  b  a  b/f  b  d  e  c/d  e  c  b  d";
        TestBoard? withView = null;
        Stack<Action> reports = [];
        var (view, _) = FakeView.Create(
            () =>
            {
                while (reports.TryPop(out var report)) report();
                return timing == "slow" && withView is not null ? withView.Session.Clock.Wait(0.3f) : Task.CompletedTask;
            },
            (tile, complete) =>
            {
                if (timing == "backwards") reports.Push(() => complete(tile));
                else complete(tile);
            });
        withView = new(rows, view: view);
        TestBoard withoutView = new(rows);
        foreach (var board in new[] { withView, withoutView }) board.Swap(0, 4, Direction.RIGHT);
        Assert.That(withView.ToString(), Is.EqualTo(withoutView.ToString()));
        Assert.That(withView.Session.Random.ReferenceCount, Is.EqualTo(withoutView.Session.Random.ReferenceCount), "random numbers used");
    }

    // The ability's targets are the tile of the merge, the tile of the rainbow's partner, and the tile of the rainbow.
    [TestCase("-a % b a", true, TestName = "Possible if the board has the partner's color")]
    [TestCase("-a % b c", false, TestName = "Impossible if no piece has the partner's color")]
    [TestCase("- % b c", true, TestName = "Possible with any color if the partner has none")]
    [TestCase("- % * #", false, TestName = "Impossible without normal pieces")]
    public void Conversion_needs_pieces_to_convert(string rows, bool expected)
    {
        TestBoard board = new(rows);
        var before = board.Session.Random.ReferenceCount;
        Assert.That(new RainbowLineAbility().CanUseAbility(board.Session, [board[0, 0], board[0, 0], board[1, 0]]), Is.EqualTo(expected));
        Assert.That(board.Session.Random.ReferenceCount, Is.EqualTo(before), "CanUseAbility uses no random numbers");
    }

    [Test]
    public void Colorless_partner_gets_a_color_from_the_board([Values(1, 2, 3, 4, 5)] int seed)
    {
        TestBoard board = new("- % # d", seed);
        board.Swap(0, 0, Direction.RIGHT);
        Assert.That(board[3, 0].Piece, Is.Null);
    }

    [Test]
    public void Strategy_finds_the_pieces_to_convert_and_to_hit()
    {
        var board = new TestBoard("a *a a b/b =a b -a").Session;
        DefaultRainbowConvertStrategy strategy = new();
        Assert.Multiple(() =>
        {
            Assert.That(Positions(strategy.GetAffectedTilesForConvert(board, Red)), Is.EqualTo("1,0 0,1 2,1"));
            Assert.That(Positions(strategy.GetAffectedTilesForHit(board, Red)), Is.EqualTo("3,0 1,1"));
            Assert.That(strategy.GetAffectedTilesForHit(board, ColorIndex.NO_COLOR), Is.Empty);
            Assert.That(() => strategy.EnumerateAffectedTiles(board, board.Tiles[3].Piece!, ColorIndex.RANDOM).First(),
                Throws.TypeOf<ArgumentOutOfRangeException>().With.Message.Contains("searchColor=-2"));
        });

        List<string> visited = [];
        foreach (var (tile, isConvert) in strategy.EnumerateAffectedTiles(board, board.Tiles[3].Piece!, Red))
        {
            visited.Add($"{tile.X},{tile.Y}{(isConvert ? "" : "!")}");
            tile.LockRainbow();
        }

        Assert.That(visited, Is.EqualTo(new[] { "1,0", "3,0!", "0,1", "2,1" }), "other special pieces are left out");
    }

    [TestCase("a b c b a", null, 0, TestName = "The first color on the board wins a tie")]
    [TestCase("a b c b a", 0, 1, TestName = "Excluded colors are skipped")]
    public void Most_frequent_color_is_picked(string rows, int? excluded, int expected)
    {
        ColorIndex[] exclude = excluded is { } value ? [new(value)] : [];
        Assert.That(new PickMostColorRainbowConvertStrategy().PickColor(new TestBoard(rows).Session, exclude), Is.EqualTo(new ColorIndex(expected)));
    }

    private static string Positions(List<Tile> tiles) => string.Join(' ', tiles.Select(tile => $"{tile.X},{tile.Y}"));
}
