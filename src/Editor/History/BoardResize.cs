using Dovudaz.BaseSerializer;
using VelModule.Revertix;

namespace Custom;

/// <summary>
/// Another size of the board. Goals and all other settings stay what they are, also when it is taken back: only the areas of the
/// camera follow the board.
/// </summary>
/// <param name="board">The one that is edited.</param>
/// <param name="memory">Remembers that board.</param>
/// <param name="resize">Makes a larger or smaller copy.</param>
/// <param name="show">Lays a level on the board.</param>
internal sealed class BoardResize(
    EditGameController board, BoardMemory memory, Func<EditGameController, EditGameController> resize, Action<LevelData> show) : ICommand
{
    private LevelData? _before;

    public void Redo()
    {
        _before = LevelConverter.Save(board);
        show(LevelConverter.Save(resize(board)));
    }

    public void Undo()
    {
        if (_before is not { } before) return;
        var level = LevelConverter.Save(board);
        (level.Width, level.Height, level.Tiles) = (before.Width, before.Height, before.Tiles);
        var areas = CameraGlobalSetting.SectionsOf(level);
        foreach (var area in areas) (area.X, area.Y) = (area.X.Within(level.Width), area.Y.Within(level.Height)); // some may be new
        foreach (var (area, former) in areas.Zip(CameraGlobalSetting.SectionsOf(before))) (area.X, area.Y) = (former.X, former.Y);
        show(level);
        board.Restore([.. board.Tiles.Zip(before.Tiles!, (tile, state) => (tile, state!))]); // a level that is opened fills in what was left open
        memory.TakeChanges();
    }
}
