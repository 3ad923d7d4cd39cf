using static Dovudaz.LevelUtility;

namespace Dovudaz.Tests.Board;

public sealed class LevelUtilityTests
{
    [TestCase(ResizeOption.AddLeft, "++++/?abc/?def")]
    [TestCase(ResizeOption.RemoveLeft, "++/bc/ef")]
    [TestCase(ResizeOption.AddRight, "++++/abc?/def?")]
    [TestCase(ResizeOption.RemoveRight, "++/ab/de")]
    [TestCase(ResizeOption.AddTop, "+++/+++/abc/def")]
    [TestCase(ResizeOption.RemoveTop, "+++/def")]
    [TestCase(ResizeOption.AddBottom, "+++/abc/def/???")]
    [TestCase(ResizeOption.RemoveBottom, "+++/???")]
    public void Adds_and_removes_rows_and_columns(ResizeOption option, string expected) =>
        Assert.That(Print(Resize(option, Draw("+++/abc/def"))), Is.EqualTo(expected));

    [TestCase(3, 5, "+++/abc/def/???/???")]
    [TestCase(2, 2, "++/ab")]
    public void Keeps_the_upper_left_corner(int width, int height, string expected) =>
        Assert.That(Print(Resize(width, height, Draw("+++/abc/def"))), Is.EqualTo(expected));

    [Test]
    public void Large_things_and_all_that_is_not_drawn_come_along()
    {
        var board = Draw("a b c/d [#] ./e . .");
        board.Description = "Two by two";
        var resized = Resize(ResizeOption.AddLeft, board);
        var (old, moved) = ((IRect)board.GetTile(1, 1)!.Piece!, (IRect)resized.GetTile(2, 1)!.Piece!);
        Assert.That((old.X, old.Y, moved.X, moved.Y), Is.EqualTo((1, 1, 2, 1)));
        Assert.That((resized.GetAllowedMove(), resized.Description, resized.Missions[0]?.Index), Is.EqualTo((20, "Two by two", MissionIndex.DESTROY_ENTITY)));
    }

    [Test]
    public void A_level_keeps_a_row_and_a_column() =>
        Assert.That(() => Resize(ResizeOption.RemoveLeft, Draw("+/a")), Throws.TypeOf<InvalidDataException>());

    private static EditGameController Draw(string rows)
    {
        EditGameController board = new(new PlainGame());
        TextBoard.Load(board, rows.Replace('/', '\n'), missions: PlainGame.EndlessGoal());
        return board;
    }

    private static string Print(IGameController board) => TextBoard.Print(board).Replace('\n', '/');
}
