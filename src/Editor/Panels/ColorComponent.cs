using System.Globalization;
using Custom;

namespace Dovudaz.View;

/// <summary>Panel for how often fruits of each color fall in.</summary>
public sealed class ColorComponent : GlobalSettingEditorUI
{
    public static readonly PanelKind Kind = new("Colors", "sign_colours", GlobalSettingIndex.NORMAL_PIECE,
        (files, setting) => new ColorComponent(files.Level, (NormalPieceGlobalSetting)setting!));

    private static readonly string[] Priorities = ["None", "Low", "High"]; // labels of the options, indexed by NormalPieceColorPriority

    private readonly NormalPieceGlobalSetting _setting;

    private ColorComponent(EditInspector inspector, NormalPieceGlobalSetting setting) : base(Kind, inspector)
    {
        _setting = setting;
        for (var color = 0; color < Level.Initializer.ColorNames.Count; color++) AddColor(color);
    }

    private List<NormalPieceColorPriority> ColorPriorities => _setting.Parameter.ColorPriorities!;

    private void AddColor(int color)
    {
        var fruit = new CustomNormalPiece(new(color));
        AddRow(
            Cells.Piece(fruit), Cells.LiveText(() => EntityNames.Of(fruit), isStrong: () => ColorPriorities[color] != NormalPieceColorPriority.NONE),
            Cells.DropDown(Priorities, () => (int)ColorPriorities[color], priority => OnSelect(color, (NormalPieceColorPriority)priority), width: 112),
            Cells.LiveText(() => RatioOf(color), width: 84, Align.Right));
    }

    private void OnSelect(int index, NormalPieceColorPriority priority) =>
        Write(() => _setting.Parameter.ColorPriorities = ColorPriorities.With(index, priority));

    // Returns the color's share of the new pieces as text. The ratio is NaN if no color can fall in.
    private string RatioOf(int color)
    {
        var ratio = _setting.GetRatio(DynamicDifficulty.NORMAL, ColorPriorities[color]);
        return string.Create(CultureInfo.InvariantCulture, $"{(float.IsNaN(ratio) ? 0 : ratio * 100):0.00} %");
    }
}
