using Custom;

namespace Dovudaz.View;

/// <summary>
/// Palette with everything that can be placed on a board, in rows of seven. A click selects an entry. A second
/// click on it, or a right click on any entry, clears the selection.
/// </summary>
public sealed class EditTool : Part
{
    private const int Columns = 7;

    private static readonly Vector2 Cell = new(36, 40);

    private readonly Thing _entries;
    private readonly Scroll _scroll = new(Vector2.UnitY);
    private readonly Thing _mark = new("Mark", new Box(Cell.X + 4, Cell.Y + 4),
        new Image("edit_pick") { TakesTouches = false, SortingLayer = "Front", Order = 1 });
    private readonly WidgetStyle _style = WidgetStyle.Compact;
    private PaletteEntry? _selectedEntry;

    /// <param name="entities">Entries of the palette in display order. A <see cref="BlankModifier"/> leaves a gap, except at the start of a row.</param>
    public EditTool(IReadOnlyList<Entity> entities) : base("Palette", new Box(286, 400))
    {
        var places = Arrange(entities);
        _entries = new("Entries", Box.Top(Columns * Cell.X, (places[^1].Place / Columns + 1) * Cell.Y));
        var mask = new Mask(World.Current.Pictures.Plain);
        var window = new Thing("Window", Box.Fill(8, 10, 24, 10), _scroll, mask) { _entries };
        _mark.Find<Image>()!.Clipping = new(mask);
        Add(new Image("edit_palette"));
        Add(window, new ScrollBar(_scroll, new Box(_style.ScrollWidth, -24, -16) { AnchorMin = new(1, 0), AnchorMax = Vector2.One }, _style).Thing);
        foreach (var (entity, place) in places)
        {
            var (row, column) = Math.DivRem(place, Columns);
            _entries.Add(new PaletteEntry(entity, Box.TopLeft(Cell.X, Cell.Y, column * Cell.X, row * Cell.Y), mask, Toggle, UnSelectEntity));
        }
    }

    /// <summary>Raised when another entry is selected, or none.</summary>
    public event Action? Changed;

    /// <summary>Entity that a click places on the board. Null if a click selects tiles.</summary>
    public Entity? Selected => _selectedEntry?.Entity;

    public void UnSelectEntity() => Toggle(_selectedEntry);

    // Assigns places to the entries. Entities of the same kind stay in one row if possible, and start a new one if necessary.
    private static List<(Entity Entity, int Place)> Arrange(IReadOnlyList<Entity> entities)
    {
        var places = new List<(Entity, int)>();
        var place = 0;
        for (var i = 0; i < entities.Count; i++)
        {
            var column = place % Columns;
            if (entities[i] is BlankModifier)
            {
                if (column > 0) place++;
                continue;
            }

            var isFirst = i == 0 || KindOf(entities[i - 1]) != KindOf(entities[i]);
            if (column > 0 && isFirst && column + entities.Skip(i).TakeWhile(other => KindOf(other) == KindOf(entities[i])).Count() > Columns)
                place += Columns - column;
            places.Add((entities[i], place++));
        }

        return places;

        static (Type, int) KindOf(Entity entity) => (entity.GetType(), entity.DisplayType);
    }

    private void Toggle(PaletteEntry? entry)
    {
        _selectedEntry = entry == _selectedEntry ? null : entry;
        _mark.MoveTo(_selectedEntry?.Thing);
        Changed?.Invoke();
    }
}
