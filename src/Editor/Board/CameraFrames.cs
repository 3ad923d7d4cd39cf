using Dovudaz.View;

namespace Custom;

/// <summary>Numbered frames around the sections of a tall level, in the order in which players see them.</summary>
internal sealed class CameraFrames(EditGameView board) : Part("Cameras", new SortGroup { Order = 2 })
{
    private const float LetterSize = 24;

    private static readonly Vector2 NumberOffset = new(23, 21); // position of the section's number, from the upper left corner of the frame

    private List<(MinMax X, MinMax Y)> _shown = [];

    protected override void OnLateUpdate()
    {
        var setting = board.Controller.GetGlobalSetting<CameraGlobalSetting>(GlobalSettingIndex.CAMERA);
        List<(MinMax, MinMax)> areas = [.. setting?.Parameter.CameraDetails?.Select(area => (area.X, area.Y)) ?? []];
        if (areas.SequenceEqual(_shown)) return;
        _shown = areas;
        Thing.Clear();
        for (var i = 0; i < _shown.Count; i++) Add(Make(i + 1, _shown[i].X, _shown[i].Y));
    }

    private Thing Make(int number, MinMax columns, MinMax rows)
    {
        var size = new Vector2(columns.Max - columns.Min + 1, rows.Max - rows.Min + 1) * board.TileSize;
        var text = new Label($"{number}", LetterSize, TextStyle.Plain) { Clipping = new(board.Mask), Order = 1 };
        var frame = new Thing("Area", new Box(size.X, size.Y), new Image("edit_camera") { Clipping = new(board.Mask), TakesTouches = false })
        {
            new Thing("Number", text) { Position = new(NumberOffset.X - size.X / 2, size.Y / 2 - NumberOffset.Y) },
        };
        frame.Position = new Vector2(columns.Min, rows.Min) * board.TileSize + size / 2;
        return frame;
    }
}
