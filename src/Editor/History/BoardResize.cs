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
    private List<CameraDetailParameter> _areas = []; // where they were afterwards

    public void Redo()
    {
        _before = LevelConverter.Save(board);
        var after = LevelConverter.Save(resize(board));
        _areas = CameraGlobalSetting.SectionsOf(after);
        show(after);
    }

    public void Undo()
    {
        if (_before is not { } before) return;
        var level = LevelConverter.Save(board);
        (level.Width, level.Height, level.Tiles) = (before.Width, before.Height, before.Tiles);
        var formerAreas = CameraGlobalSetting.SectionsOf(before);
        foreach (var (index, area) in CameraGlobalSetting.SectionsOf(level).Index())
        {
            var place = _areas.FindIndex(other => (other.X, other.Y) == (area.X, area.Y)); // some may have changed places, or be gone
            var former = formerAreas.ElementAtOrDefault(place < 0 ? index : place) ?? area; // or be new
            (area.X, area.Y) = (former.X.Within(level.Width), former.Y.Within(level.Height));
        }

        show(level);
        board.Restore([.. board.Tiles.Zip(before.Tiles!, (tile, state) => (tile, state!))]); // a level that is opened fills in what was left open
        memory.TakeChanges();
    }
}
