using Dovudaz.BaseSerializer;
using VelModule.Revertix;

namespace Custom;

/// <summary>
/// Change of the board's size that can be undone. Undoing it keeps the goals and all other settings; only the sections of a tall level
/// are adapted to the board.
/// </summary>
/// <param name="resize">Creates a larger or smaller copy of the board.</param>
/// <param name="show">Loads a level onto the board.</param>
internal sealed class BoardResize(
    EditGameController board, BoardMemory memory, Func<EditGameController, EditGameController> resize, Action<LevelData> show) : ICommand
{
    private LevelData? _before;
    private List<CameraDetailParameter> _areas = []; // sections of a tall level, as they were directly after the resize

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
        var areasBefore = CameraGlobalSetting.SectionsOf(before);

        // The designer may have reordered, added or deleted sections since the resize.
        foreach (var (index, area) in CameraGlobalSetting.SectionsOf(level).Index())
        {
            var match = _areas.FindIndex(other => (other.X, other.Y) == (area.X, area.Y));
            var areaBefore = areasBefore.ElementAtOrDefault(match < 0 ? index : match) ?? area;
            (area.X, area.Y) = (areaBefore.X.Within(level.Width), areaBefore.Y.Within(level.Height));
        }

        show(level);
        // restores the old tiles exactly, because loading a level fills in random values, such as colors
        board.Restore([.. board.Tiles.Zip(before.Tiles!, (tile, state) => (tile, state!))]);
        memory.TakeChanges();
    }
}
