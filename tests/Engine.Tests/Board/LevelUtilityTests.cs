using static Dovudaz.LevelUtility;

namespace Dovudaz.Tests.Board;

public sealed class LevelUtilityTests
{
    [TestCase(ResizeOption.AddLeft, "++++/?abc/?def")]
    [TestCase(ResizeOption.RemoveLeft, "++/bc/ef")]
    [TestCase(ResizeOption.AddRight, "++++/abc?/def?")]
    [TestCase(ResizeOption.RemoveRight, "++/ab/de")]
    [TestCase(ResizeOption.AddTop, "+++/???/abc/def")]
    [TestCase(ResizeOption.RemoveTop, "+++/def")]
    [TestCase(ResizeOption.AddBottom, "+++/abc/def/???")]
    [TestCase(ResizeOption.RemoveBottom, "+++/abc")]
    public void Resizing_adds_and_removes_rows_and_columns(ResizeOption option, string expected) =>
        Assert.That(Print(Resize(option, Draw("+++/abc/def"))), Is.EqualTo(expected));

    [TestCase(ResizeOption.AddLeft, "__++_/++ab+/?cdef/?fedc", "0-4 2-3, 0-4 0-1")]
    [TestCase(ResizeOption.RemoveLeft, "++_/ab+/def/edc", "0-2 2-3, 0-2 0-1")]
    [TestCase(ResizeOption.AddRight, "_++__/+ab++/cdef?/fedc?", "0-4 2-3, 0-4 0-1")]
    [TestCase(ResizeOption.RemoveRight, "_++/+ab/cde/fed", "0-2 2-3, 0-2 0-1")]
    [TestCase(ResizeOption.AddTop, "_++_/_??_/+ab+/cdef/fedc", "0-3 2-4, 0-3 0-1")]
    [TestCase(ResizeOption.RemoveTop, "++++/cdef/fedc", "0-3 2-2, 0-3 0-1")]
    [TestCase(ResizeOption.AddBottom, "_++_/+ab+/cdef/fedc/????", "0-3 3-4, 0-3 0-2")]
    [TestCase(ResizeOption.RemoveBottom, "_++_/+ab+/cdef", "0-3 1-2, 0-3 0-0")]
    public void Resizing_moves_creators_and_camera_areas_with_the_edge(ResizeOption option, string expected, string areas)
    {
        var board = Draw("_++_/+ab+/cdef/fedc");
        CameraGlobalSetting.SectionsOf(board)!.AddRange([new() { X = new(0, 3), Y = new(2, 3) }, new() { X = new(0, 3), Y = new(0, 1) }]);
        var resized = Resize(option, board);
        var sections = CameraGlobalSetting.SectionsOf(resized)!.Select(area => $"{area.X.Min}-{area.X.Max} {area.Y.Min}-{area.Y.Max}");
        Assert.That((Print(resized), string.Join(", ", sections)), Is.EqualTo((expected, areas)));
        Assert.That(LevelChecks.CameraVerify.CheckLevel(resized).Flaws, Is.Empty);
    }

    [TestCase(3, 5, "+++/abc/def/???/???")]
    [TestCase(2, 2, "++/ab")]
    public void Resizing_to_a_size_keeps_the_upper_left_corner(int width, int height, string expected) =>
        Assert.That(Print(Resize(width, height, Draw("+++/abc/def"))), Is.EqualTo(expected));

    [Test]
    public void Resizing_keeps_large_pieces_moves_goals_and_description()
    {
        var board = Draw("a b c/d [#] ./e . .");
        board.Description = "Two by two";
        var resized = Resize(ResizeOption.AddLeft, board);
        var (old, moved) = ((IRect)board.GetTile(1, 1)!.Piece!, (IRect)resized.GetTile(2, 1)!.Piece!);
        Assert.That((old.X, old.Y, moved.X, moved.Y), Is.EqualTo((1, 1, 2, 1)));
        Assert.That((resized.GetAllowedMove(), resized.Description, resized.Missions[0]?.Index), Is.EqualTo((20, "Two by two", MissionIndex.DESTROY_ENTITY)));
    }

    [TestCase(ResizeOption.RemoveLeft, ". . a/[#] . b")]
    [TestCase(ResizeOption.RemoveRight, "a . ./b [#] .")]
    [TestCase(ResizeOption.RemoveBottom, ". . a/[#] . b")]
    public void Resizing_replaces_large_pieces_that_would_be_cut_in_half(ResizeOption option, string rows)
    {
        var resized = Resize(option, Draw(rows));
        Assert.That(resized.Tiles.Select(tile => tile.Piece), Has.All.InstanceOf<NormalPiece>());
    }

    [Test]
    public void Removing_the_last_column_is_refused() =>
        Assert.That(() => Resize(ResizeOption.RemoveLeft, Draw("+/a")), Throws.TypeOf<InvalidDataException>());

    private static EditGameController Draw(string rows)
    {
        EditGameController board = new(new PlainGame());
        TextBoard.Load(board, rows.Replace('/', '\n'), missions: PlainGame.EndlessGoal());
        return board;
    }

    private static string Print(IGameController board) => TextBoard.Print(board).Replace('\n', '/');
}
