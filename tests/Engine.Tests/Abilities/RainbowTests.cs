namespace Dovudaz.Tests.Abilities;

public sealed class RainbowTests
{
    private static readonly ColorIndex Red = new(0);

    [TestCase("%ab/bca/cbc", "**./..*/...", TestName = "With a normal piece it hits the colour, and its own tile at the end")]
    [TestCase("%ab/bc=a/cbc", "**./.../...", TestName = "A chain takes the hit")]
    [TestCase("%|ab/bca/cbd/dcb", ".../**./.*./.*.", TestName = "With a line piece it makes line pieces, which go off")]
    public void A_merge_hits_a_colour(string rows, string hits)
    {
        var board = ShadedBoard.Create(rows);
        board.Swap(0, board.Session.Height - 1, Direction.RIGHT);
        Assert.That(board.Hits(), Is.EqualTo(hits));
    }

    [TestCase("|", TestName = "Chameleons count for their goal when a rainbow makes line pieces of them")]
    [TestCase("*", TestName = "Chameleons count for their goal when a rainbow makes bombs of them")]
    [TestCase("^", TestName = "Chameleons count for their goal when a rainbow makes fly-away pieces of them")]
    public void What_a_rainbow_converts_counts_for_goals_on_its_kind_and_once_for_those_on_its_colour(string partner)
    {
        DestroyEntityMission chameleons = new(new ChameleonPiece(ColorIndex.ALL)) { Parameter = { Goal = 9 } };
        DestroyEntityMission red = new(new NormalPiece(Red)) { Parameter = { Goal = 9 } };
        TestBoard board = new($"% {partner}a b c/_ _ _ _/CHAMELEONa _ a _", missions: [chameleons, red]);
        board.Swap(0, 2, Direction.RIGHT);
        Assert.That((chameleons.Parameter.Goal, red.Parameter.Goal), Is.EqualTo((8, 6)), $"{board}");
    }

    [TestCase(false, "*..*", TestName = "A lone rainbow hits a colour of the board and its own tile")]
    [TestCase(true, "...*", TestName = "A lone rainbow may hit its neighbours in place of its own tile")]
    public void A_rainbow_goes_off_alone(bool splashes, string hits)
    {
        var board = ShadedBoard.Create("%#3#a");
        board.Use(new RainbowRandomAbility(splashes), board[0, 0]);
        Assert.That(board.Hits(), Is.EqualTo(hits));
        Assert.That(((IDurability)board[1, 0].Piece!).Durability, Is.EqualTo(2));
    }

    [TestCase("prompt")]
    [TestCase("slow")]
    [TestCase("backwards")]
    public void Converted_pieces_go_off_the_same_way_with_any_view(string manner)
    {
        const string rows = "%  |a b  c  d/b  c  e  d  e/c  d  b  a  b/f  b  d  e  c/d  e  c  b  d";
        TestBoard? seen = null;
        Stack<Action> reports = [];
        var (view, _) = FakeView.Create(
            () =>
            {
                while (reports.TryPop(out var report)) report();
                return manner == "slow" && seen is not null ? seen.Session.Clock.Wait(0.3f) : Task.CompletedTask;
            },
            (tile, complete) =>
            {
                if (manner == "backwards") reports.Push(() => complete(tile));
                else complete(tile);
            });
        seen = new(rows, view: view);
        TestBoard unseen = new(rows);
        foreach (var board in new[] { seen, unseen }) board.Swap(0, 4, Direction.RIGHT);
        Assert.That(seen.ToString(), Is.EqualTo(unseen.ToString()));
        Assert.That(seen.Session.Random.ReferenceCount, Is.EqualTo(unseen.Session.Random.ReferenceCount), "draws");
    }

    // The partner lies on the second target, the rainbow on the third.
    [TestCase("-a % b a", true, TestName = "The partner's colour lies on the board")]
    [TestCase("-a % b c", false, TestName = "Nothing has the partner's colour")]
    [TestCase("- % b c", true, TestName = "A partner without a colour takes any")]
    [TestCase("- % * #", false, TestName = "There is nothing to convert")]
    public void A_conversion_needs_something_to_convert(string rows, bool expected)
    {
        TestBoard board = new(rows);
        var draws = board.Session.Random.ReferenceCount;
        Assert.That(new RainbowLineAbility().CanUseAbility(board.Session, [board[0, 0], board[0, 0], board[1, 0]]), Is.EqualTo(expected));
        Assert.That(board.Session.Random.ReferenceCount, Is.EqualTo(draws), "asking draws nothing");
    }

    [Test]
    public void A_partner_without_a_colour_gets_one_that_lies_on_the_board([Values(1, 2, 3, 4, 5)] int seed)
    {
        TestBoard board = new("- % # d", seed);
        board.Swap(0, 0, Direction.RIGHT);
        Assert.That(board[3, 0].Piece, Is.Null);
    }

    [Test]
    public void A_strategy_tells_what_to_convert_and_what_to_hit()
    {
        var board = new TestBoard("a *a a b/b =a b -a").Session;
        DefaultRainbowConvertStrategy strategy = new();
        Assert.Multiple(() =>
        {
            Assert.That(Places(strategy.GetAffectedTilesForConvert(board, Red)), Is.EqualTo("1,0 0,1 2,1"));
            Assert.That(Places(strategy.GetAffectedTilesForHit(board, Red)), Is.EqualTo("3,0 1,1"));
            Assert.That(strategy.GetAffectedTilesForHit(board, ColorIndex.NO_COLOR), Is.Empty);
            Assert.That(() => strategy.EnumerateAffectedTiles(board, board.Tiles[3].Piece!, ColorIndex.RANDOM).First(),
                Throws.TypeOf<ArgumentOutOfRangeException>().With.Message.Contains("searchColor=-2"));
        });

        List<string> worked = [];
        foreach (var (tile, isConvert) in strategy.EnumerateAffectedTiles(board, board.Tiles[3].Piece!, Red))
        {
            worked.Add($"{tile.X},{tile.Y}{(isConvert ? "" : "!")}");
            tile.LockRainbow();
        }

        Assert.That(worked, Is.EqualTo(new[] { "1,0", "3,0!", "0,1", "2,1" }), "the other kind of special piece is left out");
    }

    [TestCase("a b c b a", null, 0, TestName = "Of equally many the first on the board")]
    [TestCase("a b c b a", 0, 1, TestName = "An excluded colour is passed over")]
    public void The_most_frequent_colour_is_picked(string rows, int? excluded, int expected)
    {
        ColorIndex[] exclude = excluded is { } value ? [new(value)] : [];
        Assert.That(new PickMostColorRainbowConvertStrategy().PickColor(new TestBoard(rows).Session, exclude), Is.EqualTo(new ColorIndex(expected)));
    }

    private static string Places(List<Tile> tiles) => string.Join(' ', tiles.Select(tile => $"{tile.X},{tile.Y}"));
}
