namespace Custom.Trials;

/// <summary>Backgrounds that are visible during the player's turn. They show the groups, and which special pieces these would leave.</summary>
internal sealed class GroupBackgrounds(PlayGameView view) : Trait
{
    private readonly List<GroupBackground> _backgrounds = [];
    private bool _isShown;

    protected override void OnUpdate()
    {
        if (view.TileViews.Count == 0) return;
        if (_backgrounds.Count == 0) CreateBackgrounds();
        var isTurn = view.Controller.GetCurrentStateIndex() == GameStateIndex.READY;
        if (isTurn == _isShown) return;
        _isShown = isTurn;
        foreach (var background in _backgrounds)
        {
            if (isTurn) background.Show();
            else background.Hide();
        }
    }

    private void CreateBackgrounds()
    {
        foreach (var tileView in view.TileViews)
        {
            var background = new GroupBackground(tileView.Tile, view.Mask) { Thing = { Position = view.GetTilePosition(tileView.Tile) } };
            view.CameraOffset.Add(background.Thing);
            _backgrounds.Add(background);
        }
    }
}
