using Custom;
using VelModule.Core;
using VelModule.Revertix;

namespace Dovudaz.View;

/// <summary>
/// Selected tiles of the board, while nothing is selected in the palette. They can be copied, pasted and erased. One of them
/// is the cursor: the arrow keys move it, and extend the selection while Shift is held.
/// </summary>
public sealed class EditGameViewCopyAndPasteHandler : Part
{
    private const float BlinkSeconds = 0.4f;

    private static readonly Dictionary<Key, (int X, int Y)> Arrows = new()
    {
        [Key.Right] = (1, 0), [Key.Left] = (-1, 0), [Key.Up] = (0, 1), [Key.Down] = (0, -1),
    };

    private readonly EditGameView _view;
    private readonly EditInspector _inspector;
    private readonly EditTool _palette;
    private readonly List<Tile> _selected = [];
    private readonly Dictionary<Tile, Thing> _marks = [];
    private readonly Thing _anchorMark;

    public EditGameViewCopyAndPasteHandler(EditGameView view, EditInspector inspector, EditTool palette) : base("Selection", new SortGroup { Order = 1 })
    {
        (_view, _inspector, _palette) = (view, inspector, palette);
        Add(_anchorMark = MakeMark("edit_anchor"));
        _anchorMark.Active = false;
        view.Marks.Add(Thing);
    }

    /// <summary>Tile from which a selection is extended. When tiles are pasted, this one goes to <see cref="TempCursor"/>.</summary>
    public Tile? Cursor { get; private set; }

    /// <summary>Tile where the next paste puts the copy of the cursor's tile. Null if nothing was copied.</summary>
    public Tile? TempCursor { get; private set; }

    public bool AnySelected => Cursor is not null;

    public IReadOnlyList<Tile> Selected => _selected;

    /// <summary>Selects the clicked tile. After a copy, makes it the place for the next paste instead.</summary>
    /// <param name="adds">Keeps the other tiles selected, and removes this one if it was selected already.</param>
    public void Click(Tile tile, bool adds)
    {
        if (CopyAndPasteHelper.HasCopied()) SetTempCursor(tile);
        else if (!adds || Cursor is null) Select([tile], tile);
        else if (!_selected.Remove(tile)) Select([.. _selected, tile], Cursor);
        else if (_selected.Count == 0) UnSelectAll();
        else Select([.. _selected], tile == Cursor ? _selected[0] : Cursor);
    }

    /// <summary>Selects the rectangle of tiles that has the cursor and this tile as corners.</summary>
    public void SelectTileRangeFromCursor(Tile tile)
    {
        if (Cursor is not { } cursor) Select([tile], tile);
        else if (!CopyAndPasteHelper.HasCopied()) Select(GetTilesRange(cursor, tile), cursor);
    }

    /// <summary>Clears the clipboard, or the selection if the clipboard is empty.</summary>
    public void StepBack()
    {
        if (!CopyAndPasteHelper.HasCopied())
        {
            UnSelectAll();
            return;
        }

        CopyAndPasteHelper.RemoveClipboard();
        SetTempCursor(null);
        Draw();
    }

    public void UnSelectAll()
    {
        CopyAndPasteHelper.RemoveClipboard();
        SetTempCursor(null);
        SelectNothing();
    }

    /// <summary>Removes the pieces on the selected tiles.</summary>
    public void Erase()
    {
        if (Cursor is null) return;
        _inspector.Edit(() =>
        {
            foreach (var tile in _selected) new ErasePieceModifier().Apply(_view.Controller, tile);
        });
    }

    protected override void OnEnabled()
    {
        CopyAndPasteHelper.Register(Copy, Paste);
        SetTempCursor(null); // nothing can be pasted: the clipboard is cleared while a level is played
        Draw();
        _palette.Changed += OnSelectEntity;
        _inspector.OnLoadLevel += OnLoadLevel;
    }

    protected override void OnUpdate()
    {
        if (Cursor is not { } cursor || Barriers.Current.AnyClosed || FocusedField.IsTyping) return;
        var extends = World.Input.HasShift;
        foreach (var (key, (x, y)) in Arrows)
        {
            if (!World.Input.WasPressed(key)) continue;
            var start = TempCursor ?? (extends ? _selected.MaxBy(tile => Math.Abs(tile.X - cursor.X) + Math.Abs(tile.Y - cursor.Y))! : cursor);
            if (_view.Controller.GetTile(start.X + x, start.Y + y) is not { } next) continue;
            if (TempCursor is not null) SetTempCursor(next);
            else if (extends) SelectTileRangeFromCursor(next);
            else Select([next], cursor = next);
        }
    }

    protected override void OnDisabled()
    {
        CopyAndPasteHelper.Reset();
        _palette.Changed -= OnSelectEntity;
        _inspector.OnLoadLevel -= OnLoadLevel;
    }

    private void SelectNothing()
    {
        Cursor = null;
        _selected.Clear();
        Draw();
    }

    // Clears the selection. Tiles copied from the last level can be pasted into the new one, at the same position.
    private void OnLoadLevel()
    {
        SetTempCursor(TempCursor is { } place ? _view.Controller.GetTile(place.X, place.Y) : null);
        SelectNothing();
    }

    private TileCopies? Copy()
    {
        SetTempCursor(Cursor);
        if (Cursor is null) return null;
        foreach (var mark in _marks.Values) mark.Find<Sprite>()!.FadeTo(0.25f, BlinkSeconds).Repeat(-1, back: true);
        return new(_selected, Cursor);
    }

    private void Paste(object? clipboard)
    {
        if (clipboard is TileCopies copies && TempCursor is { } anchor) _inspector.Edit(() => copies.Paste(_view.Controller, anchor));
    }

    // Clears the selection when an entity is selected in the palette.
    private void OnSelectEntity()
    {
        if (_palette.Selected is not null) UnSelectAll();
    }

    private List<Tile> GetTilesRange(Tile first, Tile second) => _view.Controller.Tiles.FindAll(tile =>
        tile.X >= Math.Min(first.X, second.X) && tile.X <= Math.Max(first.X, second.X)
        && tile.Y >= Math.Min(first.Y, second.Y) && tile.Y <= Math.Max(first.Y, second.Y));

    private void Select(List<Tile> tiles, Tile cursor)
    {
        CopyAndPasteHelper.RemoveClipboard();
        SetTempCursor(null);
        _selected.Clear();
        _selected.AddRange(tiles);
        Cursor = cursor;
        Draw();
    }

    private void SetTempCursor(Tile? tile)
    {
        TempCursor = tile;
        _anchorMark.Active = tile is not null;
        if (tile is not null) _anchorMark.Position = _view.GetTilePosition(tile);
    }

    private void Draw()
    {
        foreach (var mark in _marks.Values) mark.Destroy();
        _marks.Clear();
        foreach (var tile in _selected)
        {
            var mark = MakeMark(tile == Cursor ? "edit_cursor" : "edit_selected");
            mark.Position = _view.GetTilePosition(tile);
            Add(_marks[tile] = mark);
        }
    }

    private Thing MakeMark(string picture) =>
        new("Mark", new Sprite(World.Current.Pictures[picture]) { Clipping = new(_view.Mask) }) { Scale = new(Picture.PerWorldUnit) };
}
