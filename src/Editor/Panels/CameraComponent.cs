using Custom;

namespace Dovudaz.View;

/// <summary>Panel for the sections of a tall level, which players see one after another.</summary>
public sealed class CameraComponent : GlobalSettingEditorUI
{
    public static readonly PanelKind Kind = new("Camera", "sign_camera", GlobalSettingIndex.CAMERA,
        (files, setting) => new CameraComponent(files.Level, ((CameraGlobalSetting)setting!).Parameter.CameraDetails!));

    // Labels of the options, indexed by CameraType and SearchDirection.
    private static readonly string[] Types = ["Stands still", "Follows goals"], SearchDirections = ["Upwards", "Downwards", "To the right", "To the left"];

    private readonly List<CameraDetailParameter> _areas;

    private CameraComponent(EditInspector inspector, List<CameraDetailParameter> areas) : base(Kind, inspector)
    {
        _areas = areas;
        AddToHead(Cells.Button("sign_add_row", "Adds an area", AddCamera));
        Draw();
    }

    public override bool IsUnused => _areas.Count == 0;

    private void Draw() => Rebuild(() =>
    {
        if (_areas.Count == 0) AddRow(Cells.Caption("Players see the whole board."));
        for (var i = 0; i < _areas.Count; i++) AddGroup(() => AddArea(i));
    });

    private void AddArea(int index)
    {
        var area = _areas[index];
        AddRow(
            Cells.LiveText(() => $"Area {index + 1}", isStrong: () => true),
            Cells.Button("sign_up", "Seen earlier", () => Swap(index, index - 1)).When(() => index > 0),
            Cells.Button("sign_down", "Seen later", () => Swap(index, index + 1)).When(() => index < _areas.Count - 1),
            Cells.Button("sign_remove_row", "Removes this area", () => Change(() => _areas.Remove(area))));
        AddRow(
            Cells.Caption("Columns"), EdgeField(() => area.X.Min, x => area.X = area.X with { Min = Math.Min(x, area.X.Max) }),
            EdgeField(() => area.X.Max, x => area.X = area.X with { Max = Math.Clamp(x, area.X.Min, Level.Width - 1) }), Cells.Space,
            Cells.Caption("Rows"), EdgeField(() => area.Y.Min, y => area.Y = area.Y with { Min = Math.Min(y, area.Y.Max) }),
            EdgeField(() => area.Y.Max, y => area.Y = area.Y with { Max = Math.Clamp(y, area.Y.Min, Level.Height - 1) }));
        AddRow(
            Cells.DropDown(Types, () => (int)area.CameraType, type => Write(() => area.CameraType = (CameraType)type)),
            Cells.DropDown(SearchDirections, () => (int)area.SearchDirection, direction => Write(() => area.SearchDirection = (SearchDirection)direction)),
            Cells.Number(() => area.Offset, offset => Write(() => area.Offset = offset)));
        for (var slot = 0; slot < area.Missions.Count; slot++)
            AddRow(new MissionDrawer(Inspector, area.Missions, slot, () => Level.Tiles.FindAll(area.IsInsideCamera)).Cells);
    }

    // Input field for the first or last column or row of an area.
    private PanelCell EdgeField(Func<int> read, Action<int> write) => Cells.Number(read, position => Write(() => write(position)));

    private void AddCamera()
    {
        IsFolded = false;
        Change(() => _areas.Add(new()
        {
            X = new(0, Level.Width - 1),
            Y = new(0, Level.Height - 1),
            Missions = [.. new Mission?[Level.Initializer.MissionCount]],
        }));
    }

    private void Swap(int first, int second) => Change(() => (_areas[first], _areas[second]) = (_areas[second], _areas[first]));

    private void Change(Action change)
    {
        Write(change);
        Draw();
    }
}
