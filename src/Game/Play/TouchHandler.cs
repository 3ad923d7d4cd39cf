namespace Custom;

/// <summary>
/// Turns touches of the board into moves: a drag from one tile onto the next, or two clicks. The selection answers in the
/// frame of the press.
/// </summary>
public sealed class TouchHandler(PlayGameView view, PlayGameController controller)
{
    private const float MarkerScale = 71; // as the marker is drawn

    private readonly Thing _marker = NewMarker(view.World.Pictures);
    private Tile? _selected;
    private Tile? _pressed; // held down and not dragged yet
    private bool _wasSelected;

    /// <summary>Once a frame while the player has the word.</summary>
    public void Update()
    {
        var input = view.World.Input;
        if (input.PointerWentDown) Press(FindTile(input.Pointer));
        else if (input.PointerIsDown && _pressed is not null && FindTile(input.Pointer) is { } tile && tile != _pressed) Drag(_pressed, tile);
        if (!input.PointerWentUp) return;
        if (_pressed is not null && _wasSelected) ClearSelectedTile();
        _pressed = null;
    }

    public void ClearSelectedTile()
    {
        _selected = null;
        _marker.Active = false;
    }

    public void Dispose() => _marker.Destroy();

    private void Press(Tile? tile)
    {
        if (tile is null) return;
        if (_selected is { } other && other != tile && Tile.IsAdjacent(other, tile) && controller.HandleUserInput([other, tile]))
        {
            ClearSelectedTile();
            return;
        }
        _pressed = tile;
        _wasSelected = tile == _selected;
        if (!_wasSelected) SelectTile(tile);
    }

    private void Drag(Tile from, Tile to)
    {
        _pressed = null;
        ClearSelectedTile();
        if (Tile.IsAdjacent(from, to)) controller.HandleUserInput([from, to]);
    }

    private void SelectTile(Tile tile)
    {
        if (!tile.CanMatch() || view.GetTileView(tile) is not { } tileView) return;
        _selected = tile;
        _marker.MoveTo(tileView.Thing);
        _marker.Position = Vector2.Zero;
        _marker.Active = true;
        _marker.Scale = new(MarkerScale * 0.88f);
        view.World.Motions.Stop(_marker);
        _ = new Sequence().Add(_marker.ScaleTo(MarkerScale * 1.04f, 0.12f)).Add(_marker.ScaleTo(MarkerScale, 0.7f).With(Ease.InOutSine).Repeat(100, back: true));
        view.World.Sounds.Play("button_click", volume: 0.6f);
    }

    private Tile? FindTile(Vector2 point) => view.World.Touch.Find(TileView.TouchLayer, point)?.Find<TileView>()?.Tile;

    private static Thing NewMarker(Pictures pictures) =>
        new("SelectBlock", new Sprite(pictures["effect_select"]) { Tint = Color.Parse("#FFF2A8"), SortingLayer = "GameEffect" }) { Active = false };
}
