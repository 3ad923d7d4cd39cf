/*
 * Offers the game's spreader pieces and, for a piece with a color, the colors to choose from. The
 * indexes in the drop-downs are positions in _details and _availableColors, and the properties
 * translate the level's piece back into them. Each selection puts a new clone into _parameter.
 */
using Custom;

namespace Dovudaz.View;

/// <summary>Panel for the pieces that candy trees throw.</summary>
public sealed class PieceSpreaderComponent : GlobalSettingEditorUI
{
    public static readonly PanelKind Kind = new("Candy tree", "sign_spreader", GlobalSettingIndex.PIECE_SPREADER,
        (files, setting) => new PieceSpreaderComponent(files.Level, ((SpreaderGlobalSetting)setting!).Parameter));

    private readonly EntityParameter _parameter;
    private readonly IReadOnlyList<CreatorDetail> _details;
    private readonly string[] _availableColors;

    private PieceSpreaderComponent(EditInspector inspector, EntityParameter parameter) : base(Kind, inspector)
    {
        _parameter = parameter;
        _details = Level.Initializer.SpreaderEntities;
        // "Any" must stay last: Color and SelectColor recognize it by that position.
        _availableColors = [.. Level.Initializer.ColorNames, "Any"];
        AddRow(
            Cells.Caption("Throws"),
            Cells.DropDown(
                [.. _details.Select(detail => EntityNames.Of(detail.Entity))], () => EntityIndex, SelectEntity,
                iconOf: (index, place) => index < 0 ? null : PieceIcon.Of(_details[index].Entity, place).Thing),
            Cells.DropDown(_availableColors, () => Color, SelectColor, width: 104).When(() => Colored is not null));
    }

    public override bool IsUnused => Level.GetEntityCount(Dovudaz.EntityIndex.PERMANENT_PIECE_SPREADER) == 0;

    /// <summary>
    /// Null also for a piece that could have a color but has NO_COLOR. The drop-down for colors is
    /// then hidden.
    /// </summary>
    private IColor? Colored => _parameter.Entity is IColor colored && colored.Color != ColorIndex.NO_COLOR ? colored : null;

    /// <summary>
    /// Finds the first piece in the list that accepts the level's piece as its creation, or -1 if
    /// none does.
    /// </summary>
    private int EntityIndex => _details.ToList().FindIndex(detail => detail.Entity.IsValidCreation(_parameter.Entity!));

    /// <summary>
    /// With five color names, RANDOM gives index 5, which is "Any". Another color gives its own
    /// value, so the names must be in the order of these values.
    /// </summary>
    private int Color => Colored is not { Color: var color } ? -1 : color == ColorIndex.RANDOM ? _availableColors.Length - 1 : color.Value;

    private void SelectEntity(int index) => Write(() => _parameter.Entity = _details[index].Entity.Clone());

    // Changes the color in a copy of the piece, because the piece itself may be in the game's list.
    private void SelectColor(int index) => Write(() =>
    {
        var entity = _parameter.Entity!.Clone();
        ((IColor)entity).Color = index == _availableColors.Length - 1 ? ColorIndex.RANDOM : new(index);
        _parameter.Entity = entity;
    });
}
