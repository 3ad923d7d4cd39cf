using Dovudaz.BinarySerializer;
using Dovudaz.JsonSerializer;

namespace Dovudaz.Tests.Formats;

public sealed class LevelTextTests
{
    private const string Level = """
        moves: 25
        author: Ada
        symbol: {A} = -a LineDirection=-1
        symbol: {B} = # display=2
        goal: destroy a 20
        goal: clear #
        goal: merge *? % 3
        colors: a b+ f
        stars: 1000 2000 3000

        board:
        _   +   +   +,  _
        {B} [#] .   #2  ?
        a   .   .   *b  ~
        {A} _   =c  ,   f

        drops:
        v  v  v  v  v
        v  v  v  v  v
        >  v  v  v  v
        >^ v  v  v  1

        """;

    private static readonly PlainGame Game = new();

    [Test]
    public void Text_is_the_same_after_conversion_to_binary_and_back() =>
        Assert.That(LevelText.Print(BinarySerializationManager.Read(Pack(Level), Game), Game), Is.EqualTo(Level));

    [Test]
    public void Tiles_that_a_file_leaves_out_are_printed()
    {
        var level = JsonSerializationManager.Read("""{"width":2,"height":2,"missions":[],"tiles":[null,{"entities":[]},null]}""", Game);
        Assert.That(LevelText.Print(level, Game), Does.EndWith("board:\n._\n._\n"));
    }

    [TestCase("moves: many\nboard:\nabc", "Line 1: 'many' is not a number.")]
    [TestCase("moves: 9\ngoals: 3\nboard:\nabc", "Line 2: 'goals' is not one of moves, author,")]
    [TestCase("goal: destroy\nboard:\nabc", "Line 1: The goal does not name an entity.")]
    [TestCase("colors: a g\nboard:\nabc", "Line 1: 'g' is not a color")]
    [TestCase("setting: SCORE isBig=true\nboard:\nabc", "Line 1: 'isBig=true' is not one of scores=, isAuto=.")]
    [TestCase("setting: SCORE isAuto\nboard:\nabc", "Line 1: 'isAuto' is not one of")]
    [TestCase("symbol: DROP = + creatorSelections=[{\"createdEntity\":\"\"}]\nboard:\nabc", "Line 1: The legend has no ''.")]
    [TestCase("moves: 9\nboard:\nabc\nab", "Row 0 from below has 2 tiles, the top row has 3.")]
    [TestCase("moves: 9\nboard:\nabc\na§c", "Tile (1,0): The legend has no '§'.")]
    [TestCase("moves: 9\nboard:\n#9999999999 b", "Tile (0,0): '9999999999' is not a number.")]
    public void Error_message_contains_the_position(string text, string message) =>
        Assert.That(() => LevelText.Read(text, Game), Throws.TypeOf<FormatException>().With.Message.StartsWith(message));

    private static byte[] Pack(string text) => BinarySerializationManager.Write(LevelText.Read(text, Game), Game);
}
