using Dovudaz.BaseSerializer;
using VelModule.Revertix;

namespace Custom;

/// <summary>
/// Change of the board's size that can be undone. Undoing it keeps the goals and all other settings; only the camera areas
/// are adapted to the board.
/// </summary>
/// <param name="resize">Creates a larger or smaller copy of the board.</param>
/// <param name="show">Loads a level onto the board.</param>
internal sealed class BoardResize(
    EditGameController board, BoardMemory memory, Func<EditGameController, EditGameController> resize, Action<LevelData> show) : ICommand
{
    private LevelData? _before;
    private List<CameraDetailParameter> _areas = []; // camera areas after the resize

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
            var place = _areas.FindIndex(other => (other.X, other.Y) == (area.X, area.Y)); // areas may have been reordered or deleted since
            var former = formerAreas.ElementAtOrDefault(place < 0 ? index : place) ?? area; // or added
            (area.X, area.Y) = (former.X.Within(level.Width), former.Y.Within(level.Height));
        }

        show(level);
        // restores the exact tiles, because loading a level fills in random values
        board.Restore([.. board.Tiles.Zip(before.Tiles!, (tile, state) => (tile, state!))]);
        memory.TakeChanges();
    }
}
